import type { ServiceSignIn } from '@/types/account'
import http from './interface'

export {
  applyCancellation,
  changePassword,
  checkVerify,
  checkVerifyBind,
  checkVerifyBindDel,
  ddBindAccount,
  ddBindPhone,
  ddQuickVerify,
  forgetPassword,
  getBindAccount,
  getEmailSends,
  getLoginInfo,
  getVerifyCodeBind,
  iosBindAccount,
  iosBindPhone,
  iosQuickVerify,
  isBindMobilePhone,
  passcheck,
  quickVerify,
  unbindOtherLogin,
  wechatBindDel,
  wechatBindPhone,
} from './account'
export { faq, faqList } from './help'
export {
  appWechatLogin,
  dingdingLogin,
  getEmailSend,
  getVerifyCode,
  iosLogin,
  passwordLogin,
  qiye_test,
  quickCheckVerify,
  quickLogin,
  quickRegister,
  weChatLogin,
  wechat_qy,
  wechat_qy_mini,
} from './sign-in'
export { isMustBindPhone } from './system'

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

/** Signs in from a WeChat mini program. Unlike the main table's, brings the profile along. */
export const miniProgramWechatLogin = ({
  code,
  nickname,
  avatar,
  sex,
}: {
  code: string
  nickname?: string
  avatar?: string
  sex?: number
}) => http.post<ServiceSignIn>('/drapi/Weixin/MiniProgram', { code, nickname, avatar, sex })

/** Where binding an enterprise WeChat account starts; it comes back to `back_url`. */
export const getBindWechatUrl = ({ back_url }: { back_url: string }) =>
  http.get<string>('drapi/wechat/getBindWechatUrl', { back_url })

/** Binds that account by its code. */
export const bindWechat = ({ code }: { code: string }) => http.get('drapi/wechat/bindWechat', { code })
