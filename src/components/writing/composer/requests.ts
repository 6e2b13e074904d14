import type { Id } from '@/types/common'
import type { SentPost } from '@/types/composer'
import type { QuestionReceipt } from '@/types/question'
import { PostKind } from '@/types/post'
import { sendNormalPost } from '@/util/http/publishing'
import { addQuestionnaire, sendNormalQuestion } from '@/util/http/questions'
import type { Answer } from '@/util/transport'
import type { Offer } from './bounty'
import type { Kind } from '@/util/composer-kinds'

export type Sent = SentPost & Offer
/** What comes back: an order that must be paid first, or the id under which it is made further. */
export type Receipt = Partial<QuestionReceipt> & { id?: Id; info?: string }
type Send = (post: Sent) => Promise<Answer<Receipt>>

interface Request {
  send: Send
  /** once more, for people to look at what the audit has refused */
  review?: Send
}

const asPost: Request = {
  send: sendNormalPost,
  review: (post) => sendNormalPost({ ...post, artificial: 1 }),
}

const requests: Partial<Record<PostKind, Request>> = {
  [PostKind.question]: {
    send: ({ draft_id, ...question }) => sendNormalQuestion({ ...question, draft_id: draft_id || undefined }),
    review: asPost.review,
  },
  [PostKind.questionnaire]: {
    send: ({ id, title = '', content = '', cover: image, cover_mode, fid, class_id, draft }) =>
      addQuestionnaire({
        id: id || undefined,
        title,
        content,
        image,
        fid,
        class_id,
        cover_mode: cover_mode || undefined,
        draft: Number(draft) === 1 ? 1 : undefined,
      }),
  },
}

/** How a kind goes to the back-end. */
export const requestFor = ({ post }: Kind) => requests[post] ?? asPost
