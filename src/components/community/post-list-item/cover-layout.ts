import { Fit } from '@/composables/pictures'
import type { Picture } from '@/types/post'

const gap = 8

/** Sizes in design units: as drawn, and as asked of the storage (0 for any). */
interface Cell {
  width: number
  height: number
  ask: { fit: Fit; width: number; height: number }
}

const square = (side: number): Cell => ({
  width: side,
  height: side,
  ask: { fit: Fit.fill, width: 228, height: 228 },
})

/** The only picture of a short post keeps its shape, but for very long ones: those show their middle, and say so. */
function single({ width = 0, height = 0 }: Picture, isShort: boolean): Cell {
  if (!isShort) return { width: 700, height: 393, ask: { fit: Fit.fill, width: 700, height: 393 } }
  const ratio = width && height ? Math.min(2, Math.max(1 / 2, width / height)) : 4 / 3
  return { width: 462, height: Math.round(462 / ratio), ask: { fit: Fit.inside, width: 462, height: 0 } }
}

/** Which pictures show, how large, and how wide their block is. */
export function gridLayout(pictures: Picture[], postType: '1' | '2', showType: number) {
  const isShort = postType === '2'
  const columns = pictures.length === 1 ? 1 : isShort && pictures.length === 4 ? 2 : 3
  const cell = columns === 1 ? single(pictures[0], isShort) : square(columns === 2 ? 228 : 216)
  const shown = pictures.slice(0, isShort ? 9 : showType)
  return {
    shown,
    cell,
    row: (cell.width + gap) * columns,
    /** how many more there are, where the last picture says so */
    more: isShort ? pictures.length - shown.length : 0,
  }
}
