import type { Column } from '@/types/column'
import type { Id } from '@/types/common'
import type { Config, Feature } from '@/types/config'
import type { Forum } from '@/types/forum'
import type { Goods } from '@/types/mall'
import { PostKind, type Post } from '@/types/post'
import type { Found } from '@/types/search'
import type { Topic } from '@/types/topic'
import type { User } from '@/types/user'
import { isOn } from '@/util/flag'
import { normalizePost } from '@/util/post'

// What a search finds, by kind: which tabs there are, and what stands in each.

/** One thing that was found. */
export interface Result {
  id: Id
  post?: Post
  forum?: Forum
  member?: User
  topic?: Topic
  product?: Goods
  column?: Column
}

/** What stands below the name of a member who was found. */
export const lineOf = ({ fans = 0, rztx }: User) => [`粉丝数 ${fans}`, rztx].filter(Boolean).join(' · ')

export interface ResultKind {
  name: string
  /** where the answer holds it */
  key: keyof Found
  /** of posts: the kinds that show */
  shows?: PostKind[]
  /** and without their forum */
  bare?: boolean
}

const { post, news, video, questionnaire, question } = PostKind

/** Everything that the site has, under its own words. */
export function siteKinds(config: Config, has: (feature: Feature) => boolean): ResultKind[] {
  const { com_thread_name, forum_name, news_name, weibo_name, video_name } = config.community
  const hasVideos = isOn(config.tencent_video_is_open) || isOn(config.ali_video_is_open)
  const kinds: (ResultKind | false)[] = [
    { name: '综合', key: 'thread_content', shows: [post, video, questionnaire, question, news] },
    { name: com_thread_name || '帖子', key: 'thread', shows: [post, video, news] },
    { name: forum_name, key: 'forum' },
    { name: '用户', key: 'user' },
    { name: news_name || '资讯', key: 'thread_news' },
    { name: weibo_name || '动态', key: 'thread_weibo' },
    { name: '话题', key: 'topic' },
    has('drapi_video') &&
      hasVideos && { name: video_name || '视频', key: 'thread_video', shows: [post, video], bare: true },
    has('ebapi_store') && { name: '商品', key: 'product' },
    has('knowledge') && { name: '学堂商品', key: 'zg_goods' },
    has('answer') && { name: '问题', key: 'thread_answer', shows: [question], bare: true },
    has('questionnaire') && { name: '问卷', key: 'question', shows: [questionnaire], bare: true },
  ]
  return kinds.filter((kind) => kind !== false)
}

export const communityKinds: ResultKind[] = [
  { name: '帖子', key: 'thread', shows: [post, video, news] },
  { name: '版块', key: 'forum' },
  { name: '用户', key: 'user' },
  { name: '资讯', key: 'thread_news' },
]
export const forumKinds = communityKinds.slice(0, 1)

/** What of an answer stands in a tab. */
export function resultsOf({ key, shows }: ResultKind, found: Found): Result[] {
  if (key === 'forum') return (found.forum ?? []).map((forum) => ({ id: forum.id, forum }))
  if (key === 'user') return (found.user ?? []).map((member) => ({ id: member.uid, member }))
  if (key === 'topic') return (found.topic ?? []).map((topic) => ({ id: topic.id, topic }))
  if (key === 'product') return (found.product ?? []).map((product) => ({ id: product.id, product }))
  if (key === 'zg_goods') return (found.zg_goods ?? []).map((column) => ({ id: column.id, column }))
  return (found[key] ?? [])
    .filter(({ type }) => !shows || shows.includes(Number(type)))
    .map((entry) => ({ id: entry.id, post: normalizePost(entry) }))
}
