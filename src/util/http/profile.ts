import { removeAllListCache } from '../storage-cache'
import http from './interface'
import type { Id, RowPage } from '@/types/common'
import type { Forum } from '@/types/forum'
import type { Post, PostFilter } from '@/types/post'
import type { Department, UserCard } from '@/types/profile'
import type { Topic } from '@/types/topic'
import type { User } from '@/types/user'

/** Sets the nickname and the sex (1 male, 2 female, 0 not told). */
export const perfectUserInfo = (nickname: string, sex: Id) =>
  http.post('/drapi/user/updateUserInfo', { nickname, sex })

/** Sets the avatar, given as Base64. */
export const uploadAvatar = (file: string) => http.post('/drapi/user/updateAvatar', { file })

/** What a member's page tells about them; refused when it may not be opened. */
export const getUserCardInfo = ({ uid, type }: { uid: Id; type?: string }) =>
  http.post<UserCard>('/drapi/user/userCard', { uid, type })

/** Sets the introduction and the photo wall (picture ids joined by ","). */
export const editUserCardInfo = ({ signature, picture }: { signature: string; picture: string }) =>
  http.post('/drapi/user/editCard', { signature, picture })

/** Refuses with the reason when the user may not post or comment. */
export const isUserProhibit = () => http.post('/drapi/user/is_user_prohibit')

/** Follows a member, or no longer. */
export const updateUserFollow = (uid: Id) =>
  http.post('/drapi/user/follow', { uid }, { drops: removeAllListCache })

/** Who follows a member. */
export const getMyFans = ({ uid, page = 1, row = 10 }: RowPage & { uid: Id }) =>
  http.post<{ list: User[] }>('/drapi/user/myFans', { uid, page, row })

/** Whom a member follows. */
export const getMyFollowList = ({ uid, page, row = 10 }: RowPage & { uid: Id }) =>
  http.post<{ user: User[] }>('/drapi/user/myFollow', { uid, page, row })

/** The same, by nickname. */
export const searchFollowUserList = ({
  uid,
  page,
  row = 10,
  nickname,
}: RowPage & { uid: Id; nickname: string }) =>
  http.post<User[]>('drapi/user/following_users', { uid, page, row, nickname })

/** Members worth following. */
export const getRecommendedUserList = ({ uid, page, row = 10 }: RowPage & { uid?: Id }) =>
  http.post<User[]>('/drapi/user/be_recommend', { uid, page, row })

/** What a member has posted; pages of 10. */
export const getMyPostList = ({ uid, page, type }: { uid: Id; page?: number; type: PostFilter }) =>
  http.post<{ list: Post[]; totalCount?: number }>('/drapi/user/myPost', { uid, page, type })

/** Posts that the user has collected. */
export const getMyCollectList = ({ page, row = 10, type }: RowPage & { type: string }) =>
  http.post<Post[]>('/drapi/user/myCollect', { page, row, type })

/** Topics that a member follows. */
export const getMyFollowTopic = ({ uid, page, row }: RowPage & { uid: Id }) =>
  http.post<Topic[]>('/drapi/user/my_follow_topic', { uid, page, row })

/** Topics that the user has created. */
export const getMySendTopic = ({ page, row }: RowPage) =>
  http.post<Topic[]>('/drapi/user/my_send_topic', { page, row })

/** Forums that a member has joined; 0 is the user. */
export const getMyJoinForum = ({ uid = 0, page }: { uid?: Id; page?: number }) =>
  http.post<{ list: Forum[] }>('/drapi/ucard/forumList', { uid, page })

/** Whom the user may mention, in a record by group. */
export const get_assign_user_data = ({
  uid,
  page,
  row,
  nickname,
}: RowPage & { uid?: Id; nickname?: string }) =>
  http.post<Record<string, User[]>[]>('drapi/user/assign_user_data', { uid, page, row, nickname })

/** What a department holds (0 is the root), or with a `keyword` what matches in all of them. */
export const get_user_department = ({ id, keyword, page, row }: RowPage & { id?: Id; keyword?: string }) =>
  http.post<Department>('drapi/com/get_user_department', { id, keyword, page, row })

/** Whom the user has blocked. */
export const getBlackList = () => http.get<User[]>('drapi/common/Blacklist')

/** Blocks a member, or no longer. */
export const blackList = ({ uid }: { uid: Id }) => http.post('drapi/common/doBlack', { uid })

/** Sets the picture behind the user's card, given as Base64. */
export const uploadUserBackground = (image: string) =>
  http.post('/drapi/user/update_user_background', { image })
