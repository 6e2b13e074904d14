import { reactive, toRaw } from 'vue'
import { useStore } from '@/store'
import { busyNetwork, Refused } from '@/util/envelope'
import { once } from '@/util/format'
import { read } from '@/util/storage'
import { sentRows } from '@/util/transport'

export enum LoadStatus {
  /** there is more to load */
  more,
  loading,
  /** everything is shown */
  ended,
  /** there is nothing at all */
  empty,
  /** the last page didn't arrive; `loadMore` tries again */
  failed,
  /** there may be more, but the last page brought nothing new: only the next scroll asks again */
  stalled,
}

/** Whether a scroll or a tap may ask for more. */
export const canGrow = (status: LoadStatus) =>
  [LoadStatus.more, LoadStatus.failed, LoadStatus.stalled].includes(status)

interface PagedList<T> {
  items: T[]
  status: LoadStatus
  /** why the last page didn't arrive, in words for the user */
  trouble: string
}

interface Paging<T> {
  /** a full page; a shorter one is the last */
  rows?: number
  /** for lists that know their end otherwise */
  isLast?: (next: T[], all: T[]) => boolean
  /** keeps the first page under this name: it shows at once when the list is opened again */
  cache?: string
}

/** A list that grows page by page. Each id stands in it once. */
export function usePagedList<T>(
  load: (page: number) => Promise<T[] | undefined>,
  { rows = 10, isLast = (next) => sentRows(next) < rows, cache = '' }: Paging<T> = {},
) {
  const kept = cache ? useStore().getPageCache<T[]>(cache) : undefined
  const feed = reactive<PagedList<T>>({
    items: Array.isArray(kept) ? kept : [],
    status: LoadStatus.more,
    trouble: '',
  }) as PagedList<T>
  let page = 1
  let run = 0

  function keep() {
    if (cache) useStore().setPageCache({ name: cache, value: feed.items.slice(0, rows).map(toRaw) })
  }

  async function fetchPage() {
    const mine = ++run
    const user = read('token')
    feed.status = LoadStatus.loading
    feed.trouble = ''
    try {
      const answer = await load(page)
      if (mine !== run) return // a later reload has overtaken this answer
      const next = Array.isArray(answer) ? answer : []
      const known = page === 1 ? [] : feed.items
      const all = once([...known, ...next])
      const isStalled = all.length === known.length
      feed.items = all
      if (page === 1 && user === read('token')) keep()
      page++
      if (isLast(next, all)) feed.status = all.length ? LoadStatus.ended : LoadStatus.empty
      else feed.status = isStalled ? LoadStatus.stalled : LoadStatus.more
    } catch (failure) {
      if (mine !== run) return
      feed.status = LoadStatus.failed
      feed.trouble = failure instanceof Refused ? failure.message : busyNetwork
      // A request without an answer rejects with the platform's record; any other error is a fault of ours.
      if (failure instanceof Error && !(failure instanceof Refused)) throw failure
    }
  }

  return Object.assign(feed, {
    /** The next page, unless one is under way or there is none. */
    async loadMore() {
      if (canGrow(feed.status)) await fetchPage()
    },

    /** The first page anew; what is shown stays until it arrives. */
    async reload() {
      page = 1
      await fetchPage()
    },

    /** Drops rows that the back-end has dropped, too: the pages to come have moved up by as many. */
    async remove(isGone: (item: T) => boolean) {
      feed.items = feed.items.filter((item) => !isGone(item))
      keep()
      if (page > 1) page = Math.floor(feed.items.length / rows) + 1
      if (feed.status === LoadStatus.ended)
        feed.status = feed.items.length ? LoadStatus.ended : LoadStatus.empty
      else if (page === 1 || feed.status === LoadStatus.loading) await fetchPage()
    },
  })
}
