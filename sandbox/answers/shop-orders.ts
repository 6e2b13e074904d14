import type { OrderPreview } from '../../src/types/mall'
import { OrderState } from '../../src/types/order'
import { siteText } from '../../src/util/clock'
import { cents, yuan } from '../../src/util/money'
import { flag, pageOf, signedIn, type Answers, type Ask } from '../answer'
import { decrypt } from '../cipher'
import { audit } from '../community/audit'
import { now } from '../community/clock'
import { change } from '../community/ledger'
import { placeOrder } from '../community/orders'
import type { Member } from '../content/members'
import type { World } from '../world'
import {
  closeOrder,
  findOrder,
  itemIn,
  ordersOf,
  settleOrder,
  showOrder,
  stateOf,
  type StoredOrder,
} from '../mall/orders'
import {
  amountIn,
  chosen,
  findGoods,
  pickedBy,
  postage,
  priceOf,
  stockOf,
  total,
  type Picked,
} from '../mall/store'
import { shopOrder } from './payments'
import { fine, sorry } from './shop'

type Mine = Ask & { viewer: Member }

/** A hundred points take a yuan off, at most a tenth of the sum. */
const pointsFor = ({ world, viewer }: Mine, picked: Picked[]) => {
  const cash = Math.min(Math.floor(total(world, picked, viewer) / 10), Math.floor(viewer.wallet.points / 100))
  return { score_on: flag(cash), score_buy_name: '积分抵扣', score: cash * 100, cash }
}

function preview(ask: Mine): OrderPreview | ReturnType<typeof sorry> {
  const { world, viewer, text } = ask
  const picked = pickedBy(world, text('cartId'))
  if (!picked.length) return sorry('商品已失效，请重新下单')
  return {
    orderKey: picked.map(({ id }) => id).join(),
    priceGroup: {
      totalPrice: total(world, picked, viewer).toFixed(2),
      storePostage: postage(world, picked).toFixed(2),
      vipPrice: yuan(cents(total(world, picked)) - cents(total(world, picked, viewer))).toFixed(2),
    },
    cartInfo: picked.map((one) => ({
      cart_num: one.count,
      productInfo: {
        ...chosen(world, one),
        price: priceOf(world, one, viewer).toFixed(2),
        price_project: undefined,
      },
    })),
  }
}

function create(ask: Mine) {
  const { world, viewer, text, number } = ask
  const { uid } = viewer.user
  const key = decrypt(text('midkey'))
  const made = world.orderKeys.get(key)
  // The answer to the first request may have been lost.
  if (made) return fine('订单创建成功', { result: { orderId: made, midkey: made } })

  const picked = pickedBy(world, key)
  const address = world.addresses.find((one) => one.id === number('addressId') && one.uid === uid)
  if (!picked.length) return sorry('商品已失效，请重新下单')
  if (!address && picked.some(({ goods }) => findGoods(world, goods)?.kind !== 1))
    return sorry('请选择收货地址')
  for (const { goods: id, unique, count, sale } of picked) {
    const goods = findGoods(world, id)
    const stock = world.flashSales.find((one) => one.id === sale)?.stock
    if (!goods || count > (stock ?? stockOf(goods, unique))) return sorry('库存不足')
  }
  const coupon = world.coupons.find(({ id }) => id === number('couponId'))
  if (coupon && (!coupon.owners[Number(uid)] || coupon.owners[Number(uid)].used)) return sorry('优惠券不可用')
  const points = number('score_num') ? pointsFor(ask, picked) : { cash: 0, score: 0 }

  const sum = cents(total(world, picked, viewer)) + cents(postage(world, picked))
  const off = cents(amountIn(coupon?.coupon_price)) + cents(points.cash)
  const amount = yuan(Math.max(1, sum - off))
  const title = findGoods(world, picked[0].goods)?.store_name ?? '商品'
  const settle = () => settleOrder(world, id)
  const id = placeOrder(world, { uid, title, amount, currency: 'money', type: 3, settle })
  if (points.score) change(viewer, 'points', -Number(points.score), { info: '积分抵扣' })
  if (coupon) coupon.owners[Number(uid)].used = now(world)
  world.mallOrders.push({
    ...{ id, uid, amount, address },
    items: picked.map((one) => ({ ...one, price: priceOf(world, one, viewer) })),
    postage: postage(world, picked),
    coupon: amountIn(coupon?.coupon_price),
    points: points.cash,
    mark: text('mark'),
    time: now(world),
    giveBack() {
      if (points.score) change(viewer, 'points', Number(points.score), { info: '订单退回' })
      if (coupon) coupon.owners[Number(uid)] = {}
    },
  })
  world.picked = world.picked.filter((one) => !picked.includes(one))
  world.orderKeys.set(key, id)
  return fine('订单创建成功', { result: { orderId: id, midkey: id } })
}

/** Answers about an order of the viewer's. */
const about = (field: string, answer: (ask: Mine, order: StoredOrder) => unknown) =>
  signedIn((ask) => {
    const order = findOrder(ask.world, ask.viewer.user.uid, ask.text(field))
    return order ? answer(ask, order) : sorry('订单不存在')
  })

