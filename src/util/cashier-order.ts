import type { OrderedColumn } from '@/types/column'
import type { Id } from '@/types/common'
import type { OrderedGoods } from '@/types/order'
import type { CashierOrder } from '@/types/payment'
import type { ExchangedGoods } from '@/types/points'
import { costsTokens } from './column'
import { isOn } from './flag'

interface Payable {
  id: Id
  /** its name at the payment service, where it has another there */
  key?: Id
  goods: Pick<OrderedGoods, 'productInfo'>[]
  price?: number | string
}

const nameOf = (names: (string | undefined)[]) => (names[0] ?? '') + (names.length > 1 ? '等' : '')

/** An order of the mall, as the cashier takes it. One that was pending already lets its buyer leave unasked. */
export function mallOrder({ id, key = id, goods, price }: Payable, isPending = false): CashierOrder {
  return {
    orderId: id,
    midKey: key,
    type: 'shop',
    storeName: nameOf(goods.map(({ productInfo }) => productInfo.store_name)),
    isType: 4,
    totalPrice: price,
    source: isPending ? 'orderList' : undefined,
  }
}

interface PayableColumns {
  id: Id
  key?: Id
  columns: OrderedColumn[]
  /** iPhones take nothing but tokens */
  ios: boolean
  productId?: Id
  opentype?: Id
}

/** An order of columns: those priced in tokens are paid with them alone. */
export function columnOrder(
  { id, key = id, columns, ios, productId, opentype }: PayableColumns,
  isPending = false,
): CashierOrder {
  const [first] = columns
  return {
    orderId: id,
    midKey: key,
    type: 'book',
    storeName: nameOf(columns.map(({ name, store_name }) => name || store_name)),
    isType: ios || costsTokens(first?.cash_type) ? 3 : 4,
    productId: productId ?? first?.id,
    opentype: opentype ?? (isOn(first?.is_column ?? 1) ? 0 : 1),
    toPage: isPending ? undefined : 2,
    source: isPending ? 'orderList' : undefined,
  }
}

interface PayableExchange {
  id: Id
  goods: Pick<ExchangedGoods, 'id' | 'store_name'>
  price: number | string
}

/** An order of the points mall of which a part is paid in money. */
export const pointsOrder = ({ id, goods, price }: PayableExchange, isPending = false): CashierOrder => ({
  orderId: id,
  midKey: id,
  type: 'points',
  storeName: goods.store_name,
  isType: 4,
  toPage: 1,
  totalPrice: price,
  id: goods.id,
  source: isPending ? 'orderList' : undefined,
})
