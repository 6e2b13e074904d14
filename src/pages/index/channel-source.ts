import { useStore } from '@/store'
import { useInitStore } from '@/store/init'
import type { Flag } from '@/types/common'
import type { Forum } from '@/types/forum'
import type { Channel } from '@/types/home'
import type { LiveRoom } from '@/types/live'
import type { Post } from '@/types/post'
import type { Topic } from '@/types/topic'
import type { User } from '@/types/user'
import { payload } from '@/util/envelope'
import { isOn } from '@/util/flag'
import { getindexPostList } from '@/util/http/home'
import http, { type Answer } from '@/util/http/interface'
import { getLiveList } from '@/util/http/live'
import { rankTopicList } from '@/util/http/rankings'
import { getAtList } from '@/store/names'
import { read } from '@/util/storage'
import { getListCache, removeListCache, setListCache } from '@/util/storage-cache'

// What the channels of the home tab ask of the back-end.

/** The home tab's own channels; all others are the site's. */
export enum HomeChannel {
  follow = 1,
  recommend,
  forums,
  topics,
}
export const isLive = ({ sign }: Channel) => sign === 'weixinzhibo'

/** What stands above the posts, by channel. */
export interface Head {
  users: User[]
  joined: Forum[]
  forums: Forum[]
  topics: Topic[]
  rooms: LiveRoom[]
}

/** How a channel shows its posts. */
export interface Flow {
  isWaterfall: boolean
  /** 2: videos are swiped through full-screen */
  videoShowPattern: number
  animatedCovers: boolean
}

interface Page {
  posts: Post[]
  more: boolean
  head?: Partial<Head>
  flow?: Flow
}

interface ChannelData {
  thread_list?: Post[]
  /** recommended posts, other ones each time */
  rand_thread_list?: Post[]
  has_more?: Flag
  /** 2: a waterfall */
  information_flow_show?: number
  video_show_pattern?: number
  video_animated_cover?: Flag
}

const askChannel = ({ id }: Channel, page: number, is_refresh: 0 | 1) =>
  http.post<ChannelData>('/drapi/Channel/getChannelDataList', { channel_id: id, page, is_refresh })

const marked = (posts: Post[] = []) => posts.map((post) => ({ ...post, isRecommend: 1 as const }))

/** Posts that the user may like, other ones each time. */
export const recommended = async (channel: Channel) =>
  marked(payload(await askChannel(channel, 1, 1)).rand_thread_list)

const keptFor = 600000
const keyOf = ({ id }: Channel) => `channelData${id}`
export const forgetFirstPage = (channel: Channel) => removeListCache(keyOf(channel))

/** A channel's first page is kept for a while. */
async function channelData(channel: Channel, page: number) {
  const kept = page === 1 ? getListCache<Answer<ChannelData>>(keyOf(channel), keptFor) : {}
  const asker = read('token')
  const answer = 'data' in kept ? (kept as Answer<ChannelData>) : await askChannel(channel, page, 0)
  const data = payload(answer)
  if (page === 1 && data.thread_list && read('token') === asker) setListCache(keyOf(channel), answer)
  return data
}

async function ordinary(page: number, channel: Channel): Promise<Page> {
  const data = await channelData(channel, page)
  const startsRecommended = isOn(channel.recommend_open) && isOn(channel.recommend_first_open) && page === 1
  return {
    posts: startsRecommended ? marked(data.rand_thread_list) : (data.thread_list ?? []),
    more: isOn(data.has_more),
    flow: {
      isWaterfall: Number(data.information_flow_show) === 2 && useInitStore().getHaveEmpower('falls_list'),
      videoShowPattern: Number(data.video_show_pattern),
      animatedCovers: isOn(data.video_animated_cover),
    },
  }
}

/** Visitors see one page. */
async function follow(page: number): Promise<Page> {
  const { user } = payload(await getindexPostList({ type: 'follow', page, row: 10 }))
  const posts = user?.post ?? []
  return {
    posts,
    more: posts.length > 0 && useStore().hasLogin,
    head: { users: getAtList(user?.user ?? []) },
  }
}

async function forums(page: number): Promise<Page> {
  const { forum } = payload(await getindexPostList({ type: 'forum', page, row: 10 }))
  const posts = forum?.thread_list ?? []
  return {
    posts,
    more: posts.length > 0,
    head: { joined: forum?.forum_follow?.list ?? [], forums: forum?.forum_list ?? [] },
  }
}

const topicRows = 20
async function topics(page: number, _: Channel, known: Head): Promise<Page> {
  const next = payload(await rankTopicList({ page, row: topicRows }))
  const before = page === 1 ? [] : known.topics
  return { posts: [], more: next.length >= topicRows, head: { topics: [...before, ...next] } }
}

async function live(): Promise<Page> {
  return { posts: [], more: false, head: { rooms: payload(await getLiveList()).room_info ?? [] } }
}

type Source = (page: number, channel: Channel, known: Head) => Promise<Page>

const ownSources: Partial<Record<number, Source>> = {
  [HomeChannel.follow]: follow,
  [HomeChannel.forums]: forums,
  [HomeChannel.topics]: topics,
}

/** Loads a channel's pages. */
export const sourceOf = (channel: Channel): Source =>
  isLive(channel) ? live : (ownSources[channel.id] ?? ordinary)
