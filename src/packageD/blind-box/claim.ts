import { useLeave } from '@/composables/leave'
import { useTask } from '@/composables/task'
import type { Id } from '@/types/common'
import { payload } from '@/util/envelope'
import { openInPlace, route } from '@/util/navigation'
import { msg } from '@/util/toast'
import type { Answer } from '@/util/transport'
import type { GameName } from './games'
import { isClaimed, prizes } from './prizes'

/** Claims a prize; its order takes the screen's place, also when the prize turns out to be claimed already. */
export function usePrizeClaim(game: GameName) {
  const task = useTask()
  const leave = useLeave()
  const { find, screens } = prizes[game]
  const wasClaimed = (id: Id) => find(id).then(isClaimed, () => false)

  /** `tells`: what the back-end says to it is shown first. */
  const claim = (id: Id, send: () => Promise<Answer<unknown>>, tells = false) =>
    task.run(async () => {
      try {
        const words = payload(await send())
        if (tells) msg(words)
      } catch (failure) {
        // Only the answer may have been lost.
        if (!(await wasClaimed(id))) throw failure
      }
      await leave(() => openInPlace(route(screens.order, { orderId: id })), tells ? undefined : 0)
    })
  return { task, claim }
}
