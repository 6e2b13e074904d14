import { reactive } from 'vue'
import { busyNetwork, Refused } from '@/util/envelope'

/** What a screen needs before it can show anything. Until it `isThere`, `trouble` says why it doesn't come. */
export function useFirstLoad(load: () => Promise<unknown>) {
  const state = reactive({ isThere: false, trouble: '' })

  async function run() {
    state.trouble = ''
    try {
      await load()
      state.isThere = true
    } catch (failure) {
      // A request without an answer rejects with the platform's record; any other error is a fault of ours.
      if (failure instanceof Error && !(failure instanceof Refused)) throw failure
      state.trouble = failure instanceof Refused ? failure.message : busyNetwork
    }
  }
  return Object.assign(state, { run })
}
