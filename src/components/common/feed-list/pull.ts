import { ref } from 'vue'

/** How far a list is pulled down, and what came of it. */
export type Pull = 'pulled' | 'ready' | 'refreshing' | 'done'

/** Follows a list that is pulled down; `refresh` resolves with whether it came anew. */
export function usePull(refresh: () => Promise<boolean> | undefined) {
  const pull = ref<Pull>('pulled')

  return {
    pull,

    pulling(distance: number, threshold: number) {
      if (pull.value !== 'refreshing') pull.value = distance > threshold ? 'ready' : 'pulled'
    },

    async reload() {
      if (pull.value === 'refreshing') return
      pull.value = 'refreshing'
      let succeeded: boolean | undefined = false
      try {
        succeeded = await refresh()
      } finally {
        pull.value = succeeded ? 'done' : 'pulled'
      }
    },
  }
}
