import { removeRequestCache } from '../storage-cache'
import http from './interface'
import type { Id, RowPage } from '@/types/common'
import type { Circle, CircleForm, CircleInvitation } from '@/types/forum'
import type { User } from '@/types/user'

// Circles are forums that users create.

const formFields = ({ name, title, pid, summary, logo, background, content, property }: CircleForm) => ({
  name,
  title,
  pid,
  summary,
  logo,
  background,
  content,
  property,
})

/** Creates a circle. */
export const createCircle = (form: CircleForm) => http.post('/drapi/com/createUpdateCircle', formFields(form))

/** Changes a circle, or hands in again one that was returned. Its home is fetched anew afterwards. */
export const editCircle = ({ id, ...form }: CircleForm & { id: Id }) =>
  http.post(
    '/drapi/com/createUpdateCircle',
    { id, ...formFields(form) },
    { drops: () => removeRequestCache('/drapi/com/forumIndex', id) },
  )

/** Gives up a circle that was returned. */
export const abandonCircle = (id: Id) => http.post('/drapi/com/abandonCircle', { id })

/** The areas in which circles can be created. */
export const getSubareaForum = ({ open, is_official }: { open: 0 | 1; is_official: 1 | 2 }) =>
  http.get<{ id: Id; name: string }[]>('/drapi/com/subareaForumPc', { open, is_official })

/** The user's circles. */
export const myCircles = ({ page }: { page?: number }) => http.get<Circle[]>('/drapi/com/myCircles', { page })

/** A circle. */
export const getCircleDetail = ({ id }: { id: Id }) => http.get<Circle>('/drapi/com/getCircleById', { id })

/** Whom the user can invite into a circle. */
export const getInviteUsers = ({ fid, page, row, keyword }: RowPage & { fid: Id; keyword: string }) =>
  http.get<User[]>('/drapi/com/get_invite_users', { fid, page, row, keyword })

/** Invites them; `uid` holds their ids joined by ",". */
export const inviteCircleMember = ({ id, uid }: { id: Id; uid: string }) =>
  http.post('/drapi/com/inviteCircleMember', { id, uid })

/** The link that invites into a circle; `audit` 1 lets its users wait for approval, `refresh` 1 replaces it. */
export const getInviteUrl = ({ id, audit, refresh }: { id: Id; audit: 0 | 1; refresh: 0 | 1 }) =>
  http.get<{ url: { h5_url: string } }>('/drapi/com/getInviteUrl', { id, audit, refresh })

/** Where the code of such a link leads. */
export const checkInviteUrl = ({ code }: { code: string }) =>
  http.get<CircleInvitation>('/drapi/com/check_invite_url', { code })

/** Joins with that code, or applies. */
export const getInviteCodeInfo = ({ code }: { code: string }) =>
  http.get<string | { fid?: Id }>('/drapi/com/activeInviteCode', { code })
