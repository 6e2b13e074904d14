import { inject, provide, type ComponentPublicInstance, type InjectionKey } from 'vue'

/** Has no height while it is hidden: on another tab, or below another screen. */
type Heard = (isNear: boolean, height: number) => void

/** The component around a scroll view: what the view holds is watched beyond its edges. */
const scrollerKey: InjectionKey<ComponentPublicInstance> = Symbol('scroller')
export const provideScroller = (component: ComponentPublicInstance) => provide(scrollerKey, component)

/** The box inside a scroll view that the browser scrolls. */
const moving = '.uni-scroll-view > .uni-scroll-view'

let boxes = 0
/** An id for a box that is watched: phones find it by that. */
export const newBoxId = () => `near${++boxes}`

/**
 * Tells whenever a component's own box comes near the view, within so many pixels, or leaves it. Begin when it is
 * mounted, and stop before it is unmounted: phones must still find it then.
 */
export function watchNearness(component: ComponentPublicInstance, id: string, margin: number, heard: Heard) {
  const scroller = inject(scrollerKey, undefined)
  if (typeof IntersectionObserver === 'function') {
    const root: Element | null = scroller?.$el.querySelector(moving) ?? null
    return watcherOf(root, margin)(component.$el, heard)
  }

  // Every browser has one: the framework's own, which is large, is for phones.
  // #ifndef H5
  const around = { top: margin, bottom: margin, left: margin, right: margin }
  const observer = uni.createIntersectionObserver(scroller ?? component)
  if (scroller) observer.relativeTo(moving, around)
  else observer.relativeToViewport(around)
  observer.observe(`#${id}`, ({ boundingClientRect: box, relativeRect: view }) => {
    const isBeside = box.left === box.right || box.right < view.left || box.left > view.right
    heard(!isBeside && box.bottom >= view.top && box.top <= view.bottom, box.bottom - box.top)
  })
  return () => observer.disconnect()
  // #endif
}

type Watch = (element: Element, heard: Heard) => () => void
const viewport = {}
/** by the box that scrolls, and by margin */
const watchers = new WeakMap<object, Map<number, Watch>>()

/** Thousands of boxes share an observer. */
function watcherOf(root: Element | null, margin: number): Watch {
  const ofRoot = watchers.get(root ?? viewport) ?? new Map<number, Watch>()
  watchers.set(root ?? viewport, ofRoot)
  const watch = ofRoot.get(margin) ?? createWatcher(root, margin)
  ofRoot.set(margin, watch)
  return watch
}

/** Both together would count twice in the box that scrolls; older browsers know the first alone. */
const marginOf = (margin: number) =>
  'scrollMargin' in IntersectionObserver.prototype
    ? { scrollMargin: `${margin}px` }
    : { rootMargin: `${margin}px` }

function createWatcher(root: Element | null, margin: number): Watch {
  const listeners = new WeakMap<Element, Heard>()
  const observer = new IntersectionObserver(
    (entries) => {
      for (const { target, isIntersecting, boundingClientRect } of entries)
        listeners.get(target)?.(isIntersecting, boundingClientRect.height)
    },
    { root, ...marginOf(margin) },
  )
  return (element, heard) => {
    listeners.set(element, heard)
    observer.observe(element)
    return () => {
      listeners.delete(element)
      observer.unobserve(element)
    }
  }
}
