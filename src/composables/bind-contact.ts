import type { Contact } from '@/types/account'
import { isRefused, told } from '@/util/envelope'
import { checkVerifyBind } from '@/util/http/account'
import { msg } from '@/util/toast'

/** These come as a success. */
const failures = ['绑定邮箱失败', '绑定手机失败']

/** Binds a phone or an address by the code that it received. Resolves with whether it is bound now, and says why not. */
export async function bindContact({ sealed, kind }: Contact, code: string) {
  const { data: answer } = await checkVerifyBind({ phone: sealed, quick_verify: code, type: kind })
  const text = told(answer)
  const isBound = !isRefused(answer) && !failures.includes(text)
  if (!isBound) msg(text || '网络繁忙，请稍候重试')
  return isBound
}
