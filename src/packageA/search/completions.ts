import { onScopeDispose, ref } from 'vue'
import api from '@/util/api'
import { listOf } from '@/util/envelope'

/** A completion in parts; those that were typed stand out. */
interface Completion {
  keyword: string
  parts: { text: string; typed: boolean }[]
}

/** Cuts a completion wherever it holds what was typed. */
export function partsOf(keyword: string, typed: string): Completion['parts'] {
  const between = typed ? keyword.split(typed) : [keyword]
  return between
    .flatMap((text, place) => [
      { text: typed, typed: place > 0 },
      { text, typed: false },
    ])
    .slice(1)
    .filter(({ text }) => text)
}

/** What the back-end would search for, twice a second at the most while somebody types. */
export function useCompletions(word: () => string) {
  const completions = ref<Completion[]>([])
  let timer: ReturnType<typeof setTimeout> | undefined
  let asked = 0
  /** what they complete */
  let begun = ''
  onScopeDispose(() => clearTimeout(timer))

  async function ask() {
    timer = undefined
    const mine = ++asked
    const typed = word()
    if (!typed) return
    const answer = await api.post<{ keyword: string }[]>('/drapi/common/get_auto_completion', {
      keyword: typed,
    })
    if (mine !== asked || !word().startsWith(typed)) return
    const found = listOf(answer.data)
    begun = typed
    completions.value = found.map(({ keyword }) => ({ keyword, parts: partsOf(keyword, typed) }))
  }

  function type() {
    if (!word().startsWith(begun)) completions.value = []
    if (word()) timer ??= setTimeout(ask, 500)
  }
  return { completions, type }
}
