import { defineStore } from 'pinia'
import { watch } from 'vue'

/**
 * What must exist once in the whole running app. Natively rendered screens are bundles of their own, with
 * module variables of their own; stores are shared.
 */
export const useRunStore = defineStore('run', {
  state: () => ({
    /** the launch is over: screens may load; wait for it with `onLaunched` */
    launched: false,
    /** the sign-in screen is about to open */
    askingToSignIn: false,
    /** the messages tab carries a red dot */
    redDot: false,
    /** timer of the like animation that runs */
    likeAnimation: 0,
    /** what members have filled in and not sent yet; `composables/unsent` keeps it */
    unsent: {} as Record<string, { record: Record<string, unknown>; blank: () => object }>,
  }),
})

/** Resolves once the stored sign-in is restored and the configuration is there: screens load after it. */
export const onLaunched = () =>
  new Promise<void>((resolve) => {
    const run = useRunStore()
    if (run.launched) return resolve()
    const stop = watch(
      () => run.launched,
      () => {
        stop()
        resolve()
      },
    )
  })
