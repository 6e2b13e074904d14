import { loginPage } from '@/appConstants'
import type { Contact, NewPassword } from '@/types/account'
import { encrypt } from '@/util/cipher'
import { answerText, isRefused } from '@/util/envelope'
import type { Answer } from '@/util/http/interface'
import { routerTo } from '@/util/navigation'
import { wait } from '@/util/time'
import { msg } from '@/util/toast'

/**
 * Gives an account a new password, then offers to sign in with it; without a screen for that, the user stays. Tells
 * whether it was accepted: then the form forgets it.
 */
export async function renewPassword(
  save: (filled: NewPassword) => Promise<Answer<unknown>>,
  { contact, password, code }: { contact: Contact; password: string; code?: string },
  signInScreen = `${loginPage}?type=account`,
) {
  const { sealed: phone, kind: type } = contact
  const answer = (await save({ phone, password: encrypt(password), quick_verify: code, type })).data
  msg(answerText(answer))
  if (isRefused(answer)) return false

  await wait(500)
  const buttons = signInScreen ? { cancelText: '确定', confirmText: '去登录' } : {}
  const { confirm } = await uni.showModal({ content: '修改密码成功', ...buttons })
  if (confirm && signInScreen) routerTo({ url: signInScreen })
  return true
}
