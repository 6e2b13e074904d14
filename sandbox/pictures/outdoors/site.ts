/*
 * Paints the things that lie and stand about a building site, each at a place given in metres. The
 * painters don't depend on each other and keep no state; each puts down its shadow, if it has one,
 * before the parts that stand on it. Within a thing the order of the calls is the order of
 * covering, so parts that lie in front or on top come later. Most shapes are given in the space of
 * the stage, but the mixer also draws its legs and wheel straight onto the picture.
 */
import { type Place, trace } from '../draw/camera'
import { darker } from '../draw/colour'
import { oval } from '../draw/picture'
import type { Panel, Stage } from '../draw/stage'
import { profile, shadowUnder, turned } from '../draw/turned'
import { sidesOf } from './house'

export function brickPile(stage: Stage, [x, , z]: Place) {
  // One stack on its pallet, with left counted from the place. The two calls below cover -1.1 to
  // 0.4 and 0.55 to 1.55, so a gap of 0.15 stays between the stacks.
  const pile = (left: number, wide: number, high: number) => {
    const body = { x: x + left, y: 0.12, z: z - 0.6, width: wide, height: high, depth: 1.2 }
    stage.groundShadow(body)
    stage.box({ ...body, y: 0, height: 0.12 }, '#a98a5e')
    stage.box(body, '#c3734f')
    // Rounded to whole courses of 0.16: a height of 0.95 gives 6 and 0.6 gives 4.
    const rows = Math.round(high / 0.16)
    const { front } = sidesOf(body)
    // Each course has one long joint at its foot and upright joints every 0.36. Odd courses shift
    // these by 0.18, half a brick, so that the joints don't line up.
    const joints = Array.from({ length: rows }, (_, row) => [
      [0, row * 0.16, wide, 0.025] as Panel,
      ...Array.from({ length: Math.floor(wide / 0.36) }, (_, index): Panel => [
        index * 0.36 + (row % 2) * 0.18,
        row * 0.16,
        0.025,
        0.16,
      ]),
    ])
    stage.panels(front, joints.flat(), stage.tone('#7a4030', 0.5), 'opacity=".6"')
  }
  pile(-1.1, 1.5, 0.95)
  pile(0.55, 1, 0.6)
}

export function sandHeap(stage: Stage, place: Place) {
  shadowUnder(stage, place, 1.7)
  // Pairs of radius and height, from the foot up. The first radius equals that of the shadow, so
  // the two must change together.
  turned(stage, place, profile([1.7, 0], [1.25, 0.42], [0.55, 0.92], [0.12, 1.05]), '#dcb877')
  const [x, , z] = place
  const shovel = trace([x + 0.5, 0.7, z - 0.6], [x + 1.25, 1.75, z - 0.9])
  stage.lines([shovel], stage.tone('#8a5d3d', 0.8), 0.07)
}

export function cementBags(stage: Stage, [x, , z]: Place) {
  stage.groundShadow({ x: x - 1, y: 0, z: z - 0.5, width: 2, height: 0.8, depth: 1 })
  stage.box({ x: x - 1.1, y: 0, z: z - 0.5, width: 2.2, height: 0.12, depth: 1 }, '#a98a5e')
  // Layers go from the bottom up so that each covers the one below. Bags are 0.66 apart and 0.56
  // wide, and each layer shifts by 0.04: the second bag of the third layer starts at x - 0.24 and
  // y 0.65.
  for (const [layer, count] of [
    [0, 3],
    [1, 3],
    [2, 2],
  ])
    for (let index = 0; index < count; index++)
      stage.box(
        {
          x: x - 0.98 + index * 0.66 + layer * 0.04,
          y: 0.17 + layer * 0.24,
          z: z - 0.42,
          width: 0.56,
          height: 0.14,
          depth: 0.84,
        },
        layer % 2 ? '#d6d2c4' : '#e3dfd2',
        { round: 0.04 },
      )
}

