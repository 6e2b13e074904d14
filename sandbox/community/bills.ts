import type { Buyer } from './guests'
import type { Entry } from './ledger'

/** What a member paid or got in yuan, the latest first, also through a payment service. */
export const billsOf = ({ user, wallet }: Buyer) =>
  wallet.entries
    .map((entry, place) => ({
      ...entry,
      /** a withdrawal is known by its own number, which notices tell */
      unique: entry.type === 5 ? String(entry.order) : `${user.uid}${String(place).padStart(6, '0')}`,
    }))
    .filter(({ purse }) => purse === 'money' || purse === 'service')
    .sort((one, other) => other.time - one.time)

export type Bill = ReturnType<typeof billsOf>[number]

/** Those that nobody has filed count by their direction: spent or earned in the community. */
export const billType = ({ type, amount }: Pick<Entry, 'type' | 'amount'>) => type ?? (amount < 0 ? 1 : 2)
