import type { Id } from '../../src/types/common'
import { cents, yuan } from '../../src/util/money'
import { firstDay } from '../content/bills'

interface Purses {
  /** in yuan */
  money: number
  /** money that is on its way out */
  frozen: number
  tokens: number
  /** tokens bought in Apple's shop count apart */
  iphoneTokens: number
  points: number
  /** points of a second kind, for work done */
  work: number
}
export type Purse = keyof Purses

/** What a movement is about, as its owner reads it. */
export interface Reason {
  info: string
  /** the number of its kind among the wallet's bills */
  type?: number
  order?: Id
  /** how it was paid, in the words of payments */
  by?: string
  /** milliseconds since the epoch; the present without it */
  time?: number
}

export interface Entry extends Reason {
  /** what went through a payment service touches no purse */
  purse: Purse | 'service'
  amount: number
  time: number
}

/** What a member can pay with; without a password the wallet is not in use. */
export interface Wallet extends Purses {
  password: string
  /** every movement, the latest last: a purse holds their sum */
  entries: Entry[]
}

/**
 * Adds to what a member holds, or takes from it: nothing else does, so that every change can be read
 * afterwards. Tells whether there was enough.
 */
export function change({ wallet }: { wallet: Wallet }, purse: Purse, amount: number, reason: Reason) {
  const left = cents(wallet[purse]) + cents(amount)
  if (!(left >= 0)) return false
  wallet[purse] = yuan(left)
  wallet.entries.push({ time: Date.now(), ...reason, purse, amount })
  return true
}

/** A wallet that holds so much by now; `past` is what has moved in it, in money unless told otherwise. */
export function openWallet(
  holds: Partial<Purses>,
  password = '',
  past: (Reason & { amount: number; purse?: Purse })[] = [],
): Wallet {
  const wallet = {
    money: 0,
    frozen: 0,
    tokens: 0,
    iphoneTokens: 0,
    points: 0,
    work: 0,
    password,
    entries: [],
  }
  for (const [purse, amount] of Object.entries(holds)) {
    const moved = past.filter((line) => (line.purse ?? 'money') === purse)
    const before = moved.reduce((left, line) => left - cents(line.amount), cents(amount))
    change({ wallet }, purse as Purse, yuan(before), { info: '期初余额', time: firstDay() })
  }
  for (const { amount, purse = 'money', ...reason } of past) change({ wallet }, purse, amount, reason)
  return wallet
}
