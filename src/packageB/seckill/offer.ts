import type { Id } from '@/types/common'
import type { Offer } from '@/types/mall'
import type { FlashDetail } from '@/types/offers'

/** Goods of a flash sale, as their page takes them. */
export function flashOffer(detail: FlashDetail, goods: Id, secKillId: Id): Offer {
  const { storeInfo, productAttr = [], productValue = {}, reply, replyCount = 0, replyChance = 0 } = detail
  const {
    title,
    store_name,
    images,
    image,
    price = 0,
    ot_price,
    stock = 0,
    num,
    description = '',
  } = storeInfo
  return {
    goods,
    title: title || store_name,
    pictures: images?.length ? images : image ? [image] : [],
    text: description,
    price,
    oldPrice: ot_price,
    stock,
    limit: Number(num) || 1,
    attributes: productAttr,
    combinations: productValue,
    services: storeInfo.services ?? [],
    reviews: { latest: reply, count: Number(replyCount), good: replyChance },
    promotion: { secKillId },
  }
}
