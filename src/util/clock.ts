const two = (number: number) => String(number).padStart(2, '0')

// The back-end tells moments in seconds, in milliseconds or as texts. Texts go by the site's own clock, which is
// Beijing's in every country and season.
const siteAhead = 8 * 3600000

const isText = (time: number | string): time is string => typeof time === 'string' && !/^\d+$/.test(time)

/** The numbers in "2026-03-05 08:30". */
export const numbersIn = (text: string) => (text.match(/\d+/g) ?? []).map(Number)

/** A moment that the back-end tells, in milliseconds since the epoch; NaN for a text without a date. */
export function siteMoment(time: number | string) {
  if (isText(time)) {
    const [year, month = 1, day = 1, hour = 0, minute = 0, second = 0] = /^\d{4}\D/.test(time)
      ? numbersIn(time)
      : []
    return Date.UTC(year, month - 1, day, hour, minute, second) - siteAhead
  }
  const number = Number(time)
  return number < 1e11 ? number * 1000 : number
}

/** A moment as the back-end reads and writes it: "2027-03-01 18:00". */
export const siteText = (moment = Date.now()) =>
  new Date(moment + siteAhead).toISOString().slice(0, 16).replace('T', ' ')

/** Whether the phone's own clock shows the same. */
export const hasSiteTime = () => new Date().getTimezoneOffset() * -60000 === siteAhead

/** The site's day: "2027-03-01". */
export const siteDay = (moment?: number) => siteText(moment).slice(0, 10)

/**
 * The pattern with Y, m (or n: without a leading zero), d (or j), H, i and s replaced by the parts of a time: of a text
 * as they stand there, of any other moment by the phone's clock. Nothing for what is no moment.
 */
export function date(pattern: string, time: number | string) {
  // Older phones can't read "2024-03-05 08:07:09" until "-" is "/".
  const moment = new Date(isText(time) ? time.replace(/-/g, '/') : siteMoment(time))
  if (Number(time) === 0 || Number.isNaN(moment.getTime())) return ''
  const parts: Record<string, string | number> = {
    Y: moment.getFullYear(),
    m: two(moment.getMonth() + 1),
    n: moment.getMonth() + 1,
    d: two(moment.getDate()),
    j: moment.getDate(),
    H: two(moment.getHours()),
    i: two(moment.getMinutes()),
    s: two(moment.getSeconds()),
  }
  return pattern.replace(/[YmndjHis]/g, (letter) => String(parts[letter]))
}

/** A day that the back-end writes out itself, or tells by its moment. */
export const dayOf = (time: number | string = '') => (isText(time) ? time : date('Y-m-d', time))

export const dateFormat = (time: number | string) => date('Y-m-d H:i:s', time)
export const mindate = (time: number | string) => date('H:i:s', time)

const midnight = (time: Date) => new Date(time.getFullYear(), time.getMonth(), time.getDate()).getTime()

/** When a message came: 上午9:05, 昨天 21:07, 2024年3月5日. */
export function formatNewTime(seconds: number | string) {
  const time = new Date(Number(seconds) * 1000)
  const [hour, minute] = [time.getHours(), two(time.getMinutes())]
  const days = Math.round((midnight(new Date()) - midnight(time)) / 86400000)
  if (days === 0) return `${hour < 12 ? '上午' : '下午'}${hour % 12 || 12}:${minute}`
  if (days === 1) return `昨天 ${hour}:${minute}`
  if (days === 2) return `前天 ${hour}:${minute}`
  return `${time.getFullYear()}年${time.getMonth() + 1}月${time.getDate()}日`
}
