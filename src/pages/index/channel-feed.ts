import { reactive } from 'vue'
import { usePostFeed } from '@/components/community/post-list-item/post-feed'
import { forgetFirstPage } from '@/composables/home-data'
import { LoadStatus } from '@/composables/pages'
import { HomeChannel, type Channel } from '@/types/home'
import { PostKind } from '@/types/post'
import { isOn } from '@/util/flag'
import { clearInterfaceStorage } from '@/util/http/clear-cache'
import { readStored } from '@/util/storage'
import { recommended, sourceOf, type Head } from './channel-source'
import type { Home } from './home'

/** What one channel shows, and how it refreshes and grows. */
export function useChannelFeed(channel: Channel, home: Home) {
  const head = reactive<Head>({ users: [], joined: [], forums: [], topics: [], rooms: [] }) as Head
  const loadPage = sourceOf(channel)
  const isRecommend = channel.id === HomeChannel.recommend

  const feed = usePostFeed(
    async (page) => {
      const answer = await loadPage(page, channel, head)
      const pinned = isRecommend && page === 1 ? home.pinned : []
      return { ...answer, posts: [...pinned, ...answer.posts] }
    },
    {
      query: { channelId: channel.id },
      showMore(page) {
        Object.assign(head, page.head)
        // Topics fill the screen; the others are one strip.
        return head.topics.length || Number(Object.values(head).some((list: unknown[]) => list.length))
      },
    },
  )

  /** Recommended posts come on top; what is there stays below them. */
  async function recommend() {
    const onTop = new Set(feed.items.slice(0, 10).map(({ id }) => Number(id)))
    const fresh = (await recommended(channel)).filter(({ id }) => !onTop.has(Number(id)))
    feed.insert(fresh, isRecommend && home.pinned.length ? 1 : 0)
  }

  let refreshes = 0
  return Object.assign(feed, {
    head,

    /** Resolves with whether it succeeded; otherwise the posts stay as they were. */
    async refresh(): Promise<boolean> {
      forgetFirstPage(channel)
      clearInterfaceStorage('/drapi/common/pageIndex')
      if (isRecommend) void home.fillBanners()
      const recommends = isOn(channel.recommend_open) && isOn(readStored('userRecommendOpen') ?? 1)
      if (recommends && feed.items.length)
        return recommend().then(
          () => true,
          () => false,
        )
      if (isRecommend) await home.loadPinned()
      await feed.reload()
      return feed.status !== LoadStatus.failed
    },

    /** What stands above the posts, as it is now. The posts stay: the user may be among them. */
    async refreshHead() {
      if (!feed.items.length) return feed.reload()
      const mine = ++refreshes
      const page = await loadPage(1, channel, head).catch(() => undefined)
      if (mine === refreshes) Object.assign(head, page?.head)
    },

    recommended: () =>
      feed.items.filter(({ type, isRecommend }) => type === PostKind.video && isOn(isRecommend)),
  })
}
