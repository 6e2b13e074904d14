import { computed, onScopeDispose, ref, watch } from 'vue'
import { usePageShown } from './page-shown'

const two = (number: number) => String(number).padStart(2, '0')

export interface TimeLeft {
  days: number
  hours: string
  minutes: string
  seconds: string
}

/** A time as days, and what clocks show of the rest. */
function timeLeft(milliseconds: number): TimeLeft {
  const seconds = Math.max(0, Math.round(milliseconds / 1000))
  return {
    days: Math.floor(seconds / 86400),
    hours: two(Math.floor(seconds / 3600) % 24),
    minutes: two(Math.floor(seconds / 60) % 60),
    seconds: two(seconds % 60),
  }
}

/**
 * Counts down to an end, in milliseconds since the epoch, by the clock: while its screen is hidden it rests.
 * `ended` is called once for each end.
 */
export function useCountdown(end: () => number | undefined, ended: () => unknown = () => undefined) {
  const now = ref(Date.now())
  let timer: ReturnType<typeof setInterval> | undefined
  let isOver = true

  function tick() {
    now.value = Date.now()
    const until = end()
    if (isOver || until === undefined || now.value < until) return
    isOver = true
    ended()
  }
  const rest = () => clearInterval(timer)
  function run() {
    tick()
    timer = setInterval(tick, 1000)
  }
  watch(
    end,
    (until) => {
      isOver = until === undefined || until <= Date.now()
      tick()
    },
    { immediate: true },
  )
  watch(usePageShown(), (isShown) => (isShown ? run() : rest()), { immediate: true })
  onScopeDispose(rest)

  return computed(() => {
    const until = end()
    return until !== undefined && until > now.value ? timeLeft(until - now.value) : undefined
  })
}
