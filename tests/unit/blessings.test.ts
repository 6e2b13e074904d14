import { expect, it } from 'vitest'
import { inRows, isOver } from '@/packageD/bless/wishes'

it.each([
  ['2026-03-31', '2026-03-30T08:00', false],
  ['2026-03-31', '2026-03-31T23:59', false],
  ['2026-03-31', '2026-04-01T00:00', true],
  ['2026-03-31 18:00:00', '2026-03-31T20:00', false],
])('wishes for %s at %s: over is %s', (day, now, over) => {
  expect(isOver(day, Date.parse(`${now}+08:00`))).toBe(over)
})

it.each([
  [[], [], []],
  [[1], [1, 1], []],
  [[1, 2, 3], [1, 3], [2]],
])('%j pass in two rows', (wishes, top, bottom) => {
  expect(inRows(wishes)).toEqual([top, bottom])
})
