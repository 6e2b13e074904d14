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

/**
 * Shows a turning wheel while something runs. With a `title` it turns at once, and the screen takes no touches; with an
 * empty one only where a tap takes longer than people wait for it. It gives way to texts, questions and later wheels,
 * and comes back after them, but to no other screen.
 */
export async function whileLoading<T>(title: string, work: () => Promise<T>): Promise<T> {
  const wheel = { until: Infinity }
  const isHere = fromHere()
  let isAsking = false
  function show() {
    shown = wheel
    uni.showLoading({ title, mask: !!title })
  }
  function hide() {
    if (shown !== wheel) return
    shown = { until: 0 }
    uni.hideLoading()
  }
  const questions = {
    invoke() {
      isAsking = true
      hide()
    },
    complete: () => void (isAsking = false),
  }

  if (title) show()
  uni.addInterceptor('showModal', questions)
  const look = setInterval(() => {
    if (!isHere()) hide()
    else if (!isAsking && shown.until <= Date.now()) show()
  }, 400)
  try {
    return await work()
  } finally {
    clearInterval(look)
    uni.removeInterceptor('showModal', questions)
    hide()
  }
}
