import type { Id } from '@/types/common'
import { payOrder } from './pay'

/** Pays an order of the points mall that costs no money, once its buyer has agreed. Tells whether it is paid. */
export async function payWithPoints(order: Id, cost: string) {
  const { confirm } = await uni.showModal({ title: '兑换确认', content: `本次兑换将消耗 ${cost}` })
  if (!confirm) return false
  const { result } = await payOrder({
    order,
    method: 'score',
    shop: 'shopapi',
    bill_type: 'pay_shop_product',
  })
  return result === 'paid'
}
