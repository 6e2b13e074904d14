import type { Membership } from '../../src/types/member'
import type { Ask } from '../answer'
import type { Member } from '../content/members'
import { change, openWallet, type Wallet } from './ledger'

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

/** What a visitor has ordered and bought on a phone belongs to whoever signs in there. */
export function moveIn({ world, header }: Ask, member: Member) {
  const phone = header('app-token') ?? ''
  const guest = world.guests[phone]
  if (!guest) return
  const { uid } = member.user
  for (const own of [...world.orders, ...world.mallOrders, ...world.shelf])
    if (own.uid === phone) own.uid = uid
  for (const id of world.bought.of(phone)) world.bought.set(uid, id, true)
  const { iphoneTokens } = guest.wallet
  if (iphoneTokens) change(member, 'iphoneTokens', iphoneTokens, { info: '登录前购买' })
  member.membership ??= guest.membership
  delete world.guests[phone]
}
