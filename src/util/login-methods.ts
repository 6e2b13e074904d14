import { loginPage } from '@/appConstants'
import type { Config } from '@/types/config'
import { isOn } from './flag'

type LoginServiceName = 'apple' | 'weixin' | 'dingtalk'

/** What the phone can do beside the site's settings. */
export interface Device {
  ios: boolean
  /** the WeChat app is installed */
  weixin: boolean
}

type Settings = Pick<
  Config,
  'login_set' | 'third_login' | 'register_way' | 'invite_open' | 'is_invite' | 'need_invite'
>

export const signInScreens = {
  code: loginPage,
  password: '/user/login-reg/adminlogin',
  oneTap: '/user/login-reg/login-reg',
}

/** Only a zero switches these off: a missing one leaves them on. */
const isZero = (flag: Settings['invite_open']) => Number(flag ?? 1) === 0

/** What the account field of the sign-in by password asks for; nothing until the site's settings arrive. */
function accountHint({ email }: Settings['login_set'], byEmail: boolean, byPhone: boolean) {
  if (email?.status === undefined) return ''
  if (!byEmail) return '手机号'
  return byPhone ? '手机号/邮箱' : '邮箱'
}

/** Which ways in a site offers, and where. */
export function loginMethods(settings: Settings, device: Device = { ios: false, weixin: true }) {
  const { login_set } = settings
  const has = (sign: keyof Config['login_set']) => isOn(login_set[sign]?.status)
  const registers = (sign: 'mobile_password' | 'email') => isOn(login_set[sign]?.is_register)

  const [code, email, phonePassword] = [has('mobile'), has('email'), has('mobile_password')]
  const password = phonePassword || email
  const [apple, weixin, dingtalk] = [has('apple_id'), has('weixin'), has('dingding')]

  /** before the site's settings arrive, nothing is said about any method */
  const known = Object.values(login_set).some((method) => method?.status !== undefined)

  const only = (services: Partial<Record<LoginServiceName, boolean>>) =>
    (Object.keys(services) as LoginServiceName[]).filter((name) => services[name])

  return {
    /** by SMS code, by password, by the number of the phone's own card */
    code,
    password,
    oneTap: has('mobile_onclick'),
    /** phone numbers and addresses that a password can belong to */
    phonePassword,
    email,
    /** neither codes nor passwords: other services alone sign people in */
    servicesOnly: known && !code && !password,
    /** the screen on which people type a number */
    screen: password && !code ? signInScreens.password : signInScreens.code,
    accountHint: accountHint(login_set, email, phonePassword),

    /** logos below the form */
    logos: only({ apple: apple && device.ios, weixin: weixin && device.weixin }),
    /** the site shows them on the screen with codes too */
    logosBelowCode: Number(settings.third_login) === 1,
    /** buttons in place of a form, where other services alone sign people in */
    buttons: only({
      apple: apple && (device.ios || (!weixin && !dingtalk)),
      weixin: weixin && device.weixin,
      dingtalk: dingtalk && !apple && !weixin && !has('qy_weixin'),
    }),

    /** people may register with a password, by phone and by e-mail */
    registration: (registers('mobile_password') || registers('email')) && Number(settings.register_way) < 2,
    registerByPhone: phonePassword && registers('mobile_password'),
    registerByEmail: email && registers('email'),
    /** invitation codes are in use; a new member is asked for one; nobody goes on without */
    inviteCodes: !isZero(settings.invite_open),
    invites: !isZero(settings.is_invite) && !isZero(settings.invite_open),
    inviteRequired: isOn(settings.need_invite),
  }
}
