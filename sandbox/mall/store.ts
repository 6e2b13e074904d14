import type { Id } from '../../src/types/common'
import type { CartEntry, ChosenGoods, Goods, Review } from '../../src/types/mall'
import { isMember } from '../../src/util/member'
import { cents, yuan } from '../../src/util/money'
import type { StoredGoods } from '../content/mall/goods'
import type { Member } from '../content/members'
import type { World } from '../world'

/** Something in somebody's cart, or on its way to an order. */
export interface Picked {
  id: number
  uid: Id
  goods: number
  /** the combination */
  unique: string
  count: number
  /** bought at once: it isn't in the cart */
  direct?: boolean
  /** the offer that it is bought in */
  group?: { offer: number; pink?: number }
  sale?: number
}

export const findGoods = (world: World, id: Id | undefined) =>
  world.goods.find((one) => String(one.id) === String(id))

export const combinationOf = (goods: StoredGoods, unique: string) =>
  Object.values(goods.combinations).find((one) => one.unique === unique)

export const showGoods = ({
  id,
  store_name,
  image,
  price,
  ot_price,
  sales,
  services,
  ...more
}: StoredGoods): Goods => ({
  ...{ id, store_name, image, ot_price, sales, services },
  price: price.toFixed(2),
  member_price: more.member_price?.toFixed(2),
  is_member_goods: more.is_member_goods,
  is_member_discount: more.is_member_discount,
  price_project: more.price_project,
})

/** What one piece costs this buyer: an offer has a price of its own. */
export function priceOf(world: World, picked: Picked, viewer?: Member): number {
  const goods = findGoods(world, picked.goods)
  if (!goods) return 0
  const combination = combinationOf(goods, picked.unique)
  const offer = world.groupOffers.find(({ id }) => id === picked.group?.offer)
  const sale = world.flashSales.find(({ id }) => id === picked.sale)
  if (offer) return offer.price
  if (sale) return sale.price
  const forMembers = goods.is_member_discount && isMember(viewer?.membership)
  return Number(
    forMembers ? (combination?.member_price ?? goods.member_price) : (combination?.price ?? goods.price),
  )
}

export const stockOf = (goods: StoredGoods, unique: string) =>
  combinationOf(goods, unique)?.stock ?? goods.stock

export function chosen(world: World, picked: Picked): ChosenGoods {
  const { goods: id, unique } = picked
  const goods = findGoods(world, id)
  if (!goods) return { id, store_name: '已下架' }
  const combination = combinationOf(goods, unique)
  return {
    ...showGoods(goods),
    member_price: combination?.member_price ?? goods.member_price,
    attrInfo: combination && { suk: combination.suk, price: priceOf(world, picked).toFixed(2) },
  }
}

export const showCart = (world: World, picked: Picked): CartEntry => {
  const goods = findGoods(world, picked.goods)
  return {
    id: picked.id,
    cart_num: picked.count,
    truePrice: priceOf(world, picked).toFixed(2),
    trueStock: goods ? stockOf(goods, picked.unique) : 0,
    cart_limit: world.config.cart_limit,
    productInfo: chosen(world, picked),
  }
}

export const pickedBy = (world: World, ids: string) =>
  ids.split(',').flatMap((id) => world.picked.find((one) => String(one.id) === id) ?? [])

export const total = (world: World, picked: Picked[], viewer?: Member) =>
  yuan(picked.reduce((sum, one) => sum + cents(priceOf(world, one, viewer)) * one.count, 0))

/** Drawings go out as files; parcels cost something below a sum. */
export const postage = (world: World, picked: Picked[]) =>
  picked.every(({ goods }) => findGoods(world, goods)?.kind === 1) || total(world, picked) >= 99 ? 0 : 10

export const amountIn = (text: number | string | undefined) => Number(String(text ?? 0).replaceAll(',', ''))

export const reviewsOf = (world: World, goods: Id): Review[] => world.reviews[Number(goods)] ?? []
export const isGood = ({ product_score }: Review) => Number(product_score) >= 4
