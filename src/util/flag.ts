import type { Flag } from '@/types/common'

/** Reads the back-end's switches, which come as 1, "1" or true. */
export const isOn = (flag: Flag | number | string) => !!flag && flag !== '0'

/** A switch as the back-end takes it. */
export const flagOf = (value: Flag | number | string): 0 | 1 => (isOn(value) ? 1 : 0)
