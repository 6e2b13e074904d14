/** A day of a calendar. */
export interface Day {
  year: number
  month: number
  day: number
  /** in a leap month of the Chinese calendar, which has the number of the month before it */
  isLeap?: boolean
}

const firstYear = 1950
const firstDay = Date.UTC(1950, 1, 17)
const dayLong = 86400000

/** The years to 2100, four characters each: a bit for every month of 30 days, and above 13 of them the leap month. */
const years =
  '0112023x0zvu014i02p10oqy02mi1gnp023b011y141h025101ci0s6d02w5018q0lg7023f1cgq012i0295107m028i02790tor02171inf00j1012l146h02p502oi0v1h02lh1wel021i00ja131x01cl02w911n602vm02li0l06021j1iom00nu01cl103t01ft01ar0tgr010r021n0guy012i1dn902as028910ur0239010t0re502451p62015e02p117pm02mi02hh0tgu011y02450gxe01ci14th01et018r0y3b02i301220l3q0295224y028i0279174b021700x70wnv014d02960i1e02oi1e0502lh021h0zot00xi014l0lnu02x51klu02vm02li13yu021j00ye0qmt01g501ft0lub01ar1cff010r021n0ztm012i02910tvu028a1jth0239010t14190245014a0rl102p102mi0olx02hi1d8u011y02450zw201ci02w50s3u01aj1h1z00x70123142e029601g20tut0285022z0gpn00x7'

/** The months of a Chinese year in their order: 13 where one is a leap month. */
export function lunarMonths(year: number) {
  const place = (year - firstYear) * 4
  const code = parseInt(years.slice(place, place + 4), 36)
  const leap = code >> 13
  return Array.from({ length: leap ? 13 : 12 }, (_, index) => ({
    month: leap && index >= leap ? index : index + 1,
    isLeap: leap > 0 && index === leap,
    days: 29 + ((code >> index) & 1),
  }))
}

/** On which day each year begins, counted from the first one's. */
const newYears = [0]
for (let place = 0; place < years.length / 4; place++)
  newYears.push(lunarMonths(firstYear + place).reduce((sum, { days }) => sum + days, newYears[place]))

/** The day in the Chinese calendar. What was before its year 1950 counts as that year's first day. */
export function solar2lunar({ year, month, day }: Day): Day {
  const count = Math.max(0, (Date.UTC(year, month - 1, day) - firstDay) / dayLong)
  const place = newYears.findIndex((start) => start > count) - 1
  let left = count - newYears[place]
  const months = lunarMonths(firstYear + place)
  const row = months.findIndex(({ days }) => (left -= days) < 0)
  const { days, ...found } = months[row]
  return { year: firstYear + place, ...found, day: left + days + 1 }
}

/** The day in everybody's calendar. */
export function lunar2solar({ year, month, day, isLeap = false }: Day): Day {
  let count = newYears[year - firstYear] + day - 1
  for (const one of lunarMonths(year)) {
    if (one.month === month && one.isLeap === isLeap) break
    count += one.days
  }
  const date = new Date(firstDay + count * dayLong)
  return { year: date.getUTCFullYear(), month: date.getUTCMonth() + 1, day: date.getUTCDate() }
}

const digits = '〇一二三四五六七八九十'

/** "一九九八" */
export const toChinaYear = (year: number) => String(year).replace(/\d/g, (digit) => digits[Number(digit)])

/** "正月", "冬月" */
export const toChinaMonth = (month: number) => `${'正二三四五六七八九十冬腊'[month - 1]}月`

/** "初一", "廿七" */
export function toChinaDay(day: number) {
  if (day % 10 === 0) return ['初十', '二十', '三十'][day / 10 - 1]
  return '初十廿'[Math.floor(day / 10)] + digits[day % 10]
}
