import type { Id } from '@/types/common'
import { isRefused } from './envelope'
import { passRecord } from './hand-over'
import { getUserCardInfo } from './http/profile'
import { fromHere, openRoute, route } from './navigation'
import { whileLoading } from './toast'

/** Whose card is on its way: tapped again it doesn't open twice, and a tap on somebody else counts instead. */
let awaited: Id | undefined

/**
 * What a tap on a member's name or avatar does: the member's card opens when the back-end allows it, and stays
 * closed without a word when not, when the member is shown anonymously, or for whoever has gone elsewhere meanwhile.
 */
export async function openUserCard(uid: Id | undefined, anonymous = false) {
  if (!uid || uid === awaited) return
  awaited = uid
  const isHere = fromHere()
  const answer = await whileLoading('', () => getUserCardInfo({ uid })).catch(() => undefined)
  if (awaited !== uid) return
  if (answer && !isRefused(answer.data) && !anonymous && isHere()) {
    passRecord('openedCard', answer.data.data)
    await openRoute(route('/packageA/ucard/ucard', { id: uid }))
  }
  awaited = undefined
}
