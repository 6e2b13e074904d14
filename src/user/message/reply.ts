import type { Target } from '@/components/community/drel-comment/comment'
import type { Commented } from '@/components/community/drel-comment/sending'
import type { CommentMessage, Mention, MentioningComment } from '@/types/message'
import type { Flag, Id } from '@/types/common'
import { isOn } from '@/util/flag'

/** What an answer to a message needs: whom it answers, and on what. An activity has no post. */
interface Answerable {
  target: Target
  post?: Commented
}

/** The post's record and its thread's each say whether names can be left out: only what both allow is offered. */
const both = (...flags: Flag[]) => (flags.every(isOn) ? 1 : 0)

/** Answers go among the replies to a comment: to the one that the message itself answers, else to its own. */
const floorOf = (own: Id, answered: Id | undefined, answeredText: string | undefined) =>
  answeredText ? (answered ?? own) : own

function toComment(message: CommentMessage): Answerable {
  const { own_post_id, own_post_content, post_id, post_content, post, user, route } = message
  const { tid, event_id, type, is_me, is_support_reply_nameless, detail_thread } = post
  const isActivity = route === 'reply_event'
  const comment = {
    id: floorOf(own_post_id, post_id, post_content),
    tid,
    event_id: isActivity ? event_id : undefined,
    author_uid: own_post_content.author_uid,
    user,
    content: own_post_content.content,
  }
  const names = both(is_support_reply_nameless, detail_thread?.is_support_reply_nameless)
  return {
    target: { comment },
    post: isActivity ? undefined : { id: tid, type, is_me, is_support_reply_nameless: names },
  }
}

function toMention(mention: Mention, comment: MentioningComment): Answerable {
  const { own_post_id = comment.id, post_id, thread, is_support_reply_nameless } = mention
  const names = both(is_support_reply_nameless, comment.post?.detail_thread?.is_support_reply_nameless)
  return {
    target: {
      comment: {
        id: floorOf(own_post_id, post_id, comment.post_content),
        tid: comment.tid,
        author_uid: comment.author_uid,
        user: comment.user,
        content: comment.content ?? '',
      },
    },
    post: { id: comment.tid, type: thread.type, is_me: thread.is_me, is_support_reply_nameless: names },
  }
}

/** The comment in which a member is mentioned; none where a post does it. */
export const mentioningComment = ({ post }: Mention) =>
  post && !Array.isArray(post) && (!post.at_user || post.at_user.length > 0) ? post : undefined

/** How a message is answered; nothing for one that can't be. */
export function replyTo(message: CommentMessage | Mention): Answerable | undefined {
  if ('own_post_content' in message) return message.post && toComment(message)
  const comment = mentioningComment(message)
  return comment && toMention(message, comment)
}
