import { shallowRef, watch } from 'vue'
import { LoadStatus } from '@/composables/paged-list'
import { onLaunched } from '@/store/run'

/** What a tab shows: `usePagedList` and `usePostFeed` make such ones. */
export interface Feed<Item> {
  items: Item[]
  status: LoadStatus
  /** why the last page didn't arrive */
  trouble: string
  /** those of the items that stand one below the other, where others are laid out elsewhere */
  rows?: Item[]
  loadMore(): Promise<unknown>
  reload(): Promise<unknown>
}

/** Loads a feed when it is first looked at, and the launch is over. Tells whether that has begun. */
export function useFirstLook<Item>(lookedAt: () => Feed<Item> | undefined) {
  const started = shallowRef<Feed<Item>>()
  watch(
    lookedAt,
    async (feed) => {
      if (!feed || feed === started.value) return
      await onLaunched()
      started.value = feed
      if (feed.status === LoadStatus.more) void feed.loadMore()
    },
    { immediate: true },
  )
  return started
}
