import type { CodeAnswer, Contact, ContactKind } from '@/types/account'
import { checkVerify, checkVerifyBindDel, getEmailSends, getVerifyCodeBind, iosQuickVerify } from './account'
import type { Answer } from './interface'
import { getEmailSend, getVerifyCode, quickCheckVerify } from './sign-in'

type Send = (to: Contact, inviteCode?: string) => Promise<Answer<unknown>>
type Check = (contact: Contact, code: string) => Promise<Answer<CodeAnswer>>

/** How a code is sent and checked, and what its control says. */
export interface Occasion {
  mobile?: Send
  email?: Send
  /** without it the code travels in the request that it allows */
  check?: Check

  /** the countdown starts at the tap, not when the code is on its way */
  countsAtOnce?: boolean
  /** it starts also when a code of this kind was refused */
  countsRefused?: ContactKind
  /** it begins with 60, not with 59 */
  fullMinute?: boolean
  /** the control's text while it counts */
  waiting: (seconds: number) => string
  /** its text at rest, where a first code is out already */
  again?: string
  /** said when the code is on its way, in place of the back-end's words; empty: nothing */
  sent?: string
}

type SmsFields = Omit<Parameters<typeof getVerifyCode>[0], 'phone'>
const sms =
  (fields: SmsFields = {}): Send =>
  ({ sealed }) =>
    getVerifyCode({ phone: sealed, ...fields })
const mail: Send = ({ sealed }) => getEmailSend({ email: sealed })
const boundMail: Send = ({ sealed }) => getEmailSends({ email: sealed })

const received = ({ sealed, kind }: Contact, quick_verify: string) => ({
  phone: sealed,
  quick_verify,
  type: kind,
})

const waiting = (seconds: number) => `${seconds}秒`
const nextStep = { waiting: (seconds: number) => `${seconds}S后重新获取`, again: '重新获取验证码' }

/** The code goes out without a word, and the countdown starts at the tap. */
const quiet: Occasion = {
  mobile: sms(),
  email: mail,
  countsAtOnce: true,
  sent: '',
  waiting: nextStep.waiting,
}

const occasions = {
  /** signing in by SMS code; a new number is registered */
  signIn: { mobile: sms({ send_type: '' }), waiting },
  /** the same, with the code on a screen of its own */
  signInStep: { ...quiet, ...nextStep },

  /** registering with a password */
  register: { mobile: sms({ new_user: 1, send_type: 'password' }), email: mail, waiting },
  /** registering with a phone alone */
  registerPhone: {
    mobile: ({ sealed }, code) => getVerifyCode({ phone: sealed, code, new_user: 1 }),
    waiting: (seconds) => `重新发送(${seconds})`,
  },

  /** a forgotten password: after the puzzle, and without it */
  reset: { mobile: sms({ send_type: 'forget' }), email: boundMail, waiting },
  resetPlain: quiet,
  changePassword: quiet,

  /** proving what is bound: before another takes its place, and before a new password */
  safe: {
    mobile: sms(),
    email: ({ sealed }) => getEmailSends({ email: sealed, send_type: 'email' }),
    check: (contact, code) =>
      (contact.kind === 'email' ? checkVerifyBindDel : quickCheckVerify)(received(contact, code)),
    fullMinute: true,
    waiting,
  },
  editPassword: {
    mobile: sms(),
    email: boundMail,
    check: (contact, code) =>
      (contact.kind === 'email' ? checkVerify : quickCheckVerify)(received(contact, code)),
    fullMinute: true,
    waiting,
  },
  unbind: {
    mobile: sms(),
    email: mail,
    // This check takes a phone for granted.
    check: ({ sealed, kind }, quick_verify) =>
      checkVerifyBindDel({ phone: sealed, quick_verify, type: kind === 'email' ? kind : undefined }),
    fullMinute: true,
    waiting: (seconds) => `${seconds}s`,
    sent: '发送验证码成功',
  },

  /** binding a new phone or address */
  bind: {
    mobile: sms({ send_type: 'bind' }),
    email: mail,
    fullMinute: true,
    waiting: (seconds) => `${seconds}后重新获取`,
  },
  /** the same in two steps: the first sends, the second sends again */
  rebind: { mobile: sms({ send_type: 'bind' }), email: mail, waiting, sent: '' },
  rebindStep: { ...quiet, ...nextStep },

  /** binding after a sign-in through WeChat or Apple; the names are those of the pending sign-in */
  wx: {
    mobile: ({ sealed }) => getVerifyCodeBind(sealed),
    email: mail,
    check: (contact, code) => checkVerify(received(contact, code)),
    countsAtOnce: true,
    ...nextStep,
  },
  ios: {
    mobile: ({ sealed, kind }) => iosQuickVerify({ phone: sealed, type: kind }),
    email: ({ sealed, kind }) => iosQuickVerify({ phone: sealed, type: kind }),
    countsAtOnce: true,
    ...nextStep,
  },

  /** cancelling the account */
  cancel: {
    mobile: sms(),
    email: boundMail,
    countsRefused: 'mobile',
    fullMinute: true,
    waiting: (seconds) => `重新发送(${seconds}s)`,
  },
  /** a forgotten pay password */
  payPassword: {
    mobile: sms(),
    countsRefused: 'mobile',
    fullMinute: true,
    waiting: (seconds) => `重新发送(${seconds}s)`,
  },
} satisfies Record<string, Occasion>

export type OccasionName = keyof typeof occasions

export const occasionOf = (name: OccasionName): Occasion => occasions[name]

/** Asks whether a received code is right, where that is a request of its own. */
export const checkCode = (name: 'safe' | 'editPassword' | 'unbind' | 'wx', contact: Contact, code: string) =>
  occasions[name].check(contact, code)
