import { OrderState } from '../../src/types/order'
import { pageOf, signedIn, type Answers, type Ask } from '../answer'
import { decrypt } from '../cipher'
import { now } from '../community/clock'
import { obstacle, payFromWallet, placeOrder, settle } from '../community/orders'
import type { Member } from '../content/members'
import { pointsCategories } from '../content/points-goods'
import {
  exchangeFor,
  exchangesOf,
  findPointsGoods,
  obstacleTo,
  settleExchange,
  showExchange,
  showPointsGoods,
} from '../mall/exchanges'
import { stateOf } from '../mall/orders'
import { prizeParcel } from '../luck/delivery'
import { shopOrder, shopPay } from './payments'
import { fine, sorry } from './shop'
import { wayOf } from './shop-orders'

type Mine = Ask & { viewer: Member }

const goodsIn = (ask: Ask, category: number) =>
  pageOf(
    ask.world.pointsGoods.filter((goods) => goods.category === category),
    ask,
    ask.number('limit', 20),
  ).map(showPointsGoods)

const findExchange = ({ world, viewer, text }: Ask, field = 'uni') =>
  exchangesOf(world, viewer?.user.uid).find(({ id }) => String(id) === text(field))

function preview({ world, text }: Ask) {
  const goods = findPointsGoods(world, text('productId'))
  if (!goods) return sorry('商品已下架')
  return { productInfo: showPointsGoods(goods), orderKey: `exchange-${goods.id}-${++world.pickedSoFar}` }
}

function create({ world, viewer, text, number }: Mine) {
  const { uid } = viewer.user
  const key = decrypt(text('midkey'))
  const goods = findPointsGoods(world, key.split('-')[1])
  if (!goods) return sorry('商品已下架')
  const done = ({ id, amount }: { id: number; amount: number }) =>
    fine('订单创建成功', { result: id, pay_price: amount.toFixed(2) })
  // The answer to the first request may have been lost, or the buyer thought it over.
  const made = world.exchanges.find(({ id }) => id === world.orderKeys.get(key))
  if (made) return done(made)

  const address = world.pointsAddresses.find((one) => one.id === number('addressId') && one.uid === uid)
  if (!address && !goods.code) return sorry('请选择收货地址')
  const refused = obstacleTo(world, uid, goods)
  if (refused) return sorry(refused)
  const order = exchangeFor(goods)
  const id = placeOrder(world, {
    ...{ uid, title: goods.name, amount: order.amount, currency: 'money', type: 3 },
    settle: () => settleExchange(world, id),
  })
  world.exchanges.push({ ...order, id, uid, address, mark: text('mark'), time: now(world) })
  world.orderKeys.set(key, id)
  return done({ ...order, id })
}

/** With points, from the wallet, or at a service. */
function pay(ask: Mine) {
  const { world, viewer, text } = ask
  const method = text('paytype')
  if (method === 'weixin_app') return shopPay(ask)
  const exchange = findExchange(ask)
  const order = world.orders.find(({ id }) => id === exchange?.id)
  const refused = obstacle(order, 'yue')
  if (!order || !exchange || refused) return sorry(refused ?? '订单不存在')
  if (method === 'score') {
    const goods = findPointsGoods(world, exchange.goods)
    if (order.amount || !goods) return sorry('该订单不支持此支付方式')
    if (viewer.wallet[goods.purse] < exchange.points) return sorry('积分不足')
    settle(order)
    return fine('兑换成功')
  }
  const failure = payFromWallet(viewer, order, { method, password: text('password'), onIphone: false })
  return failure ? sorry(failure) : fine('支付成功')
}

/** The points mall, from its shelves to the parcel. */
export const pointsMall: Answers = {
  'shopapi/shop_api/shop_column_list': (ask) =>
    pointsCategories.map((category) => ({ ...category, product_list: goodsIn(ask, category.id) })),
  'shopapi/shop_api/get_shop_column_list': (ask) => goodsIn(ask, ask.number('id')),
  'shopapi/shop_api/details': ({ world, text }) => {
    const goods = findPointsGoods(world, text('id'))
    return goods ? { storeInfo: showPointsGoods(goods) } : sorry('商品已下架')
  },
  'shopapi/shop_api/getcode': signedIn((ask) => {
    const order = findExchange(ask, 'id')
    const goods = order && findPointsGoods(ask.world, order.goods)
    if (!order?.paid || !goods?.code) return sorry('兑换码不存在')
    return goods.code === 'text'
      ? { code: `XJ-${(order.id * 7919).toString(36).toUpperCase()}` }
      : { image: '/api/codes/service' }
  }),

  'shopapi/auth_api/confirm_order': signedIn(preview),
  'shopapi/auth_api/create_order_new': signedIn(create),
  'shopapi/auth_api/pay_order_new': signedIn(pay),
  'shopapi/auth_api/getmessage': signedIn(({ world, text }) =>
    wayOf(
      world,
      world.exchanges.find(({ id }) => String(id) === text('order_sn')) ??
        prizeParcel(world, text('order_sn')),
    ),
  ),

  'shopapi/user_api/get_order': (ask) => {
    const order = ask.world.exchanges.find(({ id }) => String(id) === ask.text('uni'))
    if (!order || order.uid !== ask.viewer?.user.uid) return shopOrder(ask)
    return showExchange(ask.world, order) ?? sorry('订单已关闭')
  },
  'shopapi/user_api/get_user_order_list': signedIn((ask) =>
    pageOf(exchangesOf(ask.world, ask.viewer.user.uid), ask, ask.number('limit', 10)).flatMap(
      (order) => showExchange(ask.world, order) ?? [],
    ),
  ),
  'shopapi/user_api/user_take_order': signedIn((ask) => {
    const order = findExchange(ask)
    if (!order || stateOf(ask.world, order) !== OrderState.sent) return sorry('还没有可以确认的包裹')
    order.received = now(ask.world)
    return fine('收货成功')
  }),
}
