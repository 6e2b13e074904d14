import type { OrderedColumn } from '../../src/types/column'
import type { Id } from '../../src/types/common'
import type { Address } from '../../src/types/mall'
import { OrderState, type Order } from '../../src/types/order'
import { siteText } from '../../src/util/clock'
import { flag } from '../answer'
import { findColumn, openColumn, showColumn } from '../columns/store'
import { now } from '../community/clock'
import type { StoredColumn } from '../content/school'
import type { World } from '../world'
import { isOpen } from './groups'
import { chosen, combinationOf, findGoods, type Picked } from './store'

export interface StoredOrder {
  id: number
  uid: Id
  items: (Picked & { price: number; reviewed?: boolean })[]
  address?: Omit<Address, 'id'>
  amount: number
  postage: number
  coupon: number
  points: number
  mark: string
  /** milliseconds since the epoch */
  time: number
  paid?: number
  received?: number
  refund?: number
  /** by its buyer, or because it wasn't paid in time */
  cancelled?: boolean
  /** returns the points and the coupon that were spent on it */
  giveBack?: () => void
  group?: number
  /** of columns, not goods: as their `cash_type` */
  ofColumns?: 1 | 2
  /** nothing is sent: it is done once it is paid */
  digital?: boolean
}

/** A column as orders show it. */
export const orderedColumn = (column: StoredColumn, price = column.price): OrderedColumn => ({
  ...showColumn(column),
  ...{ id: column.id, store_name: column.name, storeName: column.name, cash_type: column.cash_type },
  price: price.toFixed(2),
  ios_price: price.toFixed(2),
})

const minute = 60000
/** An unpaid order closes by itself. */
const payWithin = 15 * minute
const receiveWithin = 7 * 24 * 60 * minute

/** How an order stands now: parcels leave a minute after the payment, refunds take as long. */
export function stateOf(world: World, order: StoredOrder): OrderState | undefined {
  const since = (time: number) => now(world) - time
  if (order.refund) return since(order.refund) > minute ? OrderState.refunded : OrderState.refunding
  if (!order.paid) return order.cancelled || since(order.time) > payWithin ? undefined : OrderState.unpaid
  if (order.digital) return OrderState.done
  if (order.ofColumns)
    return order.items.every(({ reviewed }) => reviewed) ? OrderState.done : OrderState.received
  const group = world.groups.find(({ id }) => id === order.group)
  if (group && group.members.length < group.people) return OrderState.paid
  if (since(order.paid) < minute) return OrderState.paid
  if (!order.received && since(order.paid) < receiveWithin) return OrderState.sent
  return order.items.every(({ reviewed }) => reviewed) ? OrderState.done : OrderState.received
}

const words: Record<OrderState, [title: string, text: string]> = {
  [OrderState.refunded]: ['已退款', '退款已退回原支付账户'],
  [OrderState.refunding]: ['退款中', '商家正在审核，请耐心等待'],
  [OrderState.unpaid]: ['待付款', '请在订单关闭前完成支付'],
  [OrderState.paid]: ['待发货', '商家正在备货'],
  [OrderState.sent]: ['待收货', '包裹正在路上'],
  [OrderState.received]: ['待评价', '说说你收到的东西怎么样'],
  [OrderState.done]: ['已完成', '交易完成，谢谢光临'],
}

/** What was ordered, as its order shows it. */
export function itemIn(world: World, { ofColumns }: StoredOrder, item: StoredOrder['items'][number]) {
  if (!ofColumns) {
    const price = item.price.toFixed(2)
    const { attrInfo, ...goods } = chosen(world, item)
    return { ...goods, price, attrInfo: attrInfo && { ...attrInfo, price } }
  }
  const found = findColumn(world, item.goods)
  return found ? orderedColumn(found, item.price) : { id: item.goods, store_name: '已下架' }
}

