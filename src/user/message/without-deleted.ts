import type { Id } from '@/types/common'
import { useEvent } from '@/util/events'

/** Messages about a post or a comment go with it, also when it is deleted on a screen that was opened from them. */
export function useWithoutDeleted<Message>(
  list: { items: Message[]; reload: () => Promise<void> },
  postOf: (message: Message) => Id | undefined,
  commentsOf: (message: Message) => (Id | undefined)[] = () => [],
) {
  const drop = (gone: Id, idsOf: (message: Message) => (Id | undefined)[]) => {
    if (list.items.some((message) => idsOf(message).map(String).includes(String(gone)))) void list.reload()
  }
  useEvent('deleteCallback', ({ id }) => drop(id, (message) => [postOf(message)]))
  useEvent('commentDeleted', ({ id }) => drop(id, commentsOf))
}
