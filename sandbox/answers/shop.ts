import type { GoodsDetail } from '../../src/types/mall'
import { flag, pageOf, Reply, signedIn, type Answers, type Ask } from '../answer'
import { shelve } from '../columns/shelf'
import { now } from '../community/clock'
import { categories, kinds, within } from '../content/mall/goods'
import type { Category } from '../../src/types/mall'
import { obstacle } from '../mall/groups'
import {
  findGoods,
  isGood,
  pickedBy,
  reviewsOf,
  showCart,
  showGoods,
  stockOf,
  type Picked,
} from '../mall/store'

/** The mall says how it went by `code`, and puts its words into `msg`. */
export const sorry = (msg: string) => new Reply({ code: 400, msg })
export const fine = (msg: string, data?: unknown) => new Reply({ code: 200, msg, data })

const counted = ({ world }: Ask, tree: Category[]): Category[] =>
  tree.map((one) => {
    const all = within(Number(one.id))
    return {
      ...one,
      product_count: world.goods.filter(({ cate }) => all.includes(cate)).length,
      child: one.child && counted({ world } as Ask, one.child),
    }
  })

/** Goods by kind, category, word and order. */
function list(ask: Ask) {
  const { world, text, number } = ask
  const among = number('sid') ? within(number('sid')) : undefined
  const found = world.goods.filter(
    ({ kind, cate, store_name }) =>
      (!number('cid') || kind === number('cid')) &&
      (!among || among.includes(cate)) &&
      store_name.includes(text('keyword').trim()),
  )
  if (text('salesOrder')) found.sort((one, other) => other.sales - one.sales)
  if (text('news')) found.sort((one, other) => other.id - one.id)
  if (text('priceOrder'))
    found.sort((one, other) => (text('priceOrder') === 'asc' ? 1 : -1) * (one.price - other.price))
  return pageOf(found, ask, number('limit', 10)).map(showGoods)
}

function details({ world, viewer, text }: Ask): GoodsDetail | Reply {
  const goods = findGoods(world, text('id'))
  if (!goods) return sorry('商品已下架')
  goods.browse++
  if (viewer) {
    world.views = world.views.filter(({ uid, goods: id }) => uid !== viewer.user.uid || id !== goods.id)
    world.views.unshift({ id: now(world), uid: viewer.user.uid, goods: goods.id, time: now(world) })
  }
  const { slider_image, description, stock, sales, browse, give_integral, choices, combinations } = goods
  const all = reviewsOf(world, goods.id)
  const earns = flag(viewer?.promotion.is_seller)
  return {
    storeInfo: {
      ...showGoods(goods),
      ...{ slider_image, description, stock, browse, give_integral, services: goods.services },
      fsales: sales,
      userCollect: world.favourites.has(viewer?.user.uid, goods.id),
      seller_back: earns ? (goods.price / 20).toFixed(2) : undefined,
    },
    productAttr: choices.map(([attr_name, values]) => ({
      attr_name,
      attr_value: values.map((attr) => ({ attr })),
    })),
    productValue: Object.fromEntries(
      Object.entries(combinations).map(([choice, { strip_num, ...one }]) => [
        choice,
        earns ? { ...one, strip_num } : one,
      ]),
    ),
    reply: all[0],
    replyCount: all.length,
    replyChance: all.length ? Math.round((100 * all.filter(isGood).length) / all.length) : 0,
  }
}

/** Puts goods into the cart, or on their way to an order. */
function pick(ask: Ask & { viewer: NonNullable<Ask['viewer']> }, direct: boolean): Picked | Reply {
  const { world, viewer, text, number } = ask
  const { uid } = viewer.user
  const goods = findGoods(world, text('productId'))
  const unique = text('uniqueId')
  if (!goods) return sorry('商品已下架')
  const sale = world.flashSales.find(({ id }) => id === number('secKillId'))
  if (sale && sale.stop <= now(world)) return sorry('活动已结束')
  const full = number('pinkId') && obstacle(world, number('pinkId'), uid)
  if (full) return sorry(full)
  const known = direct
    ? undefined
    : world.picked.find(
        (one) => !one.direct && one.uid === uid && one.goods === goods.id && one.unique === unique,
      )
  const count = number('cartNum', 1) + (known?.count ?? 0)
  if (count > (sale?.stock ?? stockOf(goods, unique))) return sorry('库存不足')
  if (known) return Object.assign(known, { count })
  const picked: Picked = {
    id: 9000 + ++world.pickedSoFar,
    ...{ uid, goods: goods.id, unique, count, direct },
    sale: sale?.id,
    group: number('combinationId')
      ? { offer: number('combinationId'), pink: number('pinkId') || undefined }
      : undefined,
  }
  world.picked.push(picked)
  return picked
}

