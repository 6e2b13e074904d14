import { type ColumnFilter } from '@/util/http/columns'
import { type GoodsFilter } from '@/util/http/shop'

type Order = Pick<GoodsFilter, 'salesOrder' | 'priceOrder' | 'news'>

/** How goods can be sorted; a second tap on the price turns it round. */
export const sorts: { name: string; order: (before: Order) => Order }[] = [
  { name: '综合', order: () => ({}) },
  { name: '销量', order: () => ({ salesOrder: 'desc' }) },
  { name: '新品', order: () => ({ news: 1 }) },
  { name: '价格', order: ({ priceOrder }) => ({ priceOrder: priceOrder === 'asc' ? 'desc' : 'asc' }) },
]

const none: Order = { salesOrder: '', priceOrder: '', news: '' }
export const sorted = (filter: GoodsFilter, index: number): GoodsFilter => ({
  ...filter,
  ...none,
  ...sorts[index].order(filter),
})

/** The same for columns; there the dearest come first. */
export const columnSorts: {
  name: string
  order: (before: ColumnFilter['order']) => ColumnFilter['order']
}[] = [
  { name: '最新', order: () => '' },
  { name: '价格', order: (before) => (before === 'price desc' ? 'price asc' : 'price desc') },
  { name: '销量', order: () => 'sales desc' },
]

export const columnKinds: { name: string; type: ColumnFilter['type'] }[] = [
  { name: '全部', type: '' },
  { name: '专栏', type: 1 },
  { name: '音频', type: 3 },
  { name: '视频', type: 4 },
  { name: '图文', type: 2 },
]

/** The name of the price, with the direction in which it is sorted. */
export const withArrow = (name: string, order = '') =>
  name === '价格' && /^(price )?(asc|desc)$/.test(order)
    ? `${name} ${order.endsWith('asc') ? '↑' : '↓'}`
    : name
