import type { NewComment } from '@/types/comment'
import type { Flag, Id, LimitPage, RowPage } from '@/types/common'
import type { DraftItem, DraftKind, SentPost } from '@/types/composer'
import type { Forum, ForumGroup, ForumHome, ForumPoster, ForumPower, Section } from '@/types/forum'
import type { UnpaidOrder } from '@/types/payment'
import type { OnlookerFees, Post, PostPoster } from '@/types/post'
import http from './interface'
import { fill, postFields } from './post-fields'

export * from './circles'
export {
  GetforumInfo,
  getForumClassList,
  getForumListTwo,
  getForumSelectList,
  getNewsDetail,
  getNewsList,
  getisnoforumuser as getIsNoForumUser,
  joinExitForum,
} from './forums'
export { getIndexTop, getindexPostList } from './home'
export { addViewOne, draftDelete, getDraftList, getThreadInfo, getThreadInfoDraft } from './posts'
export { getRecommendedUserList, updateUserFollow } from './profile'
export { delCollect, doCollect, doSupport } from './reactions'
export { getPostReply, getThreadReply, getThreadReplyByPost, getThreadReplyInfo } from './replies'
export { getJumpUrl } from './system'

// Forums

/** Classes with their forums: the site's own (`is_official` 1) or the users' (2). Never from the cache. */
export const getForumListOne = ({ is_official }: { is_official: 1 | 2 }) =>
  http.get<{ list: ForumGroup[] }>('/drapi/com/forumListOne', { is_official })

/** Forums by name. */
export const getAllForumList = ({
  forum_type,
  page,
  row,
  search_forum,
}: RowPage & { forum_type: 'official' | 'user'; search_forum: string }) =>
  http.get<{ list: Forum[]; count: number }>('/drapi/com/allForumListPc', {
    forum_type,
    page,
    row,
    search_forum,
    pid: 0,
    type: 'join',
  })

/** A forum with what its home shows besides posts. Unlike the main table's, kept for an hour. */
export const getForumDetail = (fid: Id) =>
  http.post<ForumHome>('/drapi/com/forumIndex', { fid }, { cache: { cacheTime: 3600, uni: fid } })

/** Posts of one of its tabs. Unlike the main table's, in a chosen order. */
export const getForumPostList = ({
  fid,
  type,
  tid,
  row,
  page,
  order,
}: RowPage & { fid: Id; type?: Id; tid?: Id; order?: string }) =>
  http.post<{ list: Post[]; count?: number }>('/drapi/com/forumPostList', {
    fid,
    type,
    tid,
    row,
    page,
    order,
  })

/** What the user may do in a forum; `action` names rights, joined by ",": "visit", "audit", "send_thread". */
export const getForumPower = ({ fid, action }: { fid: Id; action: string }) =>
  http.post<ForumPower>('/drapi/visit_audit/get_forum_power', { fid, action })

/** What a poster shows. */
export const getShareContent = <Kind extends 'thread' | 'forum'>({ id, type }: { id: Id; type: Kind }) =>
  http.get<Kind extends 'thread' ? PostPoster : ForumPoster>('/drapi/com/getShareContent', { id, type })

// Posts

/** Publishes or changes a post. Unlike the main table's, without its latest fields; cached lists stay. */
export function sendNormalPost(post: SentPost) {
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
  const fields = fill<SentPost>({ ...older, video_time: '' }, post)
  return http.post<{ info?: string }>('/drapi/com/sendThread', fields)
}

/** Comments on a post, or answers a comment. Unlike the main table's, may mention people or ask for a review. */
export const postAdd = ({
  thread_id,
  content,
  to_reply_uid,
  to_reply_id,
  to_reply_second_id,
  image,
  is_nameless,
  artificial,
  is_at,
  at_user,
  at_department,
}: NewComment & { artificial?: Flag }) =>
  http.post('/drapi/com/postAdd', {
    thread_id,
    content,
    to_reply_uid,
    to_reply_id,
    to_reply_second_id,
    image,
    is_nameless,
    artificial,
    is_at,
    at_user,
    at_department,
  })

/** Puts a post into the user's browsing history; `t_uid` is its author. */
export const userBrowsingHistory = ({ tid, uid, fid, t_uid }: Record<'tid' | 'uid' | 'fid' | 't_uid', Id>) =>
  http.post('drapi/common/userBrowsingHistory', { tid, uid, fid, t_uid })

/** Pins a post on its author's page, or no longer. */
export const TopHomePage = ({ tid, top }: { tid: Id; top: 0 | 1 }) =>
  http.post('/drapi/com/setPersonalTop', { tid, top })

/** Forums that a post can move to. */
export const getTransferFid = ({ tid }: { tid: Id }) =>
  http.post<{ list: Section[] }>('/drapi/com/getTransferFid', { tid })

/** Moves post `tid` to forum `id`. */
export const transferForum = ({ id, tid }: { id: Id; tid: Id }) =>
  http.post('/drapi/com/transferForum', { id, tid })

/** The user's drafts of a kind. */
export const getTypeDraftList = ({ page, limit = 10, type }: LimitPage & { type: DraftKind }) =>
  http.post<DraftItem[]>('drapi/user/getDraftList', { page, limit, type })

/** A draft. Unlike the main table's, asked for by its id alone. */
export const getDraftDetail = ({ id }: { id: Id }) => http.post<Post>('drapi/com/user_draft_detail', { id })

/** An uploaded video, with the address that plays it. */
export const getTencentFile = ({ file_id }: { file_id: Id }) =>
  http.post<{ BasicInfo: { MediaUrl: string } }>('/commonapi/tencent/getTencentFile', { file_id })

// Answers to bounty questions

/** Accepts the best answer, which ends the question. */
export const acceptAnswer = ({ answerId }: { answerId: Id }) =>
  http.post('drapi/answer/acceptAnswer', { answerId })

/** What the asker can charge onlookers. */
export const getUserScoreAnswer = ({ tid }: { tid: Id }) =>
  http.post<OnlookerFees>('/drapi/answer/getUserScoreAnswer', { tid })

/** Sets that fee: of a kind of points by its id, in tokens (10000), or none (20000). */
export const setLookPay = ({
  tid,
  isOpen,
  lookScore,
  lookScoreType,
}: {
  tid: Id
  isOpen: 0 | 1
  lookScore: number | string
  lookScoreType: Id
}) => http.post('drapi/answer/setLook', { tid, isOpen, lookScore, lookScoreType })

/** Pays it; with `needPay` the order still has to be paid. */
export const doPayLook = ({ tid }: { tid: Id }) =>
  http.post<{ needPay?: Flag } & Partial<UnpaidOrder>>('drapi/answer/payLook', { tid })
