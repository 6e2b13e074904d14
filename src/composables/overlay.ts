import { withModifiers } from 'vue'

// What layers over a screen have in common, natively rendered ones included.

const guards = ['stop']
let bottom = 'env(safe-area-inset-bottom)'
// #ifdef APP-NVUE
bottom = `${uni.getSystemInfoSync().safeAreaInsets?.bottom ?? 0}px`
// #endif
// #ifndef APP-NVUE
guards.push('prevent') // native events have no default
// #endif

/** For `v-bind`: a drag on the layer doesn't scroll the screen below. */
export const keepsDrags = { onTouchmove: withModifiers(() => undefined, guards) }

/** Height of the strip at the bottom that phones without a home button keep for themselves. */
export const safeBottom = bottom
