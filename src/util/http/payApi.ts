import type { Id } from '@/types/common'
import http from './interface'

export { forumconfirmorder, forumcreateorder } from './forums'
export { forumpayorder, getPayment, rechargeToken, topupTokens } from './payments'
export { getUserPaySet } from './system'

/** How the payment of an order stands; "SUCCESS" once it is paid. */
export const queryOrder = ({ order_id }: { order_id: Id }) =>
  http.get<{ trade_state: string }>('/payapi/index/queryOrder', { order_id })

/** Gives up an order that isn't paid. */
export const cancelPay = ({ orderId }: { orderId: Id }) => http.post('/payapi/index/cancelPay', { orderId })
