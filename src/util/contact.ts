import type { Contact, ContactKind } from '@/types/account'
import type { BoundAccounts } from '@/types/user'
import { encrypt } from './cipher'

const forms = {
  mobile: /^1[13-9]\d{9}$/,
  email: /^[a-zA-Z\d]+([-_.][a-zA-Z\d]+)*@[a-zA-Z\d]+([-_.][a-zA-Z\d]+)*\.[a-z]{2,}$/,
}

/** What somebody typed, as a phone number or an address; by itself an "@" makes it an address. */
export function contactFrom(text: string, kind?: ContactKind): Contact {
  const shown = text.replace(/\s/g, '')
  return { kind: kind ?? (shown.includes('@') ? 'email' : 'mobile'), shown, sealed: encrypt(shown) }
}

/** What the signed-in user has bound; the back-end takes its own cipher text back unchanged. */
export const boundContact = (bound: Partial<BoundAccounts>, kind: ContactKind): Contact =>
  kind === 'email'
    ? { kind, shown: bound.email ?? '', sealed: bound.email_enc ?? '' }
    : { kind, shown: bound.phone ?? '', sealed: bound.phone_enc ?? '' }

/** Whether a typed phone number or address can exist. */
export const isComplete = ({ kind, shown }: Contact) => forms[kind].test(shown)

/** The same where a number is registered or bound: new ones don't begin with 11. */
export const isBindable = (contact: Contact) =>
  isComplete(contact) && (contact.kind === 'email' || contact.shown[1] !== '1')

export const wrongForm = { mobile: '请输入正确格式的手机号', email: '请输入正确格式的邮箱' }

/** Groups a phone number as 138 0000 0001 while it grows; deleting leaves it alone. */
export function groupDigits(text: string, before: string) {
  if (text.length <= before.length) return text.trim()
  return text.replace(/\s/g, '').replace(/(\d{3})(\d{0,4})(\d{0,4})/, '$1 $2 $3')
}
