import { expect, test } from 'vitest'
import { tagsOf, type GoodsItem } from '@/components/shop/drel-goods/goods-card'
import { combinationOf, most, obstacle } from '@/components/shop/goods-page/specs'
import { actionsOf } from '@/components/shop/orders/order-actions'
import { toPay } from '@/packageB/order/amount'
import { mostOf, sumOf } from '@/packageB/cart/sum'
import type { CartEntry, Offer } from '@/types/mall'
import type { Order } from '@/types/order'
import { fullPrice, planText } from '@/util/price'

test('what a choice makes can be bought only if it exists and is there', () => {
  const combination = (suk: string, stock: number) => ({ unique: suk, suk, price: 8, stock })
  const offer = {
    attributes: [{ attr_name: '颜色', attr_value: [{ attr: '红' }, { attr: '蓝' }] }],
    combinations: { 红: combination('红', 3), 蓝: combination('蓝', 0) },
    stock: 3,
    limit: 0,
  } as unknown as Offer
  const texts = ['红', '蓝', '绿'].map((value) => obstacle(offer, [value]))
  expect(texts).toEqual(['', '已售罄', '暂无该组合'])
  // A group's offer has a stock of its own.
  expect(['蓝', '绿'].map((value) => obstacle(offer, [value], true))).toEqual(['', '暂无该组合'])
  expect(most(offer, combinationOf(offer, ['红']))).toBe(3)
  expect(most({ ...offer, limit: 2 }, combinationOf(offer, ['红']))).toBe(2)
})

test('sums are exact to the cent, and never below one', () => {
  const off = (amount: number) => ({ id: 1, off: amount }) as Parameters<typeof toPay>[0]['coupon']
  const group = { totalPrice: '621.60', storePostage: '12.10', vipPrice: '5' }
  expect(toPay({ priceGroup: group, coupon: off(100), points: 34.01 })).toBe(499.69)
  expect(toPay({ priceGroup: { totalPrice: 9.9 }, coupon: off(20) })).toBe(0.01)

  const entry = (truePrice: number, cart_num: number, trueStock: number, member_price?: number) =>
    ({ truePrice, cart_num, trueStock, productInfo: { is_member_discount: 1, member_price } }) as CartEntry
  const entries = [entry(0.1, 3, 9), entry(19.99, 5, 2, 10)]
  expect([sumOf(entries, false), sumOf(entries, true)]).toEqual([40.28, 20.3])
  // Some back-ends don't say what is left.
  const unknown = { ...entries[0], trueStock: undefined }
  expect([mostOf(unknown), sumOf([unknown], false)]).toEqual([Infinity, 0.3])
})

test('price plans read as what is paid', () => {
  const plans = [
    { is_cash: 1, is_jifen: 0, amount: 30, member_price: 25 },
    { is_cash: 1, is_jifen: 0, amount: 30, cash_type: 2 },
    { is_cash: 0, is_jifen: 1, jifen_num: 600, jifen_name: '积分' },
    { is_cash: 1, is_jifen: 1, amount: 30, jifen_num: 600, jifen_name: '积分' },
  ] as const
  expect(plans.map((plan) => planText(plan, { token: '乡币' }))).toEqual([
    '￥30',
    '30 乡币',
    '600积分',
    '￥30+600积分',
  ])
  expect(planText(plans[0], { member: true })).toBe('￥25')
  expect(['12.5', 12, '0.05', ''].map((amount) => fullPrice(amount))).toEqual([
    '12.50',
    '12.00',
    '0.05',
    '0.00',
  ])
})

test('cards tell what goods and columns offer', () => {
  const column = { id: 1, name: '', services: [], is_free: 1, score: '9' } as GoodsItem
  expect(tagsOf(column, 'knowledge')).toEqual(['免费试读', '返积分'])
  expect(tagsOf({ ...column, services: [{ id: 1, name: '假一赔三' }] }, 'product')).toEqual(['假一赔三'])
})

test('an order offers what its state allows', () => {
  const offered = (type: number | string, more: Partial<Order> = {}) =>
    (['card', 'page'] as const).map((place) =>
      actionsOf({ shop: 'ebapi', _status: { _type: type, _title: '' }, ...more } as Order, place).join(),
    )
  expect(offered(0)).toEqual(['cancel,pay', 'cancel,pay'])
  expect(offered('1', { combination_id: 5 })).toEqual(['refund,detail', 'refund,group'])
  expect(offered(2)).toEqual(['track,take', 'track,take'])
  expect(offered(2, { no_delivery: 1 })).toEqual(['take', 'take'])
  expect(offered(3)).toEqual(['again,review', ''])
  expect(offered(-1)).toEqual(['', ''])
})
