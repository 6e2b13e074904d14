import { computed, watch } from 'vue'
import { LoadStatus, usePagedList } from '@/composables/paged-list'
import { useStore } from '@/store'
import { onLaunched } from '@/store/run'
import { rowsIn } from '@/util/envelope'
import { renWu } from '@/util/http/tasks'
import { readStored, writeStored } from '@/util/storage'
import { platform } from '@platform'
import { isListed, isNew, kindNames, type TaskRules } from './tasks'

/** The kinds of tasks as tabs with their lists. Those go that have nothing for this user. */
export function useTaskTabs(rules: TaskRules) {
  const store = useStore()
  const all = rules.kinds.map((kind) => ({
    kind,
    name: kindNames[kind],
    feed: usePagedList(
      async () =>
        rowsIn(await renWu(kind))
          .filter((task) => isListed(task, rules, !!platform.watchAd))
          .map((task, id) => ({ ...task, id })),
      { isLast: () => true },
    ),
  }))

  watch(
    () => store.userInfo.add_time,
    (time) => time && writeStored('add_time', time),
    { immediate: true },
  )
  const newcomer = computed(() => isNew(store.userInfo.add_time ?? readStored('add_time'), rules))

  // Whether these have anything must be known before somebody looks.
  void onLaunched().then(() => {
    for (const { kind, feed } of all) if (rules.goneWhenEmpty.includes(kind)) void feed.loadMore()
  })

  return computed(() =>
    all.filter(({ kind, feed }) =>
      kind === 3 ? newcomer.value : feed.status !== LoadStatus.empty || !rules.goneWhenEmpty.includes(kind),
    ),
  )
}
