import type { Envelope } from '@/types/common'
import { told } from '@/util/envelope'
import { wait } from '@/util/time'
import { msg } from '@/util/toast'

/** Says that the password is new and, where a screen is given, offers to sign in with it there. */
export async function tellPasswordChanged(answer: Partial<Envelope>, signInScreen?: string) {
  msg(told(answer))
  await wait(500)
  const buttons = signInScreen ? { cancelText: '确定', confirmText: '去登录' } : {}
  const { confirm } = await uni.showModal({ content: '修改密码成功', ...buttons })
  if (confirm && signInScreen) uni.navigateTo({ url: signInScreen })
}
