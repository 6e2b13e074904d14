import { configBaseUrl, configDeployAddress, platformToken } from '@/appConstants'
import type { Envelope } from '@/types/common'
import { getAppToken, systemName } from '../device'
import { isLost, isWhole, refusal } from '../envelope'
import { emitEvent } from '../events'
import { expires, readStored } from '../storage'
import cache from '../storage-cache'
import { givenFields, transport, type Answer, type Call } from '../transport'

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
  cache?: { cacheTime?: number; uni?: string | number }
  /** for what changes others: drops their kept answers as it leaves, and again those kept until it was answered */
  drops?: () => void
  /** Visitors may ask the mall for anything: only the caller acts on a sign-in that is needed, or over. */
  mall?: boolean
}

/** Whether the sign-in that the phone holds is over; the session ends it then, and says so. */
export function checkExpiry(token = readStored('token')) {
  const token_time = token && readStored('token_time')
  const isOver = !!token_time && expires(token_time)
  if (isOver) emitEvent('signInOver')
  return isOver
}

function headers(
  token: string | undefined,
  isBare: boolean | undefined,
  { header, mall }: RequestOptions,
): Record<string, string> {
  const contentType = { 'Content-Type': 'application/json;charset=UTF-8' }
  const platform = { 'Platform-Token': platformToken }
  if (isBare) return { ...contentType, 'Access-Token': token ?? 'undefined', ...platform }
  return {
    ...contentType,
    ...platform,
    ...header,
    'Access-token': token ?? (mall ? '' : 'undefined'),
    ...(!token && systemName() === 'ios' && { 'app-token': getAppToken() }),
  }
}

const reason = { says: '请先登录', delay: 800 }

/** The back-end doesn't know who asks: a sign-in that the phone still holds is over, and another one is needed. */
export function loseSignIn(reLaunch = false) {
  emitEvent('signInOver')
  emitEvent('signInNeeded', { ...reason, reLaunch })
}

/** Tells when an answer wants a sign-in. */
function followSignInRules(envelope: Envelope) {
  const { need_login, info } = refusal(envelope)
  if (need_login === 1) loseSignIn()
  if (info === '没有权限访问') emitEvent('signInNeeded', { ...reason, reLaunch: true })
}

/**
 * Sends one request. Resolves with whatever envelope the back-end answers, also when that is a refusal;
 * rejects when no answer comes, its status isn't 200, or it is empty: then the back-end broke off, and nobody knows
 * what it did before.
 */
async function request<T>(options: RequestOptions): Promise<Answer<T>> {
  const { url, method = 'GET', baseUrl = configBaseUrl, cache: caching, drops, mall } = options
  const data = givenFields(options.data ?? {})
  const address = baseUrl + url
  // Phones answer slowly what they store, and each request asks: once before the answer, and once after it.
  const token = readStored('token')
  const isBare = !mall && readStored('bareHeaders')
  const sent = headers(token, isBare, options)
  const holder = !isBare && !mall && checkExpiry(token) ? readStored('token') : token

  const key = address + (caching?.uni || '')
  const asked = JSON.stringify(data)
  const known = caching && cache.get<Answer<T>>(key, asked)
  if (known) return known

  drops?.()
  const answer = await transport<T>({ url: address, method, data, header: sent }).finally(drops)
  if (isLost(answer.data)) throw answer
  // An answer to somebody who has signed in or out since concerns nobody else.
  const now = readStored('token')
  if (caching && isWhole(answer.data) && now === token) cache.put(key, answer, caching.cacheTime, asked)
  if (!mall && now === holder) followSignInRules(answer.data)
  return answer
}

const send =
  (method: Call['method']) =>
  <T = unknown>(url: string, data?: object, options?: Omit<RequestOptions, 'url' | 'method' | 'data'>) =>
    request<T>({ ...options, url, data, method })

export default { request, get: send('GET'), post: send('POST'), put: send('PUT'), delete: send('DELETE') }
