import http from './interface'
import type { Id, RowPage } from '@/types/common'
import type {
  CommentMessage,
  FollowMessage,
  LikeMessage,
  Mention,
  NewPostMessage,
  OfficialMessage,
  SiteNotice,
  SystemNotice,
  WelcomeLetter,
} from '@/types/message'

/** Accepts (`status` 1) or refuses (0) an invitation. */
export const handleInvite = ({ invite_id, status }: { invite_id: Id; status: 0 | 1 }) =>
  http.get('/drapi/com/setInvite', { invite_id, status })

/** What the site tells about its posts. */
export const getOfficialMessage = ({ page = 1, row = 10 }: RowPage = {}) =>
  http.post<OfficialMessage[]>('/drapi/Commessage/messageNew', { page, row })

/** System notices, invitations among them. */
export const getNotifyMessage = ({ page = 1, row = 20 }: RowPage = {}) =>
  http.post<SystemNotice[]>('/drapi/Commessage/messageUserNotice', { page, row })

/** The site's own notices. */
export const getMessageNotice = ({ page = 1, row = 20 }: RowPage = {}) =>
  http.post<SiteNotice[]>('/drapi/Commessage/messageNotice', { page, row })

/** New posts of followed users. */
export const getNewDynamic = ({ page = 1, row = 20 }: RowPage = {}) =>
  http.post<NewPostMessage[]>('/drapi/Commessage/messageNewSend', { page, row })

/** Comments that the user got (`type` 1) or wrote (2). */
export const getCommentMessage = ({ page = 1, row = 20, type }: RowPage & { type: 1 | 2 }) =>
  http.post<CommentMessage[]>('/drapi/Commessage/messageComment', { page, row, type })

/** Likes of the user's posts. */
export const getSupportMessage = ({ page = 1, row = 20 }: RowPage = {}) =>
  http.post<LikeMessage[]>('/drapi/Commessage/messageSupport', { page, row })

/** New followers. */
export const getNewFollow = ({ page = 1, row = 20 }: RowPage = {}) =>
  http.post<FollowMessage[]>('/drapi/Commessage/messageInteraction', { page, row })

/** Comments and posts that mention the user. */
export const getAtMyMessage = (page: number, row = 20, type = 1) =>
  http.post<{ notice: Mention[] }>('/drapi/Commessage/messageAt', { page, row, type })

/** Marks a message as read. */
export const setReadOne = (message_id: Id) => http.post('/drapi/Commessage/setReadOne', { message_id })

/** Marks every message as read. */
export const readAllMessage = () => http.post('/drapi/commessage/readAllMessage')

/** Lets messages slide in over the screen, or not. */
export const setUserPopup = (status: 0 | 1) => http.post('/drapi/Commessage/user_set_popup', { status })

/** The user's identity on the chat server. */
export const getOpenId = () => http.get<string>('/imapi/account/getOpenId')

/** Opens a chat with a user, and tells that user's identity on the chat server. */
export const createChat = (to_uid: Id) =>
  http.post<{ to_uid_im: string }>('/imapi/account/create_chat', { to_uid })

/** The letter that welcomes a new user. */
export const getNewMessage = () =>
  http.get<{ register_message: WelcomeLetter }>('/imapi/account/get_chat_message')
