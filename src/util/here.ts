/** A native screen's record is another one once it is drawn, with the same id. */
function inFront() {
  const [screen] = getCurrentPages().slice(-1) as { $page?: { id: number } }[]
  return screen?.$page?.id ?? screen
}

/** For work that takes a while: what comes back tells whether the user still is on the screen where it began. */
export function fromHere() {
  const here = inFront()
  return () => inFront() === here
}
