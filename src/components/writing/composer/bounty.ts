import type { Id } from '@/types/common'
import type { EditedPost, Reward } from '@/types/composer'
import type { CashierOrder } from '@/types/payment'
import type { Post } from '@/types/post'
import type { SentQuestion } from '@/types/question'
import type { Receipt } from './requests'

export type Offer = Pick<SentQuestion, 'award_score' | 'award_score_type'>

/** What a question offers for the best answer; nothing for posts of other kinds. */
export function bountyOf({ answer, award_score_type: id = '' }: Post): Reward | undefined {
  const { award_score: score, award_type: name = '' } = answer?.award ?? {}
  return Number(score) > 0 && score !== undefined ? { list: [], score, name, id } : undefined
}

export function editedOf(post: Post): EditedPost {
  const { id, score } = bountyOf(post) ?? {}
  return {
    id: post.id,
    author: post.user?.uid ?? '',
    type: Number(post.type),
    ...(id !== undefined && score !== undefined && { bounty: { id, score } }),
  }
}

/** As it is sent. One that was taken back leaves its kind behind, without an amount. */
export const bountyFields = ({ score, id }: Pick<Reward, 'score' | 'id'> = { score: '', id: '' }): Offer => ({
  award_score: score || (id ? undefined : ''),
  award_score_type: id,
})

/** One in tokens is paid before its question shows. */
export const bountyOrder = (
  { orderId, title, money, successTip, threadId }: Receipt,
  fid?: Id,
): CashierOrder => ({
  orderId: orderId ?? '',
  midKey: orderId,
  type: 'question',
  storeName: title,
  isType: 3,
  toPage: 12,
  fid,
  totalPrice: money,
  successTip,
  questionId: threadId,
})
