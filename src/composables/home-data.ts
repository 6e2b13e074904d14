import { firstPage } from './first-page'
import { askTogether, onItsWay } from '@/store/run'
import type { Ad } from '@/types/ad'
import { HomeChannel, isLive, type Channel, type HomeData } from '@/types/home'
import { listOf, payload, Refused } from '@/util/envelope'
import { isOn } from '@/util/flag'
import { getAdvertisingSpace } from '@/util/http/ads'
import { getChannelDataList } from '@/util/http/channels'
import { indexInfo } from '@/util/http/home'
import { clearInterfaceStorage } from '@/util/http/clear-cache'
import { readStored } from '@/util/storage'
import { wait } from '@/util/time'
import cache, { removeListCache } from '@/util/storage-cache'

// What the home tab shows first. The launch asks for it ahead, while the settings are still on their way.

/** Whoever starts here sees the home tab first. */
export const startsAtHome = (path: string) => ['pages/index/openadv', 'pages/index/index'].includes(path)

const key = 'pageIndexInfo'
const minutes = 10

/** Channels, entries, notices and pinned posts; what came in the last minutes will do, unless asked for `anew`. */
export async function homeData({ anew = false } = {}): Promise<HomeData> {
  const kept = !anew && cache.get<HomeData>(key)
  if (kept) return kept
  const asker = readStored('token')
  const data = payload(await (anew ? indexInfo() : askTogether('home', indexInfo)))
  if (!data.channel_list?.length) {
    // There is nothing to show: kept, it would leave the tab empty for an hour.
    clearInterfaceStorage('/drapi/common/pageIndex')
    throw new Refused()
  }
  if (readStored('token') === asker) cache.put(key, data, minutes * 60)
  return data
}

/** The channel to start on. */
export const startOf = (channels: Channel[]) =>
  Math.max(
    0,
    channels.findIndex(({ is_index }) => isOn(is_index)),
  )

const keyOf = (id: number) => `channelData${id}`
export const forgetFirstPage = ({ id }: Channel) => removeListCache(keyOf(id))

/** A page of a channel's posts. The first one is kept for a while. */
export async function channelData({ id }: Channel, page: number) {
  const ask = () => getChannelDataList({ channel_id: id, page, is_refresh: 0 })
  if (page > 1) return payload(await ask())
  return firstPage(
    keyOf(id),
    () => askTogether(keyOf(id), ask),
    ({ thread_list }) => thread_list,
  )
}

async function banners(position: number): Promise<Ad[]> {
  const ads = payload(await askTogether(`banners ${position}`, () => getAdvertisingSpace(position)))
  return listOf(ads)
}

/** The advertisements of both places above the recommended posts. One that takes too long stays away. */
export const homeBanners = () =>
  Promise.all(
    [1, 2].map((position) =>
      Promise.race([banners(position), wait(1000).then((): Ad[] => [])]).catch((): Ad[] => []),
    ),
  )

/** What the tab will ask for once it may load: it finds the answers kept, or waits for the same ones. */
export const askHomeAhead = () =>
  askTogether('home ahead', async () => {
    const asking = homeData()
    void homeBanners()
    const { channel_list = [] } = await asking
    const first = channel_list[startOf(channel_list)]
    const { follow, forums, topics } = HomeChannel
    // These ask elsewhere.
    if (!isLive(first) && ![follow, forums, topics].includes(Number(first.id))) await channelData(first, 1)
  })

/** A tab that is drawn once, with its first posts, is there sooner; they are worth a moment. */
export const firstPosts = () => Promise.race([onItsWay('home ahead')?.catch(() => undefined), wait(150)])
