import type { Flag } from '@/types/common'
import type { BindingState, SignIn, User } from '@/types/user'
import {
  bindClientId,
  getBindAccount,
  getUserInfo,
  getUserPower,
  inviteCode,
  isBindMobilePhone,
} from '@/util/http/core'
import { clearInterfaceStorage } from '@/util/http/clear-cache'
import { isRefused } from '@/util/envelope'
import { emit, useEvent } from '@/util/events'
import { isOn } from '@/util/flag'
import { openRoute, queryOf, route } from '@/util/navigation'
import { expires, forget, read, write } from '@/util/storage'
import { removeAllCache, removeAllListCache } from '@/util/storage-cache'
import { msg } from '@/util/toast'
import { platform } from '@platform'
import { useInitStore } from './init'
import { askToSignIn } from './redirect'
import { userState, type RootState } from './state'
import { ofThisUser } from './this-user'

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

/** The screen that shows new members around first, where the site wants one. */
export function guideScreen() {
  const { channel_first_page_open, recommend_at } = useInitStore().config
  if (Number(channel_first_page_open) === 1) return '/packageA/channel/guide-channel'
  if (Number(recommend_at) === 1) return '/user/login-reg/recommend-user-guide'
}

/** Leaves all screens for one; for the home tab where that one can't be opened. */
async function startOver(url: string) {
  try {
    await uni.reLaunch({ url })
  } catch {
    uni.switchTab({ url: home })
  }
}

/** What the site wants of a new account from another service before it lets it in. */
function missingStep({ is_bind_phone, is_bind_email, is_need_code, is_bind_code }: BindingState) {
  const rule = String(useInitStore().config.other_login_must ?? '')
  const [noPhone, noEmail] = [is_bind_phone, is_bind_email].map((bound) => Number(bound) === 0)
  if (['1', '3'].includes(rule) && noPhone) return '/user/login-reg/wechat-bind'
  if (['2', '4'].includes(rule) && noEmail) return '/user/login-reg/wechat-bind?type=email'
  const lacksCode = Number(is_need_code) !== 0 && !isOn(is_bind_code)
  if (rule === '0' && noPhone && noEmail && lacksCode) return '/user/login-reg/wechat-input-code'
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
      void startOver(profile)
    } else if (isOn(reg_time))
      void startOver(reg_time === 1 ? (guideScreen() ?? '/pages/user/index') : profile)
    else void jumpLoginRedirectUrl()
  }

  /** Returns to the screen that asked for the sign-in. */
  async function jumpLoginRedirectUrl() {
    const address = read('loginRedirectUrl') || home
    if (address.includes('/packageC/immersive-browse/immersive-browse')) {
      const { id } = queryOf(address)
      return startOver(id ? route('/packageA/post-page/post-page', { id }) : home)
    }
    write('loginRedirectUrl', '')
    await startOver(home)
    if (address !== home && !address.startsWith('/user/login-reg/ophonelogin')) await openRoute(address)
  }

  /** Forgets the user and everything kept for them. */
  function forgetUser() {
    // The storage first: a new state takes the invite code from there.
    removeAllCache()
    Object.assign(state, userState())
  }

  /** The caller decides where to go. */
  function logout() {
    forgetUser()
    emit('refreshIndexList')
  }

  /** Who signs in in somebody else's place finds nothing of them, and still gets to where the sign-in leads. */
  function replaceUser({ user }: SignIn) {
    if (!state.hasLogin || String(state.userInfo.uid) === String(user.uid)) return
    const [address, isNew] = [read('loginRedirectUrl'), read('wechatLoginIsNew')]
    forgetUser()
    if (address) write('loginRedirectUrl', address)
    if (isNew) write('wechatLoginIsNew', isNew)
  }

  // What the request layer hears about the sign-in. Why it is over stays readable.
  let saidAt = 0
  useEvent('signInOver', () => {
    if (!state.hasLogin && !read('token')) return
    logout()
    msg('登录态过期，请重新登录')
    saidAt = Date.now()
  })
  useEvent('signInNeeded', ({ says, ...how }) => {
    if (Date.now() - saidAt > 1500) msg(says)
    void askToSignIn(how)
  })

  async function updateUserInfo() {
    try {
      await ofThisUser(state, getUserInfo(), ({ data: answer }) => {
        if (answer.msg === 'ok' && answer.data?.uid) saveUserInfo(answer.data)
      })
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
      replaceUser(signIn)
      removeAllListCache()
      clearInterfaceStorage('/drapi/common/pageIndex')
    }
    login(signIn)
    // One through another service that was left unfinished is over with it.
    state.temporaryLoginStatus = ''
    forget('isThirdLogin', 'touristBuy', 'thirdLoginType', 'temporaryLoginStatus')
    // None of these is worth waiting for.
    void Promise.allSettled([
      loadPower(),
      loadInviteCode(),
      bindPushClientId(),
      // Some settings are the member's own; the launch has just fetched them.
      signIn.isAuto || useInitStore().updateInitConfig(),
    ])
  }

  const loadPower = () =>
    ofThisUser(state, getUserPower(), ({ data: answer }) => {
      if (!isRefused(answer)) state.userPower = answer.data?.power ?? {}
    })

  async function loadInviteCode() {
    const known = read('inviteCode')
    if (known) return void (state.shareCode = known)
    await ofThisUser(state, inviteCode(), ({ data: { code, data } }) => {
      if (Number(code) !== 200 || !data?.code) return
      state.shareCode = data.code
      write('inviteCode', data.code)
    })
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
    const isOver = !!read('token') && expires(read('token_time'))
    if (isOver) emit('signInOver')
    return !isOver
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

    const next = isNew === 1 ? missingStep(bound) : undefined
    if (next) return void uni.redirectTo({ url: next })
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
    getBindAccount: () =>
      ofThisUser(state, getBindAccount(), ({ data: answer }) => {
        if (isRefused(answer)) return
        const { phone = '', email = '', weixin = '' } = answer.data ?? {}
        state.accountBindInfo = { phone, email, wechat: weixin }
      }),
  }
}
