import type { Id } from '../../src/types/common'
import type { User } from '../../src/types/user'
import { siteDay } from '../../src/util/clock'
import { flag } from '../answer'
import type { Member } from '../content/members'
import type { World } from '../world'

export const findMember = (world: World, uid: Id | undefined) =>
  world.members.find(({ user }) => String(user.uid) === String(uid))

/** A member as somebody else sees one. */
export function showMember(world: World, { user }: Member, viewer?: Member): User {
  const { draft_count, real_name, ...open } = user
  return {
    ...open,
    real_name: user.is_show_dep ? real_name : undefined,
    is_follow: flag(world.follows.has(viewer?.user.uid, user.uid)),
    follow_me: flag(viewer && world.follows.has(user.uid, viewer.user.uid)),
    follow: world.follows.of(user.uid).length,
  }
}

const masks = ['瓦片', '门环', '灶火', '石磨', '竹篱', '水缸', '屋檐', '油灯', '扫帚', '门槛', '木梯', '蓑衣']

/** Who writes without a name goes by a thing of the house. */
export const maskOf = (identity: Id, writer?: Member): User => ({
  uid: 0,
  nickname: `匿名的${masks[Number(identity) % masks.length]}`,
  avatar: '/api/pictures/avatar-63-256x256.svg',
  avatar_64: '/api/pictures/avatar-63-64x64.svg',
  ip_home: writer?.user.ip_home,
})

/** How long ago something was, as lists show it. */
export function timeText(time: number) {
  const minutes = Math.floor((Date.now() - time) / 60000)
  if (minutes < 1) return '刚刚'
  if (minutes < 60) return `${minutes}分钟前`
  if (minutes < 1440) return `${Math.floor(minutes / 60)}小时前`
  if (minutes < 1440 * 7) return `${Math.floor(minutes / 1440)}天前`
  const [year, month, day] = siteDay(time).split('-')
  return siteDay().startsWith(year) ? `${month}-${day}` : `${year}-${month}-${day}`
}
