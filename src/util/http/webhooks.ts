import http from './interface'
import type { Id, LimitPage } from '@/types/common'
import type { Webhook, WebhookDraft } from '@/types/message'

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
