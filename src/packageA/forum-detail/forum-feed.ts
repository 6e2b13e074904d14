import { computed } from 'vue'
import { usePostActions } from '@/components/post-list-item/post-actions'
import { usePostUpdates } from '@/components/post-list-item/post-updates'
import { dealToColumns, fitsWaterfall } from '@/components/post-list-item/waterfall'
import { usePagedList } from '@/composables/paged-list'
import type { Id } from '@/types/common'
import type { Post } from '@/types/post'
import { useEvent } from '@/util/events'
import { normalizePost } from '@/util/post'

/** The posts of a tab, as cards or in two columns. */
export function useForumFeed(
  load: (page: number) => Promise<{ posts: Post[]; more: boolean }>,
  isWaterfall: boolean,
) {
  const actions = usePostActions()
  let more = false
  const feed = usePagedList(
    async (page) => {
      const found = await load(page)
      more = found.more
      return found.posts.map((post) => normalizePost({ ...post, page }))
    },
    { isLast: () => !more },
  )
  usePostUpdates(() => feed.items)
  useEvent('deleteCallback', ({ id }) => {
    feed.items = feed.items.filter((post) => String(post.id) !== String(id))
  })
  const columns = computed(() =>
    isWaterfall ? dealToColumns(feed.items.filter(fitsWaterfall), [0, 0]) : undefined,
  )
  return Object.assign(feed, {
    rows: isWaterfall ? [] : undefined,
    columns: columns as unknown as [Post[], Post[]] | undefined,
    like: (id: Id) => actions.like(feed.items, id),
  })
}
