import type { Contact } from '@/types/account'
import { answerText, isRefused } from '@/util/envelope'
import { checkVerifyBind } from '@/util/http/account'
import { msg } from '@/util/toast'
import { useBoundAccounts } from './bound-accounts'

/** These come as a success. */
const failures = ['绑定邮箱失败', '绑定手机失败']

/** Whether the account has it: the answer to an earlier try may have got lost. */
async function isOwn({ kind, sealed }: Contact) {
  const { load, contact } = useBoundAccounts()
  await load()
  return decodeURIComponent((await contact(kind)).sealed) === sealed
}

/** Binds a phone or an address by the code that it received. Resolves with whether it is bound now, and says why not. */
export async function bindContact(contact: Contact, code: string) {
  const { sealed, kind } = contact
  const { data: answer } = await checkVerifyBind({ phone: sealed, quick_verify: code, type: kind })
  const text = answerText(answer)
  const isBound = (!isRefused(answer) && !failures.includes(text)) || (await isOwn(contact))
  if (!isBound) msg(text || '网络繁忙，请稍候重试')
  return isBound
}
