import { Refused, busyNetwork } from '../envelope'
import { transport } from '../transport'
import http from './interface'
import { chatToken } from '@/appConstants'
import type { ChatAnswer, Conversation, LetterPage, Sent } from '@/types/chat'
import type { Id } from '@/types/common'

/**
 * The chat server, as the user with an `open_id` may use it. Whoever knows that can read all the user's letters: it
 * is shown, stored and logged nowhere.
 */
export function chatServer(address: string, open_id: string) {
  async function ask<T>(path: string, data: object = {}): Promise<ChatAnswer<T>> {
    const answer = await transport<T>({
      url: `${address}public/api/${path}`,
      method: 'GET',
      data: { access_token: chatToken, open_id, ...data },
      header: {},
    })
    return answer.data
  }
  /** Has something done, of which the answer may say nothing; throws `Refused` when the server says no. */
  async function run<T>(path: string, data?: object): Promise<T | undefined> {
    const { status = 1, info, data: found } = await ask<T>(path, data)
    if (!Number(status)) throw new Refused(info || busyNetwork)
    return found
  }
  /** What was asked for; throws `Refused` when that isn't what came. */
  async function get<T>(path: string, data?: object): Promise<T> {
    const found = await run<T>(path, data)
    if (!found) throw new Refused(busyNetwork)
    return found
  }

  return {
    conversations: () => get<{ chat: Conversation[] }>('login/chatInit'),
    /** Letters with the owner of a chat id, 20 a page. */
    letters: (id: Id, page: number) => get<LetterPage>('Message/getChatMessage', { page, id }),
    sendText: (to_client_id: Id, content: string): Promise<Sent> =>
      ask('chat/onMessage_three_zero', { type: 'say', to_client_id, content }),
    sendPicture: (to_client_id: Id, img_url: string): Promise<Sent> =>
      ask('chat/onmessage', { type: 'img', to_client_id, img_url }),
    readAll: () => run('Message/read_all'),
    remove: (chat_id: Id) => run('Message/delete_chat', { chat_id }),
  }
}

export type ChatServer = ReturnType<typeof chatServer>

/** Marks a letter that was just sent as unread for its receiver. */
export const setImNoRead = (to_uid: Id) => http.post('imapi/account/setImNoRead', { to_uid })