/** A drum on two wheels that mixes mortar. */
export function mixer(stage: Stage, place: Place) {
  const { picture } = stage
  shadowUnder(stage, place, 1.1)
  // From here x and y are points on the picture, where y grows downwards, and metre is the size of
  // one metre at this place. Heights are therefore subtracted.
  const { x, y, metre } = stage.stand(place)
  const legs = [
    [-0.8, 0.5],
    [0.7, 0.5],
  ].map(
    ([right, up]) =>
      `M${Math.round(x + right * metre)} ${Math.round(y)}L${Math.round(x)} ${Math.round(y - up * metre * 2)}`,
  )
  picture.stroke(legs.join(''), stage.tone('#3f5566', 0.6), metre * 0.1)
  // The drum goes over the legs, which meet one metre above the ground, and so hides the point
  // where they join.
  turned(
    stage,
    [place[0], 0.45, place[2]],
    profile([0.4, 0], [0.72, 0.35], [0.7, 0.75], [0.36, 1.3]),
    '#e08a3c',
    '#5a4a3c',
  )
  picture.path(oval(x - 0.75 * metre, y - 0.2 * metre, metre * 0.24), '#2f3a44')
  picture.path(oval(x - 0.75 * metre, y - 0.2 * metre, metre * 0.1), '#aeb7bd')
}

export function ladder(stage: Stage, [x, y, z]: Place, height: number) {
  // A point on one of the rails: share runs from 0 at the foot to 1 at the top, which leans 1.4
  // further back than the foot.
  const at = (aside: number, share: number): Place => [x + aside, y + height * share, z + 1.4 * share]
  const rungs = Array.from({ length: 10 }, (_, index) => [
    at(0, (index + 0.5) / 10),
    at(0.5, (index + 0.5) / 10),
  ])
  stage.lines([[at(0, 0), at(0, 1)], [at(0.5, 0), at(0.5, 1)], ...rungs], stage.tone('#c58b52', 0.8), 0.07)
}

/** A tower crane, `high` metres up to its arm, which reaches to the right (1) or to the left (-1). */
export function crane(stage: Stage, [x, , z]: Place, way: 1 | -1, high: number) {
  const colour = stage.tone('#e6a52e', 0.8)
  const half = 0.55
  // Each section is one rising diagonal and one bar across its top. With a height of 22 the
  // sections are 2 high, and the last bar closes the mast at 22.
  const mast = Array.from({ length: 11 }, (_, index): Place[] => {
    const up = (index * high) / 11
    return trace([x - half, up, z], [x + half, up + high / 11, z], [x - half, up + high / 11, z])
  })
  // A point counted from the top of the mast, along the arm. Multiplying by way mirrors it, so
  // negative values lie on the side of the counterweight for both directions.
  const at = (along: number, up: number): Place => [x + way * along, high + up, z]
  const lattice = Array.from({ length: 13 }, (_, index) => [
    at(index, 0),
    at(index + 0.5, 0.7),
    at(index + 1, 0),
  ])
  stage.lines(
    [trace([x - half, 0, z], [x - half, high, z]), trace([x + half, 0, z], [x + half, high, z]), ...mast],
    colour,
    0.16,
  )
  stage.lines(
    [[at(-4.5, 0), at(13, 0)], [at(0, 0), at(0, 2.6)], [at(-4.5, 0), at(0, 2.6), at(9, 0.6)], ...lattice],
    colour,
    0.14,
  )
  // A box starts at its left edge, so half its width is taken off after mirroring; otherwise it
  // would sit off centre when way changes.
  stage.box({ x: x - way * 4 - 0.7, y: high - 1, z: z - 0.4, width: 1.4, height: 1.1, depth: 0.8 }, '#8d9196')
  stage.box(
    { x: x + way * 0.9 - 0.5, y: high - 1.3, z: z - 0.7, width: 1, height: 1.2, depth: 1 },
    darker('#e6a52e', 0.1),
  )
  stage.lines([[at(8, 0), at(8, -4.6)]], '#4a5560', 0.06)
  stage.box(
    { x: x + way * 8 - 0.9, y: high - 5.1, z: z - 0.3, width: 1.8, height: 0.4, depth: 0.6 },
    '#c58b52',
  )
}
