import { reactive } from 'vue'
import { fitsPhone } from '@/components/common/ads/ads'
import { firstPosts, homeBanners, homeData, startOf } from '@/composables/home-data'
import type { Ad } from '@/types/ad'
import type { HomeData } from '@/types/home'
import type { Post } from '@/types/post'
import { isRefused, listOf } from '@/util/envelope'
import { getIndexTop } from '@/util/http/home'
import { normalizePost } from '@/util/post'
import { useEvent } from '@/util/events'
import { readStored } from '@/util/storage'

/** The frame of the home tab: its channels, and what stands above the recommended posts. */
export function useHome() {
  const home = reactive({
    channels: [] as NonNullable<HomeData['channel_list']>,
    /** counts how often the channels were built: feeds start anew with them */
    build: 0,
    /** the first hot search word */
    hot: '',
    nav: [] as NonNullable<HomeData['nav']>,
    /** of the first and the second place above the posts */
    banners: [[], []] as Ad[][],
    notices: [] as NonNullable<HomeData['announce']>,
    pinned: [] as Post[],
    failed: false,
  })

  const pin = (posts: HomeData['index_top']) => {
    home.pinned = listOf(posts).map(normalizePost)
  }

  function apply({ channel_list = [], hot_search, nav, announce, index_top }: HomeData) {
    home.hot = hot_search?.[0]?.title ?? ''
    home.nav = [...(nav ?? [])].sort((one, other) => Number(one.sort ?? 0) - Number(other.sort ?? 0))
    home.notices = announce ?? []
    pin(index_top)
    // Ids may come as texts.
    home.channels = channel_list.map((channel) => ({ ...channel, id: Number(channel.id) }))
    home.build++
  }

  async function load(options?: { anew: boolean }) {
    home.failed = false
    const asker = readStored('token')
    try {
      const [data, banners] = await Promise.all([homeData(options), homeBanners()])
      await firstPosts()
      // Otherwise it loads anew for whoever is there now.
      if (readStored('token') !== asker) return
      home.banners = banners.map((ads) => ads.filter(fitsPhone))
      apply(data)
    } catch {
      home.failed = true
    }
  }

  /** Advertisements that came too late for their place; those that stand stay. */
  async function fillBanners() {
    const banners = await homeBanners()
    home.banners = home.banners.map((ads, place) => (ads.length ? ads : banners[place].filter(fitsPhone)))
  }

  /** The pinned posts as they are now; those in hand do where that fails. */
  async function loadPinned() {
    const answer = (await getIndexTop().catch(() => undefined))?.data
    if (answer && !isRefused(answer)) pin(answer.data.index_top)
  }

  useEvent('deleteCallback', ({ id }) => {
    home.pinned = home.pinned.filter((post) => String(post.id) !== String(id))
  })

  return Object.assign(home, {
    load,
    loadPinned,
    fillBanners,
    /** The channel to start on. */
    start: () => startOf(home.channels),
  })
}
export type Home = ReturnType<typeof useHome>
