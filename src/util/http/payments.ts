import type { Flag, Id } from '@/types/common'
import type { Agreement, AppleReceipt, RechargeOffer, WalletPayment } from '@/types/payment'
import api from '../api'
import http from './interface'

/** Pays an order from the wallet. */
export const storePayOrder = (payment: WalletPayment) =>
  http.get<{ status: Flag }>('/payapi/Index/pay_order', payment)

/** Proves a purchase in Apple's shop. */
export const sendReceipt = ({ order: order_id, receipt: receipt_data }: AppleReceipt) =>
  api.post<{ status?: Flag }>(
    'payapi/index/pay_order',
    { order_id, paytype: 'apple_iap', receipt_data, type: 'production' },
    { msg: false },
  )

/** Pays for joining a forum. */
export const forumpayorder = ({
  order_id,
  paytype,
  flag,
}: {
  order_id: Id
  paytype: string
  flag?: string
}) => http.post('payapi/index/pay_order', { order_id, paytype, flag })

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
