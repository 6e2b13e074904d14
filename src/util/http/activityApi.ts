import type { ActivityItem, ActivityQuery, NewActivityComment } from '@/types/activity'
import type { Id, LimitPage } from '@/types/common'
import http from './interface'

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
} from './activities'

/** One page of the activities that match, online and offline: this one sends no `type`. */
export function getEventList(query: Omit<ActivityQuery, 'type'> = {}) {
  const { cate_id, price, order_type, page = 1, limit = 20, search } = query
  const data = { cate_id, price, order_type, page, limit, search }
  return http.post<{ data: ActivityItem[] }>('drapi/event/get_event_list', data)
}

/** The activities of a forum: this one answers from the cache for ten minutes. */
export const getForumEvent = ({ forum_id, page = 1, limit = 20 }: LimitPage & { forum_id: Id }) =>
  http.post<{ data: ActivityItem[] }>(
    'drapi/event/get_forum_event',
    { forum_id, page, limit },
    { cache: { cacheTime: 600, uni: forum_id } },
  )

/** Comments on an activity, or answers a comment: this one sends neither mentions nor pictures. */
export const activityPostAdd = ({
  event_id,
  to_reply_id,
  to_reply_uid,
  content,
}: Pick<NewActivityComment, 'event_id' | 'to_reply_id' | 'to_reply_uid' | 'content'>) =>
  http.post('drapi/event/postAdd', { event_id, to_reply_id, to_reply_uid, content })
