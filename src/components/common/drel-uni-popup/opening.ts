import { nextTick, onScopeDispose, ref } from 'vue'
import { emitEvent } from '@/util/events'

/** How a popup comes and goes, and who is told: its host and, unless it has `out`, the screens with videos. */
export function useOpening(popup: { out: boolean }, change: (show: boolean) => void) {
  /** the popup exists on screen */
  const showPopup = ref(false)
  /** mask and content are in their shown state, or on their way to it */
  const showTrans = ref(false)

  let timer: ReturnType<typeof setTimeout>
  onScopeDispose(() => clearTimeout(timer))
  function later(milliseconds: number, step: () => void) {
    clearTimeout(timer)
    timer = setTimeout(step, milliseconds)
  }

  async function open() {
    showPopup.value = true
    await nextTick()
    // The hidden state must be on screen once, or there is nothing to move from.
    later(50, async () => {
      showTrans.value = true
      await nextTick()
      change(true)
      if (!popup.out) emitEvent('hideVideo')
    })
  }

  async function close() {
    showTrans.value = false
    if (!popup.out) emitEvent('showVideo')
    await nextTick()
    change(false)
    later(300, () => (showPopup.value = false))
  }

  return { showPopup, showTrans, open, close }
}
