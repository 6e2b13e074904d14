import { expect, test } from 'vitest'
import { GroupState, nextStep, placesOf, stateOf, type GroupStep } from '@/packageB/group/group'
import type { Group } from '@/types/offers'

const group = (more: Partial<Group>): Group => ({
  store_combination: { id: 51, product_id: 303, title: '竹编吊灯', price: '99.00', people: 3 },
  pinkT: { id: 1001 },
  count: 2,
  time_end: 60,
  ...more,
})
const { full, failed, open } = GroupState

test.each<[Partial<Group>, GroupState, member: GroupStep | undefined, other: GroupStep]>([
  [{ count: 2, time_end: 60 }, open, 'invite', 'join'],
  [{ count: '2', time_end: '0' }, failed, 'more', 'more'],
  [{ count: 0, time_end: 60 }, full, 'order', 'more'],
  [{ count: 0, time_end: -5 }, full, 'order', 'more'],
])('a group with %o is in state %i', (more, state, member, other) => {
  expect(stateOf(group(more))).toBe(state)
  expect(nextStep(group({ ...more, userBool: 1 }), false)).toBe(member)
  expect(nextStep(group({ ...more, userBool: 0 }), false)).toBe(other)
})

test('who comes from the order is not led back to it', () =>
  expect(nextStep(group({ count: 0, userBool: 1 }), true)).toBeUndefined())

test('each place of a group is taken in the order of joining, or free', () => {
  const ids = (one: Group) => placesOf(one).map(({ id }) => id)
  expect(ids(group({}))).toEqual([1001, undefined, undefined])
  expect(ids(group({ pinkAll: [{ id: 1002 }] }))).toEqual([1001, 1002, undefined])
})
