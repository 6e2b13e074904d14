import http from '../interface'
import type { Id } from '@/types/common'
import type { UserCard } from '@/types/profile'
import type { PointChange } from '@/types/task'

export { appWechatBind } from '../account'
export { getUserInfo, postFirstUser, postViewCount, weiXinInvite } from '../core'
export { getInviteCodeUser, getInviteReward, inviteMessage, inviteRecord } from '../invitations'
export {
  editUserCardInfo,
  getMyCollectList,
  getMyFans,
  getMyFollowList,
  getMyJoinForum,
  getMyPostList,
  get_assign_user_data,
  get_user_department,
  isUserProhibit,
  perfectUserInfo,
  uploadAvatar,
  uploadUserBackground,
} from '../profile'
export { postShareCount } from '../system'
export {
  addWatchAdvLog,
  getMyScore,
  getRenWuNav,
  jftype,
  renWu,
  signnow,
  userGrade,
  zdyflagok,
} from '../tasks'
export { signDay } from './index'

/** What a member's page tells about them. Unlike the main table's, takes the id itself. */
export const getUserCardInfo = (uid: Id) => http.post<UserCard>('/drapi/user/userCard', { uid })

/** How the user's points came and went. Unlike the main table's, always for every kind. */
export const getMyScoreLog = ({ type, page }: { type: 'all' | 'plus' | 'reduce'; page?: number }) =>
  http.get<PointChange[]>('/commonapi/index/myScoreLog', { type, page })
