import { loginPage } from '@/appConstants'
import type { SignIn, User } from '@/types/user'
import { bindClientId, getBindAccount, getUserInfo, getUserPower, inviteCode } from '@/util/http/core'
import { clearInterfaceStorage } from '@/util/http/clear-cache'
import { isRefused } from '@/util/envelope'
import { emitEvent, useEvent } from '@/util/events'
import { isOn } from '@/util/flag'
import { openInPlace, openRoute, queryOf, route, routerTo } from '@/util/navigation'
import { expires, forgetStored, readStored, writeStored } from '@/util/storage'
import { removeAllCache, removeAllListCache } from '@/util/storage-cache'
import { msg } from '@/util/toast'
import { platform } from '@platform'
import { useInitStore } from './init'
import { pendingSignIn } from './pending'
import { askToSignIn, isSigningIn } from './redirect'
import { userState, type RootState } from './state'
import { ofThisUser, persistFor } from './this-user'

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
  if (!(await openInPlace(url, true))) routerTo({ url: home })
  // On a slow phone the next tap may have been quicker.
  else if (isSigningIn()) await openInPlace(url, true)
}

/** Who is signed in, from the way in to the way out. */
export const session = (state: RootState) => {
  const { endPending, ...pending } = pendingSignIn(state, loginAction)

  function login({ user, token, token_time, reg_time, successCallback, noJump }: SignIn & SignInOptions) {
    Object.assign(state, { hasLogin: true, userInfo: user, token, token_time })
    writeStored('userInfo', user)
    writeStored('hasLogin', true)
    writeStored('token', token)
    writeStored('token_time', token_time)
    void updateUserInfo()
    emitEvent('refreshIndexList')

    if (successCallback) return successCallback()
    // An answer that comes late moves nobody who has gone elsewhere meanwhile.
    if (noJump || !isSigningIn()) return
    if (isOn(reg_time)) void startOver(reg_time === 1 ? (guideScreen() ?? '/pages/user/index') : profile)
    else void jumpLoginRedirectUrl()
  }

  /** Returns to the screen that asked for the sign-in. */
  async function jumpLoginRedirectUrl() {
    const address = readStored('loginRedirectUrl') || home
    if (address.includes('/packageC/immersive-browse/immersive-browse')) {
      const { id } = queryOf(address)
      return startOver(id ? route('/packageA/post-page/post-page', { id }) : home)
    }
    writeStored('loginRedirectUrl', '')
    await startOver(home)
    if (address !== home && !address.startsWith(loginPage)) await openRoute(address)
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
    emitEvent('refreshIndexList')
  }

  /** Who signs in in somebody else's place finds nothing of them, and still gets to where the sign-in leads. */
  function replaceUser({ user }: SignIn) {
    if (!state.hasLogin || String(state.userInfo.uid) === String(user.uid)) return
    const address = readStored('loginRedirectUrl')
    forgetUser()
    if (address) writeStored('loginRedirectUrl', address)
  }

  // What the request layer hears about the sign-in. Why it is over stays readable.
  let saidAt = 0
  useEvent('signInOver', () => {
    if (!state.hasLogin && !readStored('token')) return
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
    writeStored('userInfo', user)
  }

  /** Every way in ends here. */
  function loginAction(signIn: SignIn & SignInOptions) {
    if (!signIn.isAuto) {
      replaceUser(signIn)
      removeAllListCache()
      clearInterfaceStorage('/drapi/common/pageIndex')
    }
    login(signIn)
    endPending()
    forgetStored('touristBuy')
    // None of these is worth waiting for.
    for (const need of [loadPower, loadInviteCode, bindPushClientId]) void persistFor(state, need)
    // Some settings are the member's own; the launch has just fetched them.
    if (!signIn.isAuto) void persistFor(state, useInitStore().updateInitConfig)
  }

  const loadPower = () =>
    ofThisUser(state, getUserPower(), ({ data: answer }) => {
      if (!isRefused(answer)) state.userPower = answer.data?.power ?? {}
    })

  async function loadInviteCode() {
    const known = readStored('inviteCode')
    if (known) return void (state.shareCode = known)
    await ofThisUser(state, inviteCode(), ({ data: { code, data } }) => {
      if (Number(code) !== 200 || !data?.code) return
      state.shareCode = data.code
      writeStored('inviteCode', data.code)
    })
  }

  async function bindPushClientId() {
    const cid = await platform.push.clientId()
    if (cid) await bindClientId({ cid })
  }

  /** Whether protected work may go on; otherwise says why not. */
  function checkLogin(): boolean {
    if (!state.hasLogin) {
      msg('请先登录~')
      void askToSignIn({ delay: 800 })
      return false
    }
    // Also one whose end nobody knows.
    const isOver = !!readStored('token') && expires(readStored('token_time'))
    if (isOver) emitEvent('signInOver')
    return !isOver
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
    ...pending,
    getBindAccount: () =>
      ofThisUser(state, getBindAccount(), ({ data: answer }) => {
        if (!isRefused(answer)) state.accountBindInfo = answer.data ?? {}
      }),
  }
}
