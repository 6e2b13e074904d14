import { useLeave } from '@/composables/leave'
import { openCashier } from '@/composables/pay'
import { useTask } from '@/composables/task'
import type { Id } from '@/types/common'
import { OrderState, type Order, type OrderShop } from '@/types/order'
import { columnOrder, mallOrder, pointsOrder } from '@/util/cashier-order'
import { systemName } from '@/util/device'
import { answerText, busyNetwork, isRefused, payload } from '@/util/envelope'
import { emitEvent } from '@/util/events'
import { isOn } from '@/util/flag'
import { cancelColumnOrder, getColumnOrder } from '@/util/http/columns'
import { cancelMallOrder, isStillOpen, orderAgain, takeOrder } from '@/util/http/shop'
import { getPrePage, historyBack, openInPlace, route, routerTo } from '@/util/navigation'
import { msg } from '@/util/toast'
import { exchangeActions, exchangeStanding, payWithPoints } from './exchange'

export type OrderAction =
  'cancel' | 'pay' | 'refund' | 'track' | 'take' | 'again' | 'review' | 'detail' | 'group' | 'code'

export const actionNames: Record<OrderAction, string> = {
  cancel: '取消订单',
  pay: '立即支付',
  refund: '申请退款',
  track: '查看物流',
  take: '确认收货',
  again: '再次购买',
  review: '立即评价',
  detail: '查看详情',
  group: '查看拼团',
  code: '查看兑换码',
}

/** Those that stand out. */
export const isMain = (action: OrderAction) =>
  ['pay', 'take', 'review', 'detail', 'group', 'code'].includes(action)

const { unpaid, paid, sent, received, done } = OrderState
type Offered = Partial<Record<number, OrderAction[]>>
const onCards: Offered = {
  [unpaid]: ['cancel', 'pay'],
  [paid]: ['refund', 'detail'],
  [sent]: ['track', 'take'],
  [received]: ['again', 'review'],
  [done]: ['again'],
  5: ['detail'],
}
const onPage: Offered = {
  [unpaid]: ['cancel', 'pay'],
  [paid]: ['refund'],
  [sent]: ['track', 'take'],
}

const columnCards: Offered = {
  [unpaid]: ['cancel', 'pay'],
  [paid]: ['detail'],
  [sent]: ['take'],
  [received]: ['review'],
}

interface Selling {
  card: Offered
  page: Offered
  detail: string
  cancel?: typeof cancelMallOrder
}
const shops: Record<OrderShop, Selling> = {
  ebapi: { card: onCards, page: onPage, detail: '/packageB/order/detail', cancel: cancelMallOrder },
  shopapi: { card: {}, page: {}, detail: '/packageC/points-order/detail' },
  columnapi: {
    card: columnCards,
    page: onPage,
    detail: '/packageC/columnsOrder/detail',
    cancel: cancelColumnOrder,
  },
}

const parcels: Record<OrderShop, string> = {
  ebapi: '/packageB/logistics/logistics',
  columnapi: '/packageB/logistics/logistics',
  shopapi: '/packageC/points-order/logistics',
}

/** Whether goods are sent by parcel. The school says it the other way round. */
export const comesByParcel = ({ shop, no_delivery = 0 }: Pick<Order, 'shop' | 'no_delivery'>) =>
  isOn(no_delivery) === (shop === 'columnapi')

/** What can be done with an order, on its card in a list or on its own page. */
export function actionsOf(order: Order, place: 'card' | 'page'): OrderAction[] {
  if (order.exchange) return exchangeActions(order, order.exchange, place)
  const { shop, _status, combination_id } = order
  const state = Number(_status._type)
  const actions = shops[shop][place][state] ?? []
  const isInGroup = place === 'page' && Number(combination_id) > 0 && state > 0
  return [
    ...actions.filter((action) => action !== 'track' || comesByParcel(order)),
    ...(isInGroup ? ['group' as const] : []),
  ]
}

/** Whether the buyer really has the goods. */
export async function confirmsReceipt() {
  const content = '请确定您已收到货物且无误后再确认收货'
  return (await uni.showModal({ title: '确认收货', content })).confirm
}

