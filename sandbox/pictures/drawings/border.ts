/*
 * Draws what surrounds the drawings on a sheet: the border with its strip of facts, the titles and
 * the north arrow, and works out the grid of frames between them. The border comes first, as its
 * background covers the whole picture and the frame it returns is the room that can be divided
 * into a grid. Titles and arrows take a position in the draft's own coordinates and turn it into
 * picture units, in which their lines are then measured.
 */
import { type Frame, oval, type Picture, step } from '../draw/picture'
import type { Draft, Paper } from './sheet'

/** The paper with its border and the strip of facts along the lower edge; returns the room left for drawings. */
export function addBorder(
  picture: Picture,
  paper: Paper,
  facts: readonly (readonly [string, string])[],
): Frame {
  const { width, height } = picture
  picture.rect({ x: 0, y: 0, width, height }, picture.gradient(paper.ground))
  const edge = Math.min(width, height) * 0.028
  const sheet = { x: edge, y: edge, width: width - edge * 2, height: height - edge * 2 }
  picture.rect(sheet, 'none', 0, `stroke="${paper.ink}" stroke-width="4"`)

  // Narrow sheets keep only the first three facts, so the most important ones must come first. A
  // sheet 1080 wide gets text capped at 28, a strip 84 high and three cells of 360.
  const shown = sheet.width > 1150 ? facts : facts.slice(0, 3)
  const size = Math.min(28, sheet.width / 36)
  const strip = size * 3
  const top = sheet.y + sheet.height - strip
  const wide = sheet.width / shown.length
  const lines = shown
    .slice(1)
    .map((_, index) => step('M', sheet.x + (index + 1) * wide, top) + step('v', strip))
  picture.stroke(step('M', sheet.x, top) + step('h', sheet.width) + lines.join(''), paper.ink, 2.5)
  shown.forEach(([label, value], index) => {
    const [x, y] = [sheet.x + index * wide + size * 0.7, top + strip / 2 + size * 0.36]
    picture.text(x, y, size * 0.82, label, { fill: paper.measure })
    // Label letters are counted as wide as their font size, with a gap of 0.6 after them: two
    // letters at size 28 put the value about 63 further right.
    picture.text(x + size * (label.length * 0.82 + 0.6), y, size, value, { fill: paper.ink, weight: 600 })
  })
  return { x: sheet.x + 14, y: sheet.y + 14, width: sheet.width - 28, height: sheet.height - strip - 28 }
}

interface Size {
  width: number
  height: number
}

/** Frames for up to `most` drawings of one size, set out so that they fill the sheet best. */
export function arrange(frame: Frame, drawing: Size, most: number): Frame[] {
  const grids = [1, 2, 3].flatMap((columns) =>
    [1, 2, 3].map((rows) => ({ columns, rows, count: columns * rows })),
  )
  // Compares the area covered, leaving out the drawing's own area as it is the same for every
  // grid. For a 1200 by 600 frame and a 4 by 3 drawing, two columns give 2 × 150² = 45000, which
  // beats one drawing (40000) and two by two (40000).
  const covered = ({ columns, rows, count }: (typeof grids)[number]) =>
    count * Math.min(frame.width / columns / drawing.width, frame.height / rows / drawing.height) ** 2
  // On a tie the grid with fewer drawings wins. `most` must be at least 1, or no grid is left to
  // choose; more than 9 changes nothing.
  const [best] = grids
    .filter(({ count }) => count <= most)
    .sort((one, other) => covered(other) - covered(one) || one.count - other.count)
  const [width, height] = [frame.width / best.columns, frame.height / best.rows]
  return Array.from({ length: best.count }, (_, index) => ({
    x: frame.x + (index % best.columns) * width,
    y: frame.y + Math.floor(index / best.columns) * height,
    width,
    height,
  }))
}

/** A drawing's underlined name. */
export function addTitle(draft: Draft, x: number, y: number, size: number, title: string) {
  const { picture, paper } = draft
  draft.words(x, y, size, `${title}  1:100`, paper.ink, 700)
  const [left, top] = draft.at(x, y)
  // The underline's length is estimated from the number of letters, not measured.
  const half = size * (title.length + 3) * 0.56
  picture.stroke(step('M', left - half, top + size * 0.75) + step('h', half * 2), paper.ink, 4)
}

export function northArrow({ picture, paper, at }: Draft, x: number, y: number, size: number) {
  const [left, top] = at(x, y)
  picture.stroke(oval(left, top, size), paper.ink, 2.5)
  // One half of the needle: from the tip to a lower corner, then back to the middle line, where
  // the notch lies. `way` mirrors it, and one half is filled while the other is only outlined.
  const half = (way: number) =>
    step('M', left, top - size) +
    step('l', way * size * 0.32, size * 1.85, -way * size * 0.32, -size * 0.3) +
    'z'
  picture.path(half(1), paper.ink)
  picture.stroke(half(-1), paper.ink, 2.5)
  picture.text(left, top - size * 1.2, size * 0.7, '北', { fill: paper.ink, anchor: 'middle', weight: 700 })
}
