import type { Coupon } from '@/components/shop/coupons/coupon'
import type { ColumnOrderPreview } from '@/types/column'
import { cents, yuan } from '@/util/money'

/** What the columns cost together. */
export const sumOf = ({ cartInfo }: ColumnOrderPreview) =>
  yuan(cartInfo.reduce((sum, { truePrice }) => sum + cents(truePrice), 0))

/** What is to be paid: it may be nothing. */
export const toPay = (order: ColumnOrderPreview, coupon?: Coupon) =>
  yuan(
    Math.max(
      0,
      cents(sumOf(order)) - cents(coupon?.off ?? 0) - Math.max(0, cents(order.priceGroup.vipPrice ?? 0) || 0),
    ),
  )
