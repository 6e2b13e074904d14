/** In design units: a picture with a gap, and below it a track as wide, on which a knob moves the piece. */
export const measures = { width: 610, height: 343, piece: 70 }

interface Puzzle {
  /** 1 to 5 */
  picture: number
  /** where the gap lies in the picture, in pixels */
  left: number
  top: number
}

/** A puzzle from one draw between 0 and 1; the gap keeps away from the piece's start. */
export const drawPuzzle = (draw: number, toPixels: (length: number) => number): Puzzle => ({
  picture: Math.max(1, Math.ceil(draw * 5)),
  left: Math.max(toPixels(500 * draw), toPixels(250)),
  top: toPixels((measures.height - 80) * draw),
})

/** Whether a piece that was let go at this place fills the gap. */
export const fits = (position: number, { left }: Puzzle) => Math.abs(position - left) <= 5
