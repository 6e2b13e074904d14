import type { Answer } from './interface'
import http from './interface'
import type { CodeAnswer, ContactKind, ReceivedCode, Registration, ServiceSignIn } from '@/types/account'
import type { Flag } from '@/types/common'
import type { SignIn } from '@/types/user'

// Phone numbers, e-mail addresses and passwords are encrypted by the caller.

/** These answers carry the sign-in, or a part of it, beside their message. */
type AnswerWithSignIn<T = unknown> = Answer<T> & { data: Partial<SignIn> }

/** Sends a code to a phone. */
export const getVerifyCode = ({
  phone,
  code = '',
  new_user = 0,
  send_type,
}: {
  phone: string
  code?: string
  new_user?: Flag
  send_type?: '' | 'forget' | 'bind' | 'password' | 'email'
}) => http.post('/drapi/user/quickVerify', { phone, code, new_user, send_type })

/** Sends a code to an e-mail address. */
export const getEmailSend = ({ email }: { email: string }) => http.post('/drapi/user/emailSend', { email })

/** Checks a code. `is_exit` 0: nobody has this phone or address yet; else the answer signs its owner in. */
export const quickCheckVerify = ({ phone, quick_verify, type }: ReceivedCode) =>
  http.post<CodeAnswer>('/drapi/User/quickCheckVerify', { phone, quick_verify, type })

/** Creates an account and signs it in. */
export const quickRegister = ({ phone, platform, invite_code, type, password, verify }: Registration) =>
  http.post<SignIn & { info?: string }>('/drapi/User/quickRegister', {
    phone,
    platform,
    invite_code,
    type,
    password,
    verify,
  })

/** Signs in with a phone and a code; a new phone gets an account, which a `reg_time` beside `msg` tells. */
export const quickLogin = ({
  phone,
  quick_verify,
  invite_code = '',
  platform = '',
  register_key = '',
}: {
  phone: string
  quick_verify: string
  invite_code?: string
  platform?: string
  register_key?: string
}) =>
  http.post<SignIn>('/drapi/user/quickLogin_old', {
    phone,
    quick_verify,
    invite_code,
    platform,
    register_key,
  }) as Promise<AnswerWithSignIn<SignIn>>

/** Signs in with a password. The sign-in stands beside `msg`, not in `data`. */
export const passwordLogin = ({
  phone,
  password,
  type,
}: {
  phone: string
  password: string
  type?: ContactKind
}) => http.post('drapi/user/passwordLogin', { phone, password, type }) as Promise<AnswerWithSignIn>

/** Signs in with the WeChat app's authorisation. */
export const appWechatLogin = ({ access_token, openid }: { access_token: string; openid: string }) =>
  http.post<ServiceSignIn>('/drapi/weixin/app_weixin_login', { access_token, openid })

/** Signs in with Apple's record of the user. */
export const iosLogin = ({ info }: { info: object }) =>
  http.post<ServiceSignIn>('drapi/user/ios_login', { info })

/** Signs in with a DingTalk code. */
export const dingdingLogin = ({ code, from = 'h5' }: { code: string; from?: string }) =>
  http.post<ServiceSignIn>('drapi/dingding/dingding_login', { code, from })

/** Signs in somebody whom the site's own web pages hand over; `sign` covers the other fields. */
export const userWebsiteAutoLogin = ({
  appKey = '',
  endtimestamp = '',
  user_token = '',
  token = '',
  sign = '',
}: Partial<Record<'appKey' | 'endtimestamp' | 'user_token' | 'token' | 'sign', string>>) =>
  http.post<SignIn | string>('/commonapi/User/userWebsiteAutoLogin', {
    appKey,
    endtimestamp,
    user_token,
    token,
    sign,
  })
