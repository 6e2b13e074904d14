import type { MemberPlan } from '@/types/member'
import { isOn } from '@/util/flag'

/** The plans on sale. On iPhones Apple sells those that it knows, at prices of its own. */
export function plansOnSale(plans: MemberPlan[], isIphone: boolean): MemberPlan[] {
  const onSale = plans.filter(({ status }) => isOn(status))
  if (!isIphone) return onSale
  return onSale
    .filter(({ apple_iap_id }) => apple_iap_id)
    .map((plan) => ({ ...plan, selling_price: plan.selling_price_ios ?? plan.selling_price }))
}

/** What Apple's shop calls them. */
export const productsOf = (plans: MemberPlan[]) => plans.flatMap(({ apple_iap_id }) => apple_iap_id || [])

export const planName = ({ name, finite }: MemberPlan) => name || (Number(finite) ? '' : '永久会员')
