import type { Id } from '../../src/types/common'
import { OrderState } from '../../src/types/order'
import type { Ask } from '../answer'
import { now } from '../community/clock'
import { buyerOf } from '../community/guests'
import type { StoredOrder } from '../mall/orders'
import { findColumn, hasColumn, type ShelvedColumn } from './store'

/** Puts a column on the shelf, or on its way to an order; tells why it can't. */
export function shelve(ask: Ask, direct = false): ShelvedColumn | string {
  const { world, text } = ask
  const column = findColumn(world, text('productId'))
  const uid = buyerOf(ask)?.user.uid
  if (!column) return '专栏已下架'
  if (uid === undefined) return '请先登录'
  if (hasColumn(world, uid, column)) return '您已经订阅过了'
  const known = world.shelf.find((one) => one.uid === uid && one.column === column.id && !direct)
  if (known) return known
  const entry = { id: 6000 + world.shelved++, uid, column: column.id, direct }
  world.shelf.push(entry)
  return entry
}

const past: [column: number, price: number, state: OrderState, days: number][] = [
  [411, 30, OrderState.unpaid, 0],
  [402, 29.9, OrderState.received, 4],
  [433, 22, OrderState.received, 9],
  [401, 99, OrderState.done, 60],
  [449, 38, OrderState.refunded, 80],
]
/** Columns that a member had ordered before the sandbox started. */
export const pastColumnOrders = (uid: Id): StoredOrder[] =>
  past.map(([column, price, state, days], place) => {
    const time = now({ ahead: 0 }) - days * 86400000 - 120000
    return {
      ...{ id: 20240001 + place, uid, amount: price, postage: 0, coupon: 0, points: 0, mark: '', time },
      ofColumns: column === 411 ? 2 : 1,
      paid: state === OrderState.unpaid ? undefined : time,
      refund: state === OrderState.refunded ? time : undefined,
      items: [
        { id: 0, uid, goods: column, unique: '', count: 1, price, reviewed: state === OrderState.done },
      ],
    }
  })
