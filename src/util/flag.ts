import type { Flag } from '@/types/common'

/** Reads the back-end's switches, which come as 1, "1" or true. */
export const isOn = (flag: Flag | number | string) => !!flag && flag !== '0'
