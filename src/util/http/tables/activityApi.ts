import * as activities from '../activities'
import http from '../interface'
import type { ActivityItem, ActivityQuery, NewActivityComment } from '@/types/activity'

export {
  activityThreadReply,
  checkCode,
  checkEvent,
  collect,
  getCheckCode,
  getCheckList,
  getCheckNum,
  getEnrollInfo,
  getEvent,
  getEventCateList,
  inspectCode,
  isMyCheck,
  myCheck,
  myEvent,
  sureCheckCode,
} from '../activities'

/** One page of the activities that match, online and offline: this one sends no `type`. */
export function getEventList(query: Omit<ActivityQuery, 'type'> = {}) {
  const { cate_id, price, order_type, page = 1, limit = 20, search } = query
  const data = { cate_id, price, order_type, page, limit, search }
  return http.post<{ data: ActivityItem[] }>('drapi/event/get_event_list', data)
}

/** Comments on an activity, or answers a comment: this one sends neither mentions nor pictures. */
export const activityPostAdd = ({
  event_id,
  to_reply_id,
  to_reply_uid,
  content,
}: Pick<NewActivityComment, 'event_id' | 'to_reply_id' | 'to_reply_uid' | 'content'>) =>
  http.post('drapi/event/postAdd', { event_id, to_reply_id, to_reply_uid, content })

/** The activities of a forum. Unlike the main table's, kept for ten minutes. */
export const getForumEvent = (query: Parameters<typeof activities.getForumEvent>[0]) =>
  activities.getForumEvent(query, { kept: true })
