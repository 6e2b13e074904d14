import { loginPage } from '@/appConstants'
import { isOn } from '@/util/flag'
import { checkExpiry } from '@/util/http/interface'
import { getCurrentPageUrlWithArgs, getPrePage, openInPlace, openRoute } from '@/util/navigation'
import { readStored, writeStored } from '@/util/storage'
import { wait } from '@/util/time'
import { msg } from '@/util/toast'
import { useInitStore } from './init'
import { useRunStore } from './run'

/**
 * The screens between a tap on "sign in" and its end, and those that register people from the back office. The two that
 * follow a registration need a sign-in themselves.
 */
const signsIn =
  /^(user\/login-reg\/(?!perfect-userinfo|recommend-user-guide)|pages\/backstage|packageC\/backstage)/
const splash = 'pages/index/openadv'

/** Whether the user still is where people sign in. */
export const isSigningIn = () => signsIn.test(getPrePage()?.route ?? '')

/** Opens the sign-in screen and remembers the current one, to which a finished sign-in returns. */
export async function navToLoginUrl(reLaunch = false, screen = loginPage) {
  const from = getPrePage()?.route ?? splash
  if (isSigningIn()) return
  const oneTap = isOn(useInitStore().config.login_set.mobile_onclick?.status)
  const url = oneTap ? '/user/login-reg/login-reg' : screen
  if (readStored('touristBuy')) {
    const content = '当前设备已有购买内容，登录后将会同步购买内容到登录账户'
    const { confirm } = await uni.showModal({ content, confirmText: '登录' })
    if (!confirm) return
  }
  writeStored('loginRedirectUrl', from === splash ? '' : getCurrentPageUrlWithArgs())
  await (reLaunch ? openInPlace(url, true) : openRoute(url))
}

/** Opens the sign-in screen after a toast could be read; once, however many answers ask for it. */
export async function askToSignIn({ delay, reLaunch = false }: { delay: number; reLaunch?: boolean }) {
  const run = useRunStore()
  if (run.askingToSignIn) return
  run.askingToSignIn = true
  try {
    await wait(delay)
    await navToLoginUrl(reLaunch)
  } finally {
    run.askingToSignIn = false
  }
}

/** What a visitor's tap does on something that needs an account. */
export function inviteToSignIn() {
  msg('请先登录')
  void askToSignIn({ delay: 1000 })
}

/** Whether the user is signed in; sends them to sign in when not. */
export function judgeLoginRedirect(): boolean {
  const isOver = checkExpiry()
  if (!isOver && readStored('token') && readStored('userInfo')) return true
  if (!isOver) msg('请先登录~')
  void askToSignIn({ delay: 600, reLaunch: true })
  return false
}
