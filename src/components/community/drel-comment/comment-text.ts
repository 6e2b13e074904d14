import { configBaseUrl } from '@/appConstants'
import { parseEmotion, parseText } from '@/emoji/parseEmotion'
import type { Comment } from '@/types/comment'

/** What the back-end may put into a comment: lines, paragraphs and pictures. */
const markup = /(<br\s*\/?>|<\/?p(?:\s[^<>]*)?>|<img\s[^<>]*>)/i

const escaped = (text: string) => text.replace(/</g, '&lt;').replace(/"/g, '&quot;')

const written = (text: string) => parseEmotion(parseText(escaped(text)), 22)

/** The bare tag. Strangers' pictures count who reads, and may say anything: they stay text. */
function bare(tag: string) {
  if (!/^<img/i.test(tag)) return tag.replace(/\s[^>]*/, '')
  const [, , address = ''] = /\ssrc=(["'])(.*?)\1/i.exec(tag) ?? []
  return address.startsWith(configBaseUrl) ? `<img src="${escaped(address)}">` : written(tag)
}

/** A comment as HTML. Anybody may write anything there, so it is text, with emoji codes and entities. */
export function commentHtml({ label, content = '' }: Pick<Comment, 'label' | 'content'>): string {
  const lead = label && `<span style="color:#337fff">${escaped(label.replace(/&/g, '&amp;'))}</span> `
  const pieces = content.split(markup).map((piece, index) => (index % 2 ? bare(piece) : written(piece)))
  return [lead, ...pieces].join('')
}
