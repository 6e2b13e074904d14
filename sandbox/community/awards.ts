import type { PointQuota } from '../../src/types/moderation'
import type { Member } from '../content/members'
import type { World } from '../world'
import { now } from './clock'
import { change } from './ledger'
import { learn } from './levels'
import { findMember } from './people'
import type { StoredPost } from '../content/posts/write'

/** Points that a moderator gave to the author of a post. */
export interface StoredAward {
  /** milliseconds since the epoch */
  time: number
  by: number
  to: number
  fid: number
  tid: number
  /** what for, in a word */
  from: string
  points: { flag: string; num: number }[]
  explain: string
}

/** What moderators may give in each forum, by kind of points. */
const kinds = [
  { flag: 'integral', name: '积分', most: 500 },
  { flag: 'exp', name: '经验', most: 200 },
]
export const kindOf = (flag: string) => kinds.find((kind) => kind.flag === flag)

/** What a moderator may still give in a forum. */
export const quotasOf = ({ awards }: World, { user }: Member, fid: number): PointQuota[] =>
  kinds.map(({ flag, name, most }) => {
    const given = awards
      .filter((award) => award.by === user.uid && award.fid === fid)
      .flatMap(({ points }) => points.filter((point) => point.flag === flag))
    return { flag, name, have_num: given.reduce((left, { num }) => left - num, most) }
  })

/** Gives points; tells what stands in the way, if anything does. */
export function award(
  world: World,
  by: Member,
  post: StoredPost,
  { from, reward, explain }: { from: string; reward: string; explain: string },
) {
  const to = findMember(world, post.author_uid)
  const points = (JSON.parse(reward) as { flag: string; num: string }[]).map(({ flag, num }) => ({
    flag,
    num: Number(num),
  }))
  const quotas = quotasOf(world, by, post.fid)
  const isGranted = ({ flag, num }: (typeof points)[number]) =>
    num > 0 && quotas.some((quota) => quota.flag === flag && num <= Number(quota.have_num))
  if (!to) return '该用户不存在'
  if (!points.length || !points.every(isGranted)) return '可用额度不足'
  if (!explain.trim()) return '请输入理由说明'

  for (const { flag, num } of points)
    if (flag === 'integral') change(to, 'points', num, { info: explain })
    else learn(to, num)
  const { fid, id: tid } = post
  const people = { by: Number(by.user.uid), to: post.author_uid }
  world.awards.unshift({ time: now(world), ...people, fid, tid, from, points, explain })
  return undefined
}
