import http from './interface'
import type { Reason, Report } from '@/types/moderation'

/** Reasons for a report. */
export const getReportReason = () => http.get<Reason[]>('/drapi/com/getReportReason')

/** Reports a post. */
export const reportForum = ({ to_uid, content, reason, other_reason }: Report) =>
  http.post('/drapi/com/reportForum', { to_uid, content, reason, other_reason })

/** Reports a comment. */
export const reportComment = ({ to_uid, content, reason, other_reason }: Report) =>
  http.post('/drapi/com/reportComment', { to_uid, content, reason, other_reason })

/** Reports a member. */
export const reportUser = ({ to_uid, reason, other_reason }: Omit<Report, 'content'>) =>
  http.post('/drapi/user/reportUser', { to_uid, reason, other_reason })
