import http from '../interface'
import type { Id } from '@/types/common'
import type { ModerationAction } from '@/types/moderation'
import type { Post } from '@/types/post'

export { getBanTimeAndReason, getUserPower } from '../core'
export { getBlockPower, joinBlock } from '../forums'
export {
  forumAdminApply,
  forumAdminApplyList,
  forumAdminList,
  forumAdminMemberList,
  forumInfoAdmin,
  getBanUserList,
  getDelateReason,
  getMemberListSearchResult,
  getforumadminscoreloglist,
  getuserhavescore,
  isForumAdmin,
  myForumAdminList,
  prohibit,
  relieveProhibit,
  reviewForumAdmin,
  reviewForumMember,
  reviewPostContentList,
  reviewThreadContentApply,
} from '../moderation'
export { deletePostApi } from '../posts'
export { blackList, getBlackList } from '../profile'
export { deleteComment } from '../replies'
export { getReportReason, reportComment, reportForum, reportUser } from '../reports'
export {
  getForumSet,
  getReportReasonApi,
  reportCommentApi,
  reportForumApi,
  reportUserApi,
  sendThreadPower,
} from './index'

/** Pins, marks or rewards a post. Unlike the main table's, leaves the cached lists as they are. */
export const forumManagement = ({
  type,
  is_on,
  id,
  end_time = '',
  reward,
  reward_explain,
  custom,
}: ModerationAction) =>
  http.post('/drapi/com/management', { type, is_on, id, end_time, reward, reward_explain, custom })

/** Posts that go with a post. Unlike the main table's, never from the cache. */
export const getThreadRecommend = ({ id }: { id: Id }) =>
  http.post<Post[]>('/drapi/common/getThreadRecommend', { id })
