import { useInitStore } from '@/store/init'
import type { LoginSign } from '@/types/config'
import { systemName } from '@/util/device'
import {
  appWechatBind,
  ddBindAccount,
  iosBindAccount,
  unbindOtherLogin,
  wechatBindDel,
} from '@/util/http/account'
import type { Answer } from '@/util/http/interface'
import { msg } from '@/util/toast'
import { platform } from '@platform'

/** Another service that can sign the user in. */
export interface Service {
  sign: LoginSign
  name: string
  /** stands for a bound account that has no name */
  unnamed?: string
  /** resolves with nothing when it doesn't come to a request, after saying why */
  bind: () => Promise<Answer<unknown> | void>
  unbind: () => Promise<Answer<unknown>>
}

export const services: Service[] = [
  {
    sign: 'weixin',
    name: '微信',
    unnamed: '已绑定',
    async bind() {
      const permission = await platform.signIn.weixin()
      if (permission) return appWechatBind(permission)
    },
    unbind: wechatBindDel,
  },
  {
    sign: 'dingding',
    name: '钉钉',
    async bind() {
      const code = await platform.signIn.dingtalk(useInitStore().config.dd_auth_crop_id ?? '')
      if (code) return ddBindAccount({ code })
    },
    unbind: () => unbindOtherLogin({ type: 'dingding' }),
  },
  {
    sign: 'apple_id',
    name: 'Apple ID',
    async bind() {
      if (systemName() !== 'ios') return msg('请在苹果APP中打开')
      const info = await platform.signIn.apple()
      if (info) return iosBindAccount({ info })
    },
    unbind: () => unbindOtherLogin({ type: 'ios' }),
  },
  {
    sign: 'qy_weixin',
    name: '企业微信',
    // Its own pages lead back here with a code.
    bind: async () => msg('请在浏览器中打开'),
    unbind: () => unbindOtherLogin({ type: 'wechat' }),
  },
]
