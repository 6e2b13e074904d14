import { onLoad } from '@dcloudio/uni-app'
import { reactive } from 'vue'
import { useStore } from '@/store'
import type { Id } from '@/types/common'

/** Whose list a screen shows: the signed-in user's, or that of the member whose card led here. */
export function useWhose({ mine, theirs }: { mine: string; theirs: string }) {
  const store = useStore()
  const whose = reactive({
    id: '' as Id,
    title: mine,
    get uid(): Id {
      return whose.id || (store.userInfo.uid ?? 0)
    },
    get isMine(): boolean {
      return String(whose.uid) === String(store.userInfo.uid)
    },
  })
  onLoad(({ id = '', isSelfUcard } = {}) => {
    whose.id = id
    if (id && isSelfUcard === 'false') whose.title = theirs
  })
  return whose
}
