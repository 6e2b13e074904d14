import { onLoad, onUnload } from '@dcloudio/uni-app'
import { loginPage } from '@/appConstants'
import { useStore } from '@/store'
import { useInitStore } from '@/store/init'
import { useProofStore } from '@/store/proof'
import type { Contact } from '@/types/account'
import type { Envelope } from '@/types/common'
import { encrypt } from '@/util/cipher'
import { answerText, isRefused, payload } from '@/util/envelope'
import { iosBindPhone, wechatBindPhone } from '@/util/http/account'
import { checkCode } from '@/util/http/codes'
import { isBindMobilePhone } from '@/util/http/core'
import { loginMethods } from '@/util/login-methods'
import { fromHere, getPrePage, openInPlace, route, routerTo } from '@/util/navigation'
import { readStored } from '@/util/storage'
import { msg } from '@/util/toast'
import { signInOf } from './sign-in'

export const cannotBind = '当前登录方式暂不支持绑定'

/**
 * For the screens on which a pending sign-in begins: whoever closes the first of them unfinished gives it up, also by
 * the phone's own way back. Requests would go on as an account that nobody is signed in to.
 */
export function useGivingUp() {
  let isFirst = true
  onLoad(() => void (isFirst = !getPrePage(1)?.route.startsWith('user/login-reg/wechat-')))
  onUnload(() => void (isFirst && giveUp()))
}

/** Who has signed in another way meanwhile stays signed in. */
export function giveUp() {
  const store = useStore()
  store.giveUpPending()
  if (!store.hasLogin) store.logout()
}

/**
 * A sign-in through another service that waits until its new account has a phone or an address, or an
 * invitation code. Without a known service nothing can be bound; the user may still go on or give up.
 */
export function usePendingSignIn() {
  const known = readStored('thirdLoginType')
  const service: 'wx' | 'ios' | undefined = known === 'wx' || known === 'ios' ? known : undefined
  const isHere = fromHere()

  /** Completes the sign-in, with the newer record that an answer may carry; one that was given up stays so. */
  function enter(answer: Partial<Envelope> = {}) {
    const store = useStore()
    const waiting = store.temporaryLoginStatus
    if (waiting) store.loginAction({ ...(signInOf(answer) ?? waiting) })
    else if (isHere()) void openInPlace(loginPage, true)
  }

  /** Binds what was proven, if anything, and the invitation code, if any; then signs in. */
  async function bind({ contact, code = '', inviteCode = '' }: Binding) {
    const phone = contact?.sealed ?? encrypt('')
    const kind = contact?.kind ?? ''
    if (!service) return msg(cannotBind)
    const { data: answer } =
      service === 'wx'
        ? await wechatBindPhone(phone, undefined, inviteCode, 1, kind)
        : await iosBindPhone({ phone, quick_verify: code, type: kind, invite_code: inviteCode })
    if (isRefused(answer)) return msg(answerText(answer))
    enter(answer)
  }

  /** Whether the back-end asks for an invitation code, and the site uses them; no word of it means yes. */
  const asksInviteCode = (flag: unknown) =>
    Number(flag ?? 1) !== 0 && loginMethods(useInitStore().config).inviteCodes
  const askInviteCode = (contact?: Contact) =>
    isHere() &&
    routerTo({
      url: route('/user/login-reg/wechat-input-code', { phone: contact?.shown, type: contact?.kind }),
    })
  const stillNeeded = async () => asksInviteCode(payload(await isBindMobilePhone()).is_need_code)

  /** Goes on with a typed code. Apple's is checked by the binding itself. */
  async function receive(contact: Contact, code: string) {
    let asks: boolean
    if (service === 'ios') asks = await stillNeeded()
    else {
      const answer = (await checkCode('wx', contact, code)).data
      if (isRefused(answer)) return msg(answerText(answer))
      asks = asksInviteCode(answer.data?.is_invite)
    }
    if (!asks) return bind({ contact, code })
    useProofStore().prove(contact, code)
    askInviteCode(contact)
  }

  /** Goes on without binding a phone or an address. */
  async function skip() {
    if (await stillNeeded()) askInviteCode()
    else enter()
  }

  return { service, enter, bind, receive, skip }
}

interface Binding {
  contact?: Contact
  code?: string
  inviteCode?: string
}
