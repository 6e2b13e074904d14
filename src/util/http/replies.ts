import { removeAllListCache } from '../storage-cache'
import http from './interface'
import type { Comment, CommentPage, NewComment } from '@/types/comment'
import type { Flag, Id, RowPage } from '@/types/common'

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
  http.post(
    '/drapi/com/postAdd',
    {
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
    },
    { drops: removeAllListCache },
  )

/** Comments on a post, by `type`: 1 newest first, 2 popular, 3 oldest first. `lord`: only the author's. */
export const getThreadReply = ({
  tid,
  page,
  row,
  type,
  lord,
}: RowPage & { tid: Id; type?: number; lord?: Flag }) =>
  http.post<CommentPage>('/drapi/com/threadReply', { tid, page, row, type, lord })

/** One comment, as the only entry of a list. */
export const getThreadReplyByPost = ({ post_id }: { post_id: Id }) =>
  http.post<Pick<CommentPage, 'list'>>('/drapi/com/threadReplyByPost', { post_id })

/** The replies under a comment. */
export const getPostReply = ({ reply_id, page, sort, row }: RowPage & { reply_id: Id; sort?: Id }) =>
  http.post<Comment[]>('/drapi/com/postReply', { reply_id, page, sort, row })

/** Deletes a comment; `del_type` tells that a moderator does it. */
export const deleteComment = ({ id, del_type }: { id: Id; del_type?: 'forum_admin' }) =>
  http.post('/drapi/com/deleteComPost', { id, del_type }, { drops: removeAllListCache })

/** Pins a comment under its post, or no longer. */
export const top_post = ({ id }: { id: Id }) => http.post('drapi/com/top_post', { id })
