import type { Id } from '@/types/common'
import type { UserCard } from '@/types/profile'
import type { PointChange } from '@/types/task'
import http from './interface'

export { getInviteCodeUser, getInviteReward, inviteMessage, inviteRecord, weiXinInvite } from './invitations'
export {
  editUserCardInfo,
  getMyCollectList,
  getMyFans,
  getMyFollowList,
  getMyJoinForum,
  getMyPostList,
  getUserInfo,
  get_assign_user_data,
  get_user_department,
  isUserProhibit,
  perfectUserInfo,
  uploadAvatar,
} from './profile'
export { postFirstUser, postShareCount, postViewCount } from './system'
export { getMyScore, getRenWuNav, jftype, renWu, signDay, signnow, userGrade, zdyflagok } from './tasks'

/** What a member's page tells about them. Unlike the main table's, takes the id itself. */
export const getUserCardInfo = (uid: Id) => http.post<UserCard>('/drapi/user/userCard', { uid })

/** How the user's points came and went. Unlike the main table's, always for every kind. */
export const getMyScoreLog = ({ type, page }: { type: 'all' | 'plus' | 'reduce'; page?: number }) =>
  http.get<PointChange[]>('/commonapi/index/myScoreLog', { type, page })

/** Sets the picture behind the user's card, given as Base64. */
export const uploadUserBackground = (image: string) =>
  http.post('/drapi/user/update_user_background', { image })

/** Binds WeChat by the app's authorisation; `name` is the account there. */
export const appWechatBind = ({ access_token, openid }: { access_token: string; openid: string }) =>
  http.post<{ name: string }>('/drapi/weixin/appWechatBind', { access_token, openid })

/** Reports a video advertisement that was watched to its end. */
export const addWatchAdvLog = ({ id, type }: { id: Id; type: string }) =>
  http.post('/drapi/user/addWatchAdvLog', { id, type })
