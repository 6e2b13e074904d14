import { useStore } from '@/store'
import { busyNetwork, Refused } from '@/util/envelope'
import { readStored } from '@/util/storage'
import { signsInAgain } from './task'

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
  /** there may be more, but the last page brought nothing to see: only the next scroll asks again */
  stalled,
}

interface Source<Answer> {
  load: (page: number) => Promise<Answer>
  /** shows what came, and tells whether nothing follows */
  show: (answer: Answer, page: number) => boolean
  /** how many entries can be seen, where that isn't all of the list's items */
  count?: () => number
  /** as long as there are fewer, the next page follows at once */
  enough?: number
  /** keeps the first answer under this name: it shows at once when the list is opened again */
  cache?: string
}

/** So many pages in a row that bring nothing to see are passed over: there may be thousands of them. */
export const patience = 5

/** Asks for one page after the other, for lists of any kind. */
export function usePages<Answer>(
  list: { items: unknown[]; status: LoadStatus; trouble: string },
  { load, show, count = () => list.items.length, enough = 1, cache = '' }: Source<Answer>,
) {
  let page = 1
  let run = 0

  const ended = () => (list.items.length || count() ? LoadStatus.ended : LoadStatus.empty)

  const keep = (value?: Answer) => cache && useStore().setPageCache({ name: cache, value })
  const kept = cache && useStore().getPageCache<Answer>(cache)
  if (kept) show(kept, 1)

  async function fetchPages() {
    const mine = ++run
    const user = readStored('token')
    list.status = LoadStatus.loading
    list.trouble = ''
    try {
      let isLast = false
      let inVain = 0
      do {
        const answer = await load(page)
        if (mine !== run) return // a later question has overtaken this answer
        if (page === 1 && user === readStored('token')) keep(answer)
        const before = page === 1 ? 0 : count()
        isLast = show(answer, page++)
        inVain = count() > before ? 0 : inVain + 1
      } while (!isLast && count() < enough && inVain < patience)
      if (isLast) list.status = ended()
      else list.status = inVain ? LoadStatus.stalled : LoadStatus.more
    } catch (failure) {
      if (mine !== run) return
      list.status = LoadStatus.failed
      list.trouble = (failure instanceof Refused && failure.message) || busyNetwork
      // An empty list says it in its place, and leads on from there.
      if (failure instanceof Refused && list.items.length) signsInAgain(failure)
      // A request without an answer rejects with the platform's record; any other error is a fault of ours.
      if (failure instanceof Error && !(failure instanceof Refused)) throw failure
    }
  }

  /** The first page anew; what is shown stays until it arrives. */
  async function reload() {
    page = 1
    await fetchPages()
  }

  return {
    reload,

    /** The same, unless nobody has looked at the list yet: then it loads anyway. */
    async renew() {
      if (list.items.length || list.status !== LoadStatus.more) await reload()
    },

    /** For another word, kind or order: what was found before goes at once. */
    async startOver() {
      list.items = []
      await reload()
    },

    /** The next page, unless one is under way or there is none. */
    async loadMore() {
      const { more, failed, stalled } = LoadStatus
      if ([more, failed, stalled].includes(list.status)) await fetchPages()
    },

    /** Entries have gone: the pages to come have moved up. */
    async moveUp(next = page - 1) {
      keep()
      page = Math.max(1, Math.min(page, next))
      if (list.status === LoadStatus.ended) list.status = ended()
      else if (page === 1 || list.status === LoadStatus.loading) await fetchPages()
    },
  }
}
