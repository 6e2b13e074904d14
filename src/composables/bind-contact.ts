import type { Contact } from '@/types/account'
import { boundContact } from '@/util/contact'
import { isRefused, told } from '@/util/envelope'
import { checkVerifyBind } from '@/util/http/account'
import { getBindAccount } from '@/util/http/core'
import { msg } from '@/util/toast'

/** These come as a success. */
const failures = ['绑定邮箱失败', '绑定手机失败']

/** Whether the account has it: the answer to an earlier try may have got lost. */
async function isOwn({ kind, sealed }: Contact) {
  const { data: answer } = await getBindAccount()
  return !isRefused(answer) && decodeURIComponent(boundContact(answer.data ?? {}, kind).sealed) === sealed
}

/** Binds a phone or an address by the code that it received. Resolves with whether it is bound now, and says why not. */
export async function bindContact(contact: Contact, code: string) {
  const { sealed, kind } = contact
  const { data: answer } = await checkVerifyBind({ phone: sealed, quick_verify: code, type: kind })
  const text = told(answer)
  const isBound = (!isRefused(answer) && !failures.includes(text)) || (await isOwn(contact))
  if (!isBound) msg(text || '网络繁忙，请稍候重试')
  return isBound
}
