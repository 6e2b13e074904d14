import { msg, whileLoading } from '@/util/toast'
import type { Platform, ServicePermission } from '../types'

type Provider = 'weixin' | 'univerify'

/** Runs a step that the user may give up, or the service refuse. */
const orNothing = <T>(step: Promise<T>) => step.catch(() => undefined)

async function has(provider: Provider) {
  const found = await orNothing(Promise.resolve(uni.getProvider({ service: 'oauth' })))
  return (found?.provider as string[] | undefined)?.includes(provider) ?? false
}

/** The framework calls this a text; it is a record. */
const permission = ({ authResult }: UniNamespace.LoginRes) => authResult as unknown as ServicePermission

export const signIn: Platform['signIn'] = {
  hasWeixin: () => plus.runtime.isApplicationExist({ pname: 'com.tencent.mm', action: 'weixin://' }),

  async weixin() {
    if (!(await has('weixin'))) return msg('暂时无法使用微信登录')
    const answer = await whileLoading('正在登录中', () => orNothing(uni.login({ provider: 'weixin' })))
    return answer && permission(answer)
  },

  async apple() {
    const provider = 'apple' as const
    return (await orNothing(uni.login({ provider }))) && orNothing(uni.getUserInfo({ provider }))
  },

  async oneTap() {
    const provider = 'univerify' as const
    const problem = await whileLoading('加载中', async () => {
      if (!(await has(provider))) return '暂时无法使用本机号码登录'
      const ready = await orNothing(uni.preLogin({ provider }))
      return ready ? '' : '请打开数据连接后再使用此功能'
    })
    if (problem) return msg(problem)
    const answer = await orNothing(
      uni.login({
        provider,
        univerifyStyle: {
          otherLoginButton: { visible: false },
          privacyTerms: { defaultCheckBoxState: false },
        },
      } as UniNamespace.LoginOptions),
    )
    return answer && permission(answer)
  },
  closeOneTap: () => uni.closeAuthView(),

  // That client opens the browser build, never the app.
  dingtalk: async () => msg('请在钉钉浏览器中打开'),
}
