import { Lunar, Solar } from 'lunar-typescript'
import { expect, test } from 'vitest'
import {
  birthdayOf,
  switched,
  turned,
  wheelsOf,
  type Calendar,
} from '@/components/common/birthday-picker/birthday'
import { lunar2solar, solar2lunar, toChinaDay, toChinaMonth, type Day } from '@/util/lunar'

test('every day from 1950 to 2100 is the same day in both calendars', () => {
  const wrong: string[] = []
  let solar = Solar.fromYmd(1950, 2, 17)
  const end = Lunar.fromYmd(2100, 12, 29).getSolar().toYmd()
  let days = 0
  for (; solar.toYmd() <= end; solar = solar.next(1), days++) {
    const known = solar.getLunar()
    const day = { year: solar.getYear(), month: solar.getMonth(), day: solar.getDay() }
    const month = Math.abs(known.getMonth())
    const lunar = { year: known.getYear(), month, isLeap: known.getMonth() < 0, day: known.getDay() }
    const isSame = (one: Day, other: Day) =>
      one.year === other.year && one.month === other.month && one.day === other.day
    const found = solar2lunar(day)
    if (!isSame(found, lunar) || found.isLeap !== lunar.isLeap || !isSame(lunar2solar(lunar), day))
      wrong.push(solar.toYmd())
  }
  expect(wrong).toEqual([])
  expect(days).toBeGreaterThan(55000)
})

test('days and months of the Chinese calendar have their names', () => {
  expect([1, 10, 11, 20, 21, 30].map(toChinaDay)).toEqual(['初一', '初十', '十一', '二十', '廿一', '三十'])
  expect([1, 10, 11, 12].map(toChinaMonth)).toEqual(['正月', '十月', '冬月', '腊月'])
})

/** Rows of the wheels: 1998 is 48, the hour 0 is 1. */
test.each<[string, Calendar, number[], object]>([
  [
    'midnight',
    'solar',
    [48, 9, 16, 1],
    { text: '(公历)  1998年10月17日 0时', date: '1998-10-17 0:00', hour: 0 },
  ],
  [
    'an unknown hour',
    'solar',
    [48, 9, 16, 0],
    { text: '(公历)  1998年10月17日 ', date: '1998-10-17 -1:00', hour: -1 },
  ],
  [
    'an unknown hour in the Chinese calendar',
    'lunar',
    [73, 0, 0, 0],
    { text: '(农历)2023年正月初一', date: '2023-01-22 24:00', hour: -1, leap_month: 0 },
  ],
  [
    'a leap month',
    'lunar',
    [73, 2, 0, 24],
    { text: '(农历)2023年闰二月初一23时', date: '2023-03-22 23:00', month: '02', leap_month: 1 },
  ],
  [
    'the month behind a leap month',
    'lunar',
    [73, 3, 0, 9],
    { text: '(农历)2023年三月初一8时', date: '2023-04-20 8:00', month: '03', leap_month: 0 },
  ],
])('%s', (_, calendar, rows, birthday) => {
  expect(birthdayOf(calendar, rows)).toMatchObject(birthday)
})

test('the wheels list a leap month behind its own', () => {
  const [years, months, days, hours] = wheelsOf('lunar', [73, 2, 0, 0], 2027)
  expect([years[0], years[77]]).toEqual(['一九五〇', '二〇二七'])
  expect(months.slice(0, 4)).toEqual(['正月', '二月', '闰二月', '三月'])
  expect([months.length, days.length]).toEqual([13, 29])
  expect([hours[0], hours[1], hours[3], hours[24]]).toEqual(['未知', '0时子时', '2时丑时', '23时子时'])
})

test.each<[string, Calendar, number[], number[], number[]]>([
  ['a day ends with its month', 'solar', [50, 0, 30, 5], [50, 1, 30, 5], [50, 1, 28, 5]],
  ['29 February waits for its year', 'solar', [50, 1, 28, 5], [51, 1, 28, 5], [51, 1, 27, 5]],
  ['a month keeps its name without the leap month', 'lunar', [73, 5, 0, 5], [72, 5, 0, 5], [72, 4, 0, 5]],
  ['a leap month becomes its own month', 'lunar', [73, 2, 0, 5], [74, 2, 0, 5], [74, 1, 0, 5]],
])('turning: %s', (_, calendar, before, after, shown) => {
  expect(turned(calendar, before, after)).toEqual(shown)
})

test.each<[string, Calendar, number[], number[]]>([
  ['Chinese new year', 'lunar', [73, 0, 21, 3], [73, 0, 0, 3]],
  ['the day before belongs to the last year', 'lunar', [73, 0, 20, 3], [72, 11, 29, 3]],
  ['a leap month', 'lunar', [73, 2, 21, 3], [73, 2, 0, 3]],
  ['out of a leap month', 'solar', [73, 2, 0, 3], [73, 2, 21, 3]],
  ['before the first year', 'lunar', [0, 0, 0, 3], [0, 0, 0, 3]],
  ['after the last year', 'solar', [77, 11, 20, 3], [77, 11, 30, 3]],
])('the other calendar: %s', (_, to, rows, shown) => {
  expect(switched(to, rows, 2027)).toEqual(shown)
})
