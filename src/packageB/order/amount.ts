import type { Coupon } from '@/components/shop/coupons/coupon'
import type { OrderPreview } from '@/types/mall'
import { cents, yuan } from '@/util/money'

interface Parts {
  priceGroup: OrderPreview['priceGroup']
  coupon?: Coupon
  /** yuan that points take off */
  points?: number
}

/** What is to be paid: at least a cent. */
export const toPay = ({ priceGroup, coupon, points = 0 }: Parts) =>
  yuan(
    Math.max(
      1,
      cents(priceGroup.totalPrice) +
        (cents(priceGroup.storePostage ?? 0) || 0) -
        cents(coupon?.off ?? 0) -
        cents(points),
    ),
  )
