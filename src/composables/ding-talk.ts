import { useStore } from '@/store'
import { useInitStore } from '@/store/init'
import { isRefused, told } from '@/util/envelope'
import { dingdingLogin } from '@/util/http/sign-in'
import { getCurrentPageUrlWithArgs } from '@/util/navigation'
import { read, write } from '@/util/storage'
import { msg } from '@/util/toast'
import { platform } from '@platform'

/** Signs in whoever opens the app inside DingTalk, without a form. Tried once until the next sign-out. */
export async function ddLogin() {
  if (read('isLogin') === '1') return
  write('isLogin', '1')
  write('loginRedirectUrl', getCurrentPageUrlWithArgs())
  const code = await platform.signIn.dingtalk(useInitStore().config.dd_auth_crop_id ?? '')
  if (!code) return
  const { data: answer } = await dingdingLogin({ code })
  if (isRefused(answer) || !answer.data.token) return msg(told(answer))
  const { user, token, token_time } = answer.data
  useStore().loginAction({ user, token, token_time })
}
