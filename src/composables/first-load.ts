import { reactive } from 'vue'
import { busyNetwork, Refused } from '@/util/envelope'

/** What a screen shows once it is there. */
export interface FirstLoad<T> {
  isThere: boolean
  /** what came; it stays while it is asked for anew */
  value?: T
  /** why it doesn't come, in words for the user */
  trouble: string
  run(): Promise<void>
}

/**
 * What a screen needs before it can show anything. Until it `isThere`, `trouble` says why it doesn't come;
 * `record-view` shows both.
 */
export function useFirstLoad<T>(load: () => Promise<T>): FirstLoad<T> {
  const state = reactive({
    isThere: false,
    trouble: '',
    async run() {
      state.trouble = ''
      try {
        state.value = await load()
        state.isThere = true
      } catch (failure) {
        // A request without an answer rejects with the platform's record; any other error is a fault of ours.
        if (failure instanceof Error && !(failure instanceof Refused)) throw failure
        state.trouble = failure instanceof Refused ? failure.message : busyNetwork
      }
    },
  }) as FirstLoad<T>
  return state
}
