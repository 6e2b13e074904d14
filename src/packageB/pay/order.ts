import type { CashierOrder } from '@/types/payment'
import { decrypt } from '@/util/cipher'

/** The order that another screen hands over; nothing for a text that isn't one. */
export function readOrder(tokenKey = ''): CashierOrder | undefined {
  try {
    const order: unknown = JSON.parse(decrypt(tokenKey))
    return order && typeof order === 'object' ? (order as CashierOrder) : undefined
  } catch {
    return undefined
  }
}

/** An amount with its unit: "￥", or the name of the site's tokens. Activities can cost points besides. */
export function priceOf(
  { canIntegral, scoreName = '', pointsName, pointsNum = '' }: CashierOrder,
  amount: number | string,
  tokens?: string,
  gap = '',
) {
  if (tokens) return `${amount}${gap}${tokens}`
  if (canIntegral) return `￥${amount}+${canIntegral}${scoreName}`
  return pointsName ? `￥${amount}+${pointsNum}${pointsName}` : `￥${amount}`
}
