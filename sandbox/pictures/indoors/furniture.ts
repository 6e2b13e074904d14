/*
 * Builds furniture from boxes, flat panels and turned shapes, with sizes in metres. Pieces that
 * stand on the floor darken it first and are then put together so that nearer or higher parts are
 * drawn later and cover what lies behind. Cabinet and bookcase put their details on a front side
 * made from their own box, measured from its lower left corner.
 */
import { level, type Place } from '../draw/camera'
import { darker, lighter } from '../draw/colour'
import { frontSide } from '../draw/openings'
import type { Box, Panel, Stage } from '../draw/stage'
import { profile, shadowUnder, turned } from '../draw/turned'
import { shadeFloor } from './room'

const SOFT = 0.035

/** A box given by its left front lower corner. */
const block = (x: number, y: number, z: number, width: number, height: number, depth: number): Box => ({
  x,
  y,
  z,
  width,
  height,
  depth,
})

export function rug(stage: Stage, x: number, z: number, width: number, depth: number, colour: string) {
  // The same rectangle, drawn in by a margin on each side. The margins 0.14 and 0.19 leave a light
  // stripe of 0.05, and width and depth must exceed 0.38 for the inner field to exist.
  const area = (by: number) => level(x + by, 0, z + by, width - by * 2, depth - by * 2)
  stage.paint([area(0)], stage.tone(colour, 0.85), 0.03)
  stage.paint([area(0.14)], stage.tone(lighter(colour, 0.3), 0.9))
  stage.paint([area(0.19)], stage.tone(lighter(colour, 0.1), 0.9))
}

/** A sofa that faces the viewer. */
export function sofa(
  stage: Stage,
  x: number,
  z: number,
  width: number,
  colour: string,
  pillows: readonly string[],
) {
  const seats = width > 1.8 ? 3 : width > 1.2 ? 2 : 1
  shadeFloor(stage, { x, z, width, depth: 0.9 })
  const part = (box: Box, shade = colour) => stage.box(box, shade, { round: SOFT })
  part(block(x + 0.05, 0.12, z + 0.68, width - 0.1, 0.72, 0.2))
  part(block(x + 0.05, 0.12, z + 0.05, width - 0.1, 0.2, 0.8), darker(colour, 0.1))
  // Arms and gaps take 0.44. A width of 2 gives three seats of 0.52, with cushions 0.05 narrower,
  // and the last one ends at 1.75, before the right arm at 1.82.
  const seat = (width - 0.44) / seats
  for (let index = 0; index < seats; index++) {
    part(block(x + 0.24 + index * seat, 0.46, z + 0.5, seat - 0.05, 0.4, 0.14), lighter(colour, 0.08))
    part(block(x + 0.24 + index * seat, 0.32, z + 0.04, seat - 0.05, 0.12, 0.58), lighter(colour, 0.14))
  }
  // Arms come after the cushions because they reach further forward and cover their ends.
  for (const arm of [x, x + width - 0.2]) part(block(arm + 0.02, 0.12, z + 0.02, 0.16, 0.5, 0.84))
  const last = x + width - 0.62
  pillows.slice(0, seats === 1 ? 1 : 3).forEach((shade, index) => {
    // The first pillow leans at the left, the others at the right. At width 2 they start at 0.28,
    // 1.32 and 1.04, so the third overlaps the second and sits 0.03 nearer to the viewer.
    const left = index === 0 ? x + 0.28 : index === 1 ? last - 0.06 : last - 0.34
    part(block(left, 0.47, z + 0.36 - index * 0.03, 0.34, 0.32, 0.08), shade)
  })
  for (const leg of [x + 0.1, x + width - 0.16])
    stage.box(block(leg, 0, z + 0.06, 0.06, 0.1, 0.06), '#5b4636')
}

export function table(
  stage: Stage,
  x: number,
  z: number,
  width: number,
  depth: number,
  height: number,
  colour: string,
) {
  shadeFloor(stage, { x, z, width, depth })
  const leg = (left: number, front: number) =>
    stage.box(block(left, 0, front, 0.06, height - 0.05, 0.06), darker(colour, 0.15))
  // Back legs first, then the front ones, then the top. The legs reach 0.01 into the top, so no
  // gap shows.
  leg(x + 0.04, z + depth - 0.1)
  leg(x + width - 0.1, z + depth - 0.1)
  leg(x + 0.04, z + 0.04)
  leg(x + width - 0.1, z + 0.04)
  stage.box(block(x, height - 0.06, z, width, 0.06, depth), colour)
}

