/** How far beyond the view rows exist, in pixels: a swipe should never find an empty one. */
export const reach = 1600

/** Of a card, until it was measured. */
export const usualHeight = 420
export const heights = new WeakMap<object, number>()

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
