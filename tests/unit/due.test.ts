import { expect, test } from 'vitest'
import { dueOf, orderOf } from '@/packageC/activity/due'
import type { Activity, PointsOffer } from '@/types/activity'
import type { PricePlan } from '@/types/mall'

const costs = (plan: PricePlan, price_type: 0 | 1 = 1) =>
  ({ id: 7, title: '砌墙', price_type, price_project: { item: [plan] } }) as Activity
const money = (amount: string) => costs({ amount, is_cash: 1, cash_type: 1 })
const points = (can_money: number, more: PointsOffer = {}): PointsOffer => ({
  ...{ score_name: '积分', is_allow: 1, can_money, can_integral: can_money * 100 },
  ...more,
})

test.each<[string, number, Activity | undefined, PointsOffer?, boolean?]>([
  ['points take their part to the cent', 89.5, money('99.50'), points(10)],
  ['half a yuan is still to be paid', 0.5, money('10.50'), points(10)],
  ['no more than the price is taken', 0, money('8'), points(10)],
  ['whoever keeps the points pays it all', 99.5, money('99.50'), points(10), false],
  ['too few points take nothing', 99.5, money('99.50'), points(10, { is_allow: '0' })],
  ['points without a name are no offer', 99.5, money('99.50'), points(10, { score_name: '' })],
  ['a price in points costs no money', 0, costs({ is_cash: 0, is_jifen: 1, amount: 5, jifen_num: 50 })],
  ['a free activity may have a plan', 0, costs({ amount: 30, is_cash: 1 }, 0)],
  ['a paid one may have none', 0, { ...money('5'), price_project: false }],
  ['nothing is known of the activity', 0, undefined],
])('%s: %d', (_, due, event, deduction, spends = true) => {
  expect(dueOf({ event, deduction, spends })).toBe(due)
})

test('the cashier learns of the points that an activity costs besides', () => {
  const event = costs({
    amount: 30,
    is_cash: 1,
    cash_type: 1,
    is_jifen: 1,
    jifen_num: 50,
    jifen_name: '瓦片',
  })
  const order = (deduction?: PointsOffer) =>
    orderOf(7, { event, deduction, spends: true }, { order_id: 99, event })
  expect(order()).toMatchObject({ orderId: 99, totalPrice: 30, pointsName: '瓦片', pointsNum: 50 })
  expect(order(points(10))).toMatchObject({ totalPrice: 20, canIntegral: 1000, scoreName: '积分' })
  expect(order(points(10))).not.toHaveProperty('pointsName')
  expect(orderOf(7, { event, spends: true }, {})).toBeUndefined()
})

test('the cashier names the price at which the order was made', () => {
  const order = (now: Partial<Activity>) =>
    orderOf(7, { event: money('19.9'), spends: true }, { order_id: 99, event: now as Activity })?.totalPrice
  expect(order(money('500'))).toBe(500)
  expect(order({ title: '砌墙' })).toBe(19.9)
})
