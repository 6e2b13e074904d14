import type { Offer } from '@/types/mall'
import type { GroupOfferDetail } from '@/types/offers'

/** A group offer, as goods pages take it: bought in a group, or alone as all goods of the mall. */
export function groupOffer(detail: GroupOfferDetail, inGroup: boolean): Offer {
  const { storeInfo, reply, replyCount = 0, replyChance = 0 } = detail
  const { id, product_id, title, images, image, price, product_price, stock = 0 } = storeInfo
  return {
    goods: product_id,
    title,
    pictures: images?.length ? images : image ? [image] : [],
    text: storeInfo.description ?? '',
    price,
    oldPrice: product_price,
    stock,
    limit: 0,
    attributes: storeInfo.productAttr ?? [],
    combinations: storeInfo.productValue ?? {},
    services: [],
    reviews: { latest: reply, count: Number(replyCount), good: replyChance },
    promotion: inGroup ? { combinationId: id } : {},
  }
}
