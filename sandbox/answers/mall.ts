import type { Column } from '../../src/types/column'
import type { PostGoods } from '../../src/types/post'
import { flag, pageOf, Reply, signedIn, type Answers } from '../answer'
import type { Relation } from '../community/relations'
import { columns as allColumns } from '../content/columns'
import { attachedColumns } from '../content/goods'
import { showGoods } from '../mall/store'
import type { Member } from '../content/members'

const columns = Object.values(attachedColumns)

const those = (list: PostGoods[], own: Relation, { user }: Member) =>
  own.of(user.uid).flatMap((id) => list.find((item) => String(item.id) === id) ?? [])

/** Goods and columns that a member has bought, is about to buy, or has collected. */
export const mall: Answers = {
  // By order, with what was in it.
  'drapi/common/user_buy_product': signedIn((ask) =>
    Object.fromEntries(
      pageOf(those(ask.world.goods.map(showGoods), ask.world.bought, ask.viewer), ask).map((item) => [
        `wx${item.id}`,
        [item],
      ]),
    ),
  ),
  'ebapi/store_api/get_user_collect_product': signedIn((ask) => {
    const own = those([...ask.world.goods.map(showGoods), ...columns], ask.world.favourites, ask.viewer)
    return pageOf(own, ask, ask.number('limit', 10)).map(({ id, store_name, name, image, price }) => ({
      pid: id,
      is_zg: flag(name),
      store_name: store_name ?? name,
      image,
      price,
    }))
  }),
  'ebapi/store_api/collectdelete': signedIn(({ world, viewer, text }) => {
    for (const id of text('productId').split(',')) world.favourites.set(viewer.user.uid, id, false)
    return { info: '删除成功' }
  }),
  'columnapi/column_api/get_collect_list': signedIn(({ world, viewer, text }) =>
    those(columns, world.favourites, viewer)
      .filter(({ type }) => flag(type) === Number(text('is_column')))
      .map((column) => ({
        product: {
          ...column,
          sales: 36 + Number(column.id),
          is_buy: flag(world.bought.has(viewer.user.uid, column.id)),
        },
      })),
  ),
  'columnapi/column_api/delcollect': signedIn(({ world, viewer, text }) => {
    world.favourites.set(viewer.user.uid, text('id'), false)
    return { info: '取消收藏成功' }
  }),
  'columnapi/column_api/search': (ask) => {
    const [field, direction] = ask.text('order').split(' ')
    const found = allColumns.filter(
      ({ name, type = 0 }) =>
        name.includes(ask.text('keyword')) && (!ask.text('type') || type === ask.number('type') - 1),
    )
    const sign = direction === 'asc' ? 1 : -1
    const value = (column: Column) => Number(column[field as 'price' | 'sales'])
    if (field) found.sort((one, other) => sign * (value(one) - value(other)))
    return new Reply({ code: 200, msg: 'ok', data: pageOf(found, ask), count: found.length })
  },
  'ebapi/column_api/send_thread_knowledge': signedIn(({ world, viewer, number }) =>
    those(columns, number('type') === 2 ? world.favourites : world.bought, viewer),
  ),
}
