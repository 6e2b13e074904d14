import { nextTick, reactive } from 'vue'
import { openForum } from '@/components/post-list-item/open-post'
import { useTask } from '@/composables/task'
import type { Id } from '@/types/common'
import type { Forum } from '@/types/forum'
import { isRefused, told } from '@/util/envelope'
import { isOn } from '@/util/flag'
import { getBlockPower } from '@/util/http/forums'

/** Opens the forum of a post, or the application to join one that chooses its members. */
export function useEnterForum(showApplication: () => void) {
  const task = useTask()
  const application = reactive<{ joinData?: Partial<Forum> & { fid: Id }; placeholder?: string }>({})

  const enter = (fid: Id) =>
    task.run(async () => {
      const { data: answer } = await getBlockPower({ fid, action: 'audit' })
      if (isRefused(answer)) return uni.showModal({ content: told(answer), showCancel: false })
      if (isOn(answer.data.audit)) return openForum(fid)
      application.joinData = { ...answer.data.fid, fid }
      application.placeholder = answer.data.audit_message
      await nextTick()
      showApplication()
    })

  return { application, enter }
}
