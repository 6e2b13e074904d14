import http from './interface'
import type { Id, RowPage } from '@/types/common'
import type { Post } from '@/types/post'
import type { CheckInEntry, PopularUser, RankBoard, ScoreEntry } from '@/types/ranking'
import type { Topic } from '@/types/topic'

/** Members by points. */
export const rankScoreList = () => http.get<ScoreEntry[]>('/commonapi/rank/scoreRankList')

/** Members by check-ins: today, in a row, or in all. */
export const userSignRankList = ({ type }: { type: 'today' | 'continuous' | 'accumulate' }) =>
  http.post<CheckInEntry[]>('/commonapi/rank/userSignRankList', { type })

/** All rankings with their first rows. */
export const rankIndexList = () =>
  http.get<RankBoard[]>('commonapi/rank/RankList', {}, { cache: { cacheTime: 600 } })

/** The most searched words. */
export const rankSearchList = ({ page = 1, row }: RowPage) =>
  http.get<{ keyword: string }[]>('commonapi/rank/SearchRankList', { page, row })

/** The most followed members, of all time or this week, and the user's own place. */
export const rankUserList = ({ type, page = 1, row }: RowPage & { type: 'all' | 'week' }) =>
  http.post<{ list: PopularUser[]; rank?: PopularUser }>('commonapi/rank/UserRankList', {
    type,
    page,
    row,
  })

/** The most read topics. */
export const rankTopicList = ({ page = 1, row }: RowPage) =>
  http.get<Topic[]>('commonapi/rank/TopicRankList', { page, row })

/**
 * The most discussed posts of a kind: 1 posts, 2 videos, 3 short posts, 4 news;
 * `time_type` is 1 for a day, 2 for a week, 3 for 30 days, 4 for all time.
 */
export const rankForumList = ({ type, time_type, page = 1, row }: RowPage & { type: Id; time_type: Id }) =>
  http.post<Post[]>('commonapi/rank/ThreadRankList', { type, time_type, page, row })
