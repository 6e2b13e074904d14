import type { OrderedGoods } from '@/types/order'
import type { Id } from '@/types/common'
import type { CashierOrder } from '@/types/payment'

interface Payable {
  id: Id
  /** its name at the payment service, where it has another there */
  key?: Id
  goods: Pick<OrderedGoods, 'productInfo'>[]
  price?: number | string
}

/** An order of the mall, as the cashier takes it. One that was pending already lets its buyer leave unasked. */
export function mallOrder({ id, key = id, goods, price }: Payable, isPending = false): CashierOrder {
  const [first, ...others] = goods.map(({ productInfo }) => productInfo.store_name)
  return {
    orderId: id,
    midKey: key,
    type: 'shop',
    storeName: (first ?? '') + (others.length ? '等' : ''),
    isType: 4,
    totalPrice: price,
    source: isPending ? 'orderList' : undefined,
  }
}
