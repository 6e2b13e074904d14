import api from './../api'
import http from './interface'
import type { Id } from '@/types/common'
import type { MemberOrderPreview, MemberPlan, MemberPurchase, MemberRight, Membership } from '@/types/member'
import type { Agreement } from '@/types/payment'

/** The user's membership; refused for those who have none. Visitors may ask: nobody is sent to sign in. */
export const getMembershipInfo = () =>
  api.get<Membership>('/drapi/membership/get_membership_info', {}, { msg: false })

/** What memberships can be bought. */
export const getMembershipItem = () => http.get<MemberPlan[]>('/drapi/membership/get_membership_item')

/** What members may enjoy. */
export const getMembershipRight = () => http.get<MemberRight[]>('/drapi/membership/get_membership_right')

/** The membership agreement. */
export const getMemberAgreement = () => http.get<Agreement>('/drapi/membership/get_membership_agreement')

/** The memberships that the user bought. */
export const getMembershipHistory = () =>
  http.get<MemberPurchase[]>('/drapi/membership/get_membership_history')

/** Previews the order of a plan. */
export const confirmOrder = (item_id: Id) =>
  http.post<MemberOrderPreview>('/drapi/membership/confirm_order', { item_id })

/** Orders a plan; `midkey` is the preview's `order_key` as cipher text. */
export const createOrder = (item_id: Id, midkey: string) =>
  http.post<{ order_id: Id }>('/drapi/membership/create_order', { item_id, midkey })
