import { msg } from '@/util/toast'
import type { Platform } from '../types'
import { dingTalkCode } from './dingtalk'

/** Only the sandbox knows these accounts: a dialog plays the service and asks with which one to sign in. */
async function permission(title: string, account: string) {
  const { confirm, content } = await uni.showModal({
    title,
    content: account,
    editable: true,
    placeholderText: '账号',
    confirmText: '允许',
  })
  const openid = (content || account).trim()
  return confirm ? { access_token: `sandbox-${openid}`, openid } : undefined
}

export const signIn: Platform['signIn'] = {
  hasWeixin: () => true,
  weixin: () => permission('微信授权登录', '老周'),
  apple: () => permission('通过 Apple 登录', '老周'),
  oneTap: () => permission('本机号码认证', '13800000001'),
  closeOneTap() {},
  dingtalk: (organisation) =>
    dingTalkCode(organisation).catch(
      ({ errorMessage, message }: { errorMessage?: string; message?: string }) => {
        msg(errorMessage ?? message)
        return undefined
      },
    ),
}
