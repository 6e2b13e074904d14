import type { Id, RowPage } from '@/types/common'
import type { CommentSetting, Post } from '@/types/post'
import http from './interface'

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
}) => http.post('/drapi/com/deleteCom', { id, del_type, delete_type, delete_reason })

/** Switches a comment setting of a post. */
export const commentSectionOpenClose = ({
  tid,
  field,
  value,
}: {
  tid: Id
  field: CommentSetting
  value: '0' | '1'
}) => http.post('/drapi/com/commentSectionOpenClose', { tid, field, value })

/** Whether the user may switch it. */
export const threadInfoCommentPower = ({ tid, field }: { tid: Id; field: CommentSetting }) =>
  http.post<boolean>('/drapi/com/threadInfoCommentPower', { tid, field })

/** How long a comment may be. */
export const threadPostCount = () => http.get('drapi/com/thread_post_count')

/** The user's drafts. */
export const getDraftList = ({ page, row }: RowPage) =>
  http.post<Post[]>('drapi/com/user_draft', { page, row })

/** A draft, as its composer opens it. */
export const getDraftDetail = ({ id, type }: { id: Id; type?: string }) =>
  http.post<Post>('drapi/com/user_draft_detail', { id, type })

/** Deletes a draft. */
export const draftDelete = ({ id }: { id: Id }) => http.post('drapi/com/user_draft_del', { id })
