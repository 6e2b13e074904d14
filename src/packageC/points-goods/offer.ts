import type { Offer } from '@/types/mall'
import type { PointsGoods } from '@/types/points'

/** Goods of the points mall, as the page of all goods takes them: there is nothing to choose, and no review. */
export const offerOf = ({ id, slider_image, image, ...goods }: PointsGoods): Offer => ({
  goods: id,
  title: goods.store_name,
  pictures: slider_image?.length ? slider_image : image ? [image] : [],
  text: goods.description ?? '',
  price: 0,
  stock: goods.stock ?? 0,
  limit: goods.limit_num ?? 0,
  attributes: [],
  combinations: {},
  services: [],
  reviews: { count: 0, good: 0 },
  promotion: {},
})
