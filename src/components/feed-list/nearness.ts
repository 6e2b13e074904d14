/** How far beyond the view rows exist, in pixels: a swipe should never find an empty one. */
const margin = '1600px'

/** Of a card, until it was measured. */
export const usualHeight = 420
export const heights = new WeakMap<object, number>()

type Heard = (isNear: boolean, height: number) => void
const listeners = new WeakMap<Element, Heard>()
let observer: IntersectionObserver | undefined

/** Tells whenever an element comes near the view or leaves it. */
export function watchNearness(element: Element, heard: Heard) {
  observer ??= new IntersectionObserver(
    (entries) => {
      for (const { target, isIntersecting, boundingClientRect } of entries) {
        // Another screen lies over the list, which is out of the document meanwhile. It stays as it was left.
        if (!isIntersecting && !boundingClientRect.height) continue
        listeners.get(target)?.(isIntersecting, boundingClientRect.height)
      }
    },
    { rootMargin: margin, scrollMargin: margin } as IntersectionObserverInit,
  )
  listeners.set(element, heard)
  observer.observe(element)
  return () => {
    listeners.delete(element)
    observer?.unobserve(element)
  }
}

const queue: (() => boolean)[] = []

function mountNext() {
  while (queue.length && !queue.shift()?.());
  if (queue.length) setTimeout(mountNext, 16)
}

/** Rows are built one a frame, so that scrolling never waits for ten at once. `mount` tells whether it built one. */
export function mountInTurn(mount: () => boolean) {
  queue.push(mount)
  if (queue.length === 1) setTimeout(mountNext)
}
