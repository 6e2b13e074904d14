import { onBackPress } from '@dcloudio/uni-app'
import { onScopeDispose, watch } from 'vue'
import { emitEvent } from '@/util/events'
import { isAlone } from '@/util/navigation'

interface Layer {
  /** the later it opened, the higher */
  height: number
  close: () => unknown
}
let highest = 0
let open: Layer[] = []

function closeTop() {
  const top = open.reduce((one, other) => (one.height > other.height ? one : other))
  open = []
  top.close()
}

/**
 * While a layer `isOpen`, the phone's back key closes it in place of its screen; of several, the one that opened
 * last. Sheets and popups do so by themselves.
 */
export function useBackKey(isOpen: () => boolean, close: () => unknown) {
  let height = 0
  const stop = watch(isOpen, (opens) => (height = opens ? ++highest : 0), { immediate: true, flush: 'sync' })
  // The hook outlasts a layer that its screen drops earlier.
  onScopeDispose(() => {
    stop()
    height = 0
  })
  onBackPress(({ from }) => {
    if (from === 'navigateBack' || !height) return false
    // All layers of the screen are asked, one right after the other: only then is it known which lies on top.
    if (!open.length) void Promise.resolve().then(closeTop)
    open.push({ height, close })
    return true
  })
}

/**
 * Where no screen lies below, the phone's back key would end the app: it leads home instead. It does no more than that,
 * as on all other screens: an arrow of the screen's own may also throw away what somebody has written.
 */
export function useWayBack(back: () => unknown) {
  onBackPress(({ from }) => {
    if (from === 'navigateBack' || !isAlone()) return false
    // Layers lie above.
    if (!open.length) void Promise.resolve().then(closeTop)
    open.push({ height: 0, close: back })
    return true
  })
}

/** For layers that may open over a film: the phone's own player would cover them. Popups tell of themselves. */
export function useLayer(isOpen: () => boolean, close: () => unknown) {
  useBackKey(isOpen, close)
  watch(isOpen, (opens) => opens && emitEvent('hideVideo'), { immediate: true })
}
