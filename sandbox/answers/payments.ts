import { decline, flag, onIphone, refuse, Reply, signedIn, type Answers, type Ask } from '../answer'
import { buyerOf } from '../community/guests'
import { change, type Purse } from '../community/ledger'
import {
  obstacle,
  payAtService,
  payFromWallet,
  placeOrder,
  priceText,
  settleElsewhere,
} from '../community/orders'
import { findMember } from '../community/people'
import { findPost } from '../community/posts'
import type { Member } from '../content/members'
import type { StoredPost } from '../content/posts/write'
import type { World } from '../world'

const findOrder = (ask: Ask, id: string) =>
  ask.world.orders.find((order) => String(order.id) === id && order.uid === buyerOf(ask)?.user.uid)

/** Pays from the wallet, or hands over what a payment service needs. */
function pay(ask: Ask & { viewer: Member }) {
  const { viewer, text } = ask
  const order = findOrder(ask, text('order_id'))
  const method = text('paytype')
  const refused = obstacle(order, method)
  if (!order || refused) return refuse(refused ?? '')
  if (method === 'alipay') return { order_info: `order_id=${order.id}` }
  if (method === 'weixin_app') return atWeixin(order.id, viewer)
  const failure = payFromWallet(viewer, order, {
    method,
    password: text('password'),
    onIphone: onIphone(ask),
  })
  return failure ? refuse(failure) : { info: '支付成功', status: 1 }
}

const noWeixin = '该用户没有绑定微信!'
const atWeixin = (id: number, { weixin }: Member) =>
  weixin ? { appConfig: { order_id: String(id) } } : refuse(noWeixin)

/** What was bought in Apple's shop, also by visitors. */
function withReceipt(ask: Ask) {
  const { world, text } = ask
  const order = findOrder(ask, text('order_id'))
  const refused = obstacle(order, 'apple_iap')
  if (!order || refused) return refuse(refused ?? '')
  const receipt = /"transactionReceipt":"([^"]+)"/.exec(text('receipt_data'))?.[1]
  if (!receipt || world.orders.some((other) => other.receipt === receipt)) return refuse('支付凭证无效')
  order.receipt = receipt
  settleElsewhere(order, buyerOf(ask), 'apple_iap')
  return { info: '支付成功', status: 1 }
}

/** The shops say how it went by `code`, and put words into `msg`. */
export const shopPay = signedIn((ask) => {
  const { viewer, text } = ask
  const order = findOrder(ask, text('uni'))
  const method = text('paytype')
  const refused = obstacle(order, method)
  if (!order || refused) return new Reply({ code: 400, msg: refused ?? '' })
  if (method === 'yue') {
    const failure = payFromWallet(viewer, order, { method, password: text('password'), onIphone: false })
    return new Reply(failure ? { code: 400, msg: failure } : { code: 200, msg: '支付成功' })
  }
  if (!viewer.weixin) return new Reply({ code: 400, msg: noWeixin })
  const appConfig = { order_id: ask.text('uni') }
  return new Reply({ code: 200, msg: '请在微信中完成支付', data: { result: { appConfig } } })
})

export const shopOrder = signedIn((ask) => {
  const order = findOrder(ask, ask.text('uni'))
  if (!order) return refuse('订单不存在')
  return {
    pay_price: priceText(order),
    paid: flag(order.paid),
    cartInfo: [{ productInfo: { is_column: 1, storeName: order.title } }],
  }
})

/** What readers pay for a post is its author's; `kind` is the income's number among the wallet's bills. */
function payAuthor(
  world: World,
  post: StoredPost,
  purse: Purse,
  amount: number,
  [word, kind]: [string, number],
) {
  const author = findMember(world, post.author_uid)
  if (author) change(author, purse, amount, { info: `${word}：${post.title || post.summary}`, type: kind })
}

/** Paying to read, tipping, paying to look at answers, and the payments themselves. */
export const payments: Answers = {
  'drapi/com/createpayorder': signedIn(({ world, viewer, text }) => {
    const post = findPost(world, text('tid'))
    if (!post?.need_pay) return refuse('该帖子不需要支付')
    const { pay_type, pay_amount } = post.pay_set ?? {}
    const order_id = placeOrder(world, {
      uid: viewer.user.uid,
      title: post.title || '付费内容',
      amount: Number(pay_amount),
      currency: (['money', 'points', 'tokens'] as const)[Number(pay_type)],
      type: 1,
      settle(paidIn) {
        world.paid.set(viewer.user.uid, post.id, true)
        payAuthor(world, post, paidIn, Number(pay_amount), ['付费阅读收入', 2])
      },
    })
    return { order_id }
  }),
  'drapi/user/getrewardprice': () => [1, 2, 5, 10, 20].map((num) => ({ num })),
  'drapi/user/reward': signedIn(({ world, viewer, text, number }) => {
    const post = findPost(world, text('thread_id'))
    const amount = number('amount')
    if (!post?.reward_open || amount <= 0) return refuse('打赏失败')
    const order_id = placeOrder(world, {
      uid: viewer.user.uid,
      title: '打赏',
      amount,
      type: 11,
      settle(paidIn) {
        const { count = 0, avatar = [] } = post.reward_user ?? {}
        post.reward_user = { count: count + 1, avatar: [viewer.user.avatar, ...avatar] }
        payAuthor(world, post, paidIn, amount, ['帖子打赏', 2])
      },
    })
    return { order_id }
  }),
  'drapi/answer/paylook': signedIn(({ world, viewer, text }) => {
    const post = findPost(world, text('tid'))
    if (!post?.bounty?.fee) return decline('该问题未开启围观')
    const { fee, feeIn } = post.bounty
    const order = { title: '围观问题', type: 24 }
    const settle = () => {
      world.paid.set(viewer.user.uid, post.id, true)
      payAuthor(world, post, feeIn ?? 'points', fee, ['围观收入', 25])
    }
    if (feeIn) {
      const orderId = placeOrder(world, {
        ...order,
        uid: viewer.user.uid,
        amount: fee,
        currency: feeIn,
        settle,
      })
      return { needPay: 1, orderId, title: order.title, money: fee, successTip: '围观支付成功' }
    }
    if (!change(viewer, 'points', -fee, { info: order.title, type: order.type })) return decline('积分不足！')
    settle()
    return { needPay: 0 }
  }),

  'payapi/index/pay_order': (ask) =>
    ask.text('paytype') === 'apple_iap' ? withReceipt(ask) : signedIn(pay)(ask),
  'ebapi/auth_api/pay_order_new': shopPay,

  'payapi/index/queryorder': (ask) => ({
    trade_state: findOrder(ask, ask.text('order_id'))?.paid ? 'SUCCESS' : 'NOTPAY',
  }),
  'payapi/index/cancelpay': signedIn((ask) => {
    const order = findOrder(ask, ask.text('orderId'))
    if (!order || order.paid) return refuse('订单无法取消')
    order.cancelled = true
    return { info: '已取消' }
  }),
  /** The browser's payment dialog was confirmed. */
  'sandbox/paid': ({ world, sent }) => {
    const refused = payAtService(world, JSON.stringify(sent.order))
    return refused ? refuse(refused) : {}
  },
}
