import { canReplace } from '@/composables/pay'
import { usePaymentStore } from '@/store/payments'
import type { MemberPlan } from '@/types/member'
import type { CashierOrder } from '@/types/payment'
import { encrypt } from '@/util/cipher'
import { payload } from '@/util/envelope'
import { confirmOrder, createOrder } from '@/util/http/membership'
import { planName } from './plans'

/** Orders a plan; nothing where an earlier order for it may be paid. */
export async function orderPlan(plan: MemberPlan): Promise<CashierOrder | undefined> {
  if (!(await canReplace(`member-${plan.id}`))) return undefined
  const { item_info, order_key } = payload(await confirmOrder(plan.id))
  const { order_id } = payload(await createOrder(item_info.id, encrypt(order_key)))
  usePaymentStore().setLatest(`member-${plan.id}`, order_id)
  return {
    orderId: order_id,
    midKey: order_id,
    type: 'member',
    isType: 4,
    toPage: 9,
    source: 'orderList',
    storeName: planName(plan),
    totalPrice: item_info.selling_price,
  }
}
