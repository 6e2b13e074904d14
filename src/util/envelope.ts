import type { Envelope, Refusal } from '@/types/common'
import { isOn } from './flag'
import { readRows, type Answer } from './transport'

export const busyNetwork = '网络繁忙，请稍候重试'

/**
 * Endpoints say how it went by `code`, by `msg`, or by both: any code but 200 is a refusal, unless "ok" stands beside
 * it. With 400 nothing does.
 */
export const isRefused = ({ msg, code }: Partial<Envelope>) =>
  msg === 'error' ||
  Number(code) === 400 ||
  (msg !== 'ok' && code !== undefined && code !== '' && Number(code) !== 200)

/** Whether no answer came: what was asked for may be done all the same. */
export const isLost = (envelope: Partial<Envelope>) => !Object.keys(envelope).length

/** Whether an answer brought what was asked for: nothing else is worth keeping. */
export const isWhole = (envelope: Partial<Envelope>) =>
  !isRefused(envelope) && envelope.data !== undefined && envelope.data !== ''

/** What a refusal says besides its text. */
export const refusal = ({ data }: Partial<Envelope>): Refusal =>
  data && typeof data === 'object' ? (data as Refusal) : {}

/** The text that an answer wants shown, wherever the endpoint puts it. */
export function answerText(envelope: Partial<Envelope>): string {
  const { data, info, msg } = envelope
  if (typeof data === 'string' && data) return data
  return refusal(envelope).info || info || (msg && !['ok', 'error'].includes(msg) ? msg : '')
}

/** The back-end won't do it, or didn't say; the message is the text to show. */
export class Refused extends Error {
  constructor(
    message?: string,
    /** it would do it for somebody who is signed in */
    readonly needsSignIn = false,
  ) {
    super(message)
  }
}

/** It is refused only because nobody is signed in. The shops say so in words alone. */
export const needsSignIn = (envelope: Partial<Envelope>) =>
  isOn(refusal(envelope).need_login) || answerText(envelope) === '请先登录'

/** The platform's answer, or its envelope alone, which is empty where none came. */
type Answered<T> = Answer<T> | Partial<Envelope<T>>

interface Taking {
  <T>(answer: Answer<T>): T
  <T>(answer: Partial<Envelope<T>>): T
}
const taking = (holds: (envelope: Partial<Envelope>) => boolean): Taking =>
  function take<T>(answer: Answered<T>): T {
    const envelope = 'statusCode' in answer ? answer.data : answer
    if (!holds(envelope)) throw new Refused(answerText(envelope) || busyNetwork, needsSignIn(envelope))
    return (envelope.data ?? {}) as T
  }

/** What was asked for; throws `Refused` when that isn't what came. */
export const payload = taking((envelope) => !isLost(envelope) && !isRefused(envelope))

/** The same from endpoints that say by `code` alone whether they did it. */
export const payloadByCode = taking(({ code }) => Number(code) === 200)

/** An order before it is made. */
export function previewedOrder<T extends { cartInfo: unknown[] }>(answer: Partial<Envelope<T>>): T {
  const order = payload(answer)
  if (!order.cartInfo?.length) throw new Refused('没有可以结算的商品')
  return order
}

/** An order that was to be made: only these words say that there is one. */
export function madeOrder<T>(answer: Partial<Envelope<T>>): T {
  const order = payload(answer)
  if (answer.msg !== '订单创建成功') throw new Refused(answer.msg || '订单创建失败')
  return order
}

/** The back-end says "none" in several ways: "", [""], "0". */
export function listOf<T>(list: T[] | string | undefined): T[] {
  if (!Array.isArray(list)) return []
  return list.every(Boolean) ? list : list.filter(Boolean)
}

/** A record that isn't there comes as "" or []. */
export const recordOf = <T extends object>(record: T | undefined) =>
  typeof record === 'object' && !Array.isArray(record) ? record : undefined

/** A list that was asked for: none counts as an empty one. `read` says what each row becomes. */
export function rowsIn<T>(answer: Answered<T[]>): T[]
export function rowsIn<T, Row>(answer: Answered<T[]>, read: (row: T) => Row): Row[]
export function rowsIn<T>(answer: Answered<T[]>, read?: (row: T) => unknown) {
  const list = payload(answer as Partial<Envelope<T[]>>)
  if (read) return readRows(list, (row) => read(row))
  return listOf(list)
}
