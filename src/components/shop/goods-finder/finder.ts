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

/** A way to sort, as the row of them shows it. */
export interface Sort {
  name: string
  /** it sorts both ways: which of them it does now, if any */
  direction?: 'asc' | 'desc' | ''
}
export const shownSort = (name: string, order = ''): Sort => {
  const [, direction = ''] = /^(?:price )?(asc|desc)$/.exec(order) ?? []
  return name === '价格' ? { name, direction: direction as Sort['direction'] } : { name }
}
