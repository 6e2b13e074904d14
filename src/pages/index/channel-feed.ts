import { reactive } from 'vue'
import { usePostActions } from '@/components/post-list-item/post-actions'
import { usePostUpdates } from '@/components/post-list-item/post-updates'
import { dealToColumns, fitsWaterfall } from '@/components/post-list-item/waterfall'
import { LoadStatus } from '@/composables/paged-list'
import { useStore } from '@/store'
import { useInitStore } from '@/store/init'
import type { Flag, Id } from '@/types/common'
import type { Forum } from '@/types/forum'
import type { Channel } from '@/types/home'
import type { LiveRoom } from '@/types/live'
import { PostKind, type Post } from '@/types/post'
import type { Topic } from '@/types/topic'
import type { User } from '@/types/user'
import { isRefused, told } from '@/util/envelope'
import { isOn } from '@/util/flag'
import { clearInterfaceStorage } from '@/util/http/clear-cache'
import { getindexPostList } from '@/util/http/home'
import http, { type Answer } from '@/util/http/interface'
import { getLiveList } from '@/util/http/live'
import { rankTopicList } from '@/util/http/rankings'
import { getAtList } from '@/util/names'
import { normalizePost } from '@/util/post'
import { read } from '@/util/storage'
import { getListCache, removeListCache, setListCache } from '@/util/storage-cache'
import type { Home } from './home'

/** The home tab's own channels; all others are the site's. */
export enum HomeChannel {
  follow = 1,
  recommend,
  forums,
  topics,
}
export const isLive = ({ sign }: Channel) => sign === 'weixinzhibo'

interface ChannelData {
  thread_list?: Post[]
  /** recommended posts, other ones each time */
  rand_thread_list?: Post[]
  has_more?: Flag
  /** 2: a waterfall */
  information_flow_show?: number
  /** 2: videos are swiped through full-screen */
  video_show_pattern?: number
  video_animated_cover?: Flag
}

/** What stands above the posts, by channel. */
interface Head {
  users: User[]
  joined: Forum[]
  forums: Forum[]
  topics: Topic[]
  rooms: LiveRoom[]
}

interface Page {
  posts: Post[]
  more: boolean
  head?: Partial<Head>
}

const keptFor = 600000
const keyOf = ({ id }: Channel) => `channelData${id}`
const topicRows = 20
/** Fewer may not fill the screen, and what doesn't scroll never asks for more. */
const screenful = 6

/** What an answer brought; a refusal fails like a broken connection. */
function payload<T>({ data: answer }: Answer<T>): T {
  if (isRefused(answer)) throw new Error(told(answer))
  return answer.data
}
const marked = (posts: Post[] = []) => posts.map((post) => ({ ...post, isRecommend: 1 as const }))

