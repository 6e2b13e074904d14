import { watch } from 'vue'
import { usePageShown } from './page-shown'

/** Titles the screen by what it has loaded. While it lies below another, that one's title stays. */
export function useTitle(title: () => string | undefined) {
  const shown = usePageShown()
  watch(
    () => (shown.value ? title() : undefined),
    (text) => text !== undefined && uni.setNavigationBarTitle({ title: text }),
  )
}
