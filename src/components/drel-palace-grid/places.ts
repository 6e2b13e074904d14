import { rpxToPx } from '@/util/device'

/** Where the square cells of a grid of three columns lie, in pixels. */
export interface Places {
  side: number
  gap: number
  left: number
  top: number
}

/** Fixed gaps of 12 pixels, or a margin in design units around every cell. */
export function placesIn(width: number, margin?: number | string): Places {
  if (margin === undefined) return { side: (width - 48) / 3, gap: 12, left: 12, top: 12 }
  const around = rpxToPx(2 * parseInt(String(margin)))
  return { side: width / 3 - 2 * around, gap: 2 * around, left: around, top: 0 }
}

export const placeOf = ({ side, gap, left, top }: Places, index: number) => ({
  x: left + (index % 3) * (side + gap),
  y: top + Math.floor(index / 3) * (side + gap),
})

export const heightOf = (places: Places, count: number) =>
  count ? placeOf(places, count - 1).y + places.side : 0

/** The place, among so many, over which a cell is held whose corner is at x and y. */
export function placeUnder(
  { side, gap, left, top }: Places,
  { x, y }: { x: number; y: number },
  count: number,
) {
  const nearest = (way: number) => Math.max(0, Math.round(way / (side + gap)))
  return Math.min(count - 1, nearest(y - top) * 3 + Math.min(2, nearest(x - left)))
}

/** Where a cell stands while another one, taken from `from`, is held over `to`. */
export function makeRoom(index: number, from: number, to: number) {
  if (from < index && index <= to) return index - 1
  if (to <= index && index < from) return index + 1
  return index
}
