import type { ComponentPublicInstance } from 'vue'
import { watchNearness } from '@/composables/nearness'
import { platform } from '@platform'

/** How far from the view a picture starts to load at the latest, in pixels. */
const margin = 400

const waiting = new Set<() => void>()
const failed = new Set<() => void>()
const callAll = (pictures: Set<() => void>) => [...pictures].forEach((start) => start())
const shownAgain = () => {
  callAll(waiting)
  callAll(failed)
}
/** Phones say that they are connected a while before anything answers: what fails at first is tried again. */
function connected() {
  for (const later of [0, 2000, 8000]) setTimeout(() => callAll(failed), later)
}
let stopHearing: (() => void) | undefined

/** Thousands of pictures wait at a time, so one listener serves them all. Returns what ends the wait. */
function wait(among: Set<() => void>, start: () => void) {
  const isAnybody = () => waiting.size + failed.size > 0
  if (!isAnybody()) {
    uni.$on('reloadImg', shownAgain)
    stopHearing = platform.whenConnected(connected)
  }
  among.add(start)
  return () => {
    if (!among.delete(start) || isAnybody()) return
    uni.$off('reloadImg', shownAgain)
    stopHearing?.()
  }
}

/**
 * Calls back when a picture that failed may arrive after all: the phone is connected again, or the tab is shown
 * again.
 */
export const whenBack = (retry: () => void) => wait(failed, retry)

/**
 * Calls back when a picture should start to load: near the view, or when the tab that it stands on is shown again.
 * A component ends the wait before it is unmounted.
 */
export function whenWanted(component: ComponentPublicInstance, id: string, start: () => void) {
  const endings: (() => unknown)[] = [wait(waiting, start)]
  // Native boxes tell it themselves.
  // #ifndef APP-NVUE
  endings.push(watchNearness(component, id, margin, (isNear) => isNear && start()))
  // #endif
  return () => {
    for (const end of endings) end()
  }
}
