import type { GoodsItem, GoodsType } from '@/components/shop/drel-goods/goods-card'
import { LoadStatus, usePagedList } from '@/composables/paged-list'
import type { Goods } from '@/types/mall'
import api from '@/util/api'
import { listOf, payload, rowsIn } from '@/util/envelope'
import { isOn } from '@/util/flag'
import { getUserBuyBookGoods } from '@/util/http/columns'
import { getFavorite } from '@/util/http/mall'
import { getUserBuyGoods } from '@/util/http/publishing'

const rows = 6

interface Shelf {
  name: string
  load: (page: number) => Promise<GoodsItem[]>
  /** it comes page by page */
  grows?: boolean
}

const columns = (type: 1 | 2) => async () => payload(await getUserBuyBookGoods(type))

const shelves: Record<GoodsType, Shelf[]> = {
  product: [
    {
      name: '已购买',
      load: async (page) =>
        Object.values(payload(await getUserBuyGoods({ page, row: rows }))).flatMap(([first]) =>
          first ? [first as Goods] : [],
        ),
      grows: true,
    },
    {
      name: '购物车',
      load: async () => {
        const cart = await api.post<{ valid?: { productInfo?: Goods }[] }>(
          '/ebapi/auth_api/get_cart_list',
          {},
          { msg: false },
        )
        return listOf(payload(cart).valid).flatMap(({ productInfo }) => productInfo ?? [])
      },
    },
    {
      name: '收藏',
      load: async (page) =>
        rowsIn(await getFavorite({ page, limit: rows }), (one) => ({ ...one, id: one.pid })),
      grows: true,
    },
  ],
  knowledge: [
    { name: '我的购买', load: columns(1) },
    { name: '我的收藏', load: columns(2) },
  ],
}

/** Collected columns stand among collected goods. */
const isGoods = (item: GoodsItem) => !('is_zg' in item && isOn(item.is_zg as number))

/** Where a writer finds goods, or columns, to attach. */
export const useShelves = (type: GoodsType) =>
  shelves[type].map(({ name, load, grows }, id) => {
    const list = usePagedList(load, { rows, isLast: (next) => !grows || !next.length })
    const items = () => list.items.filter(isGoods)
    return {
      id,
      name,
      list,
      items,
      /** Loads until a page more can be seen, or there is nothing more. */
      async more() {
        const enough = items().length + rows
        do await list.loadMore()
        while (list.status === LoadStatus.more && items().length < enough)
      },
    }
  })
