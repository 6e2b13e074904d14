/*
 * Gathers requests about forums, circles, posts and replies for import from one place, mostly by
 * passing on functions of neighbouring modules. Three functions are defined here instead, and
 * `./index` exports others under the same names, so changing a screen's import path changes which
 * request it makes. The whole `forums` module is imported as a namespace because `getForumDetail`
 * here wraps its namesake there, and a plain named import would clash with it.
 */
import * as forums from '../forums'
import http from '../interface'
import { fill, postFields } from '../post-fields'
import type { Id } from '@/types/common'
import type { SentPost } from '@/types/composer'
import type { Post } from '@/types/post'

export {
  abandonCircle,
  checkInviteUrl,
  createCircle,
  editCircle,
  getCircleDetail,
  getInviteCodeInfo,
  getInviteUrl,
  getInviteUsers,
  getSubareaForum,
  inviteCircleMember,
  myCircles,
} from '../circles'
export { getForumSelectList } from '../core'
export {
  GetforumInfo,
  getAllForumList,
  getForumClassList,
  getForumListOne,
  getForumListTwo,
  getForumPower,
  getForumPostList,
  getIsNoForumUser,
  joinExitForum,
} from '../forums'
export { getIndexTop, getindexPostList } from '../home'
export { getTencentFile } from '../media'
export { getTransferFid, transferForum } from '../moderation'
export {
  TopHomePage,
  addViewOne,
  draftDelete,
  getShareContent,
  getThreadInfo,
  getThreadInfoDraft,
  getTypeDraftList,
  userBrowsingHistory,
} from '../posts'
export { getRecommendedUserList, updateUserFollow } from '../profile'
export { acceptAnswer, doPayLook, getUserScoreAnswer, setLookPay } from '../questions'
export { delCollect, doCollect, doSupport } from '../reactions'
export { getPostReply, getThreadReply, getThreadReplyByPost, postAdd } from '../replies'
export { getDraftList, getJumpUrl, getNewsDetail, getNewsList, getThreadReplyInfo } from './index'

// Posts

/** Publishes or changes a post. Unlike the main table's, without its latest fields; cached lists stay. */
export function sendNormalPost(post: SentPost) {
  // These names are picked out only to keep them out of `older`; their values go unused. A field
  // added to `postFields` later lands in `older`, unless it is listed here too.
  const {
    is_nameless,
    look_jurisdiction,
    is_close_comment,
    is_support_reply_nameless,
    file_data,
    is_anonymity,
    reward_open,
    cover_mode,
    ...older
  } = postFields
  // `video_time` comes after the spread, so the empty string wins over any value from
  // `postFields`, and that shared object stays unchanged.
  const fields = fill<SentPost>({ ...older, video_time: '' }, post)
  return http.post<{ info?: string }>('/drapi/com/sendThread', fields)
}

/** A forum. Unlike the main table's, kept for an hour. */
export const getForumDetail = (fid: Id) => forums.getForumDetail(fid, { kept: true })

/** A draft. Unlike the main table's, asked for by its id alone. */
export const getDraftDetail = ({ id }: { id: Id }) => http.post<Post>('drapi/com/user_draft_detail', { id })
