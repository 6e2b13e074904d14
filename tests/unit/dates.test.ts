import { expect, test } from 'vitest'
import { dateText, fitDate } from '@/components/common/mix-picker/dates'
import { numbersIn } from '@/util/clock'

test.each([
  ['stays', '2026-05-31 08:05', '2026-05-31 08:05'],
  ['ends with its month', '2027-02-31', '2027-02-28'],
  ['isn’t before the first', '2026-03-05 08:29', '2026-03-05 08:30'],
  ['is free in a later month', '2026-04-01 00:00', '2026-04-01 00:00'],
  ['isn’t after the last', '2027-12', '2027-06'],
])('a date %s', (_, wanted, text) => {
  const [from, to] = ['2026-03-05 08:30', '2027-06-01 12:00'].map(numbersIn)
  expect(dateText(fitDate(numbersIn(wanted), from, to).numbers)).toBe(text)
})
