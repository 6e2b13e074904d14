import { reactive } from 'vue'
import { listOf } from '@/util/envelope'
import { withoutRepeats } from '@/util/format'
import { sentRows } from '@/util/transport'
import { LoadStatus, usePages } from './pages'

export { LoadStatus }

interface PagedList<T> {
  items: T[]
  status: LoadStatus
  /** why the last page didn't arrive, in words for the user */
  trouble: string
}

interface Paging<T> {
  /** a full page; a shorter one is the last */
  rows?: number
  /** how many rows there are, where the back-end says so; where it doesn't after all, an empty page is the last */
  total?: () => unknown
  /** for lists that know their end otherwise */
  isLast?: (next: T[], all: T[]) => boolean
  /** keeps the first page under this name: it shows at once when the list is opened again */
  cache?: string
}

const endsAt = (total: () => unknown) => (next: unknown[], all: unknown[]) =>
  !next.length || all.length >= (Number(total()) || Infinity)

/** A list that grows page by page. Each id stands in it once. */
export function usePagedList<T>(
  load: (page: number) => Promise<T[] | undefined>,
  {
    rows = 10,
    total,
    isLast = total ? endsAt(total) : (next) => sentRows(next) < rows,
    cache,
  }: Paging<T> = {},
) {
  const feed = reactive<PagedList<T>>({
    items: [],
    status: LoadStatus.more,
    trouble: '',
  }) as PagedList<T>
  /** some back-ends send longer pages than they were asked for */
  let sent = rows

  const { moveUp, ...pages } = usePages(feed, {
    load,
    cache,
    show(answer, page) {
      const next = listOf(answer)
      const known = page === 1 ? [] : feed.items
      if (page === 1) sent = Math.max(rows, sentRows(next))
      feed.items = withoutRepeats([...known, ...next])
      return isLast(next, feed.items)
    },
  })

  return Object.assign(feed, pages, {
    /** Drops rows that the back-end has dropped, too. */
    async remove(isGone: (item: T) => boolean) {
      feed.items = feed.items.filter((item) => !isGone(item))
      // What is shown of that page already isn't added again.
      await moveUp(Math.floor(feed.items.length / sent) + 1)
    },
  })
}
