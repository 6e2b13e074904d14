import { reactive } from 'vue'
import { LoadStatus, usePages } from '@/composables/pages'
import type { ViewedGoods } from '@/types/mall'
import { listOf, payload } from '@/util/envelope'
import { withoutRepeats } from '@/util/format'
import { getHistory } from '@/util/http/mall'
import { sentRows } from '@/util/transport'
import { daysOf, type Day } from './days'

interface Viewed {
  /** how many entries there are in all */
  count: number
  entries: ViewedGoods[]
  items: Day[]
  status: LoadStatus
  trouble: string
}

/** What the user looked at, day by day. What was there last time shows until it has come anew. */
export function useViewed() {
  const viewed = reactive<Viewed>({ count: 0, entries: [], items: [], status: LoadStatus.more, trouble: '' })
  const pages = usePages(viewed, {
    load: async (page) => payload(await getHistory({ page })),
    cache: 'historyCache',
    show({ data, count }, page) {
      const next = listOf(data)
      const known = page === 1 ? [] : viewed.entries
      viewed.entries = withoutRepeats([...known, ...next])
      viewed.items = daysOf(viewed.entries)
      viewed.count = Number(count) || viewed.entries.length
      return sentRows(next) < 10
    },
    count: () => viewed.entries.length,
  })
  return Object.assign(viewed, pages)
}
