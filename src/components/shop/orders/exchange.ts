import { useQuestion } from '@/composables/leave'
import { payOrder } from '@/composables/pay'
import type { Id } from '@/types/common'
import { OrderState, type Exchange, type Order } from '@/types/order'
import type { PointsOrder } from '@/types/points'
import { isRefused, needsSignIn, payload } from '@/util/envelope'
import { isOn } from '@/util/flag'
import { price } from '@/util/format'
import { getExchange } from '@/util/http/points-mall'
import { amountOf } from '@/util/money'
import { planOf } from '@/util/price'
import type { OrderAction } from './order-actions'

// What is different about orders of the points mall.

/** Such an order as all orders are shown. Virtual goods go to no address, even where one was sent along. */
export function exchangeOf(sent: PointsOrder): Partial<Order> & { exchange: Exchange } {
  const {
    product_info: goods = {},
    pay_score = 0,
    pay_cash = 0,
    pay_type,
    _pay_time,
    shop_code,
    ...order
  } = sent
  const isVirtual = Number(goods.is_virtual ?? 0) !== 0
  const unit = planOf(goods).jifen_name || '积分'
  const cash = amountOf(pay_cash) ? [`${pay_cash}元`] : []
  const points = amountOf(pay_score) || !cash.length ? [`${pay_score}${unit}`] : []
  return {
    ...order,
    _status: { _type: NaN, _title: '', ...order._status, _payType: pay_type },
    user_address: isVirtual ? undefined : order.user_address,
    no_delivery: isVirtual || order.no_delivery,
    exchange: { score: pay_score, unit, cash: pay_cash, time: _pay_time, isVirtual, code: shop_code },
    cartInfo: [
      {
        productInfo: { id: '', store_name: '', ...goods, image: goods.image || goods.image_150 },
        cart_num: 1,
        unique: order.order_id ?? '',
        cost: [...points, ...cash].join('\n'),
      },
    ],
  }
}

/** Virtual goods bring a code once they are paid, the others a parcel. */
export function exchangeActions(
  order: Order,
  { isVirtual }: Exchange,
  place: 'card' | 'page',
): OrderAction[] {
  const state = Number(order._status._type)
  if (state === OrderState.unpaid && place === 'page') return ['pay']
  if (isVirtual) return state > OrderState.unpaid ? ['code'] : []
  if (state === OrderState.sent)
    return place === 'page' && isOn(order.no_delivery) ? ['take'] : ['track', 'take']
  if (place === 'page') return []
  return state === OrderState.paid ? ['track', 'detail'] : ['track']
}

export const exchangeFacts = (
  { pay_postage = 0, pay_price }: Order,
  { isVirtual, score, unit, cash }: Exchange,
) => [
  ...(isVirtual ? [] : [{ label: '运费', value: `￥${pay_postage}` }]),
  { label: '积分兑换', value: `${score}${unit}` },
  { label: '现金支付', value: `￥${cash}` },
  { label: '实际支付', value: `￥${price(pay_price) || 0}` },
]

/** How an order stands that was left unpaid: it may have been paid on another device since, or have closed. */
export async function exchangeStanding(order: Id): Promise<'unpaid' | 'paid' | 'closed'> {
  const answer = await getExchange(order)
  if (isRefused(answer) && !needsSignIn(answer)) return 'closed'
  const { paid = 0, _status } = payload(answer)
  if (isOn(paid)) return 'paid'
  return Number(_status?._type) < OrderState.unpaid ? 'closed' : 'unpaid'
}

/** Pays an order that costs no money, once its buyer has agreed to what it says it costs. Tells whether it is paid. */
export async function payWithPoints(order: Id) {
  const agrees = useQuestion()
  const { score, unit } = exchangeOf(payload(await getExchange(order))).exchange
  if (!(await agrees({ title: '兑换确认', content: `本次兑换将消耗 ${score} ${unit}` }))) return false
  const { result } = await payOrder({
    order,
    method: 'score',
    shop: 'shopapi',
    bill_type: 'pay_shop_product',
  })
  return result === 'paid'
}
