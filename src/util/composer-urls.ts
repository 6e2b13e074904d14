import { PostKind, type Post } from '@/types/post'
import { isOn } from './flag'
import { composerKinds } from './composer-kinds'

/** Where each kind of content is written, by the number that choosers of forums know it by. */
export const composerUrls: Record<string, string> = Object.fromEntries(
  Object.values(composerKinds).map(({ type, url }) => [type, url]),
)

type Written = Pick<Post, 'id' | 'type' | 'is_weibo' | 'qid'>

/** Where a draft is written on. */
export function draftUrl({ id, type, is_weibo }: Written) {
  const kind = Number(type) === PostKind.post && isOn(is_weibo) ? 2 : type
  return `${composerUrls[kind] ?? composerUrls[11]}?draft=2&id=${id}`
}

/** Where something published is changed; a video is, as a post is. */
export function editUrl({ id, type, is_weibo, qid }: Written) {
  const isQuestionnaire = Number(qid) > 0 || Number(type) === PostKind.questionnaire
  const kind = Number(type) === PostKind.question ? 12 : isQuestionnaire ? 11 : isOn(is_weibo) ? 2 : 1
  return `${composerUrls[kind]}?edit=1&${kind === 11 ? `qid=${qid}` : `id=${id}`}`
}
