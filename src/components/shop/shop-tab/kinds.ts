import { computed, reactive } from 'vue'
import type { Feed } from '@/components/common/tab-feed/feed'
import { useFirstLoad } from '@/composables/first-load'
import { usePagedList } from '@/composables/paged-list'
import { useStore } from '@/store/index'
import { onLaunched } from '@/store/run'
import type { Id } from '@/types/common'
import { isRecent } from '@/util/time'

/** A kind of what a tab sells. */
interface ShopKind {
  id: Id
  name: string
  /** one below the other; else side by side */
  isList: boolean
}

/** for how long kept kinds and goods show, in milliseconds: prices change */
const fresh = 600000

interface Shelves<Item> {
  /** the kinds, and the first page of the first of them, are kept under this name */
  name: string
  kinds(): Promise<ShopKind[]>
  page(kind: Id, page: number): Promise<Item[]>
}

/** What a tab sells, by kind. Each kind keeps its list while the tab lives. */
export function useShopKinds<Item extends { id: Id }>({ name, kinds, page }: Shelves<Item>) {
  const store = useStore()
  const kept = store.getPageCache<{ kinds: ShopKind[]; time: number }>(name)
  const isFresh = !!kept && isRecent(kept.time, fresh)
  if (kept && !isFresh) store.setPageCache({ name: `${name}-goods`, value: undefined })

  const feedOf = (id: Id, isFirst: boolean): Feed<Item> =>
    usePagedList((number) => page(id, number), { cache: isFirst ? `${name}-goods` : undefined }) as Feed<Item>

  const feeds = new Map<string, Feed<Item>>()
  const shown = reactive<{ kinds: ShopKind[] }>({ kinds: isFresh ? kept.kinds : [] })
  const first = useFirstLoad(async () => {
    await onLaunched()
    shown.kinds = await kinds()
    store.setPageCache({ name, value: { kinds: shown.kinds, time: Date.now() } })
  })
  void first.run()

  const tabs = computed(() =>
    shown.kinds.map((kind, index) => {
      const key = String(kind.id)
      const feed = feeds.get(key) ?? feedOf(kind.id, index === 0)
      feeds.set(key, feed)
      return { ...kind, feed }
    }),
  )
  return { tabs, first }
}
