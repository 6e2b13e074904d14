import { isOn } from '../../src/util/flag'
import { contactIn, faultOf, isProven, secretIn } from '../account/codes'
import { cancel, memberKnownTo, memberWith, type Service } from '../account/members'
import { pageOf, refuse, signedIn, type Answers, type Ask } from '../answer'
import { earn } from '../community/deeds'
import { showMember } from '../community/people'
import { isKeeper } from '../community/posts'
import { moderation, type Member } from '../content/members'
import { boundAccounts } from '../world'

type SignedIn = Ask & { viewer: Member }

const owns = (member: Member, contact: string) => !!contact && [member.phone, member.email].includes(contact)

const serviceNames: [sign: string, service: Service][] = [
  ['weixin', 'weixin'],
  ['dingding', 'dingtalk'],
  ['apple_id', 'apple'],
  ['qy_weixin', 'enterprise'],
]

/** Lets another service sign this account in. */
function bind({ world, viewer }: SignedIn, service: Service, account: string) {
  if (!account) return '绑定失败，请重试'
  if (memberKnownTo(world, service, account)) return '该账号已被绑定'
  viewer[service] = account
  return '绑定成功'
}
const unbind = ({ viewer }: SignedIn, service: Service) => {
  viewer[service] = ''
  return '解绑成功'
}

/** What a signed-in user sees and changes of the account. */
export const security: Answers = {
  'drapi/user/get_user_power': ({ world, viewer }) => {
    const moderates = world.forums.some(({ id }) => isKeeper(world, id, viewer))
    return { power: { ...viewer?.power, ...(moderates && moderation) } }
  },
  'drapi/user/getinvitecode': signedIn(({ viewer }) => ({ code: viewer.inviteCode })),
  'drapi/user/userbindinfo': signedIn(({ viewer }) => boundAccounts(viewer)),
  'drapi/user/get_user_login_info': signedIn(({ viewer }) =>
    serviceNames.map(([sign, service]) => ({
      sign,
      name: viewer[service] ?? '',
      is_bind: viewer[service] ? 1 : 0,
    })),
  ),
  'drapi/user/check_login_type': signedIn(({ viewer }) => ({ is_password: viewer.password ? 1 : 0 })),

  'drapi/user/checkverifybinddel': signedIn(({ world, viewer, text }) => {
    const contact = contactIn({ text })
    const fault = owns(viewer, contact) ? faultOf(world, contact, text('quick_verify')) : '验证失败'
    return fault ? refuse(fault) : { info: '验证成功' }
  }),
  'drapi/user/checkverifybind': signedIn(({ world, viewer, text }) => {
    const contact = contactIn({ text })
    const isAddress = contact.includes('@')
    const fault = faultOf(world, contact, text('quick_verify'))
    if (fault) return refuse(fault)
    if (memberWith(world, contact)) return { info: isAddress ? '绑定邮箱失败' : '绑定手机失败' }
    viewer[isAddress ? 'email' : 'phone'] = contact
    return { info: '绑定成功' }
  }),

  'drapi/user/passwordedit': ({ world, viewer, text }) => {
    const contact = contactIn({ text })
    const member = memberWith(world, contact)
    if (!member || (viewer && viewer !== member)) return refuse('请使用本账号绑定的手机号')
    if (!isProven(world, contact, text('quick_verify'))) return refuse('验证码错误或已过期')
    member.password = secretIn({ text }, 'password')
    return '密码设置成功'
  },
  'drapi/user/forgetpassword': ({ world, text }) => {
    const contact = contactIn({ text })
    const member = memberWith(world, contact)
    if (!member) return refuse('该账号尚未注册')
    if (!isProven(world, contact, text('quick_verify'))) return refuse('验证码错误或已过期')
    member.password = secretIn({ text }, 'password')
    return '密码重置成功'
  },

  'drapi/user/apply_cancellation': signedIn(({ viewer }) =>
    viewer.wallet.money > 0 ? refuse('钱包里还有余额，请先提现') : '申请已受理',
  ),
  'drapi/user/user_cancellation': signedIn(({ world, viewer, text }) => {
    const contact = contactIn({ text })
    const fault = owns(viewer, contact) ? faultOf(world, contact, text('quick_verify')) : '验证失败'
    if (fault) return refuse(fault)
    cancel(world, viewer)
    return { info: '账号已注销' }
  }),

  'drapi/weixin/appwechatbind': signedIn((ask) => {
    const info = bind(ask, 'weixin', ask.text('openid'))
    return ask.viewer.weixin === ask.text('openid') ? { name: ask.viewer.weixin, info } : refuse(info)
  }),
  'drapi/user/bind_ios': signedIn((ask) => bind(ask, 'apple', ask.record('info').openid)),
  'drapi/dingding/bind_dingding': signedIn((ask) => bind(ask, 'dingtalk', ask.text('code'))),
  'drapi/wechat/bindwechat': signedIn((ask) => bind(ask, 'enterprise', ask.text('code'))),
  'drapi/weixin/wechatbinddel': signedIn((ask) => unbind(ask, 'weixin')),
  'drapi/user/unbind_other_login': signedIn((ask) => {
    const services: Record<string, Service> = { dingding: 'dingtalk', ios: 'apple', wechat: 'enterprise' }
    return { info: unbind(ask, services[ask.text('type')]) }
  }),

  'drapi/user/updateuserinfo': signedIn(({ world, viewer, text, number }) => {
    const nickname = text('nickname').trim()
    if (world.members.some(({ user }) => user !== viewer.user && user.nickname === nickname))
      return '用户昵称已存在'
    if (nickname.includes('加微信')) return refuse('昵称含有违规内容', { is_ai: 1, word: '加微信' })
    Object.assign(viewer.user, { nickname, sex: number('sex') })
    earn(world, viewer, 'profile', viewer.user.uid)
    return '修改成功'
  }),
  'drapi/user/updateavatar': signedIn(({ viewer, text }) => {
    const picture = text('file')
    Object.assign(viewer.user, {
      avatar: picture,
      avatar_64: picture,
      avatar_128: picture,
      avatar_256: picture,
    })
    return { info: '上传成功' }
  }),
  'drapi/user/be_recommend': (ask) => {
    const { world, viewer } = ask
    const others = world.members.filter(
      ({ user }) =>
        user !== viewer?.user && !isOn(user.is_red) && !world.follows.has(viewer?.user.uid, user.uid),
    )
    others.sort((a, b) => (b.user.fans ?? 0) - (a.user.fans ?? 0))
    return pageOf(others, ask).map((member) => showMember(world, member, viewer))
  },
}
