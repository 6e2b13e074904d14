import type { Id } from '@/types/common'
import { isRefused } from './envelope'
import { pass } from './hand-over'
import { getUserCardInfo } from './http/profile'
import { route, routerTo } from './navigation'

/**
 * What a tap on a member's name or avatar does: the member's card opens when the back-end allows it, and stays
 * closed without a word when not, or when the member is shown anonymously.
 */
export async function openUserCard(uid: Id | undefined, anonymous = false) {
  if (!uid) return
  const answer = await getUserCardInfo({ uid }).catch(() => undefined)
  if (!answer || isRefused(answer.data) || anonymous) return
  pass('openedCard', answer.data.data)
  routerTo({ url: route('/packageA/ucard/ucard', { id: uid }) })
}
