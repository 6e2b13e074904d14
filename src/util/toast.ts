import { fromHere } from './here'

/** Something that the system shows. There is one at a time: a text, a question, or the wheel of what runs. */
interface Notice {
  /** when a text could be read; what ends by itself has no such time */
  until: number
  turns?: true
}
let shown: Notice = { until: 0 }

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

function end(notice: Notice) {
  if (shown !== notice) return
  shown = { until: 0 }
  if (notice.turns) uni.hideLoading()
}

let hearsQuestions = false
/** No question stands behind a wheel. */
function hearQuestions() {
  if (hearsQuestions) return
  hearsQuestions = true
  const question: Notice = { until: Infinity }
  uni.addInterceptor('showModal', {
    invoke() {
      end(shown)
      shown = question
    },
    complete: () => end(question),
  })
}

/**
 * Shows a turning wheel while something runs. With a `title` it turns at once, and the screen takes no touches; with an
 * empty one only where a tap takes longer than people wait for it. It gives way to texts, questions and later wheels,
 * and comes back after them, but to no other screen.
 */
export async function whileLoading<T>(title: string, work: () => Promise<T>): Promise<T> {
  hearQuestions()
  const wheel: Notice = { until: Infinity, turns: true }
  const isHere = fromHere()
  function show() {
    shown = wheel
    uni.showLoading({ title, mask: !!title })
  }
  if (title) show()
  const look = setInterval(() => {
    if (!isHere()) end(wheel)
    else if (shown.until <= Date.now()) show()
  }, 400)
  try {
    return await work()
  } finally {
    clearInterval(look)
    end(wheel)
  }
}
