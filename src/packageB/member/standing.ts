import type { Membership } from '@/types/member'
import { siteMoment } from '@/util/clock'

const never = '您尚未开通VIP会员'
const over = '您的会员已过期'

/**
 * What the user is told of a membership, at a time in seconds: for how long it holds, and whether they can be
 * congratulated on it. Nothing as long as it isn't known. One without an end that isn't said to be endless belongs
 * to somebody who never had any.
 */
export function standingOf(membership: Membership | undefined, now: number) {
  if (!membership) return { holds: false, says: '', renews: false }
  const { finite = '', expire_time, expire_time_format = '' } = membership
  const isLimited = finite === '' || !!Number(finite)
  const end = siteMoment(expire_time || 0) / 1000
  const renews = !!end
  if (isLimited && !renews) return { holds: false, says: never, renews }
  if (isLimited && now > end) return { holds: false, says: over, renews }
  return { holds: true, says: isLimited ? `${expire_time_format}到期` : '永久会员', renews }
}
export type Standing = ReturnType<typeof standingOf>
export const noStanding = standingOf({}, 0)
