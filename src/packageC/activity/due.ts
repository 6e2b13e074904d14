import type { Activity, PointsOffer, SignUpAnswer, SignUpForm } from '@/types/activity'
import type { Id } from '@/types/common'
import type { CashierOrder } from '@/types/payment'
import { isOn } from '@/util/flag'
import { cents, yuan } from '@/util/money'
import { planOf, planText } from '@/util/price'

// What is left to pay for taking part in an activity, and how the cashier is told.

/** What somebody signs up for, and whether points take a part of its price. */
export interface Terms extends Pick<SignUpForm, 'event' | 'deduction'> {
  spends: boolean
}

/** An activity's price; a free one has none. */
export const priceOf = (activity?: Activity) => (Number(activity?.price_type) === 1 ? planOf(activity) : {})

/** Points are offered, and the user has enough of them. */
export const canSpend = ({ score_name, is_allow }: PointsOffer = {}) => !!score_name && isOn(is_allow)

/** The points that take their part now. */
export const spent = ({ deduction, spends }: Terms) =>
  spends && deduction && canSpend(deduction) ? deduction : undefined

/** The price as it is read, without what points take off. */
export const feeText = (terms: Terms, token?: string) =>
  planText(priceOf(terms.event), { deduction: spent(terms)?.can_money, token })

/** In yuan, or in tokens. */
export function dueOf(terms: Terms): number {
  const { is_cash, amount = 0 } = priceOf(terms.event)
  if (!isOn(is_cash)) return 0
  return yuan(Math.max(0, cents(amount) - cents(spent(terms)?.can_money ?? 0)))
}

/** The order of an accepted sign-up, as the cashier takes it; nothing where there is none to pay. */
export function orderOf(id: Id, asked: Terms, { order_id, event }: SignUpAnswer): CashierOrder | undefined {
  // The answer may name the price at which the order was made.
  const terms = event?.price_project ? { ...asked, event: { ...asked.event, ...event } } : asked
  const due = dueOf(terms)
  if (!due || !order_id) return undefined
  const { is_cash, cash_type, is_jifen, jifen_name, jifen_num } = priceOf(terms.event)
  const points = spent(terms)
  return {
    ...{ orderId: order_id, midKey: order_id, type: 'event', isType: 4, toPage: 4, id },
    storeName: event?.title ?? terms.event?.title,
    totalPrice: due,
    isCash: is_cash,
    cashType: cash_type,
    ...(points
      ? { canIntegral: points.can_integral, scoreName: points.score_name }
      : isOn(is_jifen) && { pointsName: jifen_name, pointsNum: jifen_num }),
  }
}
