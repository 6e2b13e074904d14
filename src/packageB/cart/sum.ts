import type { CartEntry } from '@/types/mall'
import { isOn } from '@/util/flag'
import { cents, yuan } from '@/util/money'

/** As many as there are left, where that is known. */
export const countOf = ({ cart_num, trueStock = 0 }: CartEntry) =>
  trueStock > 0 ? Math.min(cart_num, trueStock) : cart_num

/** How many can be chosen. */
export const mostOf = ({ cart_limit, trueStock = Infinity }: CartEntry) =>
  Math.min(Number(cart_limit) || Infinity, Math.max(1, trueStock))

/** What entries cost together; members pay less for some. */
export const sumOf = (entries: CartEntry[], isMember: boolean) =>
  yuan(
    entries.reduce((sum, entry) => {
      const { truePrice, productInfo } = entry
      const { is_member_discount = 0, member_price } = productInfo
      const price = isMember && isOn(is_member_discount) && member_price ? member_price : truePrice
      return sum + cents(price) * countOf(entry)
    }, 0),
  )
