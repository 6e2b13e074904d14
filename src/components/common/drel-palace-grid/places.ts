import { rpxToPx } from '@/util/device'

/** Where the cells of a grid lie, in pixels. */
export interface Places {
  columns: number
  width: number
  height: number
  gap: number
  left: number
  top: number
}

/** How a grid's cells look, in half design units. */
export interface Shape {
  columns?: number
  /** around every cell; else there are fixed gaps */
  margin?: number | string
  /** of flat cells; else they are square */
  height?: number
}

const fixedGap = 12

/** Fixed gaps of 12 pixels, or a margin around every cell. */
export function placesIn(all: number, { columns = 3, margin, height }: Shape = {}): Places {
  const around = margin === undefined ? 0 : rpxToPx(2 * parseInt(String(margin)))
  const gap = margin === undefined ? fixedGap : 2 * around
  const [left, top] = margin === undefined ? [fixedGap, fixedGap] : [around, 0]
  const width = (all - 2 * left - (columns - 1) * gap) / columns
  return { columns, width, height: height ? rpxToPx(2 * height) : width, gap, left, top }
}

export const placeOf = ({ columns, width, height, gap, left, top }: Places, index: number) => ({
  x: left + (index % columns) * (width + gap),
  y: top + Math.floor(index / columns) * (height + gap),
})

export const heightOf = (places: Places, count: number) =>
  count ? placeOf(places, count - 1).y + places.height : 0

/** The place, among so many, over which a cell is held whose corner is at x and y. */
export function placeUnder(
  { columns, width, height, gap, left, top }: Places,
  { x, y }: { x: number; y: number },
  count: number,
) {
  const row = Math.max(0, Math.round((y - top) / (height + gap)))
  const column = Math.max(0, Math.round((x - left) / (width + gap)))
  return Math.min(count - 1, row * columns + Math.min(columns - 1, column))
}

/**
 * A list in which the item at `from` has moved to `to`. The others make room, but for those that stay where they
 * are: nothing can take their place.
 */
export function withItemMoved<Item>(
  list: Item[],
  from: number,
  to: number,
  stays: (item: Item) => boolean = () => false,
) {
  if (stays(list[from]) || stays(list[to])) return list
  const free = list.flatMap((item, place) => (stays(item) ? [] : [place]))
  const others = free.filter((place) => place !== from)
  others.splice(free.indexOf(to), 0, from)
  const order = [...list]
  free.forEach((place, turn) => (order[place] = list[others[turn]]))
  return order
}
