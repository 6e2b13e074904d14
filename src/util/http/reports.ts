import type { Reason, Report } from '@/types/moderation'
import http from './interface'

/** Reasons for a report. */
export const getReportReason = () => http.get<Reason[]>('/drapi/com/getReportReason')
export const getReportReasonApi = getReportReason

/** Reports a post. */
export const reportForum = ({ to_uid, content, reason, other_reason }: Report) =>
  http.post('/drapi/com/reportForum', { to_uid, content, reason, other_reason })

/** Reports a comment. */
export const reportComment = ({ to_uid, content, reason, other_reason }: Report) =>
  http.post('/drapi/com/reportComment', { to_uid, content, reason, other_reason })

/** Reports a member. */
export const reportUser = ({ to_uid, reason, other_reason }: Omit<Report, 'content'>) =>
  http.post('/drapi/user/reportUser', { to_uid, reason, other_reason })

// The same without the reporter's own words.

type ListedReason = Omit<Report, 'other_reason'>

/** Reports a post. */
export const reportForumApi = ({ to_uid, content, reason }: ListedReason) =>
  http.post('/drapi/com/reportForum', { to_uid, content, reason })

/** Reports a comment. */
export const reportCommentApi = ({ to_uid, content, reason }: ListedReason) =>
  http.post('/drapi/com/reportComment', { to_uid, content, reason })

/** Reports a member, among the comments. */
export const reportUserApi = ({ to_uid, reason }: Omit<ListedReason, 'content'>) =>
  http.post('/drapi/com/reportComment', { to_uid, reason })