export function showOrder(world: World, order: StoredOrder): Omit<Order, 'shop'> | undefined {
  const state = stateOf(world, order)
  if (state === undefined) return undefined
  const { id, items, address, amount, postage, coupon, points, time, paid, group } = order
  const [date, hour] = siteText(time).split(' ')
  const [title, text] = words[state]
  const groupOf = world.groups.find((one) => one.id === group)
  const isFull = !!groupOf && groupOf.members.length >= groupOf.people
  // While others may still join, the app has words of its own.
  const isWaiting = state === OrderState.paid && groupOf && !isFull
  const sale = world.flashSales.find(({ id: known }) => known === items[0]?.sale)
  return {
    order_id: String(id),
    pay_price: amount.toFixed(2),
    total_num: items.reduce((sum, { count }) => sum + count, 0),
    _add_time: `${date} ${hour}`,
    add_time_y: date,
    add_time_h: hour,
    status: Math.max(0, state),
    _status: {
      _type: state,
      _title: title,
      _msg: isWaiting ? '' : text,
      _payType: paid ? '在线支付' : '未支付',
    },
    paid: flag(paid),
    status_pic: '',
    out_time:
      state === OrderState.unpaid && !order.ofColumns ? Math.ceil((time + payWithin - now(world)) / 1000) : 0,
    receiving_time:
      state === OrderState.sent && paid ? Math.ceil((paid + receiveWithin - now(world)) / 1000) : 0,
    real_name: address?.real_name,
    user_phone: address?.phone,
    user_address: address && [address.province, address.city, address.district, address.detail].join(' '),
    total_price: amount.toFixed(2),
    cash_type: order.ofColumns,
    cartInfo: items.map((item) => ({
      productInfo: itemIn(world, order, item),
      product_id: item.goods,
      cart_num: item.count,
      truePrice: item.price.toFixed(2),
      unique: `${id}-${item.id}`,
      is_reply: flag(item.reviewed),
    })),
    pay_postage: postage.toFixed(2),
    score_num_pay: points.toFixed(2),
    deduction_price: points.toFixed(2),
    coupon_price: coupon.toFixed(2),
    no_delivery: flag(items.every(({ goods }) => world.goods.find((one) => one.id === goods)?.kind === 1)),
    ...(state >= OrderState.sent && {
      delivery_name: '乡音快运',
      delivery_id: `XY${id}`,
      ShipperCode: 'XY',
      order_sn: String(id),
    }),
    combination_id: groupOf?.offer ?? 0,
    pink_id: group,
    is_pink_success: flag(isFull),
    seckill_id: sale?.id ?? 0,
    stop_time: sale && Math.floor(sale.stop / 1000),
  }
}

export const findOrder = (world: World, uid: Id | undefined, id: string) =>
  world.mallOrders.find((order) => String(order.id) === id && order.uid === uid)

/** The latest first, in a state or in all; after-sales orders have a list of their own. */
export function ordersOf(world: World, uid: Id, state?: number, ofColumns = false) {
  return world.mallOrders
    .filter((order) => order.uid === uid && !!order.ofColumns === ofColumns)
    .sort((one, other) => other.time - one.time)
    .filter((order) => {
      const own = stateOf(world, order)
      if (own === undefined) return false
      if (state === -3) return own < 0
      return state === undefined ? true : own === state
    })
}

/** An order won't be paid any more. */
export function closeOrder(world: World, order: StoredOrder) {
  order.cancelled = true
  const bill = world.orders.find(({ id }) => id === order.id)
  if (bill) bill.cancelled = true
  order.giveBack?.()
}

/** Closes orders that weren't paid in time. */
export function closeOrders(world: World) {
  for (const order of world.mallOrders)
    if (!order.paid && !order.cancelled && stateOf(world, order) === undefined) closeOrder(world, order)
}

/** A place in the group that was bought with the order, or a new group. */
function joinGroup(world: World, order: StoredOrder) {
  const { group } = order.items[0]
  const offer = world.groupOffers.find(({ id }) => id === group?.offer)
  if (!group || !offer) return
  // Others may have been quicker.
  const open = world.groups.find((one) => one.id === group.pink && isOpen(world, one))
  const own = open ?? {
    id: now(world),
    offer: offer.id,
    people: offer.people,
    members: [],
    stop: now(world) + 1440 * minute,
  }
  if (!open) world.groups.push(own)
  own.members.push(order.uid)
  order.group = own.id
}

/** An order is paid: its goods leave the stock. */
export function settleOrder(world: World, id: number) {
  const order = world.mallOrders.find((one) => one.id === id)
  if (!order) return
  order.paid = now(world)
  if (order.ofColumns) {
    for (const { goods } of order.items) {
      const bought = findColumn(world, goods)
      if (bought) openColumn(world, order.uid, bought)
    }
    return
  }
  joinGroup(world, order)
  for (const { goods: of, unique, count, sale } of order.items) {
    const offer = world.flashSales.find((one) => one.id === sale)
    if (offer) offer.stock -= count
    const goods = findGoods(world, of)
    if (!goods) continue
    goods.sales += count
    const combination = combinationOf(goods, unique)
    if (combination) combination.stock -= count
    else goods.stock -= count
    world.bought.set(order.uid, of, true)
  }
}

/** What was ordered before the sandbox started can still be paid. */
export function openBills(world: World) {
  for (const { id, uid, amount, items, paid, ofColumns } of world.mallOrders) {
    if (paid) continue
    const title =
      (ofColumns ? findColumn(world, items[0].goods)?.name : findGoods(world, items[0].goods)?.store_name) ??
      ''
    const settle = () => settleOrder(world, id)
    const currency = ofColumns === 2 ? 'tokens' : 'money'
    world.orders.push({ id, uid, title, amount, currency, type: 3, paid: false, settle })
  }
}
