import { expect, test } from 'vitest'
import { actionsOf } from '@/components/shop/orders/order-actions'
import { exchangeOf } from '@/components/shop/orders/exchange'
import { pointsOffer, takersOf } from '@/packageC/points-goods/offer'
import { toPay } from '@/packageC/points-order/amount'
import type { PricePlan } from '@/types/mall'
import type { Order } from '@/types/order'
import type { ExchangedGoods } from '@/types/points'
import { cardPrice } from '@/util/price'

test.each<[PricePlan, string]>([
  [{ is_cash: 1, is_jifen: 0, amount: '12.00', jifen_num: 9 }, '12.0'],
  [{ is_cash: 1, amount: '12.50' }, '12.50'],
  [{ is_cash: 1, amount: 12 }, '12'],
  [{ is_cash: 1, amount: '12.000' }, '12.000'],
  [{ is_cash: 1, is_jifen: 1, amount: '9.90', jifen_num: 200 }, '9.90+200'],
  [{ is_cash: 1, is_jifen: 1, amount: '0.00', jifen_num: 100 }, '0.0+100'],
  [{ is_cash: 1, is_jifen: 1 }, '0.0+0'],
  [{ is_cash: 0, is_jifen: 1, amount: '3.00', jifen_num: 500 }, '500'],
  [{ is_cash: '1', is_jifen: 0, amount: '3.00' }, ''],
])('cards show %o as "%s"', (plan, text) => expect(cardPrice(plan)).toBe(text))

test.each([
  ['12.50', '6.10', 18.6],
  ['12.50', '', 12.5],
  ['12.50', '包邮', 12.5],
  ['0.00', '-3', 0],
  ['-5', '0', 0.01],
])('%s yuan and a postage of "%s" are %d to pay', (amount, postage, sum) => {
  const price_project = { item: [{ is_cash: 1 as const, amount }] }
  expect(toPay({ id: 1, store_name: '', postage, price_project } satisfies ExchangedGoods)).toBe(sum)
})

test('virtual goods offer their code once they are paid, the others their parcel', () => {
  const offered = (is_virtual: number, _type: number) =>
    (['card', 'page'] as const).map((place) => {
      const sent = { _status: { _type, _title: '' }, product_info: { is_virtual } }
      return actionsOf(exchangeOf(sent) as Order, place).join()
    })
  expect([0, 1, 4, -2].map((state) => offered(1, state))).toEqual([
    ['', 'pay'],
    ['code', 'code'],
    ['code', 'code'],
    ['', ''],
  ])
  expect([0, 1, 2, 4].map((state) => offered(0, state))).toEqual([
    ['track', 'pay'],
    ['track,detail', ''],
    ['track,take', 'track,take'],
    ['track', ''],
  ])
})

test('counts that come as text are counts', () => {
  const goods = { id: 1, store_name: '', stock: '0', limit_num: '0', sales: 30, ficti: '100' }
  expect(pointsOffer(goods)).toMatchObject({ stock: 0, limit: 0 })
  expect(takersOf(goods)).toBe(130)
})
