import { decrypt } from '../cipher'
import { decline, needLogin, onIphone, pageOf, refuse, signedIn, type Answers, type Ask } from '../answer'
import { buyerOf, type Buyer } from '../community/guests'
import { redeem } from '../community/recharge-cards'
import { prolong, showMembership } from '../community/member-plans'
import { placeOrder } from '../community/orders'
import { columnsForMembers } from '../content/goods'
import { showGoods } from '../mall/store'
import { plans, rights } from '../content/member-plans'

const keyOf = (id: string) => `plan-${id}`
const findPlan = (id: string) => plans.find((plan) => plan.status && String(plan.id) === id)

/** Visitors can buy, too, on iPhones. */
const forBuyers = (answer: (ask: Ask & { buyer: Buyer }) => unknown) => (ask: Ask) => {
  const buyer = buyerOf(ask)
  return buyer ? answer({ ...ask, buyer }) : needLogin()
}

/** Membership of the site: what it brings, what it costs, and cards that are worth one. */
export const memberPlans: Answers = {
  'drapi/membership/get_membership_item': () => plans,
  'drapi/membership/get_membership_right': () => rights,
  'drapi/membership/get_membership_info': forBuyers(
    ({ buyer }) => showMembership(buyer) ?? refuse('未开通会员'),
  ),
  'drapi/membership/get_membership_history': signedIn(
    ({ world, viewer }) => world.plansBought.get(viewer.user.uid) ?? [],
  ),
  'drapi/membership/confirm_order': forBuyers(({ text }) => {
    const plan = findPlan(text('item_id'))
    if (!plan) return decline('该会员已下架')
    const { id, selling_price } = plan
    return { item_info: { id, selling_price }, order_key: keyOf(text('item_id')) }
  }),
  'drapi/membership/create_order': forBuyers((ask) => {
    const { world, buyer, text } = ask
    const plan = findPlan(text('item_id'))
    if (!plan || decrypt(text('midkey')) !== keyOf(text('item_id'))) return decline('订单已失效，请重试')
    const amount = Number(onIphone(ask) ? plan.selling_price_ios : plan.selling_price)
    const order_id = placeOrder(world, {
      uid: buyer.user.uid,
      title: plan.name || '永久会员',
      amount,
      currency: 'money',
      type: 7,
      settle: () => prolong(world, buyer, plan, amount),
    })
    return { order_id }
  }),
  'ebapi/public_api/get_member_product': ({ world }) =>
    world.goods
      .filter(({ is_member_goods, is_member_discount }) => is_member_goods || is_member_discount)
      .map(showGoods),
  'columnapi/public_api/get_member_column': () => columnsForMembers,

  'drapi/com/conversion_secret_key': signedIn(({ world, viewer, text }) =>
    redeem(world, viewer, text('secret_key_num')),
  ),
  'drapi/com/conversion_secret_key_record': signedIn((ask) =>
    pageOf(ask.world.redeemed.get(ask.viewer.user.uid) ?? [], ask, ask.number('limit', 10)),
  ),
}
