import type { User } from '@/types/user'
import { busyNetwork, payload, Refused } from './envelope'
import { createChat } from './http/messages'
import { fromHere, route, routerTo } from './navigation'
import { whileLoading } from './toast'

/**
 * Opens the chat with a member, or throws `Refused`; a `fresh` one begins with the letter that welcomes newcomers.
 */
export async function openChat({ uid, nickname }: Pick<User, 'uid' | 'nickname'>, { fresh = false } = {}) {
  const isHere = fromHere()
  const { to_uid_im: id } = payload(await whileLoading('', () => createChat(uid)))
  if (!id) throw new Refused(busyNetwork)
  if (isHere())
    routerTo({ url: route('/packageA/im/chat', { id, uname: nickname, new: fresh ? 1 : undefined, uid }) })
}
