import { shallowRef } from 'vue'
import { usePagedList } from '@/composables/paged-list'
import type { ActivityItem, ActivityQuery } from '@/types/activity'
import { payload } from '@/util/envelope'
import { getEventList } from '@/util/http/activities'

const listOf = (question: ActivityQuery, cache?: string) =>
  usePagedList<ActivityItem>(async (page) => payload(await getEventList({ ...question, page })).data, {
    rows: 20,
    cache,
  })

/** Activities that match. Each question begins a list of its own, so no answer ever stands under another question. */
export function useFound() {
  /** with how many questions there were */
  const found = shallowRef<{ turn: number; list: ReturnType<typeof listOf> }>()

  /** With `cache`, the first page is kept under that name. */
  function find(question: ActivityQuery, cache?: string) {
    found.value = { turn: (found.value?.turn ?? 0) + 1, list: listOf(question, cache) }
  }
  return { found, find }
}
