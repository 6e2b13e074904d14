import http from '../interface'
import type { ServiceSignIn } from '@/types/account'

export {
  applyCancellation,
  bindWechat,
  changePassword,
  checkVerify,
  checkVerifyBind,
  checkVerifyBindDel,
  ddBindAccount,
  forgetPassword,
  getEmailSends,
  getLoginInfo,
  getVerifyCodeBind,
  iosBindAccount,
  iosBindPhone,
  iosQuickVerify,
  passcheck,
  unbindAccount,
  unbindOtherLogin,
  wechatBindDel,
  wechatBindPhone,
} from '../account'
export { getBindAccount, isBindMobilePhone } from '../core'
export { faq, faqList } from '../help'
export {
  appWechatLogin,
  dingdingLogin,
  getEmailSend,
  getVerifyCode,
  iosLogin,
  passwordLogin,
  quickCheckVerify,
  quickLogin,
  quickRegister,
} from '../sign-in'
export {
  ddBindPhone,
  ddQuickVerify,
  isMustBindPhone,
  qiye_test,
  quickVerify,
  weChatLogin,
  wechat_qy,
  wechat_qy_mini,
} from './index'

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
