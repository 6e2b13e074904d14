import type { Envelope } from '@/types/common'
import { emitEvent } from './events'
import http from './http/interface'
import { readStored } from './storage'
import { msg } from './toast'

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

/**
 * How the mall, column, points and wallet screens call an endpoint by its path. Never rejects: where no answer comes the
 * envelope is empty, which is no refusal.
 */
const call =
  (method: 'GET' | 'POST') =>
  async <T = unknown>(
    url: string,
    data: object = {},
    { auth, cache, cacheTime, ...options }: CallOptions = {},
  ): Promise<Partial<Envelope<T>>> => {
    if (auth === 1 && !readStored('token')) {
      emitEvent('signInNeeded', { delay: 0 })
      return { msg: 'error', info: '请先登录' }
    }
    if (options.showLoading)
      uni.showLoading({ title: options.loadingText ?? '加载中', mask: options.loadingMask ?? false })
    const header = { 'Content-Type': contentTypes[method] }
    const caching = cache ? { cacheTime } : undefined
    const answer = await http
      .request<T>({ url, method, data, header, cache: caching, mall: true })
      .catch(() => undefined)
    if (options.showLoading) uni.hideLoading()
    if (answer) return answer.data
    if (options.msg !== false) msg('网络繁忙', 1500, true)
    return {}
  }

export default { get: call('GET'), post: call('POST') }
