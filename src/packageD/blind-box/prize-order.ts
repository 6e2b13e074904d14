import type { FactBox } from '@/components/shop/orders/fact-boxes.vue'
import { OrderState, type Order, type OrderedGoods } from '@/types/order'
import type { GameName } from './games'
import { PrizeState, prizes, type Won } from './prizes'

// A prize as all orders are shown.

export const goodsOf = ({ id, prize: { title = '', logo, price } }: Won): OrderedGoods[] => [
  {
    productInfo: { id: '', store_name: title, image: logo },
    cart_num: 1,
    unique: String(id),
    cost: price === undefined ? '' : `￥${price}`,
  },
]

const onTheWay: Record<number, [state: OrderState, words: (won: Won) => string]> = {
  [PrizeState.claimed]: [OrderState.paid, () => '等待卖家发货'],
  [PrizeState.sent]: [OrderState.sent, ({ delivery_time_show = '' }) => `${delivery_time_show} 商家已发货`],
  [PrizeState.done]: [OrderState.done, () => '交易完成，感谢您的支持'],
}

export function orderOf(game: GameName, won: Won): Order {
  const { id, state, isCourse, create_time_show, delivery_time_show } = won
  const name = prizes[game].states[state] ?? ''
  const [_type, words] = onTheWay[state] ?? [NaN, () => name]
  return {
    shop: 'shopapi',
    order_id: String(id),
    pay_price: 0,
    cartInfo: goodsOf(won),
    _status: { _type, _title: name, _msg: words(won).trim() },
    _add_time: state === PrizeState.sent ? delivery_time_show : create_time_show,
    real_name: won.user_name,
    user_phone: won.user_phone,
    user_address: isCourse ? undefined : won.user_address,
  }
}

/** Only a courier's parcel can be followed. */
export const isExpress = ({ delivery_type }: Won) => delivery_type === 'express'

/** What isn't known has no line. */
export function factsOf(won: Won): FactBox[] {
  const { id, cost, method, delivery_type: way } = won
  const courier = isExpress(won)
    ? [
        { label: '快递公司', value: won.delivery_name },
        { label: '快递单号', value: won.delivery_id },
      ]
    : []
  const boxes: FactBox[] = [
    {
      facts: [
        { label: '运费', value: '免运费' },
        { label: '实际支付', value: cost },
      ],
    },
    {
      title: '订单信息',
      facts: [
        { label: '订单号码', value: id, copies: true },
        { label: '下单时间', value: won.create_time_show },
        { label: '领取时间', value: won.check_time_show },
        { label: '支付状态', value: '已支付' },
        { label: '支付方式', value: method },
      ],
    },
  ]
  if (way)
    boxes.push({
      title: '物流信息',
      facts: [{ label: '配送方式', value: isExpress(won) ? '快递' : way }, ...courier],
    })
  return boxes.map(({ title, facts }) => ({ title, facts: facts.filter(({ value }) => value) }))
}
