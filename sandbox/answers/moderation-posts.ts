import { siteMoment, siteText } from '../../src/util/clock'
import { decline, flag, refuse, signedIn, type Answers, type Ask } from '../answer'
import { award, quotasOf } from '../community/awards'
import { lengthOf } from '../community/bans'
import { now } from '../community/clock'
import { findForum } from '../community/forums'
import { notify } from '../community/news'
import { findMember } from '../community/people'
import { pin, type PinPlace } from '../community/pins'
import { findPost, isAuthor, isKeeper } from '../community/posts'
import type { Member } from '../content/members'
import type { StoredPost } from '../content/posts/write'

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

export const deletionReasons = named('广告骚扰', '内容不实', '人身攻击', '与版块无关', '重复发布', '抄袭搬运')

const places: Record<string, PinPlace> = { index_top: 'index_top', top: 'is_top', detail_top: 'detail_top' }

/** Answers a moderator of the post's forum. */
const asKeeper = (
  field: string,
  answer: (ask: Ask & { viewer: Member }, post: StoredPost) => unknown,
): Answers[string] =>
  signedIn((ask) => {
    const post = findPost(ask.world, ask.text(field))
    if (!post) return decline('该帖子已被删除')
    return isKeeper(ask.world, post.fid, ask.viewer) ? answer(ask, post) : decline('没有权限')
  })

/** Sets or clears a mark, and gives points where some come with it. */
function manage(ask: Ask & { viewer: Member }, post: StoredPost) {
  const { world, viewer, text, number } = ask
  const [type, isOn] = [text('type'), number('is_on') === 1]
  const place = places[type]
  const until = number('custom') ? text('end_time') : siteText(now(world) + number('end_time') * 86400000)
  if (place && isOn && !(siteMoment(until) > now(world))) return decline('请选择置顶的截止时间')
  if (text('reward')) {
    const from = place ? '置顶' : type === 'essence' ? '加精' : '奖励'
    const gift = { from, reward: text('reward'), explain: text('reward_explain') }
    const objection = award(world, viewer, post, gift)
    if (objection) return refuse(objection)
  }
  if (place) pin(world, post, place, isOn ? until : undefined)
  if (type === 'essence') post.is_essence = flag(isOn)
  if (type === 'light') post.high_light = flag(isOn)
  return { info: '操作成功' }
}

/** What moderators do to a post and to who wrote it. */
export const postModeration: Answers = {
  'drapi/com/management': asKeeper('id', manage),
  'drapi/com/get_user_have_score': signedIn(({ world, viewer, number }) =>
    isKeeper(world, number('id'), viewer) ? quotasOf(world, viewer, number('id')) : decline('没有权限'),
  ),
  'drapi/com/del_reason_type': () => deletionReasons,
  'drapi/com/transferforum': asKeeper('tid', ({ world, text }, post) => {
    const forum = findForum(world, text('id'))
    if (!forum) return refuse('版块不存在')
    Object.assign(post, { fid: forum.id, class_id: '', class_name: undefined, is_top: 0, detail_top: 0 })
    return { info: '移帖成功' }
  }),
  'drapi/com/setpersonaltop': signedIn(({ world, viewer, text, number }) => {
    const post = findPost(world, text('tid'))
    if (!post || !isAuthor(post, viewer)) return decline('没有权限')
    post.personal_top = flag(number('top'))
    return { info: post.personal_top ? '置顶成功' : '已取消置顶' }
  }),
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
    const ban = { id, uid: member.user.uid, fid, time, reason: reason ?? '其他原因', until }
    world.bans.unshift(ban)
    const content = `原因：${ban.reason}。${siteText(until)}解除。`
    notify(world, ban.uid, { title: '您已被禁言', content })
    return '禁言成功'
  }),
}
