import { userName } from '@/store/names'
import type { Comment, NewComment } from '@/types/comment'
import type { Id } from '@/types/common'
import { PostKind, type Post } from '@/types/post'
import type { User } from '@/types/user'
import { isOn } from '@/util/flag'

// What follows from a comment's record and its post, for all that show comments.

export const isQuestion = (post?: Pick<Post, 'type'>) => Number(post?.type) === PostKind.question

/** Text under a question that its asker added. It isn't an answer: the question shows it itself. */
export const isSupplement = ({ commentType }: Comment) => commentType === 'author'

/** Comments on an activity, or replies to one, as all others are: nobody hides, and some fields have other names. */
export const ofActivity = (comments: Comment[], event_id: Id): Comment[] =>
  comments.map((sent) => ({
    ...{ image_artwork_master: sent.image, time: sent.detail_time },
    ...sent,
    ...{ event_id, nameless_id: 0 },
    comment: ofActivity(sent.comment ?? [], event_id),
  }))

/** Its writer's account was deleted. */
export const isOrphan = ({ user }: Comment) => !user?.nickname

/** Whether the viewer wrote it. Who wrote anonymously is known only by what the back-end says. */
export const isOwn = ({ nameless_id, is_postReply_author, user }: Comment, viewer: Partial<User>) =>
  isOn(nameless_id) ? isOn(is_postReply_author) : !!viewer.uid && String(user?.uid) === String(viewer.uid)

export function picturesOf({ image_artwork_master: pictures = [] }: Comment): string[] {
  if (typeof pictures !== 'string') return pictures ?? []
  try {
    return [JSON.parse(pictures || '[]')].flat()
  } catch {
    return []
  }
}

/** Visitors see one comment of a post, and all answers to a question. */
export function commentsShownTo(signedIn: boolean, comments: Comment[], post?: Post): Comment[] {
  if (isQuestion(post)) return comments.filter((comment) => !isSupplement(comment))
  return signedIn ? comments : comments.slice(0, 1)
}

/** What stands in the field that starts a comment, and whether it may be tapped; without a post, on an activity. */
export function invitation(post?: Post, tips?: string): { text: string; open: boolean } {
  if (!post) return { text: '评论', open: true }
  if (isQuestion(post)) return { text: isOn(post.is_me) ? '问题补充' : '发表回答', open: true }
  return isOn(post.is_close_comment)
    ? { text: tips || '我有话要说...', open: true }
    : { text: '评论已关闭', open: false }
}

/** What the link to answer a comment says. While a question is open, asker and answerers go on asking and answering. */
export function replyWord(post?: Post): '追问' | '追答' | '回复' {
  if (!isQuestion(post) || isOn(post?.accept_answer_id)) return '回复'
  if (isOn(post?.is_me)) return '追问'
  return isOn(post?.answer_user?.can_answer) ? '追答' : '回复'
}

/** Stands before a reply's text. `inOrganisation`: people are known by the names that they have there. */
export function labelOf({ user, to_user }: Comment, post: Post | undefined, inOrganisation: boolean) {
  if (isQuestion(post)) return String(user?.uid) === String(post?.user?.uid) ? '追问:' : '追答:'
  if (!to_user?.nickname) return ''
  return `@${inOrganisation && typeof to_user.uid === 'number' ? userName({ user: to_user }) : to_user.nickname}:`
}

/** Whom a comment mentions, departments first. */
export const mentionsOf = ({
  at_department,
  at_user,
}: Pick<Comment, 'at_department' | 'at_user'>): Mention[] => [
  ...(at_department ?? []).map(({ dep_name }) => ({ label: dep_name })),
  ...(at_user ?? []).map(({ nickname, uid }) => ({ label: ` ${nickname}`, uid })),
]
export interface Mention {
  label: string
  uid?: Id
}

/** What somebody answers: the post itself, a comment, or with its comment a reply below it. */
export interface Target {
  comment?: Comment
  reply?: Comment
}

export const addressOf = (
  { comment, reply }: Target,
  author: Id | undefined,
): Pick<NewComment, 'to_reply_uid' | 'to_reply_id' | 'to_reply_second_id'> => ({
  to_reply_uid: (reply ?? comment)?.author_uid ?? (comment ? undefined : author),
  to_reply_id: comment?.id ?? 0,
  ...(reply && { to_reply_second_id: reply.id }),
})
