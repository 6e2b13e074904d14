import api from './../api'
import http from './interface'
import type { Flag, Id } from '@/types/common'
import type { Bill, BillDetail, WalletBalance, WithdrawalRequest } from '@/types/payment'

/** What the wallet holds, or what it lacks to be used. */
export const getWallet = () => api.get<WalletBalance>('payapi/Index/get_my_wallet')

/** One page of what has moved in the wallet; `time` is a month such as "2027-3". */
export const getBills = (query: {
  page: number
  time: string
  order_type: Id
  /** of withdrawals */
  status?: Id
}) => api.get<Bill[]>('payapi/index/get_order_list', { limit: 20, ...query })

export const getBill = (order_id: Id) => api.get<BillDetail>('payapi/index/get_order_detail', { order_id })

interface Outcome {
  status?: Flag
  info?: string
}

export const withdraw = (request: WithdrawalRequest) => http.get<Outcome>('/payapi/index/withdraw', request)

/** A first payment password, or another one: the same cipher text twice. */
export const setPayPassword = (password1: string, password2: string) =>
  api.post<Outcome>('payapi/Index/set_password', { password1, password2 }, { msg: false })

/** Whether this is the payment password, as cipher text. */
export const checkPayPassword = (password: string) =>
  http.get<Outcome>('/payapi/index/check_password', { password })

/** A new payment password for one that was forgotten; `verify` is the code that the bound phone received. */
export const resetPayPassword = (request: { password: string; verify: string }) =>
  http.get<Outcome>('/payapi/index/forget_password', request)