const inCart = ({ world, viewer }: Ask) =>
  world.picked.filter(({ uid, direct }) => uid === viewer?.user.uid && !direct)

/** What the mall sells, and who wants it. */
export const shop: Answers = {
  'ebapi/public_api/get_store_set': () => kinds,
  'ebapi/store_api/get_product_category': (ask) => counted(ask, categories),
  'ebapi/store_api/get_product_list': list,
  'ebapi/store_api/get_routine_hot_search': () => ['小青瓦', { title: '两层带院' }, '壁炉', '竹椅', '化粪池'],
  'ebapi/public_api/get_index_groom_list': ({ world }) => ({
    list: world.goods.filter(({ id }) => id % 7 === 0).map(showGoods),
  }),
  'ebapi/public_api/get_cart_limit': ({ world }) => fine(String(world.config.cart_limit ?? 0)),
  'ebapi/store_api/details': details,
  'commonapi/index/get_site_service': () => ({
    service_code: '/api/codes/1',
    shop_phone: '400-000-0000',
    site_service_identity: '官方客服',
    site_service_introduce: '图纸、发货、退换，都可以问我',
    site_service_nickname: '小营',
    site_service_avatar: '/api/pictures/avatar-2-128x128.svg',
  }),

  'ebapi/auth_api/set_cart': signedIn((ask) => {
    if (ask.text('type') === 'is_zg') {
      const shelved = shelve(ask)
      return typeof shelved === 'string' ? sorry(shelved) : fine('加入书架成功', { cartId: shelved.id })
    }
    const picked = pick(ask, false)
    return picked instanceof Reply ? picked : fine('加入购物车成功', { cartId: picked.id })
  }),
  'ebapi/auth_api/now_buy': signedIn((ask) => {
    const picked = pick(ask, true)
    return picked instanceof Reply ? picked : fine('ok', { cartId: picked.id })
  }),
  'ebapi/auth_api/get_cart_num': signedIn((ask) => inCart(ask).length),
  'ebapi/auth_api/get_cart_list': signedIn((ask) => ({
    valid: inCart(ask)
      .reverse()
      .map((picked) => showCart(ask.world, picked)),
    invalid: [],
  })),
  'ebapi/auth_api/change_cart_num': signedIn(({ world, text, number }) => {
    const [picked] = pickedBy(world, text('cartId'))
    const goods = findGoods(world, picked?.goods)
    if (!picked || !goods) return sorry('商品已下架')
    if (number('cartNum') > stockOf(goods, picked.unique)) return sorry('库存不足')
    picked.count = number('cartNum')
    return fine('修改成功')
  }),
  'ebapi/auth_api/remove_cart': signedIn(({ world, viewer, text }) => {
    const gone = pickedBy(world, text('ids')).filter(({ uid }) => uid === viewer.user.uid)
    world.picked = world.picked.filter((one) => !gone.includes(one))
    return fine('删除成功')
  }),

  'ebapi/store_api/collect_product': signedIn(({ world, viewer, text }) => {
    const { uid } = viewer.user
    // Columns have one request for both ways.
    const on = !text('is_zg') || !world.favourites.has(uid, text('productId'))
    world.favourites.set(uid, text('productId'), on)
    return fine(on ? '收藏成功' : '取消收藏成功')
  }),
  'ebapi/store_api/uncollect_product': signedIn(({ world, viewer, text }) => {
    world.favourites.set(viewer.user.uid, text('productId'), false)
    return fine('取消收藏成功')
  }),
  'ebapi/store_api/getviewlist': signedIn((ask) => {
    const own = ask.world.views.filter(({ uid }) => uid === ask.viewer.user.uid)
    return {
      data: pageOf(own, ask, 10).map(({ id, goods, time }) => {
        const found = findGoods(ask.world, goods)
        return {
          id,
          product_id: goods,
          add_time: Math.floor(time / 1000),
          store_data: found && showGoods(found),
        }
      }),
      count: own.length,
    }
  }),
  'ebapi/store_api/viewdelete': signedIn(({ world, viewer, text }) => {
    const gone = text('views').split(',')
    world.views = world.views.filter(({ id, uid }) => uid !== viewer.user.uid || !gone.includes(String(id)))
    return fine('删除成功')
  }),
}
