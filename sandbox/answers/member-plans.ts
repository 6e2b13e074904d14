import { decrypt } from '../cipher'
import { decline, pageOf, refuse, signedIn, type Answers } from '../answer'
import { redeem } from '../community/recharge-cards'
import { prolong, showMembership } from '../community/member-plans'
import { placeOrder } from '../community/orders'
import { columnsForMembers, goodsForMembers } from '../content/goods'
import { plans, rights } from '../content/member-plans'

const keyOf = (id: string) => `plan-${id}`
const findPlan = (id: string) => plans.find((plan) => plan.status && String(plan.id) === id)

/** Membership of the site: what it brings, what it costs, and cards that are worth one. */
export const memberPlans: Answers = {
  'drapi/membership/get_membership_item': () => plans,
  'drapi/membership/get_membership_right': () => rights,
  'drapi/membership/get_membership_info': signedIn(
    ({ viewer }) => showMembership(viewer) ?? refuse('未开通会员'),
  ),
  'drapi/membership/get_membership_history': signedIn(
    ({ world, viewer }) => world.plansBought.get(viewer.user.uid) ?? [],
  ),
  'drapi/membership/confirm_order': signedIn(({ text }) => {
    const plan = findPlan(text('item_id'))
    if (!plan) return decline('该会员已下架')
    const { id, selling_price } = plan
    return { item_info: { id, selling_price }, order_key: keyOf(text('item_id')) }
  }),
  'drapi/membership/create_order': signedIn(({ world, viewer, text }) => {
    const plan = findPlan(text('item_id'))
    if (!plan || decrypt(text('midkey')) !== keyOf(text('item_id'))) return decline('订单已失效，请重试')
    const amount = Number(plan.selling_price)
    const order_id = placeOrder(world, {
      uid: viewer.user.uid,
      title: plan.name || '永久会员',
      amount,
      currency: 'money',
      type: 7,
      settle: () => prolong(world, viewer, plan, amount),
    })
    return { order_id }
  }),
  'ebapi/public_api/get_member_product': () => goodsForMembers,
  'columnapi/public_api/get_member_column': () => columnsForMembers,

  'drapi/com/conversion_secret_key': signedIn(({ world, viewer, text }) =>
    redeem(world, viewer, text('secret_key_num')),
  ),
  'drapi/com/conversion_secret_key_record': signedIn((ask) =>
    pageOf(ask.world.redeemed.get(ask.viewer.user.uid) ?? [], ask, ask.number('limit', 10)),
  ),
}
