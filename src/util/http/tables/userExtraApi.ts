import http from '../interface'
import type { NewComment } from '@/types/comment'
import type { Id, RowPage } from '@/types/common'
import type { User } from '@/types/user'

export {
  companySearch,
  getUserByGroup,
  getUserOtherInfo,
  schoolSearch,
  searchUserGroup,
  updateOtherUserInfo,
} from '../organisations'
export { getInviteUser, inviteAnswer } from '../questions'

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
