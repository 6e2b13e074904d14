import { reactive } from 'vue'
import { msg, whileLoading } from '@/util/toast'

/** Work that a tap starts: it runs once at a time, and says so when the back-end can't be reached. */
export function useTask(lost = '网络繁忙，请稍候重试') {
  const task = reactive({ busy: false })

  /** With a `loading` text, which may be empty, the screen takes no touches meanwhile. */
  async function run(work: () => Promise<unknown>, loading?: string) {
    if (task.busy) return
    task.busy = true
    try {
      await (loading === undefined ? work() : whileLoading(loading, work))
    } catch (failure) {
      // A request without an answer rejects with the platform's record; anything else is a fault of ours.
      if (failure instanceof Error) throw failure
      msg(lost)
    } finally {
      task.busy = false
    }
  }
  return Object.assign(task, { run })
}
