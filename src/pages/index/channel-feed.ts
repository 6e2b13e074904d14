import { reactive } from 'vue'
import { usePostActions } from '@/components/post-list-item/post-actions'
import { usePostUpdates } from '@/components/post-list-item/post-updates'
import { dealToColumns, fitsWaterfall } from '@/components/post-list-item/waterfall'
import { forgetFirstPage } from '@/composables/home-data'
import { LoadStatus } from '@/composables/paged-list'
import type { Id } from '@/types/common'
import { HomeChannel, type Channel } from '@/types/home'
import { PostKind, type Post } from '@/types/post'
import { isOn } from '@/util/flag'
import { clearInterfaceStorage } from '@/util/http/clear-cache'
import { normalizePost } from '@/util/post'
import { read } from '@/util/storage'
import { recommended, sourceOf, type Flow, type Head } from './channel-source'
import type { Home } from './home'

/** Fewer entries may not fill the screen, and what doesn't scroll never asks for more. */
const screenful = 6

/** What one channel shows, and how it refreshes and grows. */
export function useChannelFeed(channel: Channel, home: Home) {
  const feed = reactive({
    posts: [] as Post[],
    columns: [[], []] as [Post[], Post[]],
    head: { users: [], joined: [], forums: [], topics: [], rooms: [] } as Head,
    flow: { isWaterfall: false, videoShowPattern: 1, animatedCovers: false } as Flow,
    status: LoadStatus.more,
  })
  const heights: [number, number] = [0, 0]
  const actions = usePostActions()
  usePostUpdates(() => feed.posts)
  const loadPage = sourceOf(channel)
  const isRecommend = channel.id === HomeChannel.recommend
  let nextPage = 1
  let run = 0

  /** Shows posts below the others, or before the one at `start`. A post stands in a feed once. */
  function add(posts: Post[], start = feed.posts.length) {
    const known = new Set(feed.posts.map(({ id }) => Number(id)))
    const fits = (post: Post) => !feed.flow.isWaterfall || fitsWaterfall(post)
    const fresh = posts.filter(
      (post) => fits(post) && !known.has(Number(post.id)) && known.add(Number(post.id)),
    )
    const isBelow = start === feed.posts.length
    feed.posts.splice(start, 0, ...fresh)
    if (!feed.flow.isWaterfall) return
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
      const { posts, more, head, flow } = await loadPage(page, channel, feed.head)
      if (mine !== run) return // a refresh has overtaken this answer
      Object.assign(feed.head, head)
      Object.assign(feed.flow, flow)
      if (page === 1) clear()
      if (page === 1 && isRecommend) add(home.pinned)
      add(posts.map((post) => normalizePost({ ...post, page })))
      nextPage = page + 1
      const isEmpty = !feed.posts.length && Object.values(feed.head).every((list: unknown[]) => !list.length)
      feed.status = more ? LoadStatus.more : isEmpty ? LoadStatus.empty : LoadStatus.ended
    } catch {
      if (mine === run) feed.status = LoadStatus.failed
      return
    }
    const entries = feed.posts.length + feed.head.topics.length
    if (feed.status === LoadStatus.more && entries < screenful) await fetchPage(nextPage)
  }

  /** Recommended posts come on top; what is there stays below them. */
  async function recommend() {
    const onTop = new Set(feed.posts.slice(0, 10).map(({ id }) => Number(id)))
    const fresh = (await recommended(channel)).filter(({ id }) => !onTop.has(Number(id)))
    drop(fresh.map(({ id }) => id))
    add(fresh.map(normalizePost), isRecommend && home.pinned.length ? 1 : 0)
  }

  return Object.assign(feed, {
    async loadMore() {
      if (feed.status === LoadStatus.more || feed.status === LoadStatus.failed) await fetchPage(nextPage)
    },

    /** Resolves with whether it succeeded; otherwise the posts stay as they were. */
    async refresh(): Promise<boolean> {
      forgetFirstPage(channel)
      clearInterfaceStorage('/drapi/common/pageIndex')
      const recommends = isOn(channel.recommend_open) && isOn(read('userRecommendOpen') ?? 1)
      if (recommends && feed.posts.length)
        return recommend().then(
          () => true,
          () => false,
        )
      if (isRecommend) await home.loadPinned()
      await fetchPage(1)
      return feed.status !== LoadStatus.failed
    },

    /** What stands above the posts, as it is now. The posts stay: the user may be among them. */
    async refreshHead() {
      if (!feed.posts.length) return void (await fetchPage(1))
      const page = await loadPage(1, channel, feed.head).catch(() => undefined)
      Object.assign(feed.head, page?.head)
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
