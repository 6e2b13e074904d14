import { contactIn, faultOf, isProven, secretIn, sendCode } from '../account/codes'
import {
  bindNewcomer,
  invite,
  inviteFault,
  join,
  memberKnownTo,
  memberWith,
  showInviter,
  type Service,
} from '../account/members'
import { refuse, Reply, signedIn, type Answers, type Ask } from '../answer'
import { moveIn } from '../community/guests'
import type { Member } from '../content/members'
import { signIn } from '../world'

/** What was bought on the phone before comes along. */
function enter(ask: Ask, member: Member) {
  moveIn(ask, member)
  return signIn(ask.world, member)
}
const newSignIn = (ask: Ask, newcomer: Member) => ({ ...enter(ask, newcomer), reg_time: 1 })

const contactFields = (contact: string): Partial<Member> =>
  contact.includes('@') ? { email: contact } : { phone: contact }

/** Creates an account for a proven contact. */
function register(ask: Ask, code: string, password = '') {
  const { world, text } = ask
  const contact = contactIn(ask)
  if (!isProven(world, contact, code)) return refuse(faultOf(world, contact, code) ?? '请先获取验证码')
  const problem = inviteFault(world, text('invite_code'))
  if (problem) return problem
  const newcomer = join(world, { ...contactFields(contact), password })
  invite(world, newcomer, text('invite_code'))
  return newcomer
}

/** Signs in by an account at another service; a new one there gets an account here. */
function enterFrom(ask: Ask, service: Service, account: string) {
  const { world } = ask
  if (!account) return refuse('授权失败，请重试')
  const known = memberKnownTo(world, service, account)
  const member = known ?? join(world, { [service]: account })
  return { ...enter(ask, member), is_new: known ? 0 : 1, info: '登录成功' }
}

/** Binds what somebody has proven to the account that another service has begun. */
const finishNewcomer = signedIn(({ viewer, ...ask }) => {
  const { world, text } = ask
  const contact = contactIn(ask)
  if (contact && !isProven(world, contact, text('quick_verify'))) return refuse('验证码错误或已过期')
  const code = text('invite_code')
  if (code && inviteFault(world, code)) return refuse('该邀请码无效')
  invite(world, viewer, code)
  return bindNewcomer(world, viewer, contact)
})

/** Sends a code to whatever phone or address is given. */
const send = (ask: Ask) => sendCode(ask, contactIn(ask))
const sendMail = (ask: Ask) => sendCode(ask, contactIn(ask, 'email'))

