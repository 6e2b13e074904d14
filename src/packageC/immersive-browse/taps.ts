import { onScopeDispose } from 'vue'

/** Tells one tap from several: the last of them waits for another one. */
export function useTaps<Detail>(on: { one: (detail: Detail) => void; more: () => void }) {
  let count = 0
  let timer: ReturnType<typeof setTimeout>
  onScopeDispose(() => clearTimeout(timer))

  return function tap(detail: Detail) {
    clearTimeout(timer)
    count++
    timer = setTimeout(() => {
      if (count > 1) on.more()
      else on.one(detail)
      count = 0
    }, 300)
  }
}
