import { usePaymentStore, type Purpose } from '@/store/payments'
import type { Id } from '@/types/common'
import type { CashierOrder } from '@/types/payment'
import { encrypt } from '@/util/cipher'
import { busyNetwork, isRefused } from '@/util/envelope'
import { emitEvent } from '@/util/events'
import { loseSignIn } from '@/util/http/interface'
import { cancelPay, queryOrder } from '@/util/http/payments'
import { openInPlace, route, routerTo } from '@/util/navigation'
import { forgetStored, writeStored } from '@/util/storage'
import { removeAllListCache } from '@/util/storage-cache'
import { wait } from '@/util/time'
import { msg } from '@/util/toast'
import type { FirstLoad } from './first-load'
import { tryToPay, type Payment, type Try } from './pay-try'

/**
 * "failed": nothing was paid in the end. "refused": a service took no order, another method may do.
 * "unsettled": nobody can say, and the payer wants to try again.
 */
export type PayResult = 'paid' | 'failed' | 'refused' | 'unsettled'

/** How a payment ended, and what the payer has read about it. */
interface PayEnd {
  result: PayResult
  info: string
}

/** Whether an order is paid; undefined when the back-end can't be asked, doesn't say, or sees the payer at it. */
async function isPaid(order: Id): Promise<boolean | undefined> {
  const answer = await queryOrder({ order_id: order }).catch(() => undefined)
  const state = answer && !isRefused(answer.data) && answer.data.data?.trade_state
  return state && state !== 'USERPAYING' ? state === 'SUCCESS' : undefined
}

/** The order's state. Where it can't be had, or a service kept silent, the payer says whether to ask once more. */
async function findOut({ order, method }: Payment, doubt: Try['doubt']): Promise<boolean | undefined> {
  let known = await isPaid(order)
  if (known === false && doubt === 'lost') {
    // The request itself may still be on its way.
    await wait(2000)
    known = await isPaid(order)
  }
  if (known || (known === false && doubt !== 'silent')) return known
  const { confirm } = await uni.showModal({
    title: `请确认${method === 'weixin_app' ? '微信' : ''}支付是否已完成`,
    confirmText: '已完成',
    cancelText: '重新支付',
  })
  return confirm ? findOut({ order, method }, 'reported') : undefined
}

function paid(order: Id, info = '支付成功'): PayEnd {
  usePaymentStore().setUnsettled(order, false)
  msg(info)
  // Those that are kept still hide what was paid for.
  removeAllListCache()
  emitEvent('orderChanged', order)
  return { result: 'paid', info }
}

async function tell({ result, info, explain }: Try): Promise<PayEnd> {
  if (explain) await explain()
  else msg(info)
  return { result, info }
}

/**
 * Pays an order, and tells the payer how it went; the caller goes on from there. An answer can get lost after
 * the money went, and a service can report a failure too early: then nobody is told that a payment failed,
 * or offered another, before the back-end has said how the order stands.
 */
export async function payOrder(payment: Payment): Promise<PayEnd> {
  const { order } = payment
  const payments = usePaymentStore()
  // Whoever signs in later on this device is told that the purchase moves to the account.
  writeStored('touristBuy', true)
  if (payments.isUnsettled(order) && (await isPaid(order))) return paid(order)

  const outcome = await tryToPay(payment)
  if (outcome.result === 'paid') return paid(order, outcome.info)
  if (outcome.needsSignIn) {
    // Nothing was bought.
    forgetStored('touristBuy')
    loseSignIn(true)
    return { result: 'refused', info: '' }
  }
  if (!outcome.doubt && !payments.isUnsettled(order)) return tell(outcome)

  payments.setUnsettled(order, true)
  const found = await findOut(payment, outcome.doubt)
  if (found === undefined) return { result: 'unsettled', info: '' }
  return found ? paid(order) : tell(outcome)
}

/**
 * Whether something may be ordered: not while an earlier order for it may be paid, whichever screen made that one.
 * Says so.
 */
export async function canReplace(purpose: Purpose): Promise<boolean> {
  const payments = usePaymentStore()
  const order = payments.latestFor(purpose)
  if (order === undefined || !payments.isUnsettled(order)) return true
  const known = await isPaid(order)
  if (known) paid(order)
  else if (known === undefined) msg(busyNetwork)
  return known === false
}

/**
 * Whether something still costs what its screen shows. What is taken without an order, which would name the price, is
 * asked for anew before. Shows what has changed, and says so.
 */
export async function stillCosts<T>(shown: FirstLoad<T>, costOf: (record?: T) => unknown): Promise<boolean> {
  const cost = () => JSON.stringify(costOf(shown.value))
  const before = cost()
  await shown.run()
  const isSame = !shown.trouble && cost() === before
  if (isSame) return true
  msg(shown.trouble || '价格有变动，请再次确认')
  // Nobody reads a new price faster.
  await wait(1000)
  return false
}

/** Gives up an order, unless it may be paid already. */
export function cancelOrder(order: Id) {
  if (!usePaymentStore().isUnsettled(order)) void cancelPay({ orderId: order }).catch(() => undefined)
}

/** Leaves an order to the cashier, who opens over the present screen or in its place. */
export async function openCashier(order: CashierOrder, { inPlace = false } = {}) {
  const url = route('/packageB/pay/pay', { tokenKey: encrypt(JSON.stringify(order)) })
  if (inPlace) await openInPlace(url)
  else routerTo({ url })
}
