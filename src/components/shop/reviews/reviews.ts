import { reactive } from 'vue'
import { usePagedList } from '@/composables/paged-list'
import type { Id } from '@/types/common'
import type { ReviewCounts } from '@/types/mall'
import { payload } from '@/util/envelope'
import { getReviewCounts, getReviews, type ReviewShop } from '@/util/http/shop'

const kinds: [name: string, count: keyof ReviewCounts][] = [
  ['全部', 'sum_count'],
  ['好评', 'good_count'],
  ['中评', 'in_count'],
  ['差评', 'poor_count'],
]

/** The reviews of goods or a column: all, good, medium and bad ones, each with how many there are. */
export function useReviews(shop: ReviewShop, of: () => Id) {
  const tabs = reactive(
    kinds.map(([kind, count], type) => ({
      kind,
      count,
      name: `${kind} 0`,
      feed: usePagedList(async (page) => payload(await getReviews(shop, of(), type, page)), { rows: 20 }),
    })),
  )
  return {
    tabs,
    async countThem() {
      const counts = (await getReviewCounts(shop, of())).data || {}
      for (const tab of tabs) tab.name = `${tab.kind} ${Number(counts[tab.count]) || 0}`
    },
  }
}
