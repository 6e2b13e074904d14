import { siteDay, siteText } from '../../src/util/clock'
import type { CheckInRecord } from '../content/check-ins'
import type { Member } from '../content/members'
import type { World } from '../world'
import { now } from './clock'
import { change } from './ledger'
import { learn } from './levels'

/** Counts the site's days. */
export const dayOf = (time: number) => Date.parse(siteDay(time)) / 86400000

/** Which day of the week a counted one is, Monday being 0. */
export const weekday = (day: number) => (day + 3) % 7

/** Check-ins as they stand: overnight everybody's is open again, and whoever missed one begins anew. */
export function checkInsToday(world: World) {
  for (const today = dayOf(now(world)); world.checkInDay < today; world.checkInDay++)
    for (const record of world.checkIns.values()) {
      if (!record.today) record.continuous = 0
      record.today = ''
    }
  return world.checkIns
}

const none = (): CheckInRecord => ({ today: '', continuous: 0, accumulate: 0 })
const recordOf = (world: World, { user }: Member) => checkInsToday(world).get(Number(user.uid)) ?? none()

/** Monday first: whether the member has checked in on each day of this week. */
export function weekOf(world: World, member: Member) {
  const { today, continuous } = recordOf(world, member)
  const last = weekday(dayOf(now(world))) - (today ? 0 : 1)
  return {
    sign_list: Array.from({ length: 7 }, (_, day) => ({
      sign: day <= last && day > last - continuous ? 1 : 0,
    })),
    sign_count: continuous,
  }
}

/** Checks a member in and tells what that brings: more on every seventh day in a row. Once a day. */
export function checkIn(world: World, member: Member) {
  const record = recordOf(world, member)
  if (record.today) return undefined
  const time = now(world)
  record.today = siteText(time).slice(11)
  record.continuous++
  record.accumulate++
  world.checkIns.set(Number(member.user.uid), record)

  const points = record.continuous % 7 ? 10 : 30
  const experience = 5
  change(member, 'points', points, { info: '签到', time })
  learn(member, experience)
  return { points, experience }
}
