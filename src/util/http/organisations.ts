import http from './interface'
import type { Id, RowPage } from '@/types/common'
import type { School, UserGroup, UserGroupKind, WorkUnit } from '@/types/profile'
import type { User } from '@/types/user'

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