const item = (ask: Mine) => {
  const [orderId, picked] = ask.text('unique').split('-')
  const order = findOrder(ask.world, ask.viewer.user.uid, orderId)
  return { order, found: order?.items.find(({ id }) => String(id) === picked) }
}

const toReview = signedIn((ask) => {
  const { order, found } = item(ask)
  if (!order || !found) return sorry('商品不存在')
  return { cart_info: { cart_num: found.count, productInfo: itemIn(ask.world, order, found) } }
})
const review = signedIn((ask) => {
  const { world, viewer, text, number } = ask
  const { found } = item(ask)
  if (!found || found.reviewed) return sorry('已经评价过了')
  const bad = audit(ask, text('comment'))
  if (bad) return bad
  found.reviewed = true
  const { nickname, avatar, icon, grade, ip_home } = viewer.user
  const own = (world.reviews[found.goods] ??= [])
  own.unshift({
    ...{ nickname, avatar, icon, grade, user_home: ip_home },
    id: now(world),
    product_score: number('product_score'),
    star: number('product_score'),
    add_time: Math.floor(now(world) / 1000),
    suk: chosen(world, found).attrInfo?.suk,
    comment: text('comment'),
    pics: text('pics').split(',').filter(Boolean),
  })
  return fine('评价成功')
})

/** How far the parcel of an order has come. */
export function wayOf(world: World, order: Pick<StoredOrder, 'paid'> | undefined) {
  const steps = ['【乡音快运】已揽收', '已到达杭州转运中心', '正在派送，派送员：老吴 138****6621']
  const times = steps.map((_, place) => (order?.paid ?? 0) + place * 7 * 3600000)
  return {
    Success: !!order?.paid,
    Traces: steps.flatMap((AcceptStation, place) =>
      times[place] > now(world) ? [] : { AcceptTime: siteText(times[place]), AcceptStation },
    ),
  }
}

/** Orders of the mall, from their price to the review. */
export const shopOrders: Answers = {
  'ebapi/auth_api/confirm_order': signedIn(preview),
  'ebapi/public_api/get_user_score': signedIn((ask) =>
    pointsFor(ask, pickedBy(ask.world, ask.text('cart_id'))),
  ),
  'ebapi/auth_api/create_order_new': signedIn(create),

  'ebapi/user_api/get_order': (ask) => {
    const order = findOrder(ask.world, ask.viewer?.user.uid, ask.text('uni'))
    return order ? (showOrder(ask.world, order) ?? sorry('订单已关闭')) : shopOrder(ask)
  },
  'ebapi/user_api/get_user_order_list': signedIn((ask) => {
    const { world, viewer, sent, number } = ask
    const own = ordersOf(world, viewer.user.uid, sent.type === undefined ? undefined : number('type'))
    return pageOf(own, ask, number('limit', 10)).flatMap((order) => showOrder(world, order) ?? [])
  }),
  'ebapi/user_api/get_user_order_num': signedIn(({ world, viewer }) => {
    const count = (state: number) => ordersOf(world, viewer.user.uid, state).length
    return {
      non_payment: count(0),
      need_send_order: count(1),
      wait_order: count(2),
      need_evaluate_order: count(3),
      refund_order: ordersOf(world, viewer.user.uid, -1).length,
    }
  }),
  'ebapi/auth_api/time_out': about('uni', ({ world }, order) => flag(stateOf(world, order) !== undefined)),
  'ebapi/auth_api/cancel_order': about('order_id', ({ world }, order) => {
    if (stateOf(world, order) !== OrderState.unpaid) return sorry('订单不能取消了')
    closeOrder(world, order)
    return fine('取消订单成功')
  }),
  'ebapi/user_api/user_take_order': about('uni', ({ world }, order) => {
    if (stateOf(world, order) !== OrderState.sent) return sorry('还没有可以确认的包裹')
    order.received = now(world)
    return fine('收货成功')
  }),
  'ebapi/auth_api/order_details': about('uni', ({ world, viewer }, order) => {
    const again = order.items.flatMap(({ goods: id, unique }) => {
      const goods = findGoods(world, id)
      if (!goods || !stockOf(goods, unique)) return []
      const picked = { id: 9000 + ++world.pickedSoFar, uid: viewer.user.uid, goods: id, unique, count: 1 }
      world.picked.push(picked)
      return picked.id
    })
    return again.length ? fine('ok', again.join()) : sorry('商品已售罄')
  }),
  'ebapi/auth_api/getmessage': signedIn(({ world, text }) =>
    wayOf(
      world,
      world.mallOrders.find(({ id }) => String(id) === text('order_sn')),
    ),
  ),

  'ebapi/public_api/get_refund_reason': () => ['不想要了', '地址写错了', '拍多了', '商家缺货', '其他'],
  'ebapi/auth_api/apply_order_refund': about('uni', (ask, order) => {
    if (stateOf(ask.world, order) !== OrderState.paid) return sorry('订单不能退款')
    order.refund = now(ask.world)
    change(ask.viewer, 'money', order.amount, { info: '退款', type: 3, order: order.id })
    order.giveBack?.()
    return fine('申请成功')
  }),

  'ebapi/store_api/get_order_product': toReview,
  'columnapi/store_api/get_order_product': toReview,
  'ebapi/user_api/user_comment_product': review,
  'columnapi/user_api/user_comment_product': review,
}