/** A low cabinet with doors on its front. */
export function cabinet(stage: Stage, box: Box, colour: string, doors: number, handle = '#d8b878') {
  // A cabinet that hangs higher than this, like the one under the washbasin, leaves no shade on
  // the floor.
  if (box.y < 0.2) shadeFloor(stage, box)
  stage.box(box, colour)
  const front = frontSide(box.x, box.y, box.z, box.width, box.height)
  const wide = box.width / doors
  // One gap fewer than doors, each centred on the line between two of them; a single door has
  // none.
  const gaps = Array.from({ length: doors - 1 }, (_, index): Panel => [
    (index + 1) * wide - 0.008,
    0.02,
    0.016,
    box.height - 0.04,
  ])
  stage.panels(front, [...gaps, [0, box.height - 0.012, box.width, 0.012]], '#2c2a30', 'opacity=".4"')
  const handles = Array.from({ length: doors }, (_, index): Panel => {
    // Even doors have the handle at their right edge and odd ones at their left, so pairs open
    // from the middle. With three doors of 0.4 the handles start at 0.33, 0.45 and 1.13.
    const along = index % 2 ? index * wide + 0.05 : (index + 1) * wide - 0.07
    return [along, box.height * 0.42, 0.02, Math.min(0.24, box.height * 0.3)]
  })
  stage.panels(front, handles, stage.tone(handle, 0.95))
}

export function stool(stage: Stage, place: Place, radius: number, height: number, colour: string) {
  shadowUnder(stage, place, radius, 0.16)
  turned(
    stage,
    place,
    profile([radius * 0.9, 0], [radius, height * 0.3], [radius, height * 0.85], [radius * 0.92, height]),
    colour,
  )
}

const spines = ['#b8533f', '#e0b04e', '#5f7d93', '#f1ebdd', '#6f8f72', '#8a6f5c', '#d98a4e'] as const

/** Shelves with books, and a bowl or a plant between them. */
export function bookcase(stage: Stage, box: Box, colour: string, shelves = 5) {
  const { x, y, z, width, height } = box
  const { random } = stage.picture
  if (y < 0.1) shadeFloor(stage, box)
  stage.box(box, colour)
  const side = frontSide(x, y, z, width, height)
  const gap = (height - 0.08) / shelves
  // The openings leave 0.05 of the case between them as shelf boards. A height of 2.3 with five
  // shelves gives a step of 0.444 and openings of 0.394.
  const holes = Array.from({ length: shelves }, (_, shelf): Panel => [
    0.05,
    0.06 + shelf * gap,
    width - 0.1,
    gap - 0.05,
  ])
  stage.panels(side, holes, stage.tone(darker(colour, 0.45), 0.35))
  // Books are collected by colour so that each colour needs one call after the loop. They stand
  // side by side without overlap, so the changed order doesn't show.
  const books = new Map<string, Panel[]>()
  for (const [left, up, wide, high] of holes) {
    let along = left + 0.02
    const end = left + wide * random.between(0.5, 0.95)
    // A book is at most 0.075 thick and starts more than 0.08 before the end, so none runs past
    // it.
    while (along < end - 0.08) {
      const thick = random.between(0.035, 0.075)
      const spine = random.pick(spines)
      books.set(spine, [...(books.get(spine) ?? []), [along, up, thick, high * random.between(0.6, 0.9)]])
      along += thick + 0.004
    }
    // The vase is up to 0.08 in radius around end + 0.12, so it needs the 0.2 that is asked for
    // here.
    if (end < left + wide - 0.2) {
      const [placeX, placeY] = side.at(end + 0.12, up)
      turned(stage, [placeX, placeY, z], profile([0.05, 0], [0.08, 0.09], [0.045, 0.17]), random.pick(spines))
    }
  }
  for (const [spine, panels] of books) stage.panels(side, panels, stage.tone(spine, 0.8))
}
