import { onHide, onShow } from '@dcloudio/uni-app'
import { onScopeDispose, ref } from 'vue'

/** Whether the screen that holds the caller is in front. */
export function usePageShown() {
  const shown = ref(true)
  // The hooks live on the screen: they outlast a component that it drops earlier.
  let alive = true
  onScopeDispose(() => (alive = false))
  onShow(() => {
    if (alive) shown.value = true
  })
  onHide(() => {
    if (alive) shown.value = false
  })
  return shown
}
