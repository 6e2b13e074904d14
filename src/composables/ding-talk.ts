import { useStore } from '@/store'
import { useInitStore } from '@/store/init'
import { answerText, isRefused } from '@/util/envelope'
import { dingdingLogin } from '@/util/http/sign-in'
import { getCurrentPageUrlWithArgs } from '@/util/navigation'
import { readStored, writeStored } from '@/util/storage'
import { msg } from '@/util/toast'
import { platform } from '@platform'

/** Signs in whoever opens the app inside DingTalk, without a form. Tried once until the next sign-out. */
export async function ddLogin() {
  if (readStored('isLogin') === '1') return
  writeStored('isLogin', '1')
  writeStored('loginRedirectUrl', getCurrentPageUrlWithArgs())
  const code = await platform.signIn.dingtalk(useInitStore().config.dd_auth_crop_id ?? '')
  if (!code) return
  const { data: answer } = await dingdingLogin({ code })
  if (isRefused(answer) || !answer.data.token) return msg(answerText(answer))
  const { user, token, token_time } = answer.data
  useStore().loginAction({ user, token, token_time })
}
