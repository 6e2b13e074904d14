import { fromHere } from './here'

/** What the system shows, one at a time: a text until it could be read, or the wheel of something that runs. */
let shown = { until: 0 }

/** In browsers a text would go with the one before it, were both to stay equally long. */
let extra = 0

/** Shows a short text; nothing when there is none. */
export function msg(
  title: unknown,
  duration = 1500,
  mask = false,
  icon: 'none' | 'success' | 'error' = 'none',
) {
  if (!title) return
  shown = { until: Date.now() + duration }
  extra = 1 - extra
  uni.showToast({ title: String(title), duration: duration + extra, mask, icon })
}

/** A wheel gives way to a text and to a later wheel, and comes back after them, but to no other screen. */
async function turnWhile<T>(work: () => Promise<T>, { title = '', mask = false }): Promise<T> {
  const wheel = { until: Infinity }
  const isHere = fromHere()
  function show() {
    shown = wheel
    uni.showLoading({ title, mask })
  }
  function hide() {
    if (shown !== wheel) return
    shown = { until: Date.now() }
    uni.hideLoading()
  }
  const rested = Date.now() - shown.until
  // Who has waited for one answer already goes on waiting for the next.
  if (mask || (rested >= 0 && rested < 50)) show()
  const look = setInterval(() => {
    if (!isHere()) hide()
    else if (shown.until <= Date.now()) show()
  }, 400)
  try {
    return await work()
  } finally {
    clearInterval(look)
    hide()
  }
}

/** Shows a turning wheel, and takes no touches, while something runs. */
export const whileLoading = <T>(title: string, work: () => Promise<T>) =>
  turnWhile(work, { title, mask: true })

/** For an answer that mostly comes at once: the wheel shows after a moment only, and the screen takes touches. */
export const patiently = <T>(answer: Promise<T>) => turnWhile(() => answer, {})
