import type { Id, LimitPage } from '@/types/common'
import type { Webhook, WebhookDraft } from '@/types/message'
import http from './interface'

// What the message centre asks the back-end.

export {
  createChat,
  getCommentMessage,
  getIndexMessageInfo,
  getInteractiveMessage,
  getMessageList,
  getMessageNotice,
  getNewDynamic,
  getNewFollow,
  getNewMessage,
  getNotifyMessage,
  getOfficialMessage,
  getOpenId,
  getSupportMessage,
  getUserPopup,
  setReadOne,
  setUserPopup,
} from './messages'

/** Marks a letter that was just sent as unread for its receiver. */
export const setImNoRead = (to_uid: Id) => http.post('imapi/account/setImNoRead', { to_uid })

/** Accepts (`status` 1) or refuses (0) an invitation. */
export const handleInvite = ({ invite_id, status }: { invite_id: Id; status: 0 | 1 }) =>
  http.get('/drapi/com/setInvite', { invite_id, status })

/** The user's pushes to the robots of group chats. */
export const getWebhookMessage = ({ page, limit }: LimitPage) =>
  http.post<{ data: { id: Id; name: string }[]; count: number }>(
    '/drapi/user_message_manage/getUserMessageManageList',
    { page, limit },
  )

/** Creates a push, or changes one. */
export function editWebhookMessage(webhook: WebhookDraft) {
  const { fid, channel, wechat, wechat_sign, id, ding, ding_sign, fly_book, fly_book_sign, name } = webhook
  const data = { fid, channel, wechat, wechat_sign, id, ding, ding_sign, fly_book, fly_book_sign, name }
  return http.post('/drapi/user_message_manage/editUserMessage', data)
}

/** A push with its robots, forums and channels. */
export const getWebhookMessageDetail = ({ id }: { id: Id }) =>
  http.post<Webhook>('/drapi/user_message_manage/getUserMessageManageDetail', { id })

/** Sets the state of a push; -1 deletes it. */
export const delWebhookMessage = ({ id, status }: { id: Id; status: number }) =>
  http.post('/drapi/user_message_manage/setStatus', { id, status })
