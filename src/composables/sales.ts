import type { Id } from '@/types/common'
import type { CashierOrder, OrderKind, OrderRecord } from '@/types/payment'
import api from '@/util/api'
import { answerText, isRefused } from '@/util/envelope'
import { emitEvent } from '@/util/events'
import { isOn } from '@/util/flag'
import { route } from '@/util/navigation'
import { needsPassword, type PayMethod } from '@/util/payment-words'
import { msg } from '@/util/toast'
import type { Shop } from './pay-try'
import { clearUnsent } from './unsent'

/** What the cashier must know of a kind of order. */
export interface Sale {
  /** whom WeChat Pay is asked from; the wallet's own back-end answers for all other methods */
  shop?: Shop
  /** asks for the order's own record; without it the hand-over tells the amount */
  record?: (id: Id) => Promise<OrderRecord | undefined>
  /** what takes the cashier's place; without an address the success screen */
  paid?: (order: CashierOrder, how: { method: PayMethod; record?: OrderRecord }) => string | undefined
  /** after a service's failure */
  failed?: (order: CashierOrder) => string
  /** once the buyer has confirmed to give up; without it one screen back */
  left?: (order: CashierOrder) => string
  /** giving up isn't asked about */
  unasked?: true
  /** giving up cancels the order */
  cancels?: true
  /** a paid order closes all other screens */
  closesAll?: true
  /** where the next screen finds `successTip` */
  tip?: 'postSendMessage' | 'boxAmaze' | 'luckPaySuccessTip'
  /** what else the payment brings to an end */
  ends?: (order: CashierOrder) => void
}

const recordOf =
  (path: string, method: 'get' | 'post' = 'post') =>
  async (uni: Id) => {
    const answer = await api[method]<OrderRecord>(path, { uni })
    if (!isRefused(answer)) return answer.data
    msg(answerText(answer))
  }

type Way = (order: CashierOrder) => string
const mallOrder: Way = ({ orderId, type = '' }) => route('/packageB/order/detail', { id: orderId, type })
const columnOrder: Way = ({ orderId, type }) => route('/packageC/columnsOrder/detail', { id: orderId, type })
const memberCentre: Way = () => '/packageB/member/member-center'
const recharge: Way = () => '/packageB/wallet/recharge'
const forum: Way = ({ fid }) => route('/packageA/forum-detail/index', { fid })
const box: Way = ({ boxId }) => route('/packageD/blind-box/detail', { id: boxId })
const fortune: Way = () => '/packageD/blind-box/luck'

const goods: Sale = { shop: 'ebapi', failed: mallOrder, left: mallOrder }

const sales: Record<Exclude<OrderKind, 1> | 'box' | 'fortune', Sale> = {
  '': goods,
  shop: { ...goods, record: recordOf('ebapi/user_api/get_order') },
  book: {
    shop: 'ebapi',
    record: recordOf('columnapi/user_api/get_order'),
    paid(_, { method, record }) {
      const isColumn = isOn(record?.cartInfo?.[0]?.productInfo?.is_column)
      const query = { is_column: isColumn ? 1 : 0 }
      return needsPassword(method) ? undefined : route('/packageC/bookShelf/myBuy', query)
    },
    failed: columnOrder,
    left: columnOrder,
  },
  points: {
    shop: 'shopapi',
    record: recordOf('shopapi/user_api/get_order', 'get'),
    failed: ({ id }) => route('/packageC/points-goods/detail', { id }),
    unasked: true,
  },
  member: {
    paid: (order, { method }) => (needsPassword(method) ? undefined : memberCentre(order)),
    failed: memberCentre,
  },
  token: { paid: recharge, failed: recharge },
  forum: { paid: forum, failed: forum, left: forum },
  question: {
    paid: ({ fid }) =>
      fid
        ? route('/packageA/forum-detail/normal', { fid })
        : route('/packageA/ucard/ucard', { forumType: 12 }),
    cancels: true,
    closesAll: true,
    tip: 'postSendMessage',
  },
  question_look: {
    paid: ({ fid }) => route('/packageA/post-page/post-page', { id: fid }),
    cancels: true,
    closesAll: true,
  },
  event: {
    failed: ({ id }) => route('/packageC/activity/detail', { id }),
    left: ({ id }) => route('/packageC/activity/apply', { id }),
    ends({ id }) {
      clearUnsent('activity', id)
      emitEvent('refreshlist')
    },
  },
  box: {
    paid: ({ boxId, orderId }) => route('/packageD/blind-box/detail', { id: boxId, orderId }),
    failed: box,
    left: box,
    cancels: true,
    tip: 'boxAmaze',
  },
  fortune: {
    paid: ({ orderId }) => route('/packageD/blind-box/luck', { order_id: orderId }),
    failed: fortune,
    left: fortune,
    cancels: true,
    tip: 'luckPaySuccessTip',
  },
}

export function saleOf({ type = '', toPage }: CashierOrder): Sale {
  if (Number(type) === 1) return Number(toPage) === 21 ? sales.fortune : sales.box
  return sales[type as Exclude<OrderKind, 1>] ?? goods
}

/** Where an order's buyer reads that it is paid. */
export const successScreen: Way = ({ orderId, type = '', productId = '', opentype = '' }) =>
  route('/packageB/pay/pay_success', { midKey: orderId, type, productId, opentype })
