import http from './interface'
import type { Id, RowPage } from '@/types/common'
import type { Post } from '@/types/post'
import type { Topic, TopicClass } from '@/types/topic'

/** The classes of topics. */
export const getTopicClassList = () => http.get<TopicClass[]>('/drapi/com/topic_class_list')

/** The topics of a class. */
export const getTopicList = ({ page, row, class_id }: RowPage & { class_id: Id }) =>
  http.post<Topic[]>('/drapi/com/topic_list', { page, row, class_id })

/** The hot topics, of a class or of all. */
export const getHotTopicList = ({ class_id }: { class_id?: Id } = {}) =>
  http.post<Topic[]>('/drapi/com/hot_topic_list', { class_id })

/** Topics that a post can be given, by class. */
export const getSendTopic = () => http.get<{ name: string; topic: Topic[] }[]>('/drapi/com/sendTopic')

/** A topic. */
export const topicDetilInfo = ({ id }: { id: Id }) => http.post<Topic>('/drapi/com/topic_detail', { id })

/** Its posts, each in a list of its own. */
export const getTopicDetailList = ({ id, type, page, row }: RowPage & { id: Id; type: 'hot' | 'new' }) =>
  http.post<Post[][]>('/drapi/com/topic_weibo_list', { id, type, page, row })

/** Follows a topic. */
export const followTopic = ({ oid }: { oid: Id }) => http.post('/drapi/common/followTopic', { oid })

/** No longer follows a topic. */
export const followTopicDel = ({ oid }: { oid: Id }) => http.post('/drapi/common/followTopicDel', { oid })
