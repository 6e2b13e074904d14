import type { Envelope } from '@/types/common'
import { withoutTurns } from './turns'

/** The platform's answer; `data` is the envelope. */
export interface Answer<T> {
  statusCode: number
  header: Record<string, string>
  data: Envelope<T>
}

export interface Call {
  url: string
  method: 'GET' | 'POST' | 'PUT' | 'DELETE'
  data: object
  header: Record<string, string>
}

declare global {
  /** What browsers have asked while they still loaded the app, by name; each answer is for one who asks the same. */
  var askedAhead: Map<string, () => Promise<object>> | undefined
}
export const callName = ({ url, method, data, header }: Call) => JSON.stringify([method, url, data, header])

function takeAhead(call: Call) {
  const name = callName(call)
  const answer = globalThis.askedAhead?.get(name)
  globalThis.askedAhead?.delete(name)
  return answer?.()
}

/** What nobody has taken is too old for who asks later. */
export function forgetAhead() {
  // #ifdef H5
  globalThis.askedAhead?.clear()
  // #endif
}

/** Leaves out what the caller left out, so that it isn't sent as an empty value. */
export const givenFields = (data: object) =>
  Object.fromEntries(Object.entries(data).filter(([, value]) => value !== undefined))

/** Of lists that came with holes: how long they were, and where the rows stood that are left. */
const sentLists = new WeakMap<unknown[], { length: number; places: number[] }>()

/**
 * How many rows the back-end sent, with those that were null and are left out: this tells whether a page was full. It
 * works for the list of an answer and for what `readRows` made of it; a list from `map` or `filter` only has its length.
 */
export const sentRows = (list: unknown[] = []) => (sentLists.get(list) ?? list).length

/** The row that came at a place, for lists whose places mean something. It works for the same lists. */
export function rowAt<Row>(list: Row[], place: number): Row | undefined {
  const places = sentLists.get(list)?.places
  return list[places ? places.indexOf(place) : place]
}

/** What is made of each row that came. The result knows how many were sent, too. */
export function readRows<Row, Made>(rows: Row[] | undefined, read: (row: Row, place: number) => Made) {
  const sent = Array.isArray(rows) ? rows : []
  const made = sent.map((row, place) => read(row, place))
  const came = sentLists.get(sent)
  if (came) sentLists.set(made, came)
  return made
}

/** A list from which the back-end has taken rows comes as a record that names the places of the others, if any. */
function asList(record: object) {
  for (const name in record) if (!/^\d+$/.test(name)) return record
  const sent = Object.keys(record).map(Number)
  const places = sent.filter((place) => (record as unknown[])[place] !== null)
  const list = places.map((place) => (record as unknown[])[place])
  sentLists.set(list, { length: (sent.pop() ?? -1) + 1, places })
  return list
}

/** Combinations of goods go by their options: these may be sizes, and lose the same signs as where they are chosen. */
const byOptions = (combinations: unknown) =>
  Object.fromEntries(
    Object.entries(Object(combinations)).map(([options, one]) => [withoutTurns(options), one]),
  )

/**
 * Back-ends say null where there is nothing. Without those fields defaults hold, also those that a record is laid
 * over; a list closes up around what isn't there. Names and texts can't turn what stands beside them. Works on the
 * answer itself: feeds are long.
 */
function plain<T>(answer: T): T {
  if (typeof answer === 'string') return withoutTurns(answer) as T
  if (Array.isArray(answer)) {
    const places: number[] = []
    for (const [place, entry] of answer.entries()) {
      if (entry === null) continue
      answer[places.length] = plain(entry)
      places.push(place)
    }
    if (places.length < answer.length) sentLists.set(answer, { length: answer.length, places })
    answer.length = places.length
  } else if (typeof answer === 'object') {
    const record = answer as Record<string, unknown>
    for (const field in record) {
      const value = record[field]
      const mayBeList = typeof value === 'object' && !Array.isArray(value)
      if (value === null) delete record[field]
      else if (field === 'productValue') record[field] = plain(byOptions(value))
      else record[field] = plain(mayBeList ? asList(value as object) : value)
    }
  }
  return answer
}

/** Sends one request. Rejects when no answer comes, its status isn't 200, or it is something else than an envelope. */
export const transport = <T>(call: Call) =>
  new Promise<Answer<T>>((resolve, reject) => {
    function success(result: object) {
      const { statusCode, header, data } = result as Answer<T>
      // A public network's own sign-in page answers 200, too.
      if (statusCode !== 200 || (data && typeof data !== 'object')) reject(result)
      else resolve({ statusCode, header, data: plain(data || {}) })
    }
    // #ifdef H5
    const ahead = takeAhead(call)
    if (ahead) return void ahead.then(success, reject)
    // #endif
    uni.request({ ...call, success, fail: reject })
  })
