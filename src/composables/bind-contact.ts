import type { Contact } from '@/types/account'
import { isRefused, told } from '@/util/envelope'
import { checkVerifyBind } from '@/util/http/account'
import { msg } from '@/util/toast'

/** These come as a success. */
const failures = ['绑定邮箱失败', '绑定手机失败']

/** Binds a phone or an address by the code that it received. Resolves with whether it is bound now, and says why not. */
export async function bindContact({ sealed, kind }: Contact, code: string, refused?: string) {
  const { data: answer } = await checkVerifyBind({ phone: sealed, quick_verify: code, type: kind })
  const text = told(answer)
  if (isRefused(answer)) msg(refused ?? text)
  else if (failures.includes(text)) msg(text)
  else return true
  return false
}
