import type { Membership } from '../../src/types/member'
import type { Ask } from '../answer'
import { openWallet, type Wallet } from './ledger'

/** Somebody who can buy. */
export interface Buyer {
  user: { uid: number | string }
  wallet: Wallet
  membership?: Membership
}

/** Who buys: a member or, on iPhones, a visitor, whom the back-end knows by the phone. */
export function buyerOf({ world, viewer, header }: Ask): Buyer | undefined {
  const phone = header('app-token')
  if (viewer || !phone) return viewer
  return (world.guests[phone] ??= { user: { uid: phone }, wallet: openWallet({}) })
}
