import { needsSignIn } from '../envelope'
import { writeStored } from '../storage'
import api from './../api'
import http from './interface'
import type { CodeAnswer, ContactKind, LoginService, NewPassword, ReceivedCode } from '@/types/account'
import type { Flag } from '@/types/common'
import type { SignIn } from '@/types/user'

// Phone numbers, e-mail addresses and passwords are encrypted by the caller.

/** Whether the account has a password. */
export const passcheck = () => http.post<{ is_password: Flag }>('drapi/user/check_login_type')

/** Sets or changes the password. */
export const changePassword = ({ phone, password, type, quick_verify }: NewPassword) =>
  http.post('drapi/user/passwordEdit', { phone, password, type, quick_verify })

/** Replaces a forgotten password. */
export const forgetPassword = ({ phone, password, quick_verify, type }: NewPassword) =>
  http.post('drapi/user/forgetPassword', { phone, password, quick_verify, type })

/** Sends a code to the bound e-mail address. */
export const getEmailSends = ({ email, send_type }: { email: string; send_type?: 'email' }) =>
  http.post('/drapi/user/bindingEmailSend', { email, send_type })

/** Checks the code of a new phone or address and binds it. */
export const checkVerifyBind = ({ phone, quick_verify, type }: ReceivedCode) =>
  http.post<CodeAnswer>('/drapi/user/CheckVerifyBind', { phone, quick_verify, type })

/** Checks the code of the bound phone or address before another takes its place. */
export const checkVerifyBindDel = ({ phone, quick_verify, type }: ReceivedCode) =>
  http.post<CodeAnswer>('/drapi/user/CheckVerifyBindDel', { phone, quick_verify, type })

/** The other services that the user can sign in with. */
export const getLoginInfo = () => http.post<LoginService[]>('drapi/user/get_user_login_info')

/** Unbinds one of them; "wechat" is enterprise WeChat. */
export const unbindOtherLogin = ({ type }: { type: 'dingding' | 'ios' | 'wechat' }) =>
  http.post('drapi/user/unbind_other_login', { type })

/** Asks whether the account may be cancelled. */
export const applyCancellation = () => http.post('/drapi/user/apply_cancellation')

/** Whether the back-end no longer knows who asks. Sends nobody to sign in. */
export async function isForgotten() {
  return needsSignIn(await api.post('/drapi/user/UserBindInfo', {}, { msg: false }))
}

/** Gives up an account that a sign-in through another service has begun. */
export const cancelBind = () => http.post('/drapi/user/cancelRegister')

// What a sign-in through another service binds.

/** Sends a code to the phone for a WeChat sign-in. */
export const getVerifyCodeBind = (phone: string) => http.post('/drapi/Weixin/Verify', { phone })

/** Checks that code. `is_invite` other than 0: an invitation code is asked for next. */
export const checkVerify = ({ phone, quick_verify, type }: ReceivedCode) =>
  http.post<CodeAnswer>('/drapi/Weixin/checkVerify', { phone, quick_verify, type })

/**
 * Binds a phone or an address to a WeChat sign-in, whose token is the stored one; the argument isn't sent.
 * Answers with a new sign-in or a text. All later requests carry the bare headers.
 */
export function wechatBindPhone(
  phone: string,
  temporaryToken?: string,
  invite_code?: string,
  type = 1,
  model?: ContactKind | '',
) {
  writeStored('bareHeaders', true)
  return http.post<SignIn | string>('/drapi/Weixin/phone', { phone, invite_code, type, model })
}

/** Unbinds WeChat. */
export const wechatBindDel = () => http.post('/drapi/Weixin/weChatBindDel')

/** Binds an Apple ID by Apple's record of the user. */
export const iosBindAccount = ({ info }: { info: object }) => http.post('drapi/user/bind_ios', { info })

/** Sends a code to the phone or address for an Apple sign-in. */
export const iosQuickVerify = ({ phone, type }: Pick<ReceivedCode, 'phone' | 'type'>) =>
  http.post('/drapi/user/ios_verify', { phone, type })

/** Binds that phone or address. Answers with a new sign-in or a text. */
export const iosBindPhone = ({
  phone,
  quick_verify,
  type,
  invite_code,
}: ReceivedCode & { invite_code?: string }) =>
  http.post<SignIn | string>('/user/ios_bind_phone', { phone, quick_verify, type, invite_code })

/** Binds a DingTalk account by its code. */
export const ddBindAccount = ({ code }: { code: string }) =>
  http.post('drapi/dingding/bind_dingding', { code })

/** Cancels the account. Unlike the main table's, tells whether `phone` is a phone or an e-mail address. */
export const unbindAccount = ({
  phone,
  quick_verify,
  type,
}: {
  phone: string
  quick_verify: string
  type: 'phone' | 'email'
}) => http.post('/drapi/user/user_cancellation', { phone, quick_verify, type })

/** Binds that account by its code. */
export const bindWechat = ({ code }: { code: string }) => http.get('drapi/wechat/bindWechat', { code })

/** Binds WeChat by the app's authorisation; `name` is the account there. */
export const appWechatBind = ({ access_token, openid }: { access_token: string; openid: string }) =>
  http.post<{ name: string }>('/drapi/weixin/appWechatBind', { access_token, openid })
