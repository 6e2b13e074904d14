import type { Flag } from '@/types/common'
import type { SignIn, User } from '@/types/user'
import {
  bindClientId,
  getBindAccount,
  getUserInfo,
  getUserPower,
  inviteCode,
  isBindMobilePhone,
} from '@/util/http/core'
import { clearInterfaceStorage } from '@/util/http/clear-cache'
import { refusal } from '@/util/envelope'
import { emit } from '@/util/events'
import { isOn } from '@/util/flag'
import { openRoute, queryOf, route } from '@/util/navigation'
import { expires, forget, read, write } from '@/util/storage'
import { removeAllCache, removeAllListCache } from '@/util/storage-cache'
import { msg } from '@/util/toast'
import { platform } from '@platform'
import { useInitStore } from './init'
import { askToSignIn } from './redirect'
import type { RootState } from './state'

/** How a sign-in goes on once it is stored. */
interface SignInOptions {
  /** called instead of opening any screen */
  successCallback?: () => void
  /** stay on this screen */
  noJump?: boolean
  /** the launch restores a stored sign-in: cached lists are still right */
  isAuto?: boolean
}

const home = '/pages/index/index'
const profile = '/user/login-reg/perfect-userinfo?reg=1'

/** Where a new member goes first. */
function welcomeScreen() {
  const { channel_first_page_open, recommend_at } = useInitStore().config
  if (Number(channel_first_page_open) === 1) return '/packageA/channel/guide-channel'
  return Number(recommend_at) === 1 ? '/user/login-reg/recommend-user-guide' : '/pages/user/index'
}

/** Who is signed in, from the way in to the way out. */
export const session = (state: RootState) => {
  function login({ user, token, token_time, reg_time, successCallback, noJump }: SignIn & SignInOptions) {
    Object.assign(state, { hasLogin: true, userInfo: user, token, token_time })
    write('userInfo', user)
    write('hasLogin', true)
    write('token', token)
    write('token_time', token_time)
    void updateUserInfo()
    emit('refreshIndexList')

    if (successCallback) return successCallback()
    if (noJump) return
    if (isOn(read('wechatLoginIsNew'))) {
      forget('wechatLoginIsNew')
      uni.reLaunch({ url: profile })
    } else if (Number(reg_time)) uni.reLaunch({ url: reg_time === 1 ? welcomeScreen() : profile })
    else void jumpLoginRedirectUrl()
  }

  /** Returns to the screen that asked for the sign-in. */
  async function jumpLoginRedirectUrl() {
    const address = read('loginRedirectUrl') || home
    if (address.includes('/packageC/immersive-browse/immersive-browse')) {
      const { id } = queryOf(address)
      await uni.reLaunch({ url: id ? route('/packageA/post-page/post-page', { id }) : home })
      return
    }
    write('loginRedirectUrl', '')
    await Promise.resolve(uni.reLaunch({ url: home })).catch(() => uni.switchTab({ url: home }))
    if (address !== home && !address.startsWith('/user/login-reg/ophonelogin')) await openRoute(address)
  }

  /** Forgets the user and everything kept for them. The caller decides where to go. */
  function logout() {
    Object.assign(state, { hasLogin: false, userInfo: {}, token: '', token_time: '' })
    state.accountBindInfo = { phone: '', wechat: '' }
    removeAllCache()
  }

  async function updateUserInfo() {
    try {
      const answer = (await getUserInfo()).data
      if (answer.msg === 'ok') saveUserInfo(answer.data)
      else if (refusal(answer).need_login === 1) logout()
    } catch {
      // The record in hand stays until the next time.
    }
  }

  function saveUserInfo(user: User) {
    state.userInfo = user
    write('userInfo', user)
  }

  /** Every way in ends here. */
  function loginAction(signIn: SignIn & SignInOptions) {
    if (!signIn.isAuto) {
      removeAllListCache()
      clearInterfaceStorage('/drapi/common/pageIndex')
    }
    login(signIn)
    forget('isThirdLogin', 'touristBuy')
    // None of these is worth waiting for.
    void Promise.allSettled([loadPower(), loadInviteCode(), bindPushClientId()])
  }

  async function loadPower() {
    state.userPower = (await getUserPower()).data.data.power ?? {}
  }

  async function loadInviteCode() {
    const known = read('inviteCode')
    if (known) return void (state.shareCode = known)
    const { code, data } = (await inviteCode()).data
    if (Number(code) !== 200) return
    state.shareCode = data.code
    write('inviteCode', data.code)
  }

  async function bindPushClientId() {
    await bindClientId({ cid: await platform.push.clientId() })
  }

  /** Whether protected work may go on; otherwise says why not. */
  function checkLogin(): boolean {
    if (!state.hasLogin) {
      msg('请先登录~')
      void askToSignIn({ delay: 800 })
      return false
    }
    if (read('token') && expires(read('token_time'))) {
      logout()
      msg('登录态过期，请重新登录')
      return false
    }
    return true
  }

  /** Keeps another service's sign-in for the binding check, whose request acts as that account. */
  function updateTemporaryLoginStatus(signIn: SignIn) {
    state.temporaryLoginStatus = signIn
    write('temporaryLoginStatus', signIn)
    write('token', signIn.token)
  }

  /** Lets another service's sign-in through, or sends a new account to bind a contact or enter a code first. */
  async function checkBindMobilePhone(isNew?: Flag) {
    const { msg: result, data: bound } = (await isBindMobilePhone()).data
    if (result === 'error') return msg('获取绑定状态失败')

    const rule = String(useInitStore().config.other_login_must ?? '')
    const is = (flag: Flag | number) => Number(flag) !== 0
    let next = ''
    if (isNew === 1) {
      if ('13'.includes(rule) && rule && !is(bound.is_bind_phone)) next = '/user/login-reg/wechat-bind'
      else if ('24'.includes(rule) && rule && !is(bound.is_bind_email))
        next = '/user/login-reg/wechat-bind?type=email'
      else if (rule === '0' && !is(bound.is_bind_phone) && !is(bound.is_bind_email))
        next = is(bound.is_need_code) && !isOn(bound.is_bind_code) ? '/user/login-reg/wechat-input-code' : ''
    }
    if (next) return void uni.redirectTo({ url: next })
    write('thirdLoginType', '')
    if (state.temporaryLoginStatus) loginAction({ ...state.temporaryLoginStatus })
  }

  return {
    login,
    logout,
    loginAction,
    jumpLoginRedirectUrl,
    updateUserInfo,
    saveUserInfo,
    checkLogin,
    bindPushClientId,
    updateTemporaryLoginStatus,
    checkBindMobilePhone,
    async getBindAccount() {
      const { phone, email, weixin } = (await getBindAccount()).data.data
      state.accountBindInfo = { phone, email, wechat: weixin }
    },
  }
}
