import { reactive } from 'vue'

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
}

interface PagedList<T> {
  items: T[]
  status: LoadStatus
}

interface Paging<T> {
  /** a shorter page is the last */
  rows?: number
  /** for lists that know their end otherwise */
  isLast?: (next: T[], all: T[]) => boolean
}

/** A list that grows page by page. */
export function usePagedList<T>(
  load: (page: number) => Promise<T[]>,
  { rows = 10, isLast = (next) => next.length < rows }: Paging<T> = {},
) {
  const feed = reactive<PagedList<T>>({ items: [], status: LoadStatus.more }) as PagedList<T>
  let page = 1
  let run = 0

  async function fetchPage() {
    const mine = ++run
    feed.status = LoadStatus.loading
    try {
      const next = await load(page)
      if (mine !== run) return // a later reload has overtaken this answer
      feed.items = page === 1 ? next : [...feed.items, ...next]
      page++
      if (!isLast(next, feed.items)) feed.status = LoadStatus.more
      else feed.status = feed.items.length ? LoadStatus.ended : LoadStatus.empty
    } catch {
      if (mine === run) feed.status = LoadStatus.failed
    }
  }

  /** The next page, unless one is under way or there is none. */
  async function loadMore() {
    if (feed.status === LoadStatus.more || feed.status === LoadStatus.failed) await fetchPage()
  }

  /** The first page anew; what is shown stays until it arrives. */
  async function reload() {
    page = 1
    await fetchPage()
  }

  return Object.assign(feed, { loadMore, reload })
}
