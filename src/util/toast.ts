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
  loading = false
  extra = 1 - extra
  uni.showToast({ title: String(title), duration: duration + extra, mask, icon })
}

let loading = false

/** Shows a turning wheel, and takes no touches, while something runs. A toast takes its place. */
export async function whileLoading<T>(title: string, work: () => Promise<T>): Promise<T> {
  uni.showLoading({ title, mask: true })
  loading = true
  try {
    return await work()
  } finally {
    if (loading) uni.hideLoading()
    loading = false
  }
}

let waiting = 0

/** Shows a turning wheel where an answer takes longer than people wait for a tap; the screen takes touches meanwhile. */
export async function patiently<T>(work: Promise<T>): Promise<T> {
  const mine = ++waiting
  const timer = setTimeout(() => {
    loading = true
    uni.showLoading({ title: '' })
  }, 400)
  try {
    return await work
  } finally {
    clearTimeout(timer)
    if (loading && mine === waiting) {
      uni.hideLoading()
      loading = false
    }
  }
}
