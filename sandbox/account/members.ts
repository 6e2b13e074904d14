import { isOn } from '../../src/util/flag'
import { refuse } from '../answer'
import { now } from '../community/clock'
import { member, type Member } from '../content/members'
import { signIn, type World } from '../world'

/** Other services by which a member can be known there. */
export type Service = 'weixin' | 'apple' | 'dingtalk' | 'enterprise'

export const memberWith = (world: World, contact: string) =>
  contact ? world.members.find(({ phone, email }) => [phone, email].includes(contact)) : undefined

export const memberKnownTo = (world: World, service: Service, account: string) =>
  world.members.find((known) => account && known[service] === account)

const inviterWith = (world: World, code: string) =>
  world.members.find(({ inviteCode }) => inviteCode === code)

/** Whose invitation code it is, as the one who types it sees. */
export function showInviter(world: World, code: string) {
  const inviter = inviterWith(world, code)
  if (!inviter) return '该邀请码无效'
  const { nickname, avatar } = inviter.user
  return { nickname, avatar, website_name: world.config.website_name }
}

/** Why nobody may join with this invitation code, if so. */
export function inviteFault(world: World, code: string) {
  if (code) return inviterWith(world, code) ? undefined : refuse('该邀请码无效')
  return isOn(world.config.need_invite) ? refuse('请输入邀请码') : undefined
}

export const invite = (world: World, newcomer: Member, code: string) => {
  const inviter = inviterWith(world, code)
  if (inviter) Object.assign(newcomer, { invitedBy: inviter.user.uid, invitedAt: now(world) })
}

/** Creates an account that has what is given, and nothing else. */
export function join(world: World, given: Partial<Member>) {
  const uid = Math.max(...world.members.map(({ user }) => Number(user.uid))) + 1
  const newcomer: Member = {
    ...member({ uid, nickname: `村友${uid}`, region: '浙江', level: 1, fans: 0, signature: '' }),
    phone: '',
    email: '',
    password: '',
    weixin: '',
    pictures: [],
    ...given,
  }
  newcomer.user.avatar =
    newcomer.user.avatar_64 =
    newcomer.user.avatar_128 =
      world.config.default_avatar ?? ''
  world.members.push(newcomer)
  return newcomer
}

/** Binds a contact. One that belongs to another account makes the two one: the older stays. */
export function bindNewcomer(world: World, newcomer: Member, contact: string) {
  const older = memberWith(world, contact)
  if (!older || older === newcomer) {
    if (contact) newcomer[contact.includes('@') ? 'email' : 'phone'] = contact
    return '绑定成功'
  }
  for (const service of ['weixin', 'apple', 'dingtalk'] as const) older[service] ||= newcomer[service] ?? ''
  world.members.splice(world.members.indexOf(newcomer), 1)
  return signIn(world, older)
}

/** Takes from a cancelled account all that could sign it in; what it wrote stays. */
export function cancel(world: World, leaver: Member) {
  Object.assign(leaver, {
    phone: '',
    email: '',
    password: '',
    weixin: '',
    apple: '',
    dingtalk: '',
    enterprise: '',
  })
  leaver.user.nickname = '已注销用户'
  for (const [token, uid] of world.sessions) if (uid === leaver.user.uid) world.sessions.delete(token)
}
