import { onUnmounted, reactive } from 'vue'
import { platform } from '@platform'

/** Keyboard and emoji panel take turns below a field. */
export function useTyping({ focused = false } = {}) {
  const typing = reactive({
    /** the field has the keyboard */
    focused,
    emoji: false,
    /** how high the keyboard stands, in pixels */
    keyboard: 0,

    enter() {
      typing.focused = true
      typing.emoji = false
    },
    leave() {
      typing.focused = false
      typing.keyboard = 0
    },
    toggleEmoji() {
      typing.emoji = !typing.emoji
      typing.focused = !typing.emoji
    },
  })
  onUnmounted(platform.onKeyboard((height) => (typing.keyboard = height)))
  return typing
}
export type Typing = ReturnType<typeof useTyping>
