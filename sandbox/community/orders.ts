import type { Id } from '../../src/types/common'
import { cents } from '../../src/util/money'
import { decrypt } from '../cipher'
import type { World } from '../world'
import { change, type Purse, type Wallet } from './ledger'

type Unit = 'money' | 'tokens' | 'points'

/** Something to be paid for. */
export interface Order {
  id: number
  uid: Id
  title: string
  amount: number
  /** what `amount` counts; a tip is given in whatever its giver chooses */
  currency?: Unit
  /** the number of its kind among the wallet's bills */
  type?: number
  paid: boolean
  cancelled?: boolean
  /** Apple's proof of the purchase; it pays one order */
  receipt?: string
  /** what the payment brings about; tells what it was made in */
  settle?(paidIn: Unit): void
}

/** Opens an order. */
export function placeOrder({ orders }: { orders: Order[] }, order: Omit<Order, 'id' | 'paid'>) {
  const id = 20260001 + orders.length
  orders.push({ ...order, id, paid: false })
  return id
}

/** What each way to pay counts in. */
const units: Record<string, Unit> = {
  weixin_app: 'money',
  alipay: 'money',
  apple_iap: 'money',
  yue: 'money',
  virtual: 'tokens',
  integral: 'points',
}

/** Why an order can't be paid, or not in this way. */
export function obstacle(order: Order | undefined, method: string) {
  if (!order) return '订单不存在'
  if (order.paid) return '订单已支付'
  if (order.cancelled) return '订单已取消'
  const unit = units[method]
  return unit && unit === (order.currency ?? unit) ? undefined : '该订单不支持此支付方式'
}

export function settle(order: Order, paidIn: Unit = 'money') {
  order.paid = true
  order.settle?.(paidIn)
}

/** Somebody else took the money for an order: the wallet only notes it. */
export function settleElsewhere(order: Order, payer: { wallet: Wallet } | undefined, by: string) {
  const { title: info, type, amount, id } = order
  payer?.wallet.entries.push({
    info,
    type,
    amount: -amount,
    order: id,
    by,
    time: Date.now(),
    purse: 'service',
  })
  settle(order)
}

/** A payment service has what the back-end handed out for the order. Tells why it can't be paid. */
export function payAtService({ orders, members }: Pick<World, 'orders' | 'members'>, paper: string) {
  const [id] = /\d+/.exec(paper) ?? []
  const order = orders.find((known) => String(known.id) === id)
  const refused = obstacle(order, 'weixin_app')
  const payer = members.find(({ user }) => user.uid === order?.uid)
  if (order && !refused) settleElsewhere(order, payer, paper.startsWith('{') ? 'weixin_app' : 'alipay')
  return refused
}

/** How a member pays out of what the site itself holds for them. */
interface OwnPayment {
  method: string
  /** as cipher text */
  password: string
  onIphone: boolean
}

/** Takes the amount from what the payer holds; tells why not. */
export function payFromWallet(
  payer: { wallet: Wallet },
  order: Order,
  { method, password, onIphone }: OwnPayment,
) {
  const { id, title: info, type, amount } = order
  const { password: known } = payer.wallet
  if (method !== 'integral' && !(known && decrypt(password) === known)) return '支付密码错误'
  const purse: Purse = method === 'virtual' && onIphone ? 'iphoneTokens' : units[method]
  if (!change(payer, purse, -amount, { info, type, order: id, by: method })) return '余额不足'
  settle(order, units[method])
  return undefined
}

/** With the two decimals that prices have. */
export const priceText = ({ amount }: Order) => (cents(amount) / 100).toFixed(2)