/** How people get in. */
export const waysIn: Answers = {
  'drapi/user/quickverify': (ask) => {
    const known = memberWith(ask.world, contactIn(ask))
    const purpose = ask.text('send_type')
    if (purpose === 'forget' && !known) return refuse('该手机号尚未注册')
    if (purpose === 'password' && known) return refuse('该手机号已注册，请直接登录')
    if (purpose === 'bind' && known) return refuse('该手机号已绑定其他账号')
    return send(ask)
  },
  'drapi/user/emailsend': sendMail,
  'drapi/user/bindingemailsend': sendMail,
  'drapi/weixin/verify': send,
  'drapi/user/ios_verify': send,

  'drapi/user/quickcheckverify': (ask) => {
    const contact = contactIn(ask)
    const fault = faultOf(ask.world, contact, ask.text('quick_verify'))
    if (fault) return refuse(fault)
    const member = memberWith(ask.world, contact)
    return member ? { ...enter(ask, member), info: '登录成功' } : { is_exit: 0, info: '验证成功' }
  },
  'drapi/user/quickregister': (ask) => {
    if (memberWith(ask.world, contactIn(ask))) return refuse('该账号已注册，请直接登录')
    const newcomer = register(ask, ask.text('verify'), secretIn(ask, 'password'))
    return newcomer instanceof Reply ? newcomer : { ...newSignIn(ask, newcomer), info: '注册成功' }
  },
  'drapi/user/quicklogin_old': (ask) => {
    const { world, text } = ask
    const contact = contactIn(ask)
    const member = memberWith(world, contact)
    if (member && isProven(world, contact, text('quick_verify'))) return enter(ask, member)
    if (member) return refuse('验证码错误或已过期')
    const newcomer = register(ask, text('quick_verify'))
    if (newcomer instanceof Reply) return newcomer
    return new Reply({ code: 200, msg: 'ok', reg_time: 1, data: newSignIn(ask, newcomer) })
  },
  'drapi/user/passwordlogin': (ask) => {
    const member = memberWith(ask.world, contactIn(ask))
    if (!member?.password || member.password !== secretIn(ask, 'password')) return refuse('账号或密码错误')
    return new Reply({ msg: 'ok', info: '登录成功', ...enter(ask, member) })
  },

  // A phone's own number: the service looks it up, and its token stands for no other.
  onekey_login: ({ world, text }) => {
    world.ownNumbers.set(text('access_token'), text('openid'))
    return {}
  },
  'drapi/user/get_phone': ({ world, text }) => {
    const phone = world.ownNumbers.get(text('token_key'))
    return phone ? { phone } : refuse('获取本机号码失败')
  },
  'drapi/user/login_account': (ask) => {
    const { world, text } = ask
    const phone = contactIn(ask)
    if (!phone || world.ownNumbers.get(text('token_key')) !== phone) return refuse('本机号码验证失败')
    const member = memberWith(world, phone)
    if (member) return { ...enter(ask, member), info: '登录成功' }
    return { ...newSignIn(ask, join(world, { phone })), info: '注册成功' }
  },

  'drapi/weixin/app_weixin_login': (ask) => enterFrom(ask, 'weixin', ask.text('openid')),
  'drapi/user/ios_login': (ask) => enterFrom(ask, 'apple', ask.record('info').openid),
  'drapi/dingding/dingding_login': (ask) => enterFrom(ask, 'dingtalk', ask.text('code')),
  'drapi/common/is_mobile': signedIn(({ viewer, world }) => ({
    is_bind_phone: viewer.phone ? 1 : 0,
    is_bind_email: viewer.email ? 1 : 0,
    is_need_code: Number(world.config.is_invite),
    is_bind_code: viewer.invitedBy ? 1 : 0,
  })),
  'drapi/weixin/checkverify': (ask) => {
    const fault = faultOf(ask.world, contactIn(ask), ask.text('quick_verify'))
    return fault ? refuse(fault) : { is_invite: Number(ask.world.config.is_invite), info: '验证成功' }
  },
  'drapi/weixin/phone': finishNewcomer,
  'user/ios_bind_phone': finishNewcomer,
  'drapi/user/cancelregister': signedIn(({ world, viewer }) => {
    world.members.splice(world.members.indexOf(viewer), 1)
    return '已取消绑定'
  }),

  /** where new members go first */
  'drapi/channel/config': ({ world: { config } }) => ({
    channel_edit_page_open: 1,
    channel_first_page_can_jump: 1,
    channel_first_page_open: config.channel_first_page_open,
    recommend_at: config.recommend_at,
  }),

  'drapi/user/getinvitecodeuser': ({ world, text }) => showInviter(world, text('invite_code')),
  'drapi/user/weixininvite': signedIn(({ world, viewer, text }) => {
    const problem = inviteFault(world, text('invite_code'))
    if (problem) return problem
    invite(world, viewer, text('invite_code'))
    return { info: '已记录邀请人' }
  }),

  /** A web site hands over its user, named by phone; its signature covers the whole record. */
  'commonapi/user/userwebsiteautologin': (ask) => {
    const { world, text } = ask
    const member = memberWith(world, text('user_token'))
    if (!text('sign') || Number(text('endtimestamp')) * 1000 < Date.now() || !member)
      return new Reply({ code: 400, msg: 'error', data: '登录信息已失效，请重新打开' })
    return enter(ask, member)
  },
}
