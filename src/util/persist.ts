import { platform } from '@platform'

const [first, longest] = [1000, 300_000]

/** Pauses, but no longer than until the network or the app is back. Resolves with whether one of them is. */
const pauseFor = (milliseconds: number) =>
  new Promise<boolean>((resolve) => {
    function end(isBack: boolean) {
      clearTimeout(timer)
      uni.offAppShow(back)
      stopHearing()
      resolve(isBack)
    }
    // Later: who stops hearing while all are told makes the next one miss it.
    const back = () => void Promise.resolve(true).then(end)
    const timer = setTimeout(end, milliseconds, false)
    const stopHearing = platform.whenConnected(back)
    uni.onAppShow(back)
  })

/**
 * Does what must succeed some time: after a failure again, ever more seldom, and at once when the network or the app is
 * back. Resolves after the first try. A try that nobody needs any more just resolves.
 */
export async function persist(attempt: () => unknown, pause = first): Promise<void> {
  try {
    await attempt()
  } catch {
    void pauseFor(pause).then((isBack) => persist(attempt, isBack ? first : Math.min(2 * pause, longest)))
  }
}
