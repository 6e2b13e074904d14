import { OrderState } from '../../src/types/order'
import { addresses } from '../content/mall/buyers'
import { goods } from '../content/mall/goods'
import type { StoredOrder } from './orders'

const all = goods()
const day = 86400000

/** An order of member 1001's that was made before the sandbox started. */
export function pastOrder(ids: number[], state: OrderState, days: number, place: number): StoredOrder {
  const time = Date.now() - days * day - 60000
  const items = ids.map((id, index) => {
    const found = all.find((one) => one.id === id)
    const [combination] = Object.values(found?.combinations ?? {})
    return {
      id: 100 + index,
      uid: 1001,
      goods: id,
      unique: combination?.unique ?? '',
      count: 1 + (index % 2),
      price: Number(combination?.price ?? found?.price ?? 0),
      reviewed: state === OrderState.done,
    }
  })
  const amount = items.reduce((sum, { price, count }) => sum + price * count, 0)
  return {
    id: 20250001 + place,
    uid: 1001,
    items,
    address: addresses(1001)[place % 3],
    ...{ amount, time, postage: 0, coupon: 0, points: 0, mark: '' },
    // What is still to be sent waits for its maker.
    paid: state === OrderState.unpaid ? undefined : state === OrderState.paid ? Date.now() + 2 * day : time,
    received: state >= OrderState.received ? time + 3 * day : undefined,
    refund:
      state === OrderState.refunding
        ? Date.now() + day
        : state === OrderState.refunded
          ? time + day
          : undefined,
  }
}
