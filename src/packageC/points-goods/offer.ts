import type { Offer } from '@/types/mall'
import type { PointsGoods } from '@/types/points'

/** Goods of the points mall, as the page of all goods takes them: there is nothing to choose, and no review. */
export const pointsOffer = ({ id, slider_image, image, ...goods }: PointsGoods): Offer => ({
  goods: id,
  title: goods.store_name,
  pictures: slider_image?.length ? slider_image : image ? [image] : [],
  text: goods.description ?? '',
  price: 0,
  stock: Number(goods.stock ?? 0),
  limit: Number(goods.limit_num ?? 0),
  attributes: [],
  combinations: {},
  services: [],
  reviews: { count: 0, good: 0 },
  promotion: {},
})

/** How many have exchanged them, as all screens tell it. */
export const takersOf = ({ sales = 0, ficti = 0 }: PointsGoods) => Number(sales) + Number(ficti)
