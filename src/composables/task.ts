import { reactive } from 'vue'
import { busyNetwork, Refused } from '@/util/envelope'
import { loseSignIn } from '@/util/http/interface'
import { readStored } from '@/util/storage'
import { msg, whileLoading } from '@/util/toast'

/** The mall's requests leave it to whoever sent them to notice that the sign-in has run out. Tells whether it has. */
export function signsInAgain({ needsSignIn }: Refused) {
  if (!needsSignIn || !readStored('token')) return false
  loseSignIn()
  return true
}

/** Work that a tap starts: it runs once at a time, and says so when the back-end refuses or can't be reached. */
export function useTask(lost = busyNetwork) {
  const task = reactive({ busy: false })

  /** Where no button shows `busy`, a wheel does: with a `loading` text, which may be empty. */
  async function run(work: () => Promise<unknown>, loading?: string) {
    if (task.busy) return
    task.busy = true
    try {
      await (loading === undefined ? work() : whileLoading(loading, work))
    } catch (failure) {
      if (failure instanceof Refused) return void (signsInAgain(failure) || msg(failure.message))
      // A request without an answer rejects with the platform's record; anything else is a fault of ours.
      if (failure instanceof Error) throw failure
      msg(lost)
    } finally {
      task.busy = false
    }
  }
  return Object.assign(task, { run })
}
