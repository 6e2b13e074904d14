import { expect, test } from 'vitest'
import { sumOf, toPay } from '@/packageC/columnsOrder/amount'
import { lengthOf, lengthText, readingTime } from '@/packageC/columnsRead/reading-time'
import type { ColumnOrderPreview, ColumnRecord } from '@/types/column'
import type { PriceProject } from '@/types/mall'
import { columnOrder } from '@/util/cashier-order'
import { chaptersOf, manyText, priceLines } from '@/util/column'

test('chapters know their place, and may be tried by either name of it', () => {
  const sent = { name: '梁', type: 1, create_time: '2026-12-01 08:00' }
  const catalog = [{ id: '3', img: 'beam.png', browse_num: '12' }]
  const chapters = chaptersOf(
    [
      { ...sent, id: 9, is_trial: '1' },
      { ...sent, id: 3, is_read: 1 },
      { ...sent, id: 5, is_trial: 0 },
    ],
    catalog,
  )
  expect(chapters.map(({ place, trial }) => [place, trial])).toEqual([
    [1, true],
    [2, true],
    [3, false],
  ])
  expect(chapters[0].date).toBe('2026-12-01')
  expect(chapters.map(({ img }) => img)).toEqual([undefined, 'beam.png', undefined])
})

test('a column costs what its unit, its members and the phone say', () => {
  const column = (more: Partial<ColumnRecord>) =>
    ({ id: 1, name: '', price: 30, ot_price: 45, member_price: 20, cash_type: 1, ...more }) as ColumnRecord
  const site = { membership: true, plans: false, ios: false, token: '乡币', chosen: 0 }
  const price_project: PriceProject = {
    item: [
      { is_cash: 1, amount: 28 },
      { is_jifen: 1, jifen_num: 600, jifen_name: '积分' },
    ],
  }
  const cases: [more: Partial<ColumnRecord>, seller: Partial<typeof site>, main: string, member?: string][] =
    [
      [{}, {}, '￥30'],
      [{ cash_type: 2 }, {}, '30 乡币'],
      [{ cash_type: 0 }, {}, '30 乡币'],
      [{ is_free: 1 }, {}, '免费'],
      [{ ios_price: '42' }, { ios: true }, '42 乡币'],
      [{ is_member_discount: 1 }, {}, '￥30', '￥20'],
      [{ is_member_discount: 1 }, { membership: false }, '￥30'],
      [{ is_member_discount: 1, price_project }, { plans: true, chosen: 1 }, '600积分', '600积分'],
      [{ price_project }, { plans: true }, '￥30'],
    ]
  for (const [more, seller, main, member] of cases)
    expect(priceLines(column(more), { ...site, ...seller })).toMatchObject(
      member ? { main, member } : { main },
    )
  expect([manyText(9999), manyText(10000), manyText(19999)]).toEqual(['9999', '1.0w', '1.9w'])
})

test('an order of columns may cost nothing, and is paid in what its columns count', () => {
  const order = {
    priceGroup: { vipPrice: '1.10' },
    cartInfo: [{ truePrice: '29.90' }, { truePrice: 0.2 }],
  } as ColumnOrderPreview
  expect(sumOf(order)).toBe(30.1)
  expect(toPay(order)).toBe(29)
  expect(toPay(order, { id: 1, off: 50 } as Parameters<typeof toPay>[1])).toBe(0)

  const kindOf = (cash_type: number | string, ios = false) =>
    columnOrder({ id: 1, columns: [{ id: 7, store_name: '课', cash_type }], ios }).isType
  expect([kindOf(1), kindOf('0'), kindOf(2), kindOf(1, true)]).toEqual([4, 3, 3, 3])
})

test('the length of an article leaves out markup, blanks and punctuation', () => {
  expect(lengthOf('<p>先量，a b1。</p>\n<p>再&nbsp;砌。</p>')).toBe(7)
  expect([1000, 1001, 12345].map(lengthText)).toEqual(['1000', '1.0K', '12.3K'])
  expect([0, 524, 525, 875].map(readingTime)).toEqual(['1min', '1min', '2min', '3min'])
})
