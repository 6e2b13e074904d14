import { fromHere, historyBack } from '@/util/navigation'
import { wait } from '@/util/time'

/** For screens that have done their work: they close, or lead on, once a toast could be read. */
export function useLeave() {
  const isHere = fromHere()

  /** Whoever has gone elsewhere meanwhile stays there. */
  return async function leave(go: () => unknown = () => historyBack(), milliseconds = 1000) {
    await wait(milliseconds)
    if (isHere()) await go()
  }
}

/**
 * For questions that only an answer leads to: whoever has gone elsewhere meanwhile isn't asked there, and has agreed to
 * nothing.
 */
export function useQuestion() {
  const isHere = fromHere()
  return async (question: UniApp.ShowModalOptions) => isHere() && (await uni.showModal(question)).confirm
}
