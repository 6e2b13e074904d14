import { getCurrentInstance } from 'vue'

interface Screen {
  $page?: { id: number }
}

/** A native screen's record is another one once it is drawn, with the same id. */
function inFront() {
  const [screen] = getCurrentPages().slice(-1) as Screen[]
  return screen?.$page?.id ?? screen
}

/** Where a part of a screen comes only with an answer, another screen may lie over it by then. */
function own() {
  for (let part = getCurrentInstance(); part; part = part.parent) {
    const { $page } = part.proxy as Screen
    if ($page) return $page.id
  }
}

/**
 * For work that takes a while: what comes back tells whether the user still is on the screen where it began, or on the
 * one to which the component belongs that is being set up.
 */
export function fromHere() {
  const here = own() ?? inFront()
  return () => inFront() === here
}
