import type { PostGoods } from '../../src/types/post'
import { flag, pageOf, signedIn, type Answers } from '../answer'
import { showColumn } from '../columns/store'
import type { Relation } from '../community/relations'
import { showGoods } from '../mall/store'
import type { Member } from '../content/members'
import type { World } from '../world'

const columns = ({ columns }: World): PostGoods[] => columns.map((column) => showColumn(column))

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
    const own = those(
      [...ask.world.goods.map(showGoods), ...columns(ask.world)],
      ask.world.favourites,
      ask.viewer,
    )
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
  'ebapi/column_api/send_thread_knowledge': signedIn(({ world, viewer, number }) =>
    those(columns(world), number('type') === 2 ? world.favourites : world.bought, viewer),
  ),
}
