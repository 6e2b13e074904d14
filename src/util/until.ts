import { watch } from 'vue'

/** Resolves as soon as a condition holds that depends on reactive state. */
export const until = (holds: () => boolean) =>
  new Promise<void>((resolve) => {
    if (holds()) return resolve()
    const stop = watch(holds, () => {
      stop()
      resolve()
    })
  })