/** What one channel shows, and how it loads, refreshes and grows. */
export function useChannelFeed(channel: Channel, home: Home) {
  const feed = reactive({
    posts: [] as Post[],
    columns: [[], []] as [Post[], Post[]],
    head: { users: [], joined: [], forums: [], topics: [], rooms: [] } as Head,
    status: LoadStatus.more,
    isWaterfall: false,
    videoShowPattern: 1,
    animatedCovers: false,
  })
  const heights: [number, number] = [0, 0]
  const actions = usePostActions()
  usePostUpdates(() => feed.posts)
  let nextPage = 1
  let run = 0

  const askChannel = (page: number, is_refresh: 0 | 1) =>
    http.post<ChannelData>('/drapi/Channel/getChannelDataList', { channel_id: channel.id, page, is_refresh })

  /** A channel's first page is kept for a while. */
  async function channelData(page: number): Promise<ChannelData> {
    const kept = page === 1 ? getListCache<Answer<ChannelData>>(keyOf(channel), keptFor) : {}
    const answer = 'data' in kept ? (kept as Answer<ChannelData>) : await askChannel(page, 0)
    const data = payload(answer)
    if (page === 1) setListCache(keyOf(channel), answer)
    return data
  }

  async function ordinary(page: number): Promise<Page> {
    const data = (await channelData(page)) ?? {}
    feed.isWaterfall = Number(data.information_flow_show) === 2 && useInitStore().getHaveEmpower('falls_list')
    feed.videoShowPattern = Number(data.video_show_pattern)
    feed.animatedCovers = isOn(data.video_animated_cover)
    const startsRecommended = isOn(channel.recommend_open) && isOn(channel.recommend_first_open) && page === 1
    const posts = startsRecommended ? marked(data.rand_thread_list) : (data.thread_list ?? [])
    return { posts, more: isOn(data.has_more) }
  }

  async function follow(page: number): Promise<Page> {
    const { user } = payload(await getindexPostList({ type: 'follow', page, row: 10 }))
    const more = !!user?.post?.length && useStore().hasLogin
    return { posts: user?.post ?? [], more, head: { users: getAtList(user?.user ?? []) } }
  }

  async function forums(page: number): Promise<Page> {
    const { forum } = payload(await getindexPostList({ type: 'forum', page, row: 10 }))
    const posts = forum?.thread_list ?? []
    const head = { joined: forum?.forum_follow?.list ?? [], forums: forum?.forum_list ?? [] }
    return { posts, more: posts.length > 0, head }
  }

  async function topics(page: number): Promise<Page> {
    const next = payload(await rankTopicList({ page, row: topicRows })) ?? []
    const before = page === 1 ? [] : feed.head.topics
    return { posts: [], more: next.length >= topicRows, head: { topics: [...before, ...next] } }
  }

  async function live(): Promise<Page> {
    return { posts: [], more: false, head: { rooms: payload(await getLiveList()).room_info ?? [] } }
  }

  const ownLoaders: Partial<Record<number, (page: number) => Promise<Page>>> = {
    [HomeChannel.follow]: follow,
    [HomeChannel.forums]: forums,
    [HomeChannel.topics]: topics,
  }
  const loadPage = isLive(channel) ? live : (ownLoaders[channel.id] ?? ordinary)
  const entries = () => feed.posts.length + feed.head.topics.length

  /** Shows posts below the others, or before the one at `start`. A post stands in a feed once. */
  function add(posts: Post[], start = feed.posts.length) {
    const known = new Set(feed.posts.map(({ id }) => Number(id)))
    const fresh = posts.filter(
      (post) => !known.has(Number(post.id)) && (!feed.isWaterfall || fitsWaterfall(post)),
    )
    const isBelow = start === feed.posts.length
    feed.posts.splice(start, 0, ...fresh)
    if (!feed.isWaterfall) return
    dealToColumns(fresh, heights).forEach((dealt, side) => {
      const column = feed.columns[side]
      column.splice(isBelow ? column.length : 0, 0, ...dealt)
    })
  }

  function drop(ids: Id[]) {
    const gone = new Set(ids.map(Number))
    const stays = ({ id }: Post) => !gone.has(Number(id))
    feed.posts = feed.posts.filter(stays)
    feed.columns = [feed.columns[0].filter(stays), feed.columns[1].filter(stays)]
  }

  function clear() {
    feed.posts = []
    feed.columns = [[], []]
    heights.fill(0)
  }

  async function fetchPage(page: number) {
    const mine = ++run
    feed.status = LoadStatus.loading
    try {
      const { posts, more, head } = await loadPage(page)
      if (mine !== run) return // a refresh has overtaken this answer
      if (page === 1) {
        clear()
        if (channel.id === HomeChannel.recommend) add(home.pinned)
      }
      add(posts.map((post) => normalizePost({ ...post, page })))
      Object.assign(feed.head, head)
      nextPage = page + 1
      const isEmpty = !feed.posts.length && Object.values(feed.head).every((list: unknown[]) => !list.length)
      feed.status = more ? LoadStatus.more : isEmpty ? LoadStatus.empty : LoadStatus.ended
    } catch {
      if (mine === run) feed.status = LoadStatus.failed
    }
    if (mine === run && feed.status === LoadStatus.more && entries() < screenful) await fetchPage(nextPage)
  }

  /** Recommended posts come on top, other ones each time; what is there stays. */
  async function recommend() {
    const { rand_thread_list } = payload(await askChannel(1, 1))
    const onTop = new Set(feed.posts.slice(0, 10).map(({ id }) => Number(id)))
    const fresh = marked(rand_thread_list).filter(({ id }) => !onTop.has(Number(id)))
    drop(fresh.map(({ id }) => id))
    const isPinned = channel.id === HomeChannel.recommend && home.pinned.length > 0
    add(fresh.map(normalizePost), isPinned ? 1 : 0)
  }

  /** The first page anew. */
  async function reload() {
    if (channel.id === HomeChannel.recommend) await home.loadPinned()
    await fetchPage(1)
    if (feed.status === LoadStatus.failed) throw new Error('the first page did not arrive')
  }

  return Object.assign(feed, {
    async loadMore() {
      if (feed.status === LoadStatus.more || feed.status === LoadStatus.failed) await fetchPage(nextPage)
    },

    /** Resolves with whether it succeeded; otherwise everything stays as it was. */
    async refresh() {
      removeListCache(keyOf(channel))
      clearInterfaceStorage('/drapi/common/pageIndex')
      const recommends = isOn(channel.recommend_open) && isOn(read('userRecommendOpen') ?? 1)
      try {
        await (recommends && feed.posts.length ? recommend() : reload())
        return true
      } catch {
        return false
      }
    },

    like: (postId: Id) => actions.like(feed.posts, postId),
    remove: (id: Id) => drop([id]),

    /** How immersive browsing finds this channel and a post among its videos. */
    immersive: (post: Post) => ({
      channelId: channel.id,
      immersiverIndex: feed.posts.filter(({ type }) => type === PostKind.video).indexOf(post),
      immersiverPage: post.page,
      isRecommendData: isOn(post.isRecommend) ? 1 : undefined,
    }),

    recommended: () =>
      feed.posts.filter(({ type, isRecommend }) => type === PostKind.video && isOn(isRecommend)),
  })
}
