import type { GoodsItem, GoodsType } from '@/components/shop/drel-goods/goods-card'
import { listOf, payload } from '@/util/envelope'
import { getMemberColumn } from '@/util/http/columns'
import { getMemberProduct } from '@/util/http/mall'
import { route, routerTo } from '@/util/navigation'

/** What only members may buy, and where it is sold. */
export const forMembers: Record<GoodsType, { name: string; load(): Promise<GoodsItem[]>; path: string }> = {
  knowledge: {
    name: '学堂专享',
    load: async () => listOf(payload(await getMemberColumn())),
    path: '/packageC/columnsDetails/columnsDetails',
  },
  product: {
    name: '商城专享',
    load: async () => listOf(payload(await getMemberProduct())),
    path: '/packageB/product/product',
  },
}

export function openForMembers(item: GoodsItem, type: GoodsType) {
  const { path } = forMembers[type]
  routerTo({ url: route(path, { id: item.id, type: 'type' in item ? item.type : undefined }) })
}
