import { nextTick } from 'vue'

/** How far beyond the view rows exist, in pixels: a swipe should never find an empty one. */
export const reach = 1600

/** Of a card, until it was measured. */
export const usualHeight = 420
export const heights = new WeakMap<object, number>()

const queue: (() => boolean)[] = []
let isBusy = false
/** Of every frame, in milliseconds: building rows never holds up a scroll. */
const share = 6

async function mount() {
  const start = Date.now()
  while (queue.length && Date.now() - start < share) if (queue.shift()?.()) await nextTick()
  isBusy = queue.length > 0
  if (isBusy) setTimeout(mount, 4)
}

/** Builds a row when there is time for it; `build` tells whether it did. */
export function mountInTurn(build: () => boolean) {
  queue.push(build)
  if (!isBusy) setTimeout(mount)
  isBusy = true
}
