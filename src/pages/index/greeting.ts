import { onShow } from '@dcloudio/uni-app'
import { usePageShown } from '@/composables/page-shown'
import { useTask } from '@/composables/task'
import { useStore } from '@/store'
import { useRunStore } from '@/store/run'
import { routerTo } from '@/util/navigation'
import { wait } from '@/util/time'

/** What lies over the home tab when it shows, one thing at a time: a newer version, else an advertisement. */
export function useGreeting(loaded: Promise<unknown>) {
  const store = useStore()
  const run = useRunStore()
  const shown = usePageShown()

  /** Nobody gets past a forced update, and a lost answer may have told of one: both are asked for on each show. */
  let isNewest = false
  async function offerUpdate() {
    if (isNewest || run.updateOffered) return false
    isNewest = !(await store.checkAppUpdate())
    return !isNewest
  }

  const task = useTask()
  const greet = async () => {
    await Promise.all([loaded, wait(300)])
    // What a link opens comes first; the rest waits until its reader is back.
    if (!shown.value || store.isJumpPost || (await offerUpdate().catch(() => false))) return
    const { msg, data, is_show } = store.tableOpenList
    if (shown.value && msg !== 'error' && data && is_show) routerTo({ url: '/packageB/openadv/tableadv' })
  }
  onShow(() => void task.run(greet))
}
