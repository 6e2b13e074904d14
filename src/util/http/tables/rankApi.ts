import http from '../interface'
import type { Id } from '@/types/common'
import type { Post } from '@/types/post'
import type { RankBoard } from '@/types/ranking'
import type { Topic } from '@/types/topic'

export { rankScoreList, rankUserList, userSignRankList } from '../rankings'

/** All rankings with their first rows, always fresh from the back-end. */
export const rankIndexList = () => http.get<RankBoard[]>('commonapi/rank/RankList')

/** The most searched words, without paging. */
export const rankSearchList = () => http.get<{ keyword: string }[]>('commonapi/rank/SearchRankList')

/** The most read topics, without paging. */
export const rankTopicList = () => http.get<Topic[]>('commonapi/rank/TopicRankList')

/** The most discussed posts of a kind and a period, without paging. */
export const rankForumList = ({ type, time_type }: { type: Id; time_type: Id }) =>
  http.post<Post[]>('commonapi/rank/ThreadRankList', { type, time_type })
