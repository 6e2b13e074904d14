import api from './../api'
import http from './interface'
import type { Flag, Id } from '@/types/common'
import type { Agreement, AppleReceipt, RechargeOffer } from '@/types/payment'

/** How the payment of an order stands; "SUCCESS" once it is paid. */
export const queryOrder = ({ order_id }: { order_id: Id }) =>
  http.get<{ trade_state: string }>('/payapi/index/queryOrder', { order_id })

/** Gives up an order that isn't paid. */
export const cancelPay = ({ orderId }: { orderId: Id }) => http.post('/payapi/index/cancelPay', { orderId })

/** Proves a purchase in Apple's shop. */
export const sendReceipt = ({ order: order_id, receipt: receipt_data }: AppleReceipt) =>
  api.post<{ status?: Flag }>(
    'payapi/index/pay_order',
    { order_id, paytype: 'apple_iap', receipt_data, type: 'production' },
    { msg: false },
  )

/** The tokens that can be bought, and the user's balance. */
export const topupTokens = () => http.get<RechargeOffer>('/payapi/index/get_recharge_meal')

/** Orders a package of tokens. */
export const rechargeToken = (id: Id) =>
  http.post<{ status: Flag; order_id: Id }>('/payapi/index/recharge_token', { id })

/** A text about the wallet: 1 its agreement, 2 questions and answers. */
export const getPayment = ({ id }: { id: 1 | 2 }) =>
  http.get<Agreement>('/payapi/index/get_payment_agreement', { id })

/** Moves income from promotion into the wallet. */
export const withdrawToWallet = ({ amount }: { amount: number }) =>
  http.post<{ status: Flag }>('/payapi/index/withdraw_to_wallet', { amount })

/** The amounts offered for tipping a post. */
export const getTipAmounts = () => http.get<{ num: number | string }[]>('/drapi/user/getRewardPrice')
