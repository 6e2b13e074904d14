import type { OrderKind } from '@/types/payment'
import { historyBack, isBelow, openInPlace, route, routerTo } from '@/util/navigation'

/** What the cashier tells of a paid order. */
export interface PaidOrder {
  /** the order's id */
  midKey?: string
  type?: Extract<OrderKind, string>
  /** the column that was bought, and its type */
  productId?: string
  opentype?: string
}

interface Way {
  text: string
  go(order: PaidOrder): unknown
}

/** Who came from there goes back. */
const backOr = (open: (url: string) => unknown, url: string) => (isBelow(url) ? historyBack() : open(url))

/** The order's own screen; a kind without one has a button that leads nowhere. */
const toOrder = (path?: string): Way => ({
  text: '查看订单',
  go: ({ midKey }) => path && backOr((url) => routerTo({ url }), route(path, { id: midKey })),
})
const home = (go: Way['go']): Way => ({ text: '回到首页', go })

const ways: Partial<Record<Extract<OrderKind, string>, Way[]>> = {
  shop: [toOrder('/packageB/order/detail'), home(() => routerTo({ url: '/pages/mix-mall/index/index' }))],
  points: [toOrder('/packageC/points-order/detail'), home(() => openInPlace('/packageC/points/index'))],
  book: [
    toOrder('/packageC/columnsOrder/detail'),
    {
      text: '立即阅读',
      go: ({ productId: id, opentype: type }) =>
        backOr(openInPlace, route('/packageC/columnsDetails/columnsDetails', { id, type })),
    },
  ],
  member: [home(() => backOr(openInPlace, '/packageB/member/member-center'))],
  event: [{ text: '查看报名', go: () => routerTo({ url: '/packageC/activity/my_activity' }) }],
}

/** Where the buyer can go now. */
export const waysOn = ({ type = '' }: PaidOrder) =>
  ways[type] ?? [toOrder(), home(() => routerTo({ url: '/pages/user/index' }))]
