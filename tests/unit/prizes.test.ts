/*
 * Checks what follows from the state of a won prize: the page it leads to, the facts told about
 * its delivery, and the words for its status. Each case starts from the same prize and changes
 * only what it is about.
 */
import { expect, test } from 'vitest'
import type { GameName } from '@/packageD/blind-box/games'
import { factsOf, orderOf } from '@/packageD/blind-box/prize-order'
import { wayOf, type Won } from '@/packageD/blind-box/prizes'

/**
 * The spread is shallow: a case that gives its own prize also loses the title.
 */
const won = (more: Partial<Won>): Won => ({
  ...{ id: 8, state: 2, prize: { title: '铜门环' }, isCourse: false, entries: [] },
  ...more,
})

// The type may be a number or a string. In state 4 of "box" it chooses between an order and the
// list of courses; states without a page give undefined.
test.each<[GameName, state: number, type: number | string, way: string | undefined]>([
  ['box', 4, 0, '/packageD/blind-box/create-order?orderId=8'],
  ['box', 4, '1', '/packageD/blind-box/course-list?orderId=8'],
  ['box', 1, 1, '/packageD/blind-box/order-detail?orderId=8'],
  ['loot', 4, 1, '/packageD/blind-box/create-luck-order?orderId=8'],
  ['loot', 3, 0, '/packageD/blind-box/order-luck-detail?orderId=8'],
  ['loot', 5, 0, undefined],
  ['loot', 0, 0, undefined],
  ['loot', -1, 0, undefined],
])('a prize of %s in state %s, type %s, leads to %s', (game, state, type, way) =>
  expect(wayOf(game, won({ state, prize: { type } }))).toBe(way),
)

test.each([
  ['', []],
  ['送货上门', ['送货上门']],
  ['express', ['快递', '乡音快运', 'XY8']],
])('what is sent by "%s" tells %j', (delivery_type, told) => {
  // The first two groups of facts don't concern the delivery and are skipped, so this depends on
  // their order.
  const parcel = factsOf(won({ delivery_type, delivery_name: '乡音快运', delivery_id: 'XY8' })).slice(2)
  expect(parcel.flatMap(({ facts }) => facts.map(({ value }) => value))).toEqual(told)
})

test('only what is on its way waits for its seller', () => {
  const words = [5, 4, 3, 0, -1].map((state) => orderOf('loot', won({ state }))._status._msg)
  expect(words).toEqual(['待开奖', '待领取', '等待卖家发货', '已结束', '已关闭'])
})
