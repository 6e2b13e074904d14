import type { Id } from '../../src/types/common'
import type { ExchangedGoods, PointsOrder } from '../../src/types/points'
import { now } from '../community/clock'
import { change } from '../community/ledger'
import { findMember } from '../community/people'
import { exchanged, pointKinds } from '../content/points'
import { pastExchanges, pointsGoods, type StoredPointsGoods } from '../content/points-goods'
import type { World } from '../world'
import { showOrder, stateOf, type StoredOrder } from './orders'
import { pastOrder } from './past'

/** An order of the points mall; `points` tells how many it costs. */
interface StoredExchange extends StoredOrder {
  goods: number
}

const unitOf = ({ purse }: StoredPointsGoods) => pointKinds[purse === 'work' ? 1 : 0].name
const priceOf = ({ cash, postage }: StoredPointsGoods) => cash + postage

export const findPointsGoods = (world: World, id: Id) =>
  world.pointsGoods.find((one) => String(one.id) === String(id))

export function showPointsGoods(goods: StoredPointsGoods): ExchangedGoods {
  const { id, name, info, picture, cash, points, stock, limit, sales, postage, code } = goods
  const drawn = (size: string, seed = '') => (picture ? `/api/pictures/${picture}${seed}-${size}.svg` : '')
  return {
    ...{ id, store_name: name, store_info: info, stock, limit_num: limit, sales, ficti: 100 },
    ...{ image: drawn('600x600'), image_350: drawn('350x350'), image_150: drawn('150x150') },
    slider_image: picture ? [drawn('900x900'), drawn('900x900', '1')] : [],
    description: `<p>${info || name}</p>${picture && `<p><IMG src="${drawn('900x1200', '2')}"></p>`}`,
    postage: postage.toFixed(2),
    is_virtual: code ? 1 : 0,
    price_project: {
      item: [
        {
          is_cash: cash ? 1 : 0,
          is_jifen: points ? 1 : 0,
          cash_type: 1,
          amount: cash.toFixed(2),
          jifen_num: points,
          jifen_name: unitOf(goods),
        },
      ],
    },
  }
}

export function showExchange(world: World, order: StoredExchange): PointsOrder | undefined {
  const shown = showOrder(world, order)
  const goods = findPointsGoods(world, order.goods)
  if (!shown || !goods) return undefined
  return {
    ...shown,
    cartInfo: undefined,
    no_delivery: 0,
    product_info: showPointsGoods(goods),
    pay_score: order.points,
    pay_cash: order.amount.toFixed(2),
    pay_type: order.paid ? (order.amount ? '在线支付' : `${unitOf(goods)}兑换`) : '未支付',
    _pay_time: order.paid ? shown._add_time : '',
    shop_code: goods.code && order.paid ? order.id : '',
  }
}

/** The latest first. */
export const exchangesOf = (world: World, uid: Id | undefined) =>
  world.exchanges
    .filter((order) => order.uid === uid && stateOf(world, order) !== undefined)
    .sort((one, other) => other.time - one.time)

/** Why a member can't have goods, if so. */
export function obstacleTo(world: World, uid: Id, goods: StoredPointsGoods): string {
  const own = exchangesOf(world, uid).filter(({ goods: id, refund }) => id === goods.id && !refund)
  if (goods.stock <= 0) return '商品已告罄'
  if (goods.limit && own.length >= goods.limit)
    return own.every(({ paid }) => paid) ? `每人限兑${goods.limit}件` : '您有一件待付款，请到兑换记录支付'
  return Number(findMember(world, uid)?.wallet[goods.purse]) < goods.points ? `${unitOf(goods)}不足` : ''
}

/** Points and goods change hands. */
export function settleExchange(world: World, id: number) {
  const order = world.exchanges.find((one) => one.id === id)
  const goods = order && findPointsGoods(world, order.goods)
  const buyer = order && findMember(world, order.uid)
  if (!goods || !buyer) return
  order.paid = now(world)
  goods.stock--
  goods.sales++
  if (order.points) change(buyer, goods.purse, -order.points, { info: exchanged, order: id })
}

/** What makes an order of goods. */
export const exchangeFor = (goods: StoredPointsGoods) => ({
  ...{ goods: goods.id, amount: priceOf(goods), points: goods.points, postage: goods.postage },
  ...{ items: [], coupon: 0, digital: !!goods.code },
})

export const earlierExchanges = (): StoredExchange[] =>
  pastExchanges.flatMap(([id, state, days], place) => {
    const goods = pointsGoods().find((one) => one.id === id)
    return goods ? { ...pastOrder([], state, days, place), ...exchangeFor(goods), id: 20230001 + place } : []
  })

/** What was ordered before the sandbox started can still be paid. */
export function openExchanges(world: World) {
  for (const { id, uid, amount, paid, goods } of world.exchanges) {
    const title = findPointsGoods(world, goods)?.name ?? ''
    const settle = () => settleExchange(world, id)
    if (!paid) world.orders.push({ id, uid, title, amount, currency: 'money', type: 3, paid: false, settle })
  }
}
