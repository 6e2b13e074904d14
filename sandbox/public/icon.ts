import { createRequire } from 'node:module'

/** Draws a picture, whose name it may need. */
export type Draw = (name: string) => string | undefined

/**
 * An area's pictures among the files that the back-end serves to all its apps, by folder and name:
 * "ranking/one" for /public/frontend/ranking/one.png. A trailing "*" takes the rest of a folder.
 */
export type Drawings = Record<string, Draw>

interface IconSet {
  icons: Record<string, { body: string; width?: number; height?: number }>
  width?: number
  height?: number
}
const require = createRequire(import.meta.url)
const iconSet = (name: string): IconSet => require(`@iconify-json/${name}/icons.json`)

/** A drawing of a published icon set ("fluent", "lucide", "fluent-emoji-flat"), in a colour that reads on white. */
export const icon =
  (set: string, name: string, color = '#337fff'): Draw =>
  () => {
    const { icons, width = 16, height = 16 } = iconSet(set)
    const found = icons[name]
    if (!found) return undefined
    const box = `0 0 ${found.width ?? width} ${found.height ?? height}`
    return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="${box}" color="${color}">${found.body}</svg>`
  }
