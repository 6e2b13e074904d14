import { onLoad } from '@dcloudio/uni-app'
import { useFirstLoad } from '@/composables/first-load'
import { usePagedList } from '@/composables/paged-list'
import { onLaunched } from '@/store/run'
import type { Order } from '@/types/order'
import { payload } from '@/util/envelope'
import { useEvent } from '@/util/events'
import { getOrder, getOrders } from '@/util/http/shop'

const listOf = <T>(sent: T[] | undefined): T[] => (Array.isArray(sent) ? sent : [])

/** An order as screens take it: back-ends leave out what they don't have. */
export const orderOf = (sent: Partial<Order>): Order & { id: string } => ({
  ...{ order_id: '', pay_price: 0 },
  ...sent,
  id: sent.order_id ?? '',
  _status: { _type: NaN, _title: '', ...sent._status },
  cartInfo: listOf(sent.cartInfo).map((one) => ({ ...one, productInfo: { ...one.productInfo } })),
})

/** The user's orders, of one kind or all. */
export const useOrders = (type?: number | string) =>
  usePagedList(async (page) => listOf(payload(await getOrders(page, type))).map(orderOf))

/** The order that the screen was opened for. It loads anew when it has changed. */
export function useOpenedOrder() {
  let id = ''
  const opened = useFirstLoad(async () => {
    await onLaunched()
    return { order: orderOf(payload(await getOrder(id))), since: Date.now() }
  })
  onLoad((query = {}) => {
    id = query.id ?? ''
    void opened.run()
  })
  useEvent('orderChanged', (changed) => String(changed) === id && void opened.run())
  return opened
}
