import type { BoxOrder, Delivery, DrawEntry, DrawOrder, Prize } from '@/types/blind-box'
import type { Id } from '@/types/common'
import { listOf, payload, rowsIn } from '@/util/envelope'
import {
  getAwardGoods,
  getGoods,
  getLootOrderInfo,
  getOrderInfo,
  getSetReceipt,
  myLootList,
  my_list,
  setReceipt,
} from '@/util/http/luck'
import { type DeliveryShop } from '@/util/http/shop'
import { route } from '@/util/navigation'
import type { GameName } from './games'

/** What somebody has won, or may still win: alike for both games. */
export interface Won extends Delivery {
  id: Id
  state: number
  prize: Partial<Prize>
  /** nothing is sent */
  isCourse: boolean
  /** what was paid, and how */
  cost?: string
  method?: string
  entries: DrawEntry[]
}

/** How far a prize has come. */
export enum PrizeState {
  closed = -1,
  lost = 0,
  done = 1,
  sent = 2,
  claimed = 3,
  waiting = 4,
  undecided = 5,
}

const { closed, lost, done, sent, claimed, waiting, undecided } = PrizeState
const names: Record<number, string> = {
  [waiting]: '待领取',
  [claimed]: '待发货',
  [sent]: '待收货',
  [done]: '已完成',
}

const isCourse = (type: number | string | undefined) => Number(type ?? 0) === 1

const openedBox = ({ box_data, goods_info, price, ...order }: BoxOrder): Won => ({
  ...order,
  id: order.order_id ?? '',
  state: Number(order.order_status),
  prize: box_data?.goods_info ?? goods_info ?? {},
  isCourse: isCourse(order.goods_type),
  cost: price === undefined ? undefined : String(price),
  method: order.pay_type,
  entries: [],
})
const enteredDraw = ({ loot_data, logs, pay_info: paid, ...order }: DrawOrder): Won => ({
  ...order,
  id: order.order_id ?? '',
  state: Number(order.order_status),
  prize: loot_data?.loot_info ?? loot_data ?? {},
  isCourse: isCourse(order.goods_type),
  cost: paid && `${paid.score ?? 0}${paid.name ?? ''}`,
  method: paid?.name,
  entries: listOf(logs),
})

/** What happens after winning, by game. */
export const prizes = {
  box: {
    /** what the states are called */
    states: names,
    none: '还没有开启过盲盒',
    list: async (page: number) => rowsIn(await my_list(page, 10), openedBox),
    find: async (id: Id) => openedBox(payload(await getOrderInfo(id))),
    claim: getAwardGoods,
    receive: getSetReceipt,
    /** whose addresses are chosen from */
    shop: 'shopapi' as DeliveryShop,
    remark: '备注信息',
    screens: { claim: '/packageD/blind-box/create-order', order: '/packageD/blind-box/order-detail' },
  },
  loot: {
    states: { ...names, [undecided]: '待开奖', [lost]: '已结束', [closed]: '已关闭' } as typeof names,
    none: '还没有参与过夺宝',
    list: async (page: number) => rowsIn(await myLootList(page, 10), enteredDraw),
    find: async (id: Id) => enteredDraw(payload(await getLootOrderInfo(id))),
    claim: getGoods,
    receive: setReceipt,
    shop: 'ebapi' as DeliveryShop,
    remark: '备注',
    screens: {
      claim: '/packageD/blind-box/create-luck-order',
      order: '/packageD/blind-box/order-luck-detail',
    },
  },
} satisfies Record<GameName, object>

/** It was claimed, and is at its winner's or on the way there. */
export const isClaimed = ({ state }: Won) => [claimed, sent, done].includes(state)

/** Nothing more will come of it. */
export const isOver = ({ state }: Won) => [done, lost, closed].includes(state)

/** Where a prize is claimed, or followed once it was; nowhere while there is none. */
export function wayOf(game: GameName, won: Won): string | undefined {
  const { claim, order } = prizes[game].screens
  const query = { orderId: won.id }
  if (isClaimed(won)) return route(order, query)
  if (won.state !== waiting) return undefined
  const isChosen = game === 'box' && isCourse(won.prize.type)
  return route(isChosen ? '/packageD/blind-box/course-list' : claim, query)
}