const orders = '/packageB/order/order'
const showOrders = () => (`/${getPrePage(1)?.route}` === orders ? historyBack() : openInPlace(orders))

/**
 * Does what a tap on an order asks for. Lists and pages hear `orderChanged`; `closed` is called when the order is no
 * more, `showCode` with the number of the code that collects virtual goods.
 */
export function useOrderActions(closed?: () => unknown, showCode?: (id: Id) => unknown) {
  const task = useTask()
  const leave = useLeave()
  const open = ({ shop, order_id: id }: Order) => routerTo({ url: route(shops[shop].detail, { id }) })

  /** It has closed since it was shown. */
  function tellClosed(order: Id, goOn = closed) {
    emitEvent('orderChanged', order)
    msg('交易超时，订单已关闭')
    return goOn?.()
  }
  async function payExchange({ order_id: id, cartInfo, pay_price: price }: Order) {
    const standing = await exchangeStanding(id)
    if (standing === 'closed') return tellClosed(id)
    if (standing === 'paid') return emitEvent('orderChanged', id)
    const [{ productInfo: goods }] = cartInfo
    await leave(
      () => (Number(price) === 0 ? payWithPoints(id) : openCashier(pointsOrder({ id, goods, price }, true))),
      0,
    )
  }
  async function pay(order: Order) {
    if (order.exchange) return payExchange(order)
    const { shop, order_id: id, cartInfo: goods, pay_price: price } = order
    if (shop === 'columnapi') {
      const answer = await getColumnOrder(id)
      // It has closed since it was shown.
      if (isRefused(answer)) emitEvent('orderChanged', id)
      payload(answer)
      const columns = goods.map(({ productInfo }) => productInfo)
      const sold = columnOrder({ id, columns, ios: systemName() === 'ios' }, true)
      return leave(() => openCashier(sold), 0)
    }
    if (Number(payload(await isStillOpen(id))) === 0)
      return tellClosed(id, closed && (() => leave(showOrders)))
    await leave(() => openCashier(mallOrder({ id, goods, price }, true)), 0)
  }
  async function cancel({ shop, order_id: id }: Order) {
    const answer = await shops[shop].cancel?.(id)
    // Also when it was refused or the answer was lost: then the order stands otherwise than it is shown.
    emitEvent('orderChanged', id)
    if (answer?.msg !== '取消订单成功') return msg(answer?.msg || busyNetwork)
    msg('订单已取消')
    await closed?.()
  }
  async function take({ shop, order_id: id }: Order) {
    const isExchange = shop === 'shopapi'
    if (!(await confirmsReceipt())) return
    const answer = await takeOrder(id, isExchange ? 'shopapi' : 'ebapi')
    emitEvent('orderChanged', id)
    payload(answer)
    msg(isExchange ? '收货成功' : '收货成功，去评价一下吧~')
  }
  async function again({ order_id: id }: Order) {
    const answer = await orderAgain(id)
    if (!isRefused(answer) && answer.data)
      return leave(() => routerTo({ url: route('/packageB/cart/cart', { buyAgainIds: answer.data }) }), 0)
    const content = answerText(answer) ? '订单中的商品卖光啦！再看看其他商品吧！' : '网络繁忙，请稍候重试'
    await uni.showModal({ content, showCancel: false, confirmText: '我知道了' })
  }

  const acts: Record<OrderAction, (order: Order, index: number) => unknown> = {
    cancel,
    pay,
    take,
    again,
    refund: ({ order_id: id, shop }, index) =>
      routerTo({ url: route('/packageB/order/orderReturn', { id, index, shop }) }),
    track: ({ shop, ShipperCode, order_sn }) =>
      routerTo({ url: route(parcels[shop], { ShipperCode, order_sn }) }),
    code: ({ exchange }) => showCode?.(exchange?.code ?? ''),
    review: open,
    detail: open,
    group: ({ pink_id: id }) =>
      routerTo({ url: route('/packageB/group/orderDetail', { pageSource: 'orderDetail', id }) }),
  }
  return {
    task,
    act: (action: OrderAction, order: Order, index = 0) =>
      task.run(async () => acts[action](order, index), ''),
    open,
  }
}
