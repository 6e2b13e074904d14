import type { Id } from '@/types/common'
import { useEvent } from '@/util/events'

/** Messages about a post go with it, also when it is deleted on a screen that was opened from them. */
export function useWithoutDeleted<Message>(
  list: { items: Message[]; reload: () => Promise<void> },
  postOf: (message: Message) => Id | undefined,
) {
  useEvent('deleteCallback', ({ id }) => {
    if (list.items.some((message) => String(postOf(message)) === String(id))) void list.reload()
  })
}
