import { reactive } from 'vue'
import { usePostActions } from '@/components/post-list-item/post-actions'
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
import { useEvent } from '@/util/events'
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

interface Page {
  posts: Post[]
  more: boolean
}

const keptFor = 600000
const keyOf = ({ id }: Channel) => `channelData${id}`
const topicRows = 20

/** What one channel shows, and how it loads, refreshes and grows. */
export function useChannelFeed(channel: Channel, pinned: () => Post[]) {
  const feed = reactive({
    posts: [] as Post[],
    columns: [[], []] as [Post[], Post[]],
    status: LoadStatus.more,
    refreshing: false,
    isWaterfall: false,
    videoShowPattern: 1,
    animatedCovers: false,
    /** what stands above the posts, by channel */
    users: [] as User[],
    joined: [] as Forum[],
    forums: [] as Forum[],
    topics: [] as Topic[],
    rooms: [] as LiveRoom[],
  })
  const heights: [number, number] = [0, 0]
  const actions = usePostActions()
  let page = 1
  let run = 0

  const askChannel = (is_refresh: 0 | 1) =>
    http.post<ChannelData>('/drapi/Channel/getChannelDataList', { channel_id: channel.id, page, is_refresh })

  /** A channel's first page is kept for a while. */
  async function channelData(): Promise<ChannelData> {
    const kept = page === 1 ? getListCache<Answer<ChannelData>>(keyOf(channel), keptFor) : {}
    const answer = 'data' in kept ? kept : await askChannel(0)
    if (page === 1) setListCache(keyOf(channel), answer)
    return answer.data.data ?? {}
  }

  async function ordinary(): Promise<Page> {
    const data = await channelData()
    feed.isWaterfall = Number(data.information_flow_show) === 2 && useInitStore().getHaveEmpower('falls_list')
    feed.videoShowPattern = Number(data.video_show_pattern)
    feed.animatedCovers = isOn(data.video_animated_cover)
    const startsRecommended = isOn(channel.recommend_open) && isOn(channel.recommend_first_open) && page === 1
    const posts = startsRecommended ? marked(data.rand_thread_list) : (data.thread_list ?? [])
    return { posts, more: isOn(data.has_more) }
  }
  const marked = (posts: Post[] = []) => posts.map((post) => ({ ...post, isRecommend: 1 as const }))

  async function follow(): Promise<Page> {
    const { user } = (await getindexPostList({ type: 'follow', page, row: 10 })).data.data
    feed.users = getAtList(user?.user ?? [])
    return { posts: user?.post ?? [], more: !!user?.post?.length && useStore().hasLogin }
  }

  async function forums(): Promise<Page> {
    const { forum } = (await getindexPostList({ type: 'forum', page, row: 10 })).data.data
    feed.joined = forum?.forum_follow?.list ?? []
    feed.forums = forum?.forum_list ?? []
    return { posts: forum?.thread_list ?? [], more: !!forum?.thread_list?.length }
  }

  async function topics(): Promise<Page> {
    const next = (await rankTopicList({ page, row: topicRows })).data.data ?? []
    feed.topics = page === 1 ? next : [...feed.topics, ...next]
    return { posts: [], more: next.length >= topicRows }
  }

  async function live(): Promise<Page> {
    feed.rooms = (await getLiveList()).data.data.room_info ?? []
    return { posts: [], more: false }
  }

  const ownLoaders: Partial<Record<number, () => Promise<Page>>> = {
    [HomeChannel.follow]: follow,
    [HomeChannel.forums]: forums,
    [HomeChannel.topics]: topics,
  }
  const loadPage = isLive(channel) ? live : (ownLoaders[channel.id] ?? ordinary)
  const hasHead = () => feed.users.length + feed.forums.length + feed.topics.length + feed.rooms.length > 0

  function show(posts: Post[]) {
    const fitting = feed.isWaterfall ? posts.filter(fitsWaterfall) : posts
    const [left, right] = dealToColumns(feed.isWaterfall ? fitting : [], heights)
    feed.posts.push(...fitting)
    feed.columns[0].push(...left)
    feed.columns[1].push(...right)
  }

  function clear() {
    feed.posts = []
    feed.columns = [[], []]
    heights.fill(0)
  }

  async function fetchPage() {
    const mine = ++run
    feed.status = LoadStatus.loading
    try {
      const { posts, more } = await loadPage()
      if (mine !== run) return // a refresh has overtaken this answer
      if (page === 1) {
        clear()
        if (channel.id === HomeChannel.recommend) show(pinned())
      }
      show(posts.map((post) => normalizePost({ ...post, page })))
      page++
      if (more) feed.status = LoadStatus.more
      else feed.status = feed.posts.length || hasHead() ? LoadStatus.ended : LoadStatus.empty
    } catch {
      if (mine === run) feed.status = LoadStatus.failed
    }
    // A waterfall drops posts without pictures: what is left may not fill the screen.
    if (feed.isWaterfall && feed.posts.length < 6 && feed.status === LoadStatus.more) await fetchPage()
  }

  useEvent('updatePostStatus', ({ id, ...changed }) => {
    for (const post of feed.posts) if (String(post.id) === String(id)) Object.assign(post, changed)
  })

  /** New recommended posts come on top; what is there stays. */
  async function recommend() {
    const { rand_thread_list } = (await askChannel(1)).data.data
    const known = new Set(feed.posts.slice(0, 10).map(({ id }) => Number(id)))
    const fresh = marked(rand_thread_list).filter(({ id }) => !known.has(Number(id)))
    const pinnedFirst = channel.id === HomeChannel.recommend && pinned().length ? 1 : 0
    const posts = [...feed.posts]
    posts.splice(pinnedFirst, 0, ...fresh.map(normalizePost))
    clear()
    show(posts)
    page = 2
    feed.status = LoadStatus.more
  }

  return Object.assign(feed, {
    async loadMore() {
      if (feed.status === LoadStatus.more || feed.status === LoadStatus.failed) await fetchPage()
    },

    async refresh() {
      feed.refreshing = true
      removeListCache(keyOf(channel))
      clearInterfaceStorage('/drapi/common/pageIndex')
      const recommends =
        isOn(channel.recommend_open) && isOn(read('userRecommendOpen') ?? 1) && feed.posts.length > 0
      page = 1
      try {
        await (recommends ? recommend() : fetchPage())
      } catch {
        feed.status = LoadStatus.failed
      } finally {
        feed.refreshing = false
      }
    },

    like: (postId: Id) =>
      actions.like(feed.posts.filter((post) => String(post.post_id ?? post.id) === String(postId))),

    remove(id: Id) {
      const others = feed.posts.filter((post) => post.id !== id)
      clear()
      show(others)
    },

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
export type ChannelFeed = ReturnType<typeof useChannelFeed>
