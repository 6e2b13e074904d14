import type { Id } from '@/types/common'
import { routerTo } from './navigation'

/** Screens that messages name by a key; a path that ends in "=" takes the message's id. */
const screens = new Map(
  Object.entries({
    shop_detail: '/packageB/order/detail?id=',
    thread: '/packageA/post-page/post-page?id=',
    reply: '/packageA/post-page/post-page?id=',
    store_order: '/packageB/order/detail?id=',
    store_order_zg: '/packageC/columnsOrder/detail?id=',
    shop_order: '/packageC/points-record/index',
    promotion_center: '/packageB/promotion-center/index',
    my: '/pages/user/index',
    promotion_order: '/packageB/promotion-center/order-detail',
    certification_details: '/packageC/renzheng/detail?id=',
    cash_out: '/packageB/promotion-center/cash-record',
    promotion_team: '/packageB/promotion-center/my-team',
    column_details: '/packageC/columnsDetails/columnsDetails?id=',
    qiandao: '/user/sign-in/sign-in',
    score_log: '/packageC/points/my-points',
    thread_apply: '/user/admin/review',
    user_apply: '/user/admin/apply-user',
    forum: '/packageA/forum-detail/index?fid=',
    contact_customer_service: '/packageA/set/contact',
    apply: '/user/admin/apply-user',
    question_detail: '/packageA/post-page/post-page?id=',
    answer_detail: '/packageB/question/user-answer?answerId=',
    box_order: '/packageD/blind-box/order-detail?orderId=',
    loot_order: '/packageD/blind-box/order-luck-detail?orderId=',
    loot_open: '/packageD/blind-box/gem-detail?id=',
    loot_back: '/packageD/blind-box/my-lucky',
    withdrawal: '/packageB/wallet/withdraw_plan?type=5&order_id=',
  }),
)

/** Opens the screen that a message leads to; nothing for a key that it doesn't know. */
export function messageRouteHandler({ route = '', link_id }: { route?: string; link_id?: Id }) {
  const screen = screens.get(route)
  if (screen) routerTo({ url: screen.endsWith('=') ? screen + encodeURIComponent(link_id ?? '') : screen })
}
