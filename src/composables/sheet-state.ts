import { onScopeDispose, ref } from 'vue'
import { useLayer } from './back-key'

export enum MaskState {
  hidden,
  shown,
  /** on its way in or out */
  moving,
}

/** For sheets that slide in and out. */
export function useMaskState() {
  const maskState = ref(MaskState.hidden)
  let isOpen = false
  let timer: ReturnType<typeof setTimeout>
  onScopeDispose(() => clearTimeout(timer))

  function toggleMask(to?: 'show') {
    if (isOpen === (to === 'show')) return
    isOpen = !isOpen
    clearTimeout(timer)
    maskState.value = MaskState.moving
    timer = setTimeout(
      () => (maskState.value = isOpen ? MaskState.shown : MaskState.hidden),
      isOpen ? 10 : 300,
    )
  }

  useLayer(
    () => maskState.value === MaskState.shown,
    () => toggleMask(),
  )
  return { maskState, toggleMask }
}

/** For bottom layers: shown, on the way out for 250 ms, or gone. */
export function usePopClass(on: { show?: () => void; hide?: () => void } = {}) {
  const popClass = ref<'none' | 'show' | 'hide'>('none')
  let timer: ReturnType<typeof setTimeout>
  onScopeDispose(() => clearTimeout(timer))

  function show() {
    if (popClass.value === 'show') return
    clearTimeout(timer)
    popClass.value = 'show'
    on.show?.()
  }

  function hide() {
    if (popClass.value === 'none') return
    clearTimeout(timer)
    popClass.value = 'hide'
    timer = setTimeout(() => (popClass.value = 'none'), 250)
    on.hide?.()
  }

  function toggle() {
    if (popClass.value === 'show') hide()
    else if (popClass.value === 'none') show()
  }

  useLayer(() => popClass.value === 'show', hide)
  return { popClass, show, hide, toggle }
}
