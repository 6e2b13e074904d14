/*
 * Builds the links of the “我的” tab: mall orders with their badges, columns, and tools that depend
 * on switches. All go through `entry`, which fixes the icon folder once for each list.
 * `mallEntries` and `toolEntries` keep nothing and make a new list from what they are given, so
 * changed counts or settings show only after another call; `columnEntries` is fixed. The two
 * exported paths let other code recognise their entries by `target`.
 */
import { Pack, version } from '@/appConstants'
import type { Config, Feature } from '@/types/config'
import type { OrderCounts } from '@/types/mall'

/** A way from the “我的” tab to something of the user's. */
export interface Entry {
  name: string
  target: string
  /** a file that the back-end serves to all its apps */
  icon: string
  /** the tab on which a list of orders starts */
  state?: number
  /** waits there */
  count?: string
}

/**
 * Takes the folder first and the entry later: `tool` with the icon `fluent_settings` gives
 * `user/tool/fluent_settings-24-regular.svg`. `more` is spread last and so wins over the fields
 * before it.
 */
const entry =
  (folder: string) =>
  (name: string, target: string, icon: string, more: Partial<Entry> = {}): Entry => ({
    name,
    target,
    icon: `user/${folder}/${icon}-24-regular.svg`,
    ...more,
  })
const store = entry('store')
const column = entry('column')
const tool = entry('tool')

/** What waits, as a badge has room for it. */
function badge(count: number | string | undefined) {
  // Put as a negation to catch what is not a number, too: undefined, 0 and "0" all give no badge,
  // where `Number(count) <= 0` would let undefined through.
  if (!(Number(count) > 0)) return undefined
  // 99 is shown as it is, 100 becomes "99+".
  return Number(count) > 99 ? '99+' : String(count)
}

export const mallEntries = (waiting: Partial<OrderCounts>): Entry[] => {
  // Several entries share one target and differ only by `state`, the tab to start on. 0 is a real
  // tab, that of all orders, so `state` must be compared with undefined and not tested for truth.
  // Without a `count` key there is no badge.
  const orders = (state: number, count?: keyof OrderCounts) => ({
    state,
    count: count && badge(waiting[count]),
  })
  const order = '/packageB/order/order'
  return [
    store('待付款', order, 'fluent_wallet-credit-card', orders(1, 'non_payment')),
    store('待发货', order, 'fluent_archive', orders(2, 'need_send_order')),
    store('待收货', order, 'fluent_vehicle-car-profile', orders(3, 'wait_order')),
    store('待评价', order, 'fluent_chat', orders(4, 'need_evaluate_order')),
    store('退款/售后', '/packageB/order/returnList', 'fluent_task-list-square', {
      count: badge(waiting.refund_order),
    }),
    store('商品收藏', '/packageB/favorite/favorite', 'fluent_star'),
    store('优惠券', '/packageB/coupon-page/mycoupon', 'fluent_ticket-diagonal'),
    store('购物车', '/packageB/cart/cart', 'fluent_cart'),
    store('我的足迹', '/packageB/history/history', 'fluent_clock'),
    store('全部订单', order, 'fluent_apps-list-detail', orders(0)),
  ]
}

/**
 * `navTo` lets visitors open this one without signing in, by comparing the path.
 */
export const columnOrders = '/packageC/columnsOrder/order'
export const columnEntries: Entry[] = [
  column('我的已购', '/packageC/bookShelf/myBuy', 'fluent__class'),
  column('我的收藏', '/packageC/bookShelf/myCollect', 'fluent__book-star'),
  column('优惠券', '/packageC/coupon-page/mycoupon', 'fluent__ticket-diagonal'),
  column('全部订单', columnOrders, 'fluent__apps-list-detail'),
]

/**
 * `navTo` compares with this path and calls `promote` instead of opening the screen.
 */
export const promotionCentre = '/packageB/promotion-center/index'

interface Circumstances {
  config: Config
  has: (feature: Feature) => boolean
  /** members can be certified */
  certifies: boolean
  /** the user runs a forum */
  administers: boolean
}

/** Some switches are off only as the number 0, others as "0", too: the back-end means it so. */
export function toolEntries({ config, has, certifies, administers }: Circumstances): Entry[] {
  const { wallet_open, com_secret_open, invite_open, invite_code, event, is_check, shop, webhook_power } =
    config
  const hasMall = version.includes(Pack.mall)
  // Only the number 0 switches events off here; "0" or a missing value leaves them on.
  const hasEvents = has('event') && event !== 0
  // Missing and empty values are sorted out first because `Number('')` is 0 and would pass for a
  // switch that is off. 0 and "0" both count as zero.
  const isZero = (value: unknown) => value !== undefined && value !== '' && Number(value) === 0
  // Either switch can end invitations, but they are read differently: `invite_open` is off as 0 or
  // "0", `invite_code` only as the text "0".
  const invites = has('user_invite_rewards') && !isZero(invite_open) && invite_code !== '0'
  const promotes = has('knowledge_distribution') || has('ebapi_distribution')

  // Pairs each entry with its condition, in the order of the screen. Hidden ones are built as well
  // and dropped by the filter below.
  const entries: [Entry, unknown][] = [
    [tool('我的钱包', '/packageB/wallet/wallet', 'fluent_wallet'), wallet_open === '1'],
    [tool('地址管理', '/packageB/address/address', 'fluent_location'), hasMall],
    [tool('我的活动', '/packageC/activity/my_activity', 'fluent_leaf-two'), hasEvents],
    [
      tool('活动核销', '/packageC/activity/verification_activity', 'fluent_scan-dash'),
      hasEvents && is_check !== 0,
    ],
    [
      tool('卡号兑换', '/packageB/rcard/exchange', 'fluent_gift-card'),
      has('secret_key') && com_secret_open === '1',
    ],
    [tool('积分', '/user/sign-in/sign-in', 'fluent_book-coins'), true],
    [tool('邀请好友', '/packageB/promotion-center/reward-friend', 'fluent_people'), invites],
    [tool('推广中心', promotionCentre, 'fluent_people-community'), promotes],
    [tool('积分商城', '/packageC/points/index', 'fluent_gift'), has('shop') && !isZero(shop)],
    [tool('消息订阅', '/user/webhook/list', 'fluent_alert'), !isZero(webhook_power)],
    [tool('联系客服', '/packageA/set/contact', 'fluent_call'), true],
    [tool('设置', '/packageA/set/set', 'fluent_settings'), true],
  ]
  // Three entries are unconditional (积分, 联系客服 and 设置), so at least three remain and the places
  // counted from the end below do exist.
  const shown = entries.filter(([, isShown]) => isShown).map(([one]) => one)
  // These two keep their distance from the end, whatever else shows.
  if (certifies && has('attestation'))
    shown.splice(-3, 0, tool('认证中心', '/packageC/renzheng/index', 'fluent_scan-person'))
  // Comes after the certification entry, yet is not moved by it: -2 counts from the end and lands
  // right before 联系客服 and 设置.
  if (administers) {
    // `config.community` is read just here, so this function needs it only for users who run a
    // forum.
    const name = `${config.community.forum_name}管理`
    shown.splice(-2, 0, tool(name, '/user/admin/mine', 'fluent_clipboard-pulse'))
  }
  return shown
}
