import { historyBack } from '@/util/navigation'
import { wait } from '@/util/time'

const inFront = () => getCurrentPages().slice(-1)[0]

/** For screens that have done their work: they close, or lead on, once a toast could be read. */
export function useLeave() {
  const mine = inFront()

  /** Whoever has gone elsewhere meanwhile stays there. */
  return async function leave(go: () => unknown = () => historyBack(), milliseconds = 1000) {
    await wait(milliseconds)
    if (inFront() === mine) await go()
  }
}
