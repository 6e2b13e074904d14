import { readComment } from '@/components/community/post-list-item/comment-markup'
import { parseEmotion, parseText } from '@/emoji/parseEmotion'
import { accent } from '@/styles/accents'
import type { Comment } from '@/types/comment'

const escaped = (text: string) => text.replace(/</g, '&lt;').replace(/"/g, '&quot;')

/** A comment as HTML. */
export function commentHtml({ label, content = '' }: Pick<Comment, 'label' | 'content'>): string {
  const lead = label && `<span style="color:${accent}">${escaped(label.replace(/&/g, '&amp;'))}</span> `
  const parts = readComment(content).map((part) =>
    typeof part === 'string'
      ? parseEmotion(parseText(escaped(part)), 22)
      : `<img src="${escaped(part.image)}">`,
  )
  return [lead, ...parts].join('')
}
