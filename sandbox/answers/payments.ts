import { decline, refuse, Reply, signedIn, type Answers, type Ask } from '../answer'
import { decrypt } from '../cipher'
import { findPost } from '../community/posts'
import type { Member, Order, World } from '../world'

/** Opens an order; `settle` runs once it is paid. */
export function placeOrder(world: World, order: Omit<Order, 'id' | 'paid'>) {
  const id = 20260000 + world.orders.length + 1
  world.orders.push({ ...order, id, paid: false })
  return id
}

function settle(order: Order) {
  if (order.paid) return
  order.paid = true
  order.settle()
}

/** Takes an amount from a member's own balance; tells whether there was enough. */
function charge({ wallet }: Member, currency: Order['currency'], amount: number) {
  if (wallet[currency] < amount) return false
  wallet[currency] = Math.round((wallet[currency] - amount) * 100) / 100
  return true
}

const balances: Record<string, Order['currency']> = { yue: 'money', virtual: 'tokens', integral: 'points' }

/** Pays from the wallet, or hands over what a payment service needs. */
function pay({ world, viewer, text }: Ask & { viewer: Member }) {
  const order = world.orders.find(({ id, uid }) => String(id) === text('order_id') && uid === viewer.user.uid)
  if (!order) return refuse('订单不存在')
  if (order.paid) return refuse('订单已支付')
  const method = text('paytype')
  if (method === 'alipay') return { order_info: `order_id=${order.id}` }
  if (method === 'weixin_app') {
    const appConfig = { order_id: String(order.id) }
    return new Reply({ code: 200, msg: 'ok', data: { appConfig }, appConfig })
  }
  const balance = balances[method]
  if (balance) {
    const { password } = viewer.wallet
    if (balance !== 'points' && decrypt(text('password')) !== password) return refuse('支付密码错误')
    if (!charge(viewer, balance, order.amount)) return refuse('余额不足')
  }
  settle(order)
  return { info: '支付成功', status: 1 }
}

/** Paying to read, tipping, paying to look at answers, and the wallet behind it. */
export const payments: Answers = {
  'drapi/com/createpayorder': signedIn(({ world, viewer, text }) => {
    const post = findPost(world, text('tid'))
    if (!post?.need_pay) return refuse('该帖子不需要支付')
    const { pay_type, pay_amount } = post.pay_set ?? {}
    const order_id = placeOrder(world, {
      uid: viewer.user.uid,
      title: post.title,
      amount: Number(pay_amount),
      currency: (['money', 'points', 'tokens'] as const)[Number(pay_type)],
      settle: () => void world.paid.set(viewer.user.uid, post.id, true),
    })
    return { order_id }
  }),
  'drapi/user/getrewardprice': () => [1, 2, 5, 10, 20].map((num) => ({ num })),
  'drapi/user/reward': signedIn(({ world, viewer, text, number }) => {
    const post = findPost(world, text('thread_id'))
    const amount = number('amount')
    if (!post?.reward_open || amount <= 0) return refuse('打赏失败')
    const settle = () => {
      const { count = 0, avatar = [] } = post.reward_user ?? {}
      post.reward_user = { count: count + 1, avatar: [viewer.user.avatar, ...avatar] }
    }
    const order = { uid: viewer.user.uid, title: '打赏', amount, currency: 'money' as const, settle }
    return { order_id: placeOrder(world, order) }
  }),
  'drapi/answer/paylook': signedIn(({ world, viewer, text }) => {
    const post = findPost(world, text('tid'))
    if (!post?.bounty?.fee) return decline('该问题未开启围观')
    const { fee, feeIn } = post.bounty
    const settle = () => void world.paid.set(viewer.user.uid, post.id, true)
    if (feeIn) {
      const order = { uid: viewer.user.uid, title: '围观问题', amount: fee, currency: feeIn, settle }
      const orderId = placeOrder(world, order)
      return { needPay: 1, orderId, title: order.title, money: fee, successTip: '围观支付成功' }
    }
    if (!charge(viewer, 'points', fee)) return decline('积分不足！')
    settle()
    return { needPay: 0 }
  }),

  'payapi/index/pay_order': signedIn(pay),
  'payapi/index/queryorder': signedIn(({ world, text }) => ({
    trade_state: world.orders.find(({ id }) => String(id) === text('order_id'))?.paid ? 'SUCCESS' : 'NOTPAY',
  })),
  'payapi/index/cancelpay': signedIn(() => ({ info: '已取消' })),
  /** The browser's payment dialog was confirmed; it sends what `pay_order` handed out. */
  'sandbox/paid': ({ world, sent }) => {
    const paid = JSON.stringify(sent.order)
    const order = world.orders.find(({ id }) => paid.includes(String(id)))
    if (!order) return refuse('订单不存在')
    settle(order)
    return {}
  },

  'payapi/index/get_my_wallet': signedIn(({ viewer: { wallet } }) =>
    wallet.password
      ? { enable_money: wallet.money, token_ios: wallet.tokens, token_other: wallet.tokens, status: 1 }
      : refuse('请先设置支付密码', { error_code: 'no_password' }),
  ),
  'payapi/index/set_password': signedIn(({ viewer, text }) => {
    const password = decrypt(text('password1'))
    if (!/^\d{6}$/.test(password) || text('password1') !== text('password2')) return refuse('密码设置失败')
    viewer.wallet.password = password
    return { status: 1, info: '支付密码设置成功' }
  }),
  'commonapi/index/myscore': signedIn(({ viewer }) => [
    { name: '积分', value: viewer.wallet.points, flag: 'integral' },
  ]),
}
