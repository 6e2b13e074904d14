import { writtenText, type Excerpt } from '@/components/community/post-list-item/tokens'
import type { ReceivedBlessing } from '@/types/blessing'
import { siteMoment } from '@/util/clock'

/** A blessing as it is read: its text in one line, with its emoji. */
export type Wish = ReceivedBlessing & { text: Excerpt }

export const wishOf = (blessing: ReceivedBlessing): Wish => ({
  ...blessing,
  text: writtenText(blessing.content?.replace(/\s/g, ' ')),
})

/** The wishes that pass below the card, in two rows. A single one passes twice, or its row would stand still. */
export function inRows<T>(wishes: T[]): [top: T[], bottom: T[]] {
  const row = (which: number) => wishes.filter((_, place) => place % 2 === which)
  return wishes.length === 1 ? [[...wishes, ...wishes], []] : [row(0), row(1)]
}

/** Wishes for a special day are taken until its end. */
export const isOver = (day: string, now = Date.now()) => !(now < siteMoment(day.split(' ')[0]) + 86400000)
