import type { ModerationAction } from '@/types/moderation'
import type { Post } from '@/types/post'
import { siteText } from '@/util/clock'

// The marks that moderators give to posts, and where a post's record keeps them.

/** A mark about to be given; pins have an end. */
export type PostMark = Pick<ModerationAction, 'type' | 'end_time' | 'custom'>
export type Reward = Required<Pick<ModerationAction, 'reward' | 'reward_explain'>>

/** The ways to pin a post. */
export const pins = [
  {
    type: 'index_top',
    flag: 'index_top',
    ends: 'index_top_end_time',
    name: '推荐频道置顶',
    about: '内容会在推荐列表置顶显示',
    question: '是否取消帖子的推荐频道置顶',
  },
  {
    type: 'top',
    flag: 'is_top',
    ends: 'top_end_time',
    name: '版块内标题置顶',
    about: '内容会在版块首页置顶区域显示，仅显示标题',
    question: '是否取消版块内标题置顶',
  },
  {
    type: 'detail_top',
    flag: 'detail_top',
    ends: 'detail_top_end_time',
    name: '版块内列表置顶',
    about: '内容会在版块首页内容列表中置顶显示',
    question: '是否取消版块内列表置顶',
  },
] as const
export type Pin = (typeof pins)[number]

export const holds = (post: Post, { flag }: Pin) => Number(post[flag]) === 1
export const isPinned = (post: Post) => pins.some((pin) => holds(post, pin))

/** A moment as the back-end reads it, "2026-03-05 08:30", so many days from now. */
export const dayAhead = (days: number) => siteText(Date.now() + days * 86400000)

/** What a post's record says once it has a mark, or has it no longer. */
export function changedBy({ type, end_time }: PostMark, is_on: 0 | 1): Partial<Post> {
  const pin = pins.find((one) => one.type === type)
  if (pin) {
    const until = typeof end_time === 'number' ? dayAhead(end_time) : end_time
    return { [pin.flag]: is_on, [pin.ends]: is_on ? until : '' }
  }
  if (type === 'essence') return { is_essence: is_on }
  return type === 'light' ? { high_light: is_on } : {}
}
