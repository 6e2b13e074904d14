import api from './../api'
import http from './interface'
import type { Flag, Id } from '@/types/common'
import type { Bill, BillDetail, WithdrawalRequest } from '@/types/payment'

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

/** Whether this is the payment password, as cipher text. */
export const checkPayPassword = (password: string) =>
  http.get<Outcome>('/payapi/index/check_password', { password })

/** A new payment password for one that was forgotten; `verify` is the code that the bound phone received. */
export const resetPayPassword = (request: { password: string; verify: string }) =>
  http.get<Outcome>('/payapi/index/forget_password', request)
