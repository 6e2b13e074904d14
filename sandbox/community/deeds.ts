import type { Id } from '../../src/types/common'
import type { Member } from '../content/members'
import type { World } from '../world'
import { now } from './clock'
import { dayOf } from './check-ins'
import { change } from './ledger'

/** What members do for the community: its name in the log, the points that it brings, and how often it does in a day. */
const deeds = {
  like: ['点赞', 1, 5],
  comment: ['评论', 2, 5],
  answer: ['回答问题', 5, 3],
  post: ['发布帖子', 5, 3],
  follow: ['关注', 1, 5],
  join: ['加入版块', 5, 3],
  profile: ['完善资料', 20, 1],
  read: ['阅读规则', 5, 1],
  advertisement: ['观看广告', 3, 3],
} satisfies Record<string, [name: string, points: number, most: number]>
export type Deed = keyof typeof deeds

/** How often a member has done it since a day. The log knows, where it may be undone, or have brought work points, too. */
export const timesDone = ({ wallet }: Member, deed: Deed, since = 0) =>
  wallet.entries.filter(
    ({ info, purse, amount, time }) =>
      info === deeds[deed][0] && purse === 'points' && amount > 0 && dayOf(time) >= since,
  ).length

/** Gives points for a deed; the same thing brings them once. Tells whether it did. */
export function earn(world: World, member: Member, deed: Deed, about: Id) {
  const [info, points, most] = deeds[deed]
  const time = now(world)
  const isKnown = member.wallet.entries.some((entry) => entry.info === info && entry.order === about)
  if (isKnown || timesDone(member, deed, dayOf(time)) >= most) return false
  return change(member, 'points', points, { info, order: about, time })
}
