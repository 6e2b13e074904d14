import { configBaseUrl } from '@/appConstants'
import { dynamicEmojiPath, emojiPath, newFluentEmojis } from './emojiNew'

const files = new Map(newFluentEmojis[0].emojiList[0].map(({ alt, url }) => [alt, url]))

/** Keeps the line breaks and spaces of a written text in HTML. Emoji come after it: their markup has spaces. */
export const parseText = (text: string) => text.replace(/\r?\n/g, '<br/>').replace(/ /g, '\u00a0')

/** Turns the emoji codes of a text into pictures of so many pixels. */
export const parseEmotion = (text: string, size = 24) =>
  text.replace(/\[[^[\]()|]*\]/g, (code) => {
    const file = files.get(code)
    if (!file) return code
    const style = `width:${size}px;height:${size}px;vertical-align:middle;`
    return `<img style="${style}" src="${configBaseUrl}${emojiPath}${file}"/>`
  })

/** What the delete key of the emoji panel leaves of a text: its last emoji code or character goes. */
export function withoutLast(text: string) {
  const code = /\[[^[\]]*\]$/.exec(text)?.[0] ?? ''
  return files.has(code) ? text.slice(0, -code.length) : [...text].slice(0, -1).join('')
}

/** Small pictures that stand for a code, still ones and those that move. */
export const isEmoji = (address: string) => address.includes(emojiPath) || address.includes(dynamicEmojiPath)

/** Emoji move in a preview; other pictures have one address. */
export const animated = (address: string) => address.replace(emojiPath, dynamicEmojiPath)

/** Opens the preview of pictures at the one that was tapped. Emoji move there: the list changes with them. */
export function previewPictures(addresses: string[], tapped: string) {
  if (!addresses.length) return
  addresses.splice(0, addresses.length, ...addresses.map(animated))
  const current = Math.max(0, addresses.lastIndexOf(animated(tapped)))
  uni.previewImage({ urls: [...addresses], current, fail: () => undefined })
}

interface PictureNode {
  attr?: { src?: string }
  nodes?: PictureNode[]
}

/** The emoji of a text that end it or stand before the next one. */
const emojiOf = ({ content }: { content: string }) =>
  content
    .split('[')
    .slice(1)
    .flatMap((piece) => files.get(`[${piece}`) ?? [])
    .map((file) => configBaseUrl + emojiPath + file)

const picturesOf = (source: PictureNode | PictureNode[]) =>
  (Array.isArray(source) ? source : (source.nodes ?? [source])).flatMap(({ attr }) => attr?.src || [])

/**
 * Previews the emoji of a comment (mode 1), or the pictures among the nodes of a rich text (mode 2). No screen needs it
 * so far: `u-parse` previews by itself.
 */
export const previewEmoji = (
  ...[source, mode, tapped]:
    | [comment: { content: string }, mode: 1, tapped: string]
    | [nodes: PictureNode | PictureNode[], mode: 2, tapped: string]
) => previewPictures(mode === 1 ? emojiOf(source) : picturesOf(source), tapped)
