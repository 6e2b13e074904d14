import type { ComponentPublicInstance } from 'vue'

/** How far from the view a picture starts to load at the latest, in pixels. */
const margin = 400

/** Calls back when the component's own box, of class `name`, comes near the view. */
function watch(component: ComponentPublicInstance, name: string, arrived: () => void) {
  if (typeof IntersectionObserver === 'function') {
    const around = { rootMargin: `${margin}px`, scrollMargin: `${margin}px` }
    const observer = new IntersectionObserver(
      (entries) => entries.some(({ isIntersecting }) => isIntersecting) && arrived(),
      around,
    )
    observer.observe(component.$el)
    return () => observer.disconnect()
  }
  const observer = uni.createIntersectionObserver(component)
  observer
    .relativeToViewport({ top: margin, bottom: margin, left: margin, right: margin })
    .observe(`.${name}`, ({ intersectionRatio }) => intersectionRatio > 0 && arrived())
  return () => observer.disconnect()
}

const waiting = new Set<() => void>()
const startAll = () => [...waiting].forEach((start) => start())

/**
 * Calls back when a picture should start to load: near the view, or when the tab that it stands on is shown
 * again. Thousands wait at a time, so one listener serves them all. Returns what ends the wait.
 */
export function whenWanted(component: ComponentPublicInstance, name: string, start: () => void) {
  const endings: (() => unknown)[] = [() => waiting.delete(start)]
  if (!waiting.size) uni.$on('reloadImg', startAll)
  waiting.add(start)
  // Native boxes tell it themselves.
  // #ifndef APP-NVUE
  endings.push(watch(component, name, start))
  // #endif

  return () => {
    for (const end of endings) end()
    if (!waiting.size) uni.$off('reloadImg', startAll)
  }
}
