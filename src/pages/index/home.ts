import { reactive } from 'vue'
import { askToSignIn } from '@/store/redirect'
import type { HomeData } from '@/types/home'
import type { Post } from '@/types/post'
import { isRefused, refusal, told } from '@/util/envelope'
import { isOn } from '@/util/flag'
import { clearInterfaceStorage } from '@/util/http/clear-cache'
import { getIndexTop, indexInfo } from '@/util/http/home'
import { normalizePost } from '@/util/post'
import { read } from '@/util/storage'
import cache from '@/util/storage-cache'
import { msg } from '@/util/toast'

const key = 'pageIndexInfo'

/** The frame of the home tab: its channels, and what stands above the recommended posts. */
export function useHome() {
  const home = reactive({
    channels: [] as NonNullable<HomeData['channel_list']>,
    /** counts how often the channels were built: feeds start anew with them */
    build: 0,
    /** the first hot search word */
    hot: '',
    nav: [] as NonNullable<HomeData['nav']>,
    notices: [] as NonNullable<HomeData['announce']>,
    pinned: [] as Post[],
    failed: false,
  })

  const pin = (posts: HomeData['index_top']) => {
    home.pinned = (Array.isArray(posts) ? posts : []).map(normalizePost)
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

  /** What was fetched in the last ten minutes will do, unless the user changed something. */
  async function load({ anew = false } = {}) {
    home.failed = false
    const kept = !anew && cache.get<HomeData>(key)
    if (kept) return apply(kept)
    const asker = read('token')
    try {
      const { data: answer } = await indexInfo()
      if (read('token') !== asker) return // it loads anew for whoever is there now
      if (refusal(answer).info === '没有权限访问') {
        msg('请先登录')
        return void askToSignIn({ delay: 800, reLaunch: true })
      }
      // Without channels there is nothing to show: kept, it would leave the tab empty for an hour.
      if (isRefused(answer) || !answer.data?.channel_list?.length) {
        clearInterfaceStorage('/drapi/common/pageIndex')
        throw new Error(told(answer))
      }
      cache.put(key, answer.data, 600)
      apply(answer.data)
    } catch {
      home.failed = true
    }
  }

  /** The pinned posts as they are now; those in hand do where that fails. */
  async function loadPinned() {
    const answer = (await getIndexTop().catch(() => undefined))?.data
    if (answer && !isRefused(answer)) pin(answer.data.index_top)
  }

  return Object.assign(home, {
    load,
    loadPinned,
    /** The channel to start on. */
    start: () =>
      Math.max(
        0,
        home.channels.findIndex(({ is_index }) => isOn(is_index)),
      ),
  })
}
export type Home = ReturnType<typeof useHome>
