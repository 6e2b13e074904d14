import type { User } from '@/types/user'
import { isRefused } from './envelope'
import { createChat } from './http/messages'
import { route, routerTo } from './navigation'

/** Opens the chat with a member; a `fresh` one begins with the letter that welcomes newcomers. */
export async function openChat({ uid, nickname }: Pick<User, 'uid' | 'nickname'>, { fresh = false } = {}) {
  const answer = await createChat(uid).catch(() => undefined)
  const id = answer && !isRefused(answer.data) && answer.data.data?.to_uid_im
  if (!id) return
  routerTo({ url: route('/packageA/im/chat', { id, uname: nickname, new: fresh ? 1 : undefined, uid }) })
}
