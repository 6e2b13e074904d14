import { useOpened } from '@/composables/opened'
import { usePagedList } from '@/composables/paged-list'
import type { Envelope, Id } from '@/types/common'
import { OrderState, type Order, type OrderShop } from '@/types/order'
import { listOf, payload, rowsIn } from '@/util/envelope'
import { useEvent } from '@/util/events'
import { getColumnOrder, getColumnOrders } from '@/util/http/columns'
import { getExchange, getExchanges } from '@/util/http/points-mall'
import { getOrder, getOrders } from '@/util/http/shop'
import { exchangeOf } from './exchange'

/** Its state lasts so many seconds. Orders of columns don't close by themselves. */
function endOf({ _status, out_time = 0, receiving_time = 0 }: Partial<Order>, shop: OrderShop) {
  const state = Number(_status?._type)
  const seconds = state === OrderState.unpaid ? out_time : state === OrderState.sent ? receiving_time : 0
  return shop !== 'columnapi' && seconds > 0 ? Date.now() + seconds * 1000 : undefined
}

/**
 * An order as screens take it: back-ends leave out what they don't have. Who asks the mall for an order of any shop
 * learns from it whose it is: only columns say in what they are paid.
 */
export const orderOf = (
  sent: Partial<Order>,
  shop: OrderShop = sent.cash_type === undefined ? 'ebapi' : 'columnapi',
): Order & { id: string } => ({
  ...{ order_id: '', pay_price: 0 },
  ...sent,
  shop,
  id: sent.order_id ?? '',
  ends: endOf(sent, shop),
  _status: { _type: NaN, _title: '', ...sent._status },
  cartInfo: listOf(sent.cartInfo).map((one) => ({ ...one, productInfo: { ...one.productInfo } })),
})

type Sent = Partial<Order>
interface Source {
  list(page: number, type?: number | string): Promise<Partial<Envelope<Sent[]>>>
  one(id: Id): Promise<Partial<Envelope<Sent>>>
}
const sources: Record<OrderShop, Source> = {
  ebapi: { list: getOrders, one: getOrder },
  columnapi: { list: getColumnOrders, one: getColumnOrder },
  shopapi: { list: getExchanges, one: getExchange },
}
const read = (sent: Sent, shop?: OrderShop) => orderOf(shop === 'shopapi' ? exchangeOf(sent) : sent, shop)

/** The user's orders, of one kind or all. */
export const useOrders = (type?: number | string, shop: OrderShop = 'ebapi') =>
  usePagedList(async (page) => rowsIn(await sources[shop].list(page, type), (sent) => read(sent, shop)))

/** One order. Without a shop, or with an unknown one, the mall is asked, which knows all. */
export async function loadOrder(id: Id, shop = '') {
  const known = shop in sources ? (shop as OrderShop) : undefined
  return read(payload(await sources[known ?? 'ebapi'].one(id)), known)
}

/** The order that the screen was opened for. It loads anew when it has changed. */
export function useOpenedOrder(own?: OrderShop) {
  const opened = useOpened(({ id = '', shop }) => loadOrder(id, own ?? shop))
  useEvent(
    'orderChanged',
    (changed) => [opened.query.id, opened.value?.id].includes(String(changed)) && void opened.run(),
  )
  return opened
}
