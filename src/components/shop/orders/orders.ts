import { useOpened } from '@/composables/opened'
import { usePagedList } from '@/composables/paged-list'
import type { Id } from '@/types/common'
import type { Order } from '@/types/order'
import { listed, payload } from '@/util/envelope'
import { useEvent } from '@/util/events'
import { getColumnOrder, getColumnOrders } from '@/util/http/columns'
import { getExchange, getExchanges } from '@/util/http/points-mall'
import { getOrder, getOrders } from '@/util/http/shop'
import type { ApiAnswer } from '@/util/transport'
import { exchangeOf } from './exchange'
import type { OrderShop } from './order-actions'

const listOf = <T>(sent: T[] | undefined): T[] => (Array.isArray(sent) ? sent : [])

/** An order as screens take it: back-ends leave out what they don't have. */
export const orderOf = (sent: Partial<Order>): Order & { id: string } => ({
  ...{ order_id: '', pay_price: 0 },
  ...sent,
  id: sent.order_id ?? '',
  _status: { _type: NaN, _title: '', ...sent._status },
  cartInfo: listOf(sent.cartInfo).map((one) => ({ ...one, productInfo: { ...one.productInfo } })),
})

type Sent = Partial<Order>
interface Source {
  list(page: number, type?: number | string): Promise<ApiAnswer<Sent[]>>
  one(id: Id): Promise<ApiAnswer<Sent>>
  read: typeof orderOf
}
const sources: Record<OrderShop, Source> = {
  ebapi: { list: getOrders, one: getOrder, read: orderOf },
  columnapi: { list: getColumnOrders, one: getColumnOrder, read: orderOf },
  shopapi: { list: getExchanges, one: getExchange, read: (sent) => orderOf(exchangeOf(sent)) },
}

/** The user's orders, of one kind or all. */
export const useOrders = (type?: number | string, shop: OrderShop = 'ebapi') =>
  usePagedList(async (page) => listed(await sources[shop].list(page, type), sources[shop].read))

/** The order that the screen was opened for. It loads anew when it has changed. */
export function useOpenedOrder(shop: OrderShop = 'ebapi') {
  const opened = useOpened(async ({ id = '' }) => ({
    order: sources[shop].read(payload(await sources[shop].one(id))),
    since: Date.now(),
  }))
  useEvent(
    'orderChanged',
    (changed) => [opened.query.id, opened.value?.order.id].includes(String(changed)) && void opened.run(),
  )
  return opened
}
