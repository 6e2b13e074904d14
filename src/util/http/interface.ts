import { configBaseUrl, configDeployAddress, platformToken } from '@/appConstants'
import { useStore } from '@/store'
import { askToSignIn } from '@/store/redirect'
import { useRunStore } from '@/store/run'
import type { Envelope } from '@/types/common'
import { getAppToken, systemName } from '../device'
import { isWhole, refusal } from '../envelope'
import { expires, read } from '../storage'
import cache from '../storage-cache'
import { msg } from '../toast'
import { given, transport, type Answer, type Call } from '../transport'

export { configBaseUrl as baseUrl, configDeployAddress as deployAddress }
export type { Answer }

export interface RequestOptions {
  /** a path, joined to the base address as it stands */
  url: string
  method?: Call['method']
  data?: object
  header?: Record<string, string>
  baseUrl?: string
  /** answers from the cache for so many seconds; `uni` tells forums, positions … apart */
  cache?: { cacheTime: number; uni?: string | number }
}

const signInOver = '登录态过期，请重新登录'

/** Signs out a user whose sign-in is over before the request leaves; the request itself still goes out. */
function checkExpiry() {
  const token_time = read('token_time')
  if (!read('token') || !token_time || !expires(token_time)) return
  useStore().logout()
  msg(signInOver)
}

function headers(token: string | undefined, extra: Record<string, string> = {}): Record<string, string> {
  const contentType = { 'Content-Type': 'application/json;charset=UTF-8' }
  const platform = { 'Platform-Token': platformToken }
  if (useRunStore().bareHeaders) return { ...contentType, 'Access-Token': token ?? 'undefined', ...platform }
  return {
    ...contentType,
    ...platform,
    ...extra,
    'Access-token': token ?? 'undefined',
    ...(!token && systemName() === 'ios' && { 'app-token': getAppToken() }),
  }
}

/** Answers may ask for a sign-in, except while one through another service is under way. */
function followSignInRules(envelope: Envelope, askedWith: string | undefined) {
  const { need_login, info } = refusal(envelope)
  if (read('isThirdLogin')) return
  const token = read('token')
  if (token && token !== askedWith) return // somebody has signed in since the question
  if (need_login === 1) {
    msg(token ? signInOver : '请先登录')
    // A visitor keeps what the app remembers of them, the way back from the sign-in screen above all.
    if (token || useStore().hasLogin) useStore().logout()
    void askToSignIn({ delay: 800 })
  }
  if (info === '没有权限访问') {
    msg('请先登录')
    void askToSignIn({ delay: 800, reLaunch: true })
  }
}

/**
 * Sends one request. Resolves with whatever envelope the back-end answers, also when that is a refusal;
 * rejects when no answer comes or its status isn't 200.
 */
async function request<T>(options: RequestOptions): Promise<Answer<T>> {
  const { url, method = 'GET', baseUrl = configBaseUrl, cache: caching, header } = options
  const data = given(options.data ?? {})
  const address = baseUrl + url
  const token = read('token')
  const sent = headers(token, header)
  if (!useRunStore().bareHeaders) checkExpiry()

  const key = address + (caching?.uni || '')
  const asked = JSON.stringify(data)
  const known = caching && cache.get<Answer<T>>(key, asked)
  if (known) return known

  const answer = await transport<T>({ url: address, method, data, header: sent })
  followSignInRules(answer.data, token)
  if (caching && isWhole(answer.data)) cache.put(key, answer, caching.cacheTime, asked)
  return answer
}

const send =
  (method: Call['method']) =>
  <T = unknown>(url: string, data?: object, options?: Omit<RequestOptions, 'url' | 'method' | 'data'>) =>
    request<T>({ ...options, url, data, method })

export default { request, get: send('GET'), post: send('POST'), put: send('PUT'), delete: send('DELETE') }
