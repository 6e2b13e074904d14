import { useStore } from '@/store'
import { useInitStore } from '@/store/init'
import { ofThisUser } from '@/store/this-user'
import type { ServiceSignIn } from '@/types/account'
import { encrypt } from '@/util/cipher'
import { answerText, isRefused } from '@/util/envelope'
import type { Answer } from '@/util/http/interface'
import { get_phone, login_account, onekey_login } from '@/util/http/one-tap'
import { appWechatLogin, dingdingLogin, iosLogin } from '@/util/http/sign-in'
import { toldPlainly } from '@/util/sign-in-words'
import { msg, whileLoading } from '@/util/toast'
import { platform } from '@platform'
import { finishSignIn } from './sign-in'
import { useTask } from './task'

/** Signing in through another service: one at a time, and only who has agreed to the terms. */
export function useServiceSignIn(hasAgreed: () => boolean) {
  const task = useTask()

  /** Keeps the sign-in until its binding check lets it through, or sends a new account to its next step. */
  async function keep(asked: Promise<Answer<ServiceSignIn>>, service?: 'wx' | 'ios') {
    const store = useStore()
    // Who has signed in another way meanwhile stays who they are.
    await ofThisUser(store, asked, async ({ data: answer }) => {
      if (isRefused(answer) || !answer.data?.token) return msg(toldPlainly(answer))
      const { user, token, token_time, is_new } = answer.data
      store.updateTemporaryLoginStatus({ user, token, token_time }, service)
      // An Apple ID is complete by itself: it is never sent to bind anything.
      await store.checkBindMobilePhone(service === 'ios' ? 0 : is_new)
    })
  }

  const signingIn = '正在登录中'
  const roads = {
    async weixin() {
      const permission = await platform.signIn.weixin()
      if (permission) await whileLoading(signingIn, () => keep(appWechatLogin(permission), 'wx'))
    },
    async apple() {
      const info = await platform.signIn.apple()
      if (info) await keep(iosLogin({ info }), 'ios')
    },
    async dingtalk() {
      const code = await platform.signIn.dingtalk(useInitStore().config.dd_auth_crop_id ?? '')
      if (code) await whileLoading(signingIn, () => keep(dingdingLogin({ code })))
    },
  }

  function signIn(service: keyof typeof roads) {
    if (hasAgreed()) return task.run(roads[service])
    msg('请先勾选同意用户协议')
  }

  return { signIn }
}

/** Signs in with the number of the phone's own card. */
export async function signInByOneTap() {
  const permission = await platform.signIn.oneTap()
  if (!permission) return
  try {
    await onekey_login(permission)
  } finally {
    platform.signIn.closeOneTap()
  }
  const token_key = permission.access_token
  const known = (await get_phone(token_key)).data
  if (isRefused(known)) return msg(answerText(known))
  const answer = (await login_account({ phone: encrypt(known.data.phone), token_key })).data
  msg(answerText(answer))
  if (!isRefused(answer)) await finishSignIn(answer, 0)
}
