import { configBaseUrl } from '@/appConstants'

/** What the back-end may put into a comment: lines, paragraphs and pictures. */
const markup = /(<br\s*\/?>\n?|(?:<\/?p(?:\s[^<>]*)?>\s*)+|<img\s[^<>]*>)/i

/** Strangers' pictures count who reads, and may say anything: they stay text. */
function pictureOf(tag: string) {
  const [, , image = ''] = /\ssrc=(["'])(.*?)\1/i.exec(tag) ?? []
  return image.startsWith(configBaseUrl) ? { image } : tag
}

/**
 * A comment as its text, with line breaks, and its pictures. Anybody may write anything there, so all else is text,
 * with emoji codes and entities.
 */
export const readComment = (content: string) =>
  content
    .replace(/^<p(?:\s[^<>]*)?>|<\/p>$/gi, '')
    .split(markup)
    .map((piece, index) => {
      if (index % 2 === 0) return piece
      return /^<img/i.test(piece) ? pictureOf(piece) : '\n'
    })
