import { usePagedList } from '@/composables/paged-list'
import { getCommissionOrders } from '@/util/http/promotion'
import { readRows } from '@/util/transport'
import { useForPromoters } from './promoter'

/** Lists of orders that earn the promoter something, each by its own question. */
export function useCommissions() {
  const ofPromoter = useForPromoters()
  const limit = 10
  return (query: () => { status?: number; keyword?: string }) =>
    usePagedList(
      async (page) => {
        const orders = ofPromoter(await getCommissionOrders({ page, limit, ...query() }))
        return readRows(orders, (order) => ({ ...order, id: order.order_id }))
      },
      { rows: limit },
    )
}
