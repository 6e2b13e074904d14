import { randomUUID } from 'node:crypto'
import type { ColumnOrderPreview } from '../../src/types/column'
import type { Id } from '../../src/types/common'
import { OrderState } from '../../src/types/order'
import { cents, yuan } from '../../src/util/money'
import { onIphone, pageOf, signedIn, type Answers, type Ask } from '../answer'
import { decrypt } from '../cipher'
import { shelve } from '../columns/shelf'
import { findColumn, priceFor } from '../columns/store'
import { now } from '../community/clock'
import { buyerOf } from '../community/guests'
import { placeOrder, settle } from '../community/orders'
import {
  closeOrder,
  findOrder,
  orderedColumn,
  ordersOf,
  settleOrder,
  showOrder,
  stateOf,
} from '../mall/orders'
import { shopOrder } from './payments'
import { fine, sorry } from './shop'

const uidOf = (ask: Ask) => buyerOf(ask)?.user.uid

/** Columns on their way to an order, with what this buyer pays. */
const taken = (ask: Ask, ids: string) =>
  ids.split(',').flatMap((id) => {
    const entry = ask.world.shelf.find((one) => String(one.id) === id && one.uid === uidOf(ask))
    const column = entry && findColumn(ask.world, entry.column)
    return column ? { column, price: priceFor(column, ask.viewer) } : []
  })

const buy = (ask: Ask) => {
  const entry = shelve(ask, true)
  return typeof entry === 'string' ? sorry(entry) : fine('ok', { cartId: entry.id })
}

function preview(ask: Ask): ColumnOrderPreview | ReturnType<typeof sorry> {
  const own = taken(ask, ask.text('cartId'))
  if (!own.length) return sorry('订单已失效，请重新下单')
  return {
    orderKey: `${ask.text('cartId')} ${randomUUID()}`,
    priceGroup: { vipPrice: '0.00' },
    cartInfo: own.map(({ column, price }) => ({
      truePrice: price.toFixed(2),
      productInfo: orderedColumn(column, price),
    })),
  }
}

function create(ask: Ask) {
  const { world, text, number } = ask
  const uid = uidOf(ask)
  const key = decrypt(text('midkey'))
  const made = world.orderKeys.get(`columns ${key}`)
  // The answer to the first request may have been lost.
  if (made) return fine('订单创建成功', { result: { orderId: made, midkey: made } })
  if (uid === undefined) return sorry('请先登录')
  const own = taken(ask, key.split(' ')[0])
  if (!own.length) return sorry('订单已失效，请重新下单')

  const coupon = world.columnCoupons.find(({ id }) => id === number('couponId'))
  const off = Number(String(coupon?.coupon_price ?? 0).replaceAll(',', ''))
  const sum = own.reduce((all, { price }) => all + cents(price), 0)
  const amount = yuan(Math.max(0, sum - cents(off)))
  const inTokens = onIphone(ask) || own.some(({ column }) => column.cash_type === 2)
  const id = placeOrder(world, {
    ...{ uid, amount, title: own[0].column.name, type: 3 },
    currency: inTokens ? 'tokens' : 'money',
    settle: () => settleOrder(world, id),
  })
  if (coupon) coupon.owners[Number(uid)].used = now(world)
  world.mallOrders.push({
    ...{ id, uid, amount, postage: 0, coupon: off, points: 0, mark: '', time: now(world) },
    ofColumns: inTokens ? 2 : 1,
    giveBack() {
      if (coupon) coupon.owners[Number(uid)] = {}
    },
    items: own.map(({ column, price }, place) => ({
      ...{ id: place, uid, goods: column.id, unique: '', count: 1, price },
    })),
  })
  world.orderKeys.set(`columns ${key}`, id)
  return fine('订单创建成功', { result: { orderId: id, midkey: id } })
}

const bill = ({ world, text }: Ask, field: string) =>
  world.orders.find(({ id }) => String(id) === text(field))

const deliver = (ask: Ask) => (bill(ask, 'id')?.paid ? fine('ok') : sorry('订单还没有支付'))

const listed = ({ world }: Ask, uid: Id) =>
  world.shelf.flatMap((entry) => {
    const column = entry.uid === uid && !entry.direct && findColumn(world, entry.column)
    return column ? { entry, column } : []
  })

/** The shelf, and orders of columns. */
export const columnOrders: Answers = {
  'columnapi/auth_api/now_buy_zg': buy,
  'columnapi/auth_api/cacheorder': preview,
  'columnapi/auth_api/create_zg_order': create,
  // What costs nothing needs no service.
  'columnapi/auth_api/pay_order_new': (ask) => {
    const order = bill(ask, 'uni')
    if (!order || order.uid !== uidOf(ask) || order.amount) return sorry('订单不能这样支付')
    if (!order.paid) settle(order)
    return fine('支付成功')
  },
  'columnapi/column_api/fahuo': deliver,
  'ebapi/column_api/fahuo': deliver,
  'columnapi/auth_api/cancel_order': signedIn(({ world, viewer, text }) => {
    const order = findOrder(world, viewer.user.uid, text('order_id'))
    if (!order || stateOf(world, order) !== OrderState.unpaid) return sorry('订单不能取消了')
    closeOrder(world, order)
    return fine('取消订单成功')
  }),
  'columnapi/user_api/get_order': (ask) => {
    const order = findOrder(ask.world, uidOf(ask), ask.text('uni'))
    return order ? (showOrder(ask.world, order) ?? sorry('订单已关闭')) : shopOrder(ask)
  },
  'columnapi/user_api/get_user_order_list_zg': signedIn((ask) => {
    const { world, viewer, sent, number } = ask
    const own = ordersOf(world, viewer.user.uid, sent.type === undefined ? undefined : number('type'), true)
    return pageOf(own, ask, number('limit', 10)).flatMap((order) => showOrder(world, order) ?? [])
  }),

  'ebapi/column_api/get_cart_list': signedIn((ask) => {
    const { world, viewer, text } = ask
    const { uid } = viewer.user
    if (text('is_pay') !== '1')
      return listed(ask, uid).map(({ entry, column }) => ({
        ...{ id: column.id, cart_id: entry.id, store_name: column.name, store_info: column.line },
        image: column.picture && `/api/pictures/${column.picture}-600x450.svg`,
        price: priceFor(column, viewer).toFixed(2),
      }))
    return world.bought.of(uid).flatMap((id) => {
      const column = findColumn(world, id)
      const last = column?.chapters.at(-1)
      return column
        ? {
            ...{ id: column.id, store_name: column.name, name: last?.name, num_q: column.chapters.length },
            image: column.picture && `/api/pictures/${column.picture}-600x450.svg`,
            add_time: Math.floor(column.time / 1000),
            test_avatar: column.author?.avatar,
            test_nickname: column.author?.nickname,
            test_signature: column.author?.signature,
          }
        : []
    })
  }),
  'ebapi/column_api/zg_remove_one_cart': signedIn(({ world, viewer, text }) => {
    const { uid } = viewer.user
    world.shelf = world.shelf.filter((one) => one.uid !== uid || String(one.column) !== text('productId'))
    return fine('删除成功')
  }),
  'ebapi/column_api/zg_remove_cart': signedIn(({ world, viewer, text }) => {
    const gone = text('ids').split(',')
    world.shelf = world.shelf.filter(({ id, uid }) => uid !== viewer.user.uid || !gone.includes(String(id)))
    return fine('清空成功')
  }),
  'ebapi/column_api/get_book_count': signedIn((ask) => listed(ask, ask.viewer.user.uid).length),
}
