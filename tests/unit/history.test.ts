import { expect, test } from 'vitest'
import { daysOf } from '@/packageB/history/days'

const now = new Date(2026, 2, 2, 9).getTime()
const at = (month: number, day: number, hour: number, minute = 0) =>
  new Date(2026, month - 1, day, hour, minute).getTime() / 1000

test('what was looked at stands under its day, also goods that are no longer sold', () => {
  const times: [day: string, times: number[]][] = [
    ['今天 ', [at(3, 2, 8), at(3, 2, 0)]],
    ['昨天 ', [at(3, 1, 23, 59), at(3, 1, 0)]],
    ['前天 ', [at(2, 28, 12)]],
    ['2026-02-27', [at(2, 27, 23, 59)]],
    ['2025-12-31', [at(1, 0, 10)]],
  ]
  const entries = times.flatMap(([, of]) => of).map((add_time, id) => ({ id, product_id: id, add_time }))
  const days = daysOf(entries, now).map(({ id, entries }) => [id, entries.map(({ add_time }) => add_time)])
  expect(days).toEqual(times)
})
