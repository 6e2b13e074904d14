import type { Config } from '@/types/config'
import type { GoodsDetail, Offer } from '@/types/mall'

/** Goods of the mall, as their page takes them. */
export function mallOffer(detail: GoodsDetail, { cart_limit }: Pick<Config, 'cart_limit'>): Offer {
  const { storeInfo, productAttr = [], productValue = {}, reply, replyCount = 0, replyChance = 0 } = detail
  const { id, store_name, slider_image, image, description = '', price = 0, ot_price } = storeInfo
  return {
    goods: id,
    title: store_name,
    pictures: slider_image?.length ? slider_image : image ? [image] : [],
    text: description,
    price,
    oldPrice: ot_price,
    stock: storeInfo.stock,
    limit: Number(cart_limit) || 0,
    attributes: productAttr,
    combinations: productValue,
    services: storeInfo.services ?? [],
    reviews: { latest: reply, count: Number(replyCount), good: replyChance },
    promotion: {},
  }
}
