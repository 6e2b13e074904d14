import type { Id } from '@/types/common'
import type { OnlookerFees } from '@/types/post'
import { isOn } from '@/util/flag'
import { cents, yuan } from '@/util/money'

/** By these ids prices are in tokens, or there is none; others are those of a kind of points. */
export const inTokens = 10000
export const free = 20000

export type PriceKind = 'points' | 'tokens' | 'free'

export interface Price {
  kind: PriceKind
  /** of the points */
  points?: Id
  amount: string
}

/** As the back-end knows a price. */
interface Bounty {
  type: Id
  amount: number
}

/** The same amount of something else: points are whole. */
export const inKind = (price: Price, kind: PriceKind): Price => ({
  ...price,
  kind,
  amount: kind === 'points' ? String(Math.trunc(Number(price.amount)) || '') : price.amount,
})

/** The number by which the back-end knows what a price counts in. */
export const typeOf = ({ kind, points = '' }: Price): Id => ({ points, tokens: inTokens, free })[kind]

const kindOf = (type: Id): PriceKind =>
  Number(type) === free ? 'free' : Number(type) === inTokens ? 'tokens' : 'points'

/** Tokens go from wallet to wallet. */
export const bothPay = ({ selfWalletOpen, acceptWalletOpen }: OnlookerFees) =>
  isOn(selfWalletOpen) && isOn(acceptWalletOpen)

/** What onlookers pay, as far as a price of its kind can still be asked. */
export function feeOf({ type, amount }: Bounty, fees: OnlookerFees, offered: PriceKind[]): Price {
  const kind = kindOf(type)
  const [first, ...others] = fees.scoreType ?? []
  const points = (others.find(({ id }) => String(id) === String(type)) ?? first)?.id
  if (!offered.includes(kind))
    return { kind: offered.includes('points') ? 'points' : 'free', points, amount: '' }
  return {
    kind: kind === 'tokens' && !bothPay(fees) ? 'free' : kind,
    points,
    amount: amount > 0 ? String(amount) : '',
  }
}

/** What an asker gets back, or adds, when a question's bounty changes. */
export function settlement(before: Bounty, now: Bounty, nameOf: (type: Id) => string): string {
  if (!(before.amount > 0)) return ''
  if (String(before.type) !== String(now.type))
    return `，发布后将退还您${nameOf(before.type)}：${before.amount}`
  const difference = yuan(cents(before.amount) - cents(now.amount))
  if (difference > 0) return `，发布后将退还您${nameOf(now.type)}：${difference}`
  return difference < 0 ? `，本次调整需补足${nameOf(now.type)}：${-difference}` : ''
}
