import type { Id } from '../../src/types/common'
import type { BanTime } from '../../src/types/moderation'
import { siteText } from '../../src/util/clock'
import type { Member } from '../content/members'
import type { World } from '../world'
import { now } from './clock'

/** Somebody may not write, by the will of a forum's moderator. */
export interface StoredBan {
  id: number
  uid: Id
  fid: number
  time: BanTime
  reason: string
  /** milliseconds since the epoch */
  until: number
}

const hour = 3600000
export const lengthOf = ({ num, time_type }: BanTime) => num * (time_type === 1 ? hour : 24 * hour)

/** The bans that still hold, the latest first. */
export const runningBans = (world: World) => world.bans.filter(({ until }) => until > now(world))

/** Why a member may neither follow somebody nor write to them or collect their posts, if so. */
export const shutOut = (world: World, by: Id, { user }: Member) =>
  world.blocks.has(by, user.uid) ? '您已经被拉黑' : undefined

/** Why a member may not write, if so. */
export function silence(world: World, { user }: Member) {
  const ban = runningBans(world).find(({ uid }) => String(uid) === String(user.uid))
  return ban && `您已被禁言，${siteText(ban.until)}解除`
}
