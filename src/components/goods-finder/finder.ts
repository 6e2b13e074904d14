import type { GoodsFilter } from '@/util/http/shop'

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
