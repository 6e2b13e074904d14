/*
 * Builds two kinds of village house, a southern one with stepped end walls and a northern one with
 * a veranda. Both choose their sizes and looks when they are made and return an outline, an
 * entrance and a function that paints the house later, so the outline can be used before anything
 * is painted. The painters work from what lies behind to what stands in front, and nothing
 * corrects a wrong order. Each house is described around its own origin, with the front wall at z
 * 0 and negative z towards the viewer.
 */
import { darker } from '../draw/colour'
import { door, lantern, windows } from '../draw/openings'
import type { Random } from '../draw/random'
import { gableRoof } from '../draw/roof'
import { type Box, type Panel, shadow, type Stage } from '../draw/stage'
import { eavesShadow, FLOOR, type House, type HouseLook, PLINTH, sidesOf, walls, windowRow } from './house'

/**
 * Shared by the walls, the gate and the end walls, so that a change of colour reaches all of them.
 */
const southern: HouseLook = {
  wall: '#f7f5ef',
  base: '#a9a8a3',
  trim: '#d9d6cd',
  roof: '#4f5962',
  door: '#6b4028',
  windows: { frame: '#6b4a34', bars: 'lattice', sill: '#6d747a' },
  curled: true,
}

/** A white end wall that climbs over the roof in steps, each with its own little roof. */
function steppedWall(stage: Stage, x: number, eave: number, depth: number, rise: number) {
  // A fifth of the depth for each tier; the first and last are 0.4 deeper, so the wall reaches
  // past the body at both ends.
  const step = depth / 5
  // From back to front, so that each nearer tier covers the one behind it. The heights mirror
  // around the middle: with a rise of 2.3 they are 0.74, 1.79, 2.81, 1.79 and 0.74 above the eave.
  const tiers = [
    { z: step * 4, deep: step + 0.4, up: rise * 0.32 },
    { z: step * 3, deep: step, up: rise * 0.78 },
    { z: step * 2, deep: step, up: rise * 1.22 },
    { z: step, deep: step, up: rise * 0.78 },
    { z: -0.4, deep: step + 0.4, up: rise * 0.32 },
  ]
  for (const { z, deep, up } of tiers) {
    // Each tier is a full column from the ground up. They stand side by side in depth, so their
    // order alone settles what is hidden.
    stage.box({ x, y: 0, z, width: 0.4, height: eave + up, depth: deep }, southern.wall)
    const cap = { x: x - 0.16, y: eave + up, z: z - 0.22, width: 0.72, height: 0.16, depth: deep + 0.3 }
    stage.box(cap, southern.roof)
    // A narrower, darker ridge that lies on the tiles and is as wide as the wall. It keeps the
    // depth of the cap through the spread.
    stage.box({ ...cap, x: x, y: cap.y + 0.16, width: 0.4, height: 0.14 }, darker(southern.roof, 0.15))
  }
}

/** The southern kind: white walls, grey tiles, stepped gables and a gate with its own eave. */
export function southernHouse(random: Random, floors: number): House {
  const [width, depth] = [random.between(11.5, 14), 8]
  // The house never gets higher than two floors, whatever number is asked for.
  const eave = PLINTH + Math.min(floors, 2) * FLOOR
  const rise = 2.3
  const body: Box = { x: 0, y: 0, z: 0, width, height: eave, depth }
  // Decided here and not in draw, so that painting the house again gives the same front.
  const galleried = random.chance(0.5)

  const draw: House['draw'] = (stage) => {
    const { front } = sidesOf(body)
    stage.groundShadow(body)
    // Sorted by distance from the eye, the greater first. The body and the roof are painted
    // between the two walls, so they cover the far one and are covered by the near one.
    const ends = [-0.4, width].sort(
      (one, other) => Math.abs(stage.camera.eye[0] - other) - Math.abs(stage.camera.eye[0] - one),
    )
    steppedWall(stage, ends[0], eave, depth, rise)
    walls(stage, body, southern)
    const middle = width / 2
    // Keeps the space around the gate free: a window of 1.3 has its middle at along + 0.65, and
    // this must be more than 1.9 from the centre of the house.
    const lower = windowRow(front, 0, 4, 1.3, 1.5).filter(([along]) => Math.abs(along + 0.65 - middle) > 1.9)
    windows(stage, front, lower, southern.windows)
    // The hoods are made from the windows that are left, so none hangs over the gate. Each is 0.2
    // wider than its window on both sides and starts 0.12 above it.
    const hoods = lower.map(([along, up, wide, high]): Panel => [
      along - 0.2,
      up + high + 0.12,
      wide + 0.4,
      0.16,
      0.3,
    ])
    stage.panels(front, hoods, stage.tone(southern.roof, 0.8))
    if (galleried) gallery(stage, width)
    else windows(stage, front, windowRow(front, 1, 5, 1.25, 1.5), southern.windows)
    eavesShadow(stage, front, 0.9)
    gate(stage, middle)
    gableRoof(stage, { ...body, y: eave, rise, eaves: 0.8, colour: southern.roof, wall: southern.wall })
    steppedWall(stage, ends[1], eave, depth, rise)
  }
  // Wider than the body by the 0.4 of each end wall, and high enough for their top tier at 1.22
  // times the rise.
  return {
    body: { ...body, x: -0.4, width: width + 0.8, height: eave + rise * 1.3 },
    entrance: width / 2,
    front: -1.6,
    draw,
  }
}

