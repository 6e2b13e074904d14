import { dateText } from '@/components/common/mix-picker/dates'
import {
  lunar2solar,
  lunarMonths,
  solar2lunar,
  toChinaDay,
  toChinaMonth,
  toChinaYear,
  type Day,
} from '@/util/lunar'

// A birthday as four wheels show it, in either calendar.

export type Calendar = 'solar' | 'lunar'

/** Which row each wheel shows: of the years, months, days and hours. */
export type Rows = number[]

/** A chosen birthday, as the back-end's forms take it; `brithday` is their spelling. */
export interface Birthday {
  /** as people read it */
  text: string
  type: Calendar
  /** in everybody's calendar, with the hour: "1998-10-17 0:00" */
  date: string
  /** −1 for an unknown one */
  hour: number
  year: number
  month: string
  day: string
  leap_month: 0 | 1
  brithday: Record<string, string | number>
  newBirthday: { brithday: Record<string, string | number> }
}

const firstYear = 1950

/** Two hours share a name. */
const hourName = (hour: number) => '子丑寅卯辰巳午未申酉戌亥'[Math.floor((hour + 1) / 2) % 12]

/** The rows of the last wheel, with their texts in both calendars. */
export const lunarHour = [
  { value: '24', solar: '未知', label: '未知' },
  ...Array.from({ length: 24 }, (_, hour) => ({
    value: String(hour),
    solar: `${hour}点`,
    label: `${hour}时${hourName(hour)}时`,
  })),
]

const solarDays = (year: number, month: number) => new Date(year, month, 0).getDate()

const monthsOf = (calendar: Calendar, year: number): ReturnType<typeof lunarMonths> =>
  calendar === 'lunar'
    ? lunarMonths(year)
    : Array.from({ length: 12 }, (_, index) => ({
        month: index + 1,
        isLeap: false,
        days: solarDays(year, index + 1),
      }))

const monthName = ({ month, isLeap }: Pick<Day, 'month' | 'isLeap'>) =>
  (isLeap ? '闰' : '') + toChinaMonth(month)

/** The texts of the wheels. */
export function wheelsOf(calendar: Calendar, [year, month]: Rows, lastYear: number): string[][] {
  const isLunar = calendar === 'lunar'
  const months = monthsOf(calendar, firstYear + year)
  return [
    Array.from({ length: lastYear - firstYear + 1 }, (_, row) =>
      isLunar ? toChinaYear(firstYear + row) : String(firstYear + row),
    ),
    months.map((one) => (isLunar ? monthName(one) : `${one.month}月`)),
    Array.from({ length: months[month].days }, (_, row) => (isLunar ? toChinaDay(row + 1) : `${row + 1}日`)),
    lunarHour.map(({ label, solar }) => (isLunar ? label : solar)),
  ]
}

function dayAt(calendar: Calendar, [year, month, day]: Rows): Day {
  const { month: number, isLeap } = monthsOf(calendar, firstYear + year)[month]
  return { year: firstYear + year, month: number, isLeap, day: day + 1 }
}

/** Where the wheels show a day, or the nearest that the calendar has: not each year has the leap month. */
function rowsOf(calendar: Calendar, { year, month, isLeap, day }: Day, hour: number): Rows {
  const months = monthsOf(calendar, year)
  const same = months.findIndex((one) => one.month === month && one.isLeap === !!isLeap)
  const row = same < 0 ? months.findIndex((one) => one.month === month) : same
  return [year - firstYear, row, Math.min(day, months[row].days) - 1, hour]
}

/** What the wheels show after a turn from `before`: a month stays the same one when the year changes. */
export function turned(calendar: Calendar, before: Rows, [year, ...others]: Rows): Rows {
  const shown = dayAt(calendar, [before[0], ...others])
  return rowsOf(calendar, { ...shown, year: firstYear + year }, others[2])
}

/** The same day and hour on the wheels of the other calendar, as far as they reach. */
export function switched(to: Calendar, rows: Rows, lastYear: number): Rows {
  const day = to === 'lunar' ? solar2lunar(dayAt('solar', rows)) : lunar2solar(dayAt('lunar', rows))
  return rowsOf(to, day.year > lastYear ? { year: lastYear, month: 12, day: 31 } : day, rows[3])
}

/** What the wheels show; `withHour` puts the hour into the text, too. */
export function birthdayOf(type: Calendar, rows: Rows, withHour = true): Birthday {
  const chosen = dayAt(type, rows)
  const [year, month, day] = dateText([chosen.year, chosen.month, chosen.day]).split('-')
  const hour = rows[3] - 1
  const hourText = withHour && hour >= 0 ? `${hour}时` : ''
  const leap_month = chosen.isLeap ? 1 : 0

  const isLunar = type === 'lunar'
  const solar = isLunar ? lunar2solar(chosen) : chosen
  // The back-end tells an unknown hour by "-1:00" in one calendar, by "24:00" in the other.
  const time = `${isLunar ? lunarHour[rows[3]].value : hour}:00`
  const date = `${dateText([solar.year, solar.month, solar.day])} ${time}`
  const fields = { date, hour, type, ...(isLunar && { leap_month }) }
  return {
    ...{ ...fields, leap_month, year: chosen.year, month, day },
    text: isLunar
      ? `(农历)${year}年${monthName(chosen)}${toChinaDay(chosen.day)}${hourText}`
      : `(公历)  ${year}年${month}月${day}日 ${hourText}`,
    brithday: Object.fromEntries(Object.entries(fields).map(([name, value]) => [`brithday[${name}]`, value])),
    newBirthday: { brithday: fields },
  }
}
