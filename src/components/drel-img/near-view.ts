import type { ComponentPublicInstance } from 'vue'
import { watchNearness } from '@/composables/nearness'

/** How far from the view a picture starts to load at the latest, in pixels. */
const margin = 400

const waiting = new Set<() => void>()
const startAll = () => [...waiting].forEach((start) => start())

/**
 * Calls back when a picture should start to load: near the view, or when the tab that it stands on is shown
 * again. Thousands wait at a time, so one listener serves them all. Returns what ends the wait; a component does
 * that before it is unmounted.
 */
export function whenWanted(component: ComponentPublicInstance, id: string, start: () => void) {
  const endings: (() => unknown)[] = [() => waiting.delete(start)]
  if (!waiting.size) uni.$on('reloadImg', startAll)
  waiting.add(start)
  // Native boxes tell it themselves.
  // #ifndef APP-NVUE
  endings.push(watchNearness(component, id, margin, (isNear) => isNear && start()))
  // #endif

  return () => {
    for (const end of endings) end()
    if (!waiting.size) uni.$off('reloadImg', startAll)
  }
}
