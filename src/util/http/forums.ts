import type { Flag, Id, LimitPage, RowPage } from '@/types/common'
import type {
  Forum,
  ForumAccess,
  ForumClass,
  ForumGroup,
  ForumHome,
  ForumMembership,
  JoinOutcome,
  Section,
} from '@/types/forum'
import type { Post } from '@/types/post'
import { forgetForum } from './clear-cache'
import http from './interface'

export { getForumSelectList } from './core'

/** The first level of forums. */
export const getForumListOne = () =>
  http.get<{ list: ForumGroup[] }>('/drapi/com/forumListOne', {}, { cache: { cacheTime: 600 } })

/** The forums under one of them. */
export const getForumListTwo = ({ forum_id, row, page }: RowPage & { forum_id: Id }) =>
  http.post<{ list: ForumGroup[] }>('/drapi/com/forumListTwo', { forum_id, row, page })

/** A forum. */
export const GetforumInfo = (fid: Id) => http.post<{ forum: Forum }>('/drapi/com/forumGet', { fid })

/** A forum with what its home shows besides posts. */
export const getForumDetail = (fid: Id) => http.post<ForumHome>('/drapi/com/forumIndex', { fid })

/** Which posts of a forum, or with null of all: a kind (`type`) and a class (`tid`). */
interface PostsOf extends RowPage {
  fid: Id | null
  type?: Id
  tid?: Id | null
}

/** Posts of a forum. */
export const getForumPostList = ({ fid, type, tid, row, page }: PostsOf) =>
  http.post<{ list: Post[]; count?: number; has_more?: Flag }>('/drapi/com/forumPostList', {
    fid,
    type,
    tid,
    row,
    page,
  })

/** The same in a chosen order. */
export const getForumSortList = ({ fid, type, tid, row, page, order }: PostsOf & { order?: string }) =>
  http.post<{ list: Post[]; count?: number }>('drapi/com/forumPostList', { fid, type, tid, row, page, order })

/** The best posts of a forum. */
export const getEssence = ({ fid, page, row }: RowPage & { fid: Id }) =>
  http.post<{ list: Post[] }>('drapi/com/threadList', { fid, need: 'get_essence', page, row })

/** News of a forum. */
export const getNewsList = ({
  fid,
  type,
  tid,
  page = 1,
  limit = 10,
}: LimitPage & { fid?: Id; type?: Id; tid?: Id }) =>
  http.post('/drapi/com/getNewsList', { fid, type, tid, page, limit })

/** One of them. */
export const getNewsDetail = (id: Id) => http.post<Post>('/drapi/com/getNewsdetail', { id })

/** Forums that the user may post to, as the composers' choosers ask for them. */
export const getForumSend = () => http.post<{ list: Section[] }>('/drapi/com/forumSend')

/** The classes that posts of a forum are sorted into. */
export const getForumClassList = (forum_id: Id) =>
  http.post<{ list: ForumClass[] }>('/drapi/com/forumSendClass', { forum_id })

/** Whether the user may post in a forum. */
export const sendThreadPower = ({ fid }: { fid: Id }) => http.post('/drapi/com/check_send_thread', { fid })

/** Whether the user may enter a forum ("visit"), or join it without a review ("audit"). */
export const getBlockPower = ({ fid, action }: { fid: Id; action: 'visit' | 'audit' }) =>
  http.post<ForumAccess>('/drapi/visit_audit/get_fid_power', { fid, action })

/** Applies to join a forum. */
export const joinBlock = ({ fid, reason }: { fid: Id; reason: string }) =>
  http.post('/drapi/visit_audit/add_audit', { fid, reason })

/** Joins a forum, or leaves it: the opposite of how the user stands there. What it shows is fetched anew afterwards. */
export function joinExitForum(id: Id) {
  forgetForum(id)
  return http.post<JoinOutcome>('/drapi/com/addToForum', { id })
}

/** The user's standing in a forum that costs money. */
export const getisnoforumuser = (fid: Id) =>
  http.post<ForumMembership>('/drapi/forumshop/is_no_forum_user', { fid })

/** What joining such a forum costs, and the key for its order. */
export const forumconfirmorder = (fid: Id) =>
  http.get<{ order_key: string; pay_type?: { flag?: { flag?: string } } }>(
    'drapi/forumshop/forum_confirm_order',
    { fid },
  )

/** Orders it; `midkey` is that key, encrypted. */
export const forumcreateorder = (order: { midkey: string; fid: Id; system?: string }) =>
  http.post<{ order_id: Id }>('drapi/forumshop/forum_create_order', order)
