import { readFile } from 'node:fs/promises'
import { createRequire } from 'node:module'
import type { Context } from 'hono'
import { drawPicture } from './pictures'
import { emptyState } from './pictures/empty-state'

const require = createRequire(import.meta.url)

interface IconSet {
  icons: Record<string, { body: string; width?: number; height?: number }>
  width?: number
  height?: number
}
const iconSet = (name: string): IconSet => require(`@iconify-json/${name}/icons.json`)

/** A drawing of a published icon set, in a colour that reads on white. */
function icon(set: string, name: string, color = '#337fff') {
  const { icons, width = 16, height = 16 } = iconSet(set)
  const found = icons[name]
  if (!found) return undefined
  const box = `0 0 ${found.width ?? width} ${found.height ?? height}`
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="${box}" color="${color}">${found.body}</svg>`
}

/** Emoji have names of their own in the icon set: the tone of a hand is shorter, one face is called otherwise. */
const emoji = (name: string) =>
  icon(
    'fluent-emoji-flat',
    name
      .toLowerCase()
      .replace(/ /g, '-')
      .replace('-skin-tone', '')
      .replace('smiling-face-with-open-hands', 'hugging-face'),
  )

/** The app's own thumbnails are asked for by a suffix; a drawing fits any size. */
const withoutSize = (path: string) => path.replace(/_\d*x\d*m\d$/, '')

/** Drawings that come near the pictures of the share sheets. */
const shareIcons: Record<string, [set: string, name: string, color: string]> = {
  'weixin-share': ['fluent', 'chat-multiple-24-filled', '#1ec15f'],
  share_wechat: ['fluent', 'chat-multiple-24-filled', '#1ec15f'],
  'weixin-friend': ['lucide', 'aperture', '#1ec15f'],
  share_moment: ['lucide', 'aperture', '#1ec15f'],
  'copy-link': ['fluent', 'link-square-24-filled', '#337fff'],
  addblacklist: ['fluent', 'person-prohibited-24-filled', '#99a3b6'],
  delblacklist: ['fluent', 'person-prohibited-24-filled', '#ac3e31'],
  report: ['fluent', 'warning-24-filled', '#99a3b6'],
  'image-sparkle-24-filled': ['fluent', 'image-sparkle-24-filled', '#337fff'],
}

const svg = (c: Context, drawing: string | undefined) =>
  drawing
    ? c.body(drawing, 200, { 'Content-Type': 'image/svg+xml', 'Cache-Control': 'max-age=3600' })
    : c.notFound()

export const publicFiles = {
  picture: (c: Context) => svg(c, drawPicture(withoutSize(c.req.path.split('/').pop() ?? ''))),

  /** Files that the back-end serves to all its apps. */
  async asset(c: Context) {
    const file = withoutSize(c.req.path).split('/').pop() ?? ''
    if (/\.(woff2|ttf)$/.test(file)) {
      const weight = /Num95/.test(file) ? 800 : /75/.test(file) ? 600 : 400
      const font = await readFile(
        require.resolve(`@fontsource/manrope/files/manrope-latin-${weight}-normal.woff2`),
      )
      return c.body(new Uint8Array(font), 200, { 'Content-Type': 'font/woff2' })
    }
    const name = file.replace(/\.(min\.)?\w+$/, '')
    if (c.req.path.includes('/emoji/')) return svg(c, emoji(decodeURIComponent(name)))
    if (name.startsWith('empty-')) return svg(c, emptyState(name))
    if (shareIcons[name]) return svg(c, icon(...shareIcons[name]))
    const [set, drawing] = name.split('--')
    if (drawing) return svg(c, icon(set, drawing))
    return svg(c, icon('fluent', 'info-24-filled'))
  },
}
