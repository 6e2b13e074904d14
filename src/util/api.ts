import { configBaseUrl, platformToken } from '@/appConstants'
import type { Envelope } from '@/types/common'
import { getAppToken, systemName } from './device'
import { isWhole } from './envelope'
import { emit } from './events'
import { read } from './storage'
import cache from './storage-cache'
import { msg } from './toast'
import { given, transport, type ApiAnswer } from './transport'

interface CallOptions {
  showLoading?: boolean
  loadingText?: string
  loadingMask?: boolean
  /** 1: the call needs a signed-in user */
  auth?: 1
  /** answer from the cache, and keep the answer for `cacheTime` seconds */
  cache?: boolean
  cacheTime?: number
  /** false: say nothing when the call fails */
  msg?: false
}

const contentTypes = {
  GET: 'application/x-www-form-urlencoded;charset=utf-8',
  POST: 'application/json',
}

/** How the mall, column, points and wallet screens call an endpoint by its path. Never rejects. */
const call =
  (method: 'GET' | 'POST') =>
  async <T = unknown>(
    path: string,
    fields: object = {},
    options: CallOptions = {},
  ): Promise<ApiAnswer<T>> => {
    const token = read('token') ?? ''
    if (options.auth === 1 && !token) {
      emit('signInNeeded', { delay: 0 })
      return false
    }

    const url = configBaseUrl + path
    const data = given(fields)
    const asked = JSON.stringify(data)
    const known = options.cache && cache.get<Envelope<T>>(url, asked)
    if (known) return known

    if (options.showLoading)
      uni.showLoading({ title: options.loadingText ?? '加载中', mask: options.loadingMask ?? false })
    const header = {
      'Content-Type': contentTypes[method],
      'Access-Token': token,
      'Platform-Token': platformToken,
      ...(!token && systemName() === 'ios' && { 'app-token': getAppToken() }),
    }
    const answer = await transport<T>({ url, method, data, header }).catch(() => undefined)
    if (options.showLoading) uni.hideLoading()

    if (!answer) {
      if (options.msg !== false) msg('网络繁忙', 1500, true)
      return {}
    }
    const isSameUser = (read('token') ?? '') === token
    if (options.cache && isWhole(answer.data) && isSameUser)
      cache.put(url, answer.data, options.cacheTime, asked)
    return answer.data
  }

export default { get: call('GET'), post: call('POST') }
