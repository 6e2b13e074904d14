import { computed } from 'vue'
import { useStore } from '@/store'
import { useInitStore } from '@/store/init'
import { useProofStore } from '@/store/proof'
import { isSigningIn } from '@/store/redirect'
import type { CodeAnswer, Contact } from '@/types/account'
import type { Envelope } from '@/types/common'
import type { SignIn } from '@/types/user'
import { encrypt } from '@/util/cipher'
import { systemName } from '@/util/device'
import { answerText, isRefused } from '@/util/envelope'
import { quickCheckVerify, quickRegister } from '@/util/http/sign-in'
import { loginMethods } from '@/util/login-methods'
import { route, routerTo } from '@/util/navigation'
import { wait } from '@/util/time'
import { msg } from '@/util/toast'
import { platform } from '@platform'

/** Which ways in this site offers on this phone. */
export function useLoginMethods() {
  const device = { ios: systemName() === 'ios', weixin: platform.signIn.hasWeixin() }
  return computed(() => loginMethods(useInitStore().config, device))
}

/** The sign-in that an answer carries, in `data` or beside `msg`. */
export const signInOf = (answer: Partial<Envelope>) =>
  [answer.data, answer].find(
    (part): part is SignIn => !!part && typeof part === 'object' && 'token' in part && 'user' in part,
  )

/**
 * Every way in ends here: signs in with what the back-end answered, and the app goes on to the screen that
 * asked. The pause is there to read the answer's text; without one nothing is said.
 */
export async function finishSignIn(answer: Partial<Envelope>, pause = 1500) {
  const signIn = signInOf(answer)
  if (pause) msg(answerText(answer))
  if (!signIn) return
  if (pause) await wait(pause)
  useProofStore().forget()
  useStore().loginAction({ ...signIn })
}

interface NewAccount {
  contact: Contact
  /** the code that proves the phone or address */
  code?: string
  inviteCode?: string
  password?: string
}

/** Whose registration got no answer: the account may be there all the same. */
let unsure = ''

/** Creates an account and signs it in; says why when it may not. */
export async function createAccount({ contact, code, inviteCode, password }: NewAccount, pause?: number) {
  const { sealed: phone, kind: type } = contact
  const before = unsure
  unsure = phone
  const answer = (
    await quickRegister({
      phone,
      platform: platform.registerPlatform(),
      invite_code: inviteCode,
      type,
      password: password && encrypt(password),
      verify: code,
    })
  ).data
  unsure = ''
  if (!isRefused(answer)) return finishSignIn(answer, pause)
  const known = before === phone && code && (await quickCheckVerify({ phone, quick_verify: code, type })).data
  if (known && signInOf(known)) await finishSignIn(known, pause)
  else msg(answerText(answer))
}

/** What somebody who proves a phone or an address wants, besides to sign in. */
export type CodeAim = 'newuser' | 'change'

/** Where a checked code leads. */
export function afterCode(
  answer: Partial<Envelope<CodeAnswer>>,
  { aim, invites }: { aim?: CodeAim; invites: boolean },
) {
  if (isRefused(answer)) return 'refused'
  // Only the number 0 says that nobody has this phone or address yet.
  if (answer.data?.is_exit !== 0) return aim === 'change' ? 'password' : 'enter'
  if (aim === 'newuser') return 'password'
  return invites ? 'inviteCode' : 'register'
}

/** Signs in whoever has a phone or address; a new one gets an account, by way of its first steps. */
export async function signInByCode(
  contact: Contact,
  code: string,
  { aim, inviteCode }: { aim?: CodeAim; inviteCode?: string } = {},
) {
  const { kind, shown: phone, sealed } = contact
  const type = kind === 'email' ? kind : undefined
  const answer = (await quickCheckVerify({ phone: sealed, quick_verify: code, type })).data
  const { invites } = loginMethods(useInitStore().config)
  const next = afterCode(answer, { aim, invites })
  if (next === 'refused') return msg(answerText(answer))
  if (next === 'enter') return finishSignIn(answer)
  if (next === 'register') return createAccount({ contact, code, inviteCode: '' })

  if (!isSigningIn()) return
  useProofStore().prove(contact, code)
  const steps = {
    inviteCode: route('/user/login-reg/input-code', { phone }),
    password: route('/user/login-reg/set-password', { phone, type: aim, codeNum: inviteCode }),
  }
  routerTo({ url: steps[next] })
}
