import { getCurrentInstance, nextTick, onMounted, ref } from 'vue'
import { getElSize } from '@/util/navigation'

/** Finds where the line under a strip's chosen entry belongs. Both are named by class. */
export function useSlidingLine(strip: string, chosen: string) {
  const me = getCurrentInstance()?.proxy ?? null
  /** the entry's middle in pixels from the strip's left edge; stays where it was while none is chosen */
  const middle = ref<number>()

  async function move() {
    await nextTick()
    const [box, entry] = await Promise.all([getElSize(me, `.${strip}`), getElSize(me, `.${chosen}`)])
    if (entry.width) middle.value = (entry.left ?? 0) - (box.left ?? 0) + entry.width / 2
  }

  onMounted(move)
  return { middle, move }
}
