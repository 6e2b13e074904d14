import { usePagedList } from '@/composables/paged-list'
import type { Goods } from '@/types/mall'
import type { PointsCategory, PointsGoods } from '@/types/points'
import { rowsIn } from '@/util/envelope'
import { getPointsColumnList } from '@/util/http/points-mall'
import { cardPrice, planOf } from '@/util/price'

/** Goods of the points mall on the card of all goods. A price in money alone names no points. */
export function cardOf(goods: PointsGoods): Goods {
  const { id, store_name, image, sales } = goods
  const plan = planOf(goods)
  const jifen_name = plan.is_jifen === 1 ? plan.jifen_name : undefined
  return { id, store_name, image, sales, price: cardPrice(plan), jifen_name }
}

/** A category with its goods, one below the other or side by side: a 1 that comes as text means a grid, too. */
export const shelfOf = ({ id, name, type }: PointsCategory) => ({
  name,
  isList: !type || type === 1,
  feed: usePagedList(async (page) => rowsIn(await getPointsColumnList({ id, page, limit: 10 })).map(cardOf), {
    isLast: (next, all) => !next.length || all.length < 10,
  }),
})
