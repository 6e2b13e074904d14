import { useBackKey } from '@/composables/back-key'
import { useTask } from '@/composables/task'
import { routerTo } from '@/util/navigation'

/**
 * Sends money on its way, and never twice unasked: an answer can get lost after it went. `form` remembers that, so
 * whoever leaves and begins anew is warned, too; `records` is where they can look.
 */
export function usePayout(form: { isInDoubt: boolean }, records: () => string) {
  const task = useTask()
  useBackKey(
    () => task.busy,
    () => undefined,
  )

  /** Tells whether the user wants to go on without a look at the records. */
  async function goesOn(cancelText: string) {
    const { confirm } = await uni.showModal({
      title: '提现结果未知',
      content: '申请可能已经提交，请先查看记录，以免重复提现。',
      confirmText: '查看记录',
      cancelText,
    })
    if (confirm) routerTo({ url: records() })
    return !confirm
  }

  return {
    task,
    mayBegin: async () => !form.isInDoubt || goesOn('继续提现'),
    /** The answer, unless it was lost: then the user has been told. */
    async send<T>(request: () => Promise<T>) {
      form.isInDoubt = true
      const answer = await request().catch(() => undefined)
      form.isInDoubt = !answer
      if (!answer) await goesOn('知道了')
      return answer
    },
  }
}
