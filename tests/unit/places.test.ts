import { expect, it } from 'vitest'
import { withItemMoved } from '@/components/common/drel-palace-grid/places'

const list = ['a', 'b', 'c', 'd', 'e']
const stays = (item: string) => item === 'b' || item === 'e'

it.each([
  ['down', 0, 3, undefined, 'bcdae'],
  ['up', 4, 1, undefined, 'aebcd'],
  ['past one that stays', 0, 3, stays, 'cbdae'],
  ['back past it', 3, 0, stays, 'dbace'],
  ['on one that stays', 0, 1, stays, 'abcde'],
  ['of one that stays', 4, 0, stays, 'abcde'],
])('an item moves %s', (_, from, to, rule, order) => {
  expect(withItemMoved(list, from, to, rule).join('')).toBe(order)
})
