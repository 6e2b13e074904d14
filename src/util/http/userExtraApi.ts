import type { NewComment } from '@/types/comment'
import type { Id, RowPage } from '@/types/common'
import type { School, UserGroup, UserGroupKind, WorkUnit } from '@/types/profile'
import type { User } from '@/types/user'
import http from './interface'

/** The work unit and the school of a member. */
export const getUserOtherInfo = (uid: Id) =>
  http.post<{ company: Partial<WorkUnit>; school: Partial<School> }>('/drapi/user/getUserOtherInfo', { uid })

/** Sets the user's own; `schoolUser` tells that the user typed the school's name. */
export const updateOtherUserInfo = (
  company: string,
  companyNo: string,
  school: string,
  schoolUser: boolean,
) => http.post('/drapi/user/updateOtherUserInfo', { company, companyNo, school, schoolUser })

/** Work units by name; `alreadyNum` results are known, the answer goes on behind them. */
export const companySearch = ({ keyword, alreadyNum }: { keyword: string; alreadyNum: number }) =>
  http.post<{ list: WorkUnit[]; more: boolean; error?: unknown }>('/drapi/user/getCompanyList', {
    keyword,
    alreadyNum,
  })

/** Schools by name. */
export const schoolSearch = ({ keyword }: { keyword: string }) =>
  http.post<{ list: School[] }>('/drapi/user/getSchoolList', { keyword })

/** Schools or work units that members belong to, by name. */
export const searchUserGroup = ({
  keyword,
  type,
  page,
  row,
}: RowPage & { keyword: string; type: UserGroupKind }) =>
  http.post<{ list: UserGroup[] }>('/drapi/user/searchUserGroup', { keyword, type, page, row })

/** The members who belong to one of them. */
export const getUserByGroup = ({
  groupId,
  type,
  page,
  row,
  searchUser,
}: RowPage & { groupId: Id; type: UserGroupKind; searchUser?: string }) =>
  http.post<{ list: User[] }>('/drapi/user/getUserByGroup', { groupId, type, page, row, searchUser })

/** Members worth following. */
export const recommendFollow = ({ uid }: { uid: Id }) =>
  http.post<User[]>('/drapi/user/recommendFollow', { uid })

/** Who has looked at a member's card. */
export const getVisitList = ({ uid, page, row }: RowPage & { uid: Id }) =>
  http.post<User[]>('/drapi/user/getVisitList', { uid, page, row })

/** Tags for profiles. */
export const systemTag = () => http.get('/drapi/user/getSystemTag')

/** Likes a member's tag. */
export const doSupportTag = (id: Id) => http.post('/drapi/user/supportTag', { id })

/** Positions that people hold. */
export const getPositionList = () => http.get('/drapi/user/positionList')

/** Whom the user can ask to answer a question. */
export const getInviteUser = ({ keyword, page, row, from }: RowPage & { keyword: string; from?: string }) =>
  http.post<User[]>('drapi/answer/getInviteUser', { keyword, page, row, from })

/** Asks them; `uids` joined by ",". */
export const inviteAnswer = ({ uids, tid }: { uids: string; tid: Id }) =>
  http.post('drapi/answer/inviteAnswer', { uids, tid })

/** Comments on a question. */
export const answerAdd = ({
  thread_id,
  content,
  to_reply_uid,
  to_reply_id,
  image,
  is_nameless,
}: NewComment) =>
  http.post('/drapi/answer/postAdd', {
    thread_id,
    content,
    to_reply_uid,
    to_reply_id,
    image,
    is_nameless,
  })
