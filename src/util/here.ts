import { getCurrentInstance } from 'vue'

interface Screen {
  $page?: { id: number }
}

/** The screen in front, by its id: a native one gets another record once it is drawn. */
function inFront() {
  const [screen] = getCurrentPages().slice(-1) as Screen[]
  return screen?.$page?.id ?? screen
}

/**
 * The screen of the component that is being set up. It needn't be in front: what shows only after an answer is set up
 * below another screen, if the user has opened one meanwhile.
 */
function own() {
  for (let part = getCurrentInstance(); part; part = part.parent) {
    const { $page } = part.proxy as Screen
    if ($page) return $page.id
  }
}

/**
 * For work that takes a while. Called before it, this remembers the screen: the component's own while that is being set
 * up, else the one in front. The function that it returns tells whether that screen is in front now.
 */
export function fromHere() {
  const here = own() ?? inFront()
  return () => inFront() === here
}
