import { decline, signedIn, type Answers } from '../answer'
import { lengthOf } from '../community/bans'
import { now } from '../community/clock'
import { findMember } from '../community/people'
import { isKeeper } from '../community/posts'

const named = (...names: string[]) => names.map((name, index) => ({ id: index + 1, name }))

const banReasons = named('发布广告', '人身攻击', '恶意灌水', '散布谣言').map((reason) => ({
  ...reason,
  sort: reason.id,
  status: 1,
}))
const banTimes = [
  { id: 1, num: 12, time_type: 1 },
  { id: 2, num: 1, time_type: 2 },
  { id: 3, num: 3, time_type: 2 },
  { id: 4, num: 7, time_type: 2 },
  { id: 5, num: 30, time_type: 2 },
]

/** What moderators do to a post and to who wrote it. */
export const postModeration: Answers = {
  'drapi/com/prohibittype': () => ({ reason: banReasons, time: banTimes }),
  'drapi/com/prohibit': signedIn(({ world, viewer, number, text }) => {
    const [fid, member] = [number('fid'), findMember(world, text('uid'))]
    if (!isKeeper(world, fid, viewer)) return decline('没有权限')
    const time = banTimes.find(({ id }) => id === number('prohibit_time'))
    if (!member || !time) return decline('参数错误')
    if (isKeeper(world, fid, member)) return decline('不能禁言版主')
    const reason = text('other_reason') || banReasons.find(({ id }) => id === number('prohibit_reason'))?.name
    const id = Math.max(0, ...world.bans.map((ban) => ban.id)) + 1
    const until = now(world) + lengthOf(time)
    world.bans.unshift({ id, uid: member.user.uid, fid, time, reason: reason ?? '其他原因', until })
    return '禁言成功'
  }),
}
