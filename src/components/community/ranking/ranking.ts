import { usePagedList } from '@/composables/paged-list'
import { useInitStore } from '@/store/init'
import type { Id, RowPage } from '@/types/common'
import { listOf } from '@/util/envelope'
import { sentRows } from '@/util/transport'

interface Options {
  /** keeps the first page under this name: it shows at once when the ranking is opened again */
  cache?: string
  /** it comes in one piece */
  isWhole?: boolean
}

/** A whole ranking, where the site has them. */
export function useRanking<Row, Item extends { id: Id }>(
  load: (page: RowPage) => Promise<Row[] | undefined>,
  show: (row: Row, place: { page: number; index: number }) => Item,
  { cache, isWhole }: Options = {},
) {
  let isLast = true
  return usePagedList<Item>(
    async (page) => {
      if (!useInitStore().getHaveEmpowerModal('drapi_rank')) return []
      const answer = await load({ page, row: page === 1 ? 18 : 10 })
      const rows = listOf(answer)
      isLast = isWhole || sentRows(rows) < 10
      return rows.map((row, index) => show(row, { page, index }))
    },
    { cache, isLast: () => isLast },
  )
}
