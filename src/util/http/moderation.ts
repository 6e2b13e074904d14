import { removeAllListCache } from '../storage-cache'
import http from './interface'
import type { Id } from '@/types/common'
import type { Section } from '@/types/forum'
import type {
  AdminApplication,
  AdminRoles,
  AdministeredForum,
  Ban,
  ForumAdmins,
  ForumMember,
  ForumRecords,
  ForumStatistics,
  ModerationAction,
  PointAward,
  PointQuota,
  Reason,
} from '@/types/moderation'
import type { Post } from '@/types/post'

/** Forums that a post can move to. */
export const getTransferFid = ({ tid }: { tid: Id }) =>
  http.post<{ list: Section[] }>('/drapi/com/getTransferFid', { tid })

/** Moves post `tid` to forum `id`. */
export const transferForum = ({ id, tid }: { id: Id; tid: Id }) =>
  http.post('/drapi/com/transferForum', { id, tid }, { drops: removeAllListCache })

/** What the user is in a forum. */
export const isForumAdmin = ({ fid }: { fid: Id }) =>
  http.post<AdminRoles>('/drapi/com/isForumAdmin', { fid })

/** The forums that the user administers. */
export const myForumAdminList = () => http.post<AdministeredForum[]>('/drapi/com/myForumAdmin')

/** How they, or one of them, grow, and what waits there. */
export const forumInfoAdmin = ({ fid, type }: Omit<ForumRecords, 'page' | 'row'>) =>
  http.post<ForumStatistics>('/drapi/com/ForumInfoAdmin', { fid, type })

// Posts

/** Pins, marks or rewards a post, or takes a mark away. All lists are fetched anew afterwards. */
export const forumManagement = ({
  type,
  is_on,
  id,
  end_time = '',
  reward,
  reward_explain,
  custom,
}: ModerationAction) =>
  http.post(
    '/drapi/com/management',
    { type, is_on, id, end_time, reward, reward_explain, custom },
    { drops: removeAllListCache },
  )

/** Kinds of reasons for deleting a post. */
export const getDelateReason = () => http.get<Reason[]>('/drapi/com/del_reason_type')

/** Posts that wait for a review. */
export const reviewPostContentList = ({ fid, type = '', page = 1, row = 10 }: ForumRecords) =>
  http.post<Post[]>('/drapi/com/ForumAdminThread', { fid, type, page, row })

/** Lets posts (ids joined by ",") through with 1, sends them back with 0, deletes them with -1. */
export const reviewThreadContentApply = ({
  id,
  status,
  reason,
}: {
  id: Id
  status: 1 | 0 | -1
  reason?: string
}) => http.post('/drapi/com/ForumAdminThreadApply', { id, status, reason }, { drops: removeAllListCache })

/** Points that the user may give to authors in a forum. */
export const getuserhavescore = (id: Id) => http.post<PointQuota[]>('/drapi/com/get_user_have_score', { id })

/** Points that were given. */
export const getforumadminscoreloglist = ({ fid, type, page, row }: ForumRecords) =>
  http.post<PointAward[]>('/drapi/com/forum_admin_score_log_list', { fid, type, page, row })

// Members

/** Members of a forum (`status` 1), or people who ask to join (2). */
export const forumAdminMemberList = ({
  fid,
  type = '',
  status,
  page = 1,
  row = 10,
}: ForumRecords & { status: 1 | 2 }) =>
  http.post<{ list: ForumMember[]; count: number }>('/drapi/com/ForumAdminMember', {
    fid,
    type,
    status,
    page,
    row,
  })

/** Members of a forum by name. */
export const getMemberListSearchResult = ({ fid, key }: { fid: Id; key: string }) =>
  http.post<{ list: ForumMember[] }>('/drapi/com/searchForumMember', { fid, key })

/** Lets people (ids joined by ",") join with 1, refuses them with 0; with `is_move` 1 removes a member. */
export const reviewForumMember = ({
  id,
  status,
  reason = '',
  is_move = 0,
}: {
  id: Id
  status: 0 | 1
  reason?: string
  is_move?: 0 | 1
}) => http.post('/drapi/com/ForumAdminMemberApply', { id, status, reason, is_move })

/** Bans a member; `prohibit_time` and `prohibit_reason` are ids, reason 0 stands for `other_reason`. */
export const prohibit = ({
  fid,
  uid,
  other_reason,
  prohibit_time,
  prohibit_reason,
}: {
  fid: Id
  uid: Id
  other_reason?: string
  prohibit_time: Id
  prohibit_reason: Id
}) => http.post('drapi/com/prohibit', { fid, uid, other_reason, prohibit_time, prohibit_reason })

/** Who is banned. */
export const getBanUserList = ({ fid, type = '', page = 1, row = 10 }: ForumRecords) =>
  http.post<Ban[]>('/drapi/com/prohibitList', { fid, type, page, row })

/** Lifts a ban. */
export const relieveProhibit = (id: Id) => http.post('/drapi/com/RelieveProhibit', { id })

// Moderators

/** The moderators of a forum. */
export const forumAdminList = ({ fid }: { fid: Id }) =>
  http.post<ForumAdmins>('/drapi/com/forumAdminList', { fid })

/** Asks to become one. */
export const forumAdminApply = ({ fid, reason }: { fid: Id; reason: string }) =>
  http.post('/drapi/com/forumAdminApply', { fid, reason })

/** Who asks to become one. */
export const forumAdminApplyList = ({ fid, type = '', page = 1, row = 10 }: ForumRecords) =>
  http.post<AdminApplication[]>('/drapi/com/ForumAdminApplyList', { fid, type, page, row })

/** Accepts one of them with 2, refuses with 0. */
export const reviewForumAdmin = ({ id, status, reason = '' }: { id: Id; status: 0 | 2; reason?: string }) =>
  http.post('/drapi/com/ApplyForumAdmin', { id, status, reason })
