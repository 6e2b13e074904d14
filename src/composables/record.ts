import { reactive } from 'vue'
import { busyNetwork, Refused } from '@/util/envelope'

/** Something that a screen shows, once it is there. */
export interface Loaded<T> {
  value?: T
  /** why it isn't there, in words for the user */
  trouble: string
  /** asks for it, also anew: what is there stays until the answer comes */
  load(): Promise<void>
}

/** One thing that the back-end tells a screen; `<record-view :of>` shows it. */
export function useRecord<T>(ask: () => Promise<T>): Loaded<T> {
  let run = 0
  const record = reactive({
    value: undefined,
    trouble: '',
    async load() {
      const mine = ++run
      record.trouble = ''
      try {
        const answer = await ask()
        if (mine === run) record.value = answer
      } catch (failure) {
        if (mine === run) record.trouble = (failure instanceof Refused && failure.message) || busyNetwork
        // A request without an answer rejects with the platform's record; any other error is a fault of ours.
        if (failure instanceof Error && !(failure instanceof Refused)) throw failure
      }
    },
  }) as Loaded<T>
  return record
}
