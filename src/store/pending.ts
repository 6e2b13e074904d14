import type { Flag } from '@/types/common'
import type { BindingState, SignIn } from '@/types/user'
import { payload } from '@/util/envelope'
import { isOn } from '@/util/flag'
import { isBindMobilePhone } from '@/util/http/core'
import { openInPlace } from '@/util/navigation'
import { forgetStored, writeStored } from '@/util/storage'
import { msg } from '@/util/toast'
import { useInitStore } from './init'
import { isSigningIn } from './redirect'
import type { RootState } from './state'

/** What the site wants of a new account from another service before it lets it in. */
function missingStep({ is_bind_phone, is_bind_email, is_need_code, is_bind_code }: BindingState) {
  const rule = String(useInitStore().config.other_login_must ?? '')
  const [noPhone, noEmail] = [is_bind_phone, is_bind_email].map((bound) => Number(bound) === 0)
  if (['1', '3'].includes(rule) && noPhone) return '/user/login-reg/wechat-bind'
  if (['2', '4'].includes(rule) && noEmail) return '/user/login-reg/wechat-bind?type=email'
  const lacksCode = Number(is_need_code) !== 0 && !isOn(is_bind_code)
  if (rule === '0' && noPhone && noEmail && lacksCode) return '/user/login-reg/wechat-input-code'
}

/**
 * A sign-in through another service, until its account has what the site wants of it. Requests act as that account
 * already, so it either becomes the user's sign-in or is given up.
 */
export const pendingSignIn = (state: RootState, loginAction: (signIn: SignIn) => void) => {
  /** Begins one. */
  function updateTemporaryLoginStatus(signIn: SignIn, service?: 'wx' | 'ios') {
    state.temporaryLoginStatus = signIn
    writeStored('temporaryLoginStatus', signIn)
    writeStored('token', signIn.token)
    if (service) writeStored('thirdLoginType', service)
    else forgetStored('thirdLoginType')
  }

  /** Somebody is signed in now, by this one or another. */
  function endPending() {
    state.temporaryLoginStatus = ''
    forgetStored('thirdLoginType', 'temporaryLoginStatus')
  }

  /** Requests act again as whoever was signed in before, mostly nobody. */
  function giveUpPending() {
    if (!state.temporaryLoginStatus) return
    endPending()
    if (state.token) writeStored('token', state.token)
    else forgetStored('token')
  }

  /** Lets it through, or sends a new account to bind a contact or enter a code first. */
  async function checkBindMobilePhone(isNew?: Flag) {
    const checked = state.temporaryLoginStatus
    /** Another sign-in took its place before the answer came. */
    const isOver = () => state.temporaryLoginStatus !== checked
    let bound: BindingState
    try {
      bound = payload(await isBindMobilePhone())
    } catch {
      if (isOver()) return
      giveUpPending()
      return msg('获取绑定状态失败')
    }
    if (isOver()) return
    const next = isNew === 1 ? missingStep(bound) : undefined
    if (next && isSigningIn()) await openInPlace(next)
    else if (next) giveUpPending()
    else if (state.temporaryLoginStatus) loginAction({ ...state.temporaryLoginStatus })
  }

  return { updateTemporaryLoginStatus, endPending, giveUpPending, checkBindMobilePhone }
}
