import { removeAllListCache } from '../storage-cache'
import http from './interface'
import type { Id, LimitPage } from '@/types/common'
import type { DraftItem, DraftKind } from '@/types/composer'
import type { ForumPoster } from '@/types/forum'
import type { CommentSetting, Post, PostPoster } from '@/types/post'

/** What a poster shows. */
export const getShareContent = <Kind extends 'thread' | 'forum'>({ id, type }: { id: Id; type: Kind }) =>
  http.get<Kind extends 'thread' ? PostPoster : ForumPoster>('/drapi/com/getShareContent', { id, type })

/** Puts a post into the user's browsing history; `t_uid` is its author. */
export const userBrowsingHistory = ({ tid, uid, fid, t_uid }: Record<'tid' | 'uid' | 'fid' | 't_uid', Id>) =>
  http.post('drapi/common/userBrowsingHistory', { tid, uid, fid, t_uid })

/** Pins a post on its author's page, or no longer. */
export const TopHomePage = ({ tid, top }: { tid: Id; top: 0 | 1 }) =>
  http.post('/drapi/com/setPersonalTop', { tid, top })

/** The user's drafts of a kind. */
export const getTypeDraftList = ({ page, limit = 10, type }: LimitPage & { type: DraftKind }) =>
  http.post<DraftItem[]>('drapi/user/getDraftList', { page, limit, type })

/** A post; nothing when it was deleted. */
export const getThreadInfo = (thread_id: Id) =>
  http.post<Post | undefined>('/drapi/com/threadInfo', { thread_id })

/** A post as its composer sees it. */
export const getThreadInfoDraft = ({ thread_id }: { thread_id: Id }) =>
  http.post<Post>('drapi/com/threadInfoDraft', { thread_id })

/** Posts that go with a post. */
export const getThreadRecommend = ({ id }: { id: Id }) =>
  http.post<Post[]>('/drapi/common/getThreadRecommend', { id }, { cache: { cacheTime: 7200, uni: id } })

/** Counts a view. */
export const addViewOne = (id: Id) => http.post('/drapi/com/add_view_one', { id })

/** Deletes a post; a moderator gives a kind of reason and an explanation. */
export const deletePostApi = ({
  id,
  del_type,
  delete_type,
  delete_reason,
}: {
  id: Id
  del_type?: 'forum_admin'
  delete_type?: Id
  delete_reason?: string
}) =>
  http.post(
    '/drapi/com/deleteCom',
    { id, del_type, delete_type, delete_reason },
    { drops: removeAllListCache },
  )

/** Switches a comment setting of a post. */
export const commentSectionOpenClose = ({
  tid,
  field,
  value,
}: {
  tid: Id
  field: CommentSetting
  value: '0' | '1'
}) => http.post('/drapi/com/commentSectionOpenClose', { tid, field, value }, { drops: removeAllListCache })

/** Whether the user may switch it. */
export const threadInfoCommentPower = ({ tid, field }: { tid: Id; field: CommentSetting }) =>
  http.post<boolean>('/drapi/com/threadInfoCommentPower', { tid, field })

/** A draft, as its composer opens it. */
export const getDraftDetail = ({ id, type }: { id: Id; type?: string }) =>
  http.post<Post>('drapi/com/user_draft_detail', { id, type })

/** Deletes a draft. */
export const draftDelete = ({ id }: { id: Id }) => http.post('drapi/com/user_draft_del', { id })
