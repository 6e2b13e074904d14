import { forgetForum } from './clear-cache'
import http from './interface'
import type { Flag, Id, RowPage } from '@/types/common'
import type {
  Forum,
  ForumAccess,
  ForumClass,
  ForumGroup,
  ForumHome,
  ForumMembership,
  ForumPower,
  JoinOutcome,
} from '@/types/forum'
import type { Post } from '@/types/post'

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

/** What the user may do in a forum; `action` names rights, joined by ",": "visit", "audit", "send_thread". */
export const getForumPower = ({ fid, action }: { fid: Id; action: string }) =>
  http.post<ForumPower>('/drapi/visit_audit/get_forum_power', { fid, action })

/** The forums under one of them. */
export const getForumListTwo = ({ forum_id, row, page }: RowPage & { forum_id: Id }) =>
  http.post<{ list: ForumGroup[] }>('/drapi/com/forumListTwo', { forum_id, row, page })

/** A forum. */
export const GetforumInfo = (fid: Id) => http.post<{ forum: Forum }>('/drapi/com/forumGet', { fid })

/** A forum with what its home shows besides posts; `kept`: an answer of the last hour does. */
export const getForumDetail = (fid: Id, { kept = false } = {}) =>
  http.post<ForumHome>('/drapi/com/forumIndex', { fid }, kept ? { cache: { cacheTime: 3600, uni: fid } } : {})

/** Which posts of a forum, or with null of all: a kind (`type`) and a class (`tid`). */
export interface PostsOf extends RowPage {
  fid: Id | null
  type?: Id
  tid?: Id | null
  order?: string
}

/** Posts of a forum. */
export const getForumPostList = ({ fid, type, tid, row, page, order }: PostsOf) =>
  http.post<{ list: Post[]; count?: number; has_more?: Flag }>('/drapi/com/forumPostList', {
    fid,
    type,
    tid,
    row,
    page,
    order,
  })

/** The best posts of a forum. */
export const getEssence = ({ fid, page, row }: RowPage & { fid: Id }) =>
  http.post<{ list: Post[] }>('drapi/com/threadList', { fid, need: 'get_essence', page, row })

/** The classes that posts of a forum are sorted into. */
export const getForumClassList = (forum_id: Id) =>
  http.post<{ list: ForumClass[] }>('/drapi/com/forumSendClass', { forum_id })

/** Whether the user may enter a forum ("visit"), or join it without a review ("audit"). */
export const getBlockPower = ({ fid, action }: { fid: Id; action: 'visit' | 'audit' }) =>
  http.post<ForumAccess>('/drapi/visit_audit/get_fid_power', { fid, action })

/** Applies to join a forum. */
export const joinBlock = ({ fid, reason }: { fid: Id; reason: string }) =>
  http.post('/drapi/visit_audit/add_audit', { fid, reason })

/** Joins a forum, or leaves it: the opposite of how the user stands there. What it shows is fetched anew afterwards. */
export const joinExitForum = (id: Id) =>
  http.post<JoinOutcome>('/drapi/com/addToForum', { id }, { drops: () => forgetForum(id) })

/** The user's standing in a forum that costs money. */
export const getIsNoForumUser = (fid: Id) =>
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
