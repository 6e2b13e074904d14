/*
 * Builds a one-storey brick house with a veranda. The look and the width are chosen once, and the
 * returned draw function paints from back to front: the wall with its openings, then the terrace,
 * the posts, the strings of harvest, the roof and the lanterns. The front is divided into five
 * equal bays, which the windows, the posts and the harvest all share.
 */
import { door, lantern, windows } from '../draw/openings'
import type { Random } from '../draw/random'
import { gableRoof } from '../draw/roof'
import { type Box, type Panel, shadow, type Stage } from '../draw/stage'
import { eavesShadow, type House, type HouseLook, PLINTH, sidesOf, walls } from './house'

const northern: HouseLook[] = [
  {
    wall: '#a6a7a4',
    base: '#85888a',
    trim: '#d8d3c8',
    roof: '#5d666d',
    door: '#a23a2c',
    windows: { frame: '#a8452f', bars: 'lattice', sill: '#d8d3c8' },
    curled: true,
  },
  {
    wall: '#c37c5d',
    base: '#8f8a82',
    trim: '#efe6d6',
    roof: '#6c6f70',
    door: '#3f5f57',
    windows: { frame: '#f2ece0', bars: 'cross', sill: '#efe6d6' },
  },
]

/** The northern kind: one long brick floor under a wide roof, with a veranda and corn hung up to dry. */
export function northernHouse(random: Random): House {
  const look = random.pick(northern)
  const [width, depth] = [random.between(13, 15), 7.5]
  const eave = PLINTH + 3.4
  // The walls rise 0.3 above the eave line, and the roof is set at that same height, so change
  // both together.
  const body: Box = { x: 0, y: 0, z: 0, width, height: eave + 0.3, depth }
  const rise = 2.4

  const draw: House['draw'] = (stage) => {
    const { front, left, right } = sidesOf(body)
    stage.groundShadow(body)
    walls(stage, body, look)
    // The brick lines start at 1.1, above the stone foot that ends at 0.9, and are painted before
    // the windows so that the panes cover them.
    const courses = Array.from({ length: 9 }, (_, row): Panel => [0, 1.1 + row * 0.3, width, 0.035])
    stage.panels(front, courses, shadow, 'opacity=".13"')
    const middle = width / 2
    const bay = width / 5
    windows(
      stage,
      front,
      [0, 1, 3, 4].map((index): Panel => [index * bay + 0.5, PLINTH + 0.75, bay - 1, 1.75]),
      look.windows,
    )
    for (const side of [left, right]) windows(stage, side, [[depth / 2 - 0.6, 1.7, 1.2, 1.3]], look.windows)
    eavesShadow(stage, front, 1.3)
    door(stage, front, [middle - 0.85, PLINTH, 1.7, 2.35], look.door, true)
    const terrace: Box = { x: -0.2, y: 0, z: -1.5, width: width + 0.4, height: PLINTH - 0.1, depth: 1.5 }
    stage.box(terrace, look.trim)
    stage.box({ ...terrace, x: middle - 1.2, z: -1.9, width: 2.4, height: 0.18, depth: 0.4 }, look.trim)
    // Six posts mark the edges of five bays. The last would start at the full width, so it is
    // pulled back by its own thickness to end flush with the wall.
    for (let index = 0; index < 6; index++)
      stage.box(
        {
          x: Math.min(index * bay, width - 0.24),
          y: PLINTH - 0.1,
          z: -1.35,
          width: 0.24,
          height: eave - PLINTH + 0.1,
          depth: 0.24,
        },
        look.door,
      )
    harvest(stage, bay, eave)
    // The values after the spread replace those of the body: the roof starts 1 further forward to
    // shelter the veranda, and the added depth keeps its back edge in place.
    gableRoof(stage, {
      ...body,
      y: eave + 0.3,
      z: -1,
      depth: depth + 1,
      rise,
      eaves: 0.8,
      colour: look.roof,
      wall: look.wall,
      curled: look.curled,
    })
    for (const side of [-1.4, 1.4]) lantern(stage, [middle + side, eave - 0.2, -1.2], 0.5)
  }
  return { body: { ...body, height: eave + rise + 0.5 }, entrance: width / 2, front: -2.2, draw }
}

/** Corn and chillies that hang under the eaves. */
function harvest(stage: Stage, bay: number, eave: number) {
  const strings = (shift: number) =>
    [1, 4].map(
      (post) =>
        [
          [post * bay + shift, eave - 0.1, -1.4],
          [post * bay + shift, eave - 1.4, -1.4],
        ] as const,
    )
  stage.lines(strings(0.45), stage.tone('#e6b03c'), 0.22, 'stroke-dasharray="6 3"')
  stage.lines(strings(0.85), stage.tone('#c8412e'), 0.16, 'stroke-dasharray="5 2"')
}
