import { computed } from 'vue'
import { useStore } from '@/store/index'
import type { Id } from '@/types/common'
import type { ForumChoice } from '@/types/composer'
import { slotOf } from '@/util/composer-kinds'

const updates = {
  selectedForum: 'updateSelectedForum',
  selectedForum2: 'updateSelectedForum2',
  selectedForum6: 'updateSelectedForum6',
} as const

/** The forum chosen for a kind of content, by the number that choosers are opened with. */
export function useForumSlot(type: Id) {
  const store = useStore()
  const slot = slotOf(type)
  return {
    forum: computed(() => store[slot]),
    /** without a choice there is no forum any more */
    choose: (choice?: Partial<ForumChoice>) => store[updates[slot]](choice),
  }
}
