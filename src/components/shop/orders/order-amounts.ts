import { useInitStore } from '@/store/init'
import type { OrderedColumn } from '@/types/column'
import type { Order, OrderedGoods } from '@/types/order'
import { costsTokens } from '@/util/column'
import { systemName } from '@/util/device'
import { isOn } from '@/util/flag'
import { cents, yuan } from '@/util/money'
import { fullPrice } from '@/util/price'

type Amount = number | string
type Item = Pick<OrderedGoods, 'productInfo' | 'cost'>
/** Columns alone say what their prices count. */
const columnIn = ({ productInfo }: Item): OrderedColumn | undefined =>
  'cash_type' in productInfo && productInfo.cash_type !== undefined ? productInfo : undefined

/** Amounts in orders: yuan, or tokens for some columns and on iPhones for all. */
export function useOrderAmounts() {
  const { config } = useInitStore()
  const ios = systemName() === 'ios'
  const text = (amount: Amount, tokens: boolean) =>
    tokens ? `${amount} ${config.token_name ?? ''}` : `￥${amount}`

  return {
    /** what one piece costs */
    each(item: Item, amount: Amount) {
      if (item.cost !== undefined) return item.cost
      const column = columnIn(item)
      if (!column) return text(amount, false)
      if (isOn(column.is_free ?? 0)) return '免费'
      return ios ? text(column.ios_price ?? amount, true) : text(amount, costsTokens(column.cash_type))
    },
    /** what was paid for all; the page of an order of columns has an `amount` of its own */
    paid({ shop, cartInfo, pay_price, cash_type }: Order, amount: Amount = fullPrice(pay_price)) {
      const columns = cartInfo.flatMap((item) => columnIn(item) ?? [])
      if (shop !== 'columnapi') return text(fullPrice(pay_price), false)
      const prices = columns.map(({ ios_price, price = 0 }) => cents(ios_price ?? price))
      if (ios) return text(yuan(prices.reduce((sum, price) => sum + price, 0)).toFixed(2), true)
      return text(amount, costsTokens(columns[0]?.cash_type ?? cash_type))
    },
  }
}
