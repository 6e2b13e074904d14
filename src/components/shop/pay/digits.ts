import { reactive } from 'vue'

export const passwordLength = 6

/** The payment password as it is typed on keys of the app's own; the last digit hands it over. */
export function useDigits(finish: (digits: string) => void) {
  const typed = reactive({
    digits: '',
    press(digit: string) {
      if (typed.digits.length === passwordLength) return
      typed.digits += digit
      if (typed.digits.length === passwordLength) finish(typed.digits)
    },
    erase() {
      typed.digits = typed.digits.slice(0, -1)
    },
    clear() {
      typed.digits = ''
    },
  })
  return typed
}

/** What the keys need of it. */
export type Digits = Pick<ReturnType<typeof useDigits>, 'digits' | 'press' | 'erase'>
