import http from './interface'
import type {
  Activity,
  ActivityCategory,
  ActivityComments,
  ActivityItem,
  ActivityQuery,
  NewActivityComment,
  PointsOffer,
  SignUpAnswer,
  SignUpForm,
  SubmittedField,
  Ticket,
  TicketCheck,
  VerifiedTicket,
} from '@/types/activity'
import type { Flag, Id, LimitPage } from '@/types/common'
import type { FormValues } from '@/types/form'

/** The categories of activities. */
export const getEventCateList = () => http.get<ActivityCategory[]>('/drapi/event/get_event_cate_list')

/** One page of the activities that match. */
export function getEventList(query: ActivityQuery = {}) {
  const { cate_id, price, order_type, page = 1, limit = 20, search, type } = query
  const data = { cate_id, price, order_type, page, limit, search, type }
  return http.post<{ data: ActivityItem[] }>('drapi/event/get_event_list', data)
}

/** An activity. */
export const getEvent = (id: Id) => http.get<Activity>('drapi/event/get_event', { id })

/** What is to be filled in and paid by those who sign up. */
export const signUpForm = (id: Id) => http.get<SignUpForm>('drapi/event/enroll_event', { id })

/** Signs the user up. Where points could take a part of the price, `spends` says whether they do. */
export function signUp(event_id: Id, values: FormValues, offer?: PointsOffer & { spends: boolean }) {
  const points = offer && {
    is_deduction: offer.spends ? '1' : '0',
    can_money: offer.can_money,
    can_integral: offer.can_integral,
  }
  return http.post<SignUpAnswer>('drapi/event/enroll', { ...values, ...points, event_id })
}

/** Activities that the user signed up for, collected or started; all of them without `type`. */
export const myEvent = ({
  type,
  page = 1,
  limit = 20,
}: LimitPage & { type?: 'enroll' | 'collect' | 'my_event' } = {}) =>
  http.get<{ data: ActivityItem[] }>('drapi/event/my_event', { type, page, limit })

/** Whether an activity can still be opened; it may have been cancelled. */
export const checkEvent = (event_id: Id) => http.post('drapi/event/check_event_status', { event_id })

/** Collects an activity, or takes it out of the collection. */
export const collect = (event_id: Id) => http.post('drapi/event/collect', { event_id })

/** What the user filled in when signing up. */
export const getEnrollInfo = (event_id: Id) =>
  http.get<SubmittedField[]>('drapi/event/get_enroll_info', { event_id })

/** The user's ticket. */
export const getCheckCode = (event_id: Id) => http.get<Ticket>('drapi/event/get_check_code', { event_id })

/** The activities of a forum; `kept`: an answer of the last ten minutes does. */
export const getForumEvent = (
  { forum_id, page = 1, limit = 20 }: LimitPage & { forum_id: Id },
  { kept = false } = {},
) =>
  http.post<{ data: ActivityItem[] }>(
    'drapi/event/get_forum_event',
    { forum_id, page, limit },
    kept ? { cache: { cacheTime: 600, uni: forum_id } } : {},
  )

/** The comments on an activity; `type` is their order. */
export const activityThreadReply = ({
  event_id,
  page = 1,
  limit = 20,
  type,
}: LimitPage & { event_id: Id; type?: number }) =>
  http.post<ActivityComments>('drapi/event/threadReply', { event_id, page, limit, type })

/** Comments on an activity, or answers a comment. */
export function activityPostAdd(comment: NewActivityComment) {
  const { event_id, to_reply_id, to_reply_uid, content, is_at, at_user, at_department, image } = comment
  const data = { event_id, to_reply_id, to_reply_uid, content, is_at, at_user, at_department, image }
  return http.post('drapi/event/postAdd', data)
}

/** Whether the user verifies tickets and so sees the activities started. */
export const isMyCheck = () => http.post<{ is_show: Flag }>('drapi/event/is_my_check')

/** Activities whose tickets the user verifies: now, or in the past; all of them without `type`. */
export const myCheck = ({ type, page = 1, limit = 20 }: LimitPage & { type?: 'start' | 'end' } = {}) =>
  http.post<{ data: ActivityItem[] }>('drapi/event/my_check', { type, page, limit })

/** How many tickets of an activity were verified, by the user and by all. */
export const getCheckNum = (event_id: Id) =>
  http.post<{ now: number; all: number }>('drapi/event/get_check_num', { event_id })

/** Tickets of an activity that the user or anybody verified; all of them without `type`. */
export const getCheckList = ({
  type,
  page = 1,
  limit = 20,
  event_id,
}: LimitPage & { type?: 'my' | 'all'; event_id: Id }) =>
  http.post<{ data: VerifiedTicket[] }>('drapi/event/get_check_list', { type, page, limit, event_id })

/** Whether a ticket code can be verified. */
export const inspectCode = (code: string) => http.post('drapi/event/inspect_code', { code })

/** The ticket behind a code. */
export const checkCode = (code: string) => http.post<TicketCheck>('drapi/event/check_code', { code })

/** Verifies a ticket. */
export const sureCheckCode = (code: string) => http.post('drapi/event/sure_check_code', { code })
