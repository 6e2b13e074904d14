import { siteDay, siteText } from '../../src/util/clock'
import type { StoredPlan } from '../content/member-plans'
import type { World } from '../world'
import { now } from './clock'
import type { Buyer } from './guests'

/** Gives somebody a plan: a membership that runs goes on for as long, another begins now. */
export function prolong(world: World, buyer: Buyer, { id, name, days }: StoredPlan, price?: number) {
  const { user, membership } = buyer
  const left = Math.max(Number(membership?.expire_time ?? 0), Math.floor(now(world) / 1000))
  const isEndless = !days || (membership && !Number(membership.finite))
  buyer.membership = { id, finite: isEndless ? 0 : 1, expire_time: left + (days ?? 0) * 86400 }
  Object.assign(user, { is_member: 1 })

  const purchases = world.plansBought.get(user.uid) ?? []
  world.plansBought.set(user.uid, [
    {
      id: purchases.length + 1,
      item_name: name || '永久会员',
      price: (price ?? 0).toFixed(2),
      create_time_format: siteText(now(world)),
      get_way: price === undefined ? 1 : 0,
    },
    ...purchases,
  ])
}

export const showMembership = ({ membership }: Buyer) =>
  membership && { ...membership, expire_time_format: siteDay(Number(membership.expire_time) * 1000) }
