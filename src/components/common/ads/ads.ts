import type { Ad } from '@/types/ad'
import type { Id } from '@/types/common'
import { systemName } from '@/util/device'

/** Lists of numbers come as such, as a text, or as a single one. */
export const lists = (all: Id | Id[], one: Id) =>
  [all].flat().join().split(',').map(Number).includes(Number(one))

const phones: Record<string, number> = { ios: 3, android: 4 }
export const fitsPhone = ({ platform }: Ad) => !platform?.length || lists(platform, phones[systemName()])