function gate(stage: Stage, middle: number) {
  const frame: Box = { x: middle - 1.5, y: 0, z: -0.35, width: 3, height: 3.5, depth: 0.35 }
  stage.box(frame, '#8e9396')
  // The door is centred in the frame, with 0.65 on both sides of its 1.7. It starts at 0.35, just
  // above the step of 0.3.
  door(stage, sidesOf(frame).front, [0.65, 0.35, 1.7, 2.4], southern.door, true)
  stage.box({ x: middle - 1.3, y: 0, z: -1.1, width: 2.6, height: 0.3, depth: 0.75 }, '#b9b8b2')
  // The frame gives only z and serves as a base here. The other sizes are replaced, so that the
  // little roof is 0.2 wider than the frame on both sides and starts at its top.
  gableRoof(stage, {
    ...frame,
    x: middle - 1.7,
    width: 3.4,
    y: 3.5,
    depth: 0.7,
    rise: 0.55,
    eaves: 0.5,
    colour: southern.roof,
    wall: southern.wall,
    curled: true,
  })
  for (const side of [-1.9, 1.9]) lantern(stage, [middle + side, 3.1, -0.7], 0.55)
}

/** A wooden gallery along the upper floor. */
function gallery(stage: Stage, width: number) {
  const y = PLINTH + FLOOR
  const timber = '#8a5d3d'
  // The surface of the upper floor, set in by 0.5 at both ends. All panels below count from its
  // corner, not from that of the house.
  const side = sidesOf({ x: 0.5, y, z: 0, width: width - 1, height: FLOOR - 0.2, depth: 1 }).front
  stage.panels(side, [[0, 0.1, side.width, side.height - 0.1]], stage.tone(timber, 0.55))
  const count = 6
  const bay = side.width / count
  windows(
    stage,
    side,
    Array.from({ length: count }, (_, index): Panel => [index * bay + 0.18, 0.95, bay - 0.36, 1.75]),
    { frame: '#a9754c', bars: 'lattice' },
  )
  // The railing comes after the windows because it covers their lower part: they start at 0.95
  // less than its top edge allows only by 0.1, so keep both heights in step.
  stage.panels(side, [[0, 0.1, side.width, 0.75, 0.3]], stage.tone('#a9754c', 0.85))
  stage.panels(
    side,
    Array.from({ length: count * 3 }, (_, index): Panel => [
      (index * bay) / 3 + 0.1,
      0.2,
      bay / 3 - 0.16,
      0.5,
      0.3,
    ]),
    shadow,
    'opacity=".25"',
  )
}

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
  // Settled before draw is made, since the outline returned below needs the width.
  const [width, depth] = [random.between(13, 15), 7.5]
  const eave = PLINTH + 3.4
  const body: Box = { x: 0, y: 0, z: 0, width, height: eave, depth }
  const rise = 2.4

  const draw: House['draw'] = (stage) => {
    const { front, left, right } = sidesOf(body)
    stage.groundShadow(body)
    walls(stage, body, look)
    const courses = Array.from({ length: 9 }, (_, row): Panel => [0, 1.1 + row * 0.3, width, 0.035])
    for (const side of [front, left, right])
      if (side === front) stage.panels(side, courses, shadow, 'opacity=".13"')
    const middle = width / 2
    // Five equal bays. The middle one, index 2, has no window because the door goes there; with a
    // width of 14 the windows are 1.8 wide and start at 0.5, 3.3, 8.9 and 11.7.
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
    // The terrace fills the space before the wall and the step joins its front edge at z -1.5.
    // Both come after the door and before the posts that stand on them.
    const terrace: Box = { x: -0.2, y: 0, z: -1.5, width: width + 0.4, height: PLINTH - 0.1, depth: 1.5 }
    stage.box(terrace, look.trim)
    stage.box({ ...terrace, x: middle - 1.2, z: -1.9, width: 2.4, height: 0.18, depth: 0.4 }, look.trim)
    // Six posts mark the ends of the five bays. The last would start at the full width and stand
    // outside the house, so it is held back by its own 0.24.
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
    // The strings hang at z -1.4, just before the posts, so they are painted after them and before
    // the roof.
    harvest(stage, bay, eave)
    // The roof starts at z -1 and is one metre deeper than the body, so that its front slope
    // reaches over the veranda.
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
  // The height goes 0.2 beyond the ridge, which lies at eave + 0.3 + rise, and front lies beyond
  // the step that ends at z -1.9.
  return { body: { ...body, height: eave + rise + 0.5 }, entrance: middleOf(width), front: -2.2, draw }
}

/**
 * A const can't be read before the module has run this far. That holds here because the value is
 * used only when a house is made, so northernHouse must not be called while this module is still
 * loading.
 */
const middleOf = (width: number) => width / 2

/** Corn and chillies that hang under the eaves. */
function harvest(stage: Stage, bay: number, eave: number) {
  // Two strings, beside the second and the fifth post, each 1.3 long. The shift sets the two
  // colours 0.4 apart, so that they hang side by side.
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
