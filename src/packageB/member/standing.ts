import type { Membership } from '@/types/member'

const never = '您尚未开通VIP会员'
const over = '您的会员已过期'

/**
 * What the user is told of a membership, at a time in seconds: for how long it holds, and whether they can be
 * congratulated on it. A limited one without an end belongs to somebody who never had any.
 */
export function standingOf(membership: Membership | undefined, now: number) {
  const { finite, expire_time, expire_time_format = '' } = membership ?? {}
  const isLimited = !!Number(finite)
  const renews = !!Number(expire_time)
  if (!membership || (isLimited && !renews)) return { holds: false, says: never, renews: false }
  if (isLimited && now > Number(expire_time)) return { holds: false, says: over, renews }
  return { holds: true, says: isLimited ? `${expire_time_format}到期` : '永久会员', renews }
}
export type Standing = ReturnType<typeof standingOf>
export const noStanding = standingOf(undefined, 0)
