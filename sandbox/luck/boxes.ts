import type { BoxOpening, BoxOrder, Prize } from '../../src/types/blind-box'
import type { Id } from '../../src/types/common'
import { flag } from '../answer'
import { now } from '../community/clock'
import { placeOrder } from '../community/orders'
import { findMember } from '../community/people'
import { boxes, pastOpenings, type StoredBox } from '../content/luck'
import type { Member } from '../content/members'
import { neighbours } from '../content/neighbours'
import type { World } from '../world'
import { deliveryOf, earlier, stateOf, type Won } from './delivery'

/** A box that somebody has opened. */
export interface Opening extends Won {
  box: number
  prize: Prize
  price: number
}

const isCourse = ({ type }: Prize) => Number(type) === 1

export function openings(): Opening[] {
  const all = boxes()
  const own = pastOpenings.map(([prize, state, days, way], place) => ({
    ...earlier(place + 1, state, days, !isCourse(prize)),
    ...{ prize, way, box: 101, price: 9.9 },
  }))
  const others = all.flatMap(({ id: box, goods, price }, index) =>
    goods.map((prize, place) => ({
      ...{ id: box * 10 + place, box, prize, price: Number(price) },
      uid: neighbours[(index * 3 + place) % neighbours.length].uid,
      time: Date.now() - (index + place * 7 + 1) * 3600000,
    })),
  )
  return [...own, ...others]
}

export const findBox = (world: World, id: Id) => world.boxes.find((one) => String(one.id) === String(id))

export const findOpening = (world: World, id: Id, viewer: Member) =>
  world.openings.find((one) => String(one.id) === String(id) && one.uid === viewer.user.uid)

/** Sells a box: what is in it shows once it is paid. */
export function sellBox(world: World, { id: box, title, price, goods, tip }: StoredBox, uid: number) {
  const orderId = placeOrder(world, {
    ...{ uid, title, amount: Number(price), currency: 'money', type: 3 },
    settle() {
      const drawn = world.openings.filter((one) => one.box === box).length % goods.length
      world.openings.push({
        ...{ id: orderId, uid, box, prize: goods[drawn], price: Number(price), time: now(world) },
      })
    },
  })
  return { orderId, title, money: price, successTip: tip }
}

/** As everybody may read it. */
export function showOpening(world: World, { id, uid, prize, price }: Opening): BoxOpening {
  const { nickname = '', avatar, avatar_64 = avatar } = findMember(world, uid)?.user ?? {}
  const user = { nickname, avatar_35: avatar_64, avatar_64 }
  return { id, user, goods_info: prize, price: price.toFixed(2) }
}

export function showOrder(world: World, opening: Opening): BoxOrder {
  const { id, prize, price } = opening
  return {
    ...deliveryOf(world, opening, 'B'),
    ...{ order_id: id, order_status: stateOf(world, opening), price: price.toFixed(2) },
    ...{ goods_type: flag(isCourse(prize)), goods_info: prize, box_data: { goods_info: prize } },
    pay_type: '在线支付',
  }
}
