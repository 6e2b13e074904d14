import { expect, it } from 'vitest'
import { displayName } from '@/components/people/drel-nickname/display-name'

it.each([
  ['real names', 0, '周建国'],
  ['real names, unset', '', '周建国'],
  ['both', 1, '老周(周建国)'],
  ['nicknames', '2', '老周'],
])('a site that shows %s', (_, mode, name) => expect(displayName('老周', '周建国', mode)).toBe(name))

it('never shows a member without a real name as nobody', () => {
  expect(displayName('老周', '', 0)).toBe('老周')
  expect(displayName('老周', '', 1)).toBe('老周')
})
