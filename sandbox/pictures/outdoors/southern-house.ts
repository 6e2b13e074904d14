/*
 * Builds a white house with stepped end walls and returns its outline, its entrance and a function
 * that paints it. The sizes and the choice of a gallery are settled when the house is made, so its
 * outline is known before painting and stays the same each time it is painted. Painting runs from
 * the far end wall through the body, front, gate and roof to the near end wall, and this order is
 * what makes the parts cover each other properly.
 */
import { trace } from '../draw/camera'
import { darker } from '../draw/colour'
import { door, lantern, windows } from '../draw/openings'
import type { Random } from '../draw/random'
import { gableRoof } from '../draw/roof'
import { type Box, type Panel, shadow, type Stage } from '../draw/stage'
import { eavesShadow, FLOOR, type House, type HouseLook, PLINTH, sidesOf, walls, windowRow } from './house'

const southern: HouseLook = {
  wall: '#f7f5ef',
  base: '#a9a8a3',
  trim: '#d9d6cd',
  roof: '#4f5962',
  door: '#6b4028',
  windows: { frame: '#6b4a34', bars: 'lattice', sill: '#6d747a' },
  curled: true,
}

/** A white end wall that climbs over the roof in three steps, each under its own little roof. */
function steppedWall(stage: Stage, x: number, eave: number, depth: number, rise: number) {
  // Both ends move in by a fifth of the depth per tier. With a depth of 8 the tiers run from -0.4
  // to 8.4, from 1.2 to 6.8 and from 2.8 to 5.2.
  const step = depth / 5
  const [from, to] = [-0.4, depth + 0.4]
  // Returns a function instead of painting at once, so that the caller can hold back the caps on
  // the near side. The tiles are 0.72 wide over a wall of 0.4 and stick out 0.16 on both sides.
  const cap = (z: number, deep: number, y: number) => () => {
    const tiles = { x: x - 0.16, y, z: z - 0.15, width: 0.72, height: 0.16, depth: deep + 0.3 }
    stage.box(tiles, southern.roof)
    const ridge = trace([x + 0.2, y + 0.25, z - 0.1], [x + 0.2, y + 0.25, z + deep + 0.1])
    stage.lines([ridge], stage.tone(darker(southern.roof, 0.3), 0.5), 0.2)
  }
  const inFront: (() => void)[] = []
  let foot = 0
  for (const [index, share] of [0.32, 0.78, 1.22].entries()) {
    const [near, far, top] = [from + index * step, to - index * step, eave + rise * share]
    const wall = { x, y: foot, z: near, width: 0.4, height: top - foot, depth: far - near }
    stage.box(wall, southern.wall, { underside: false })
    // The ledge at the back gets its cap now, so that the next tier can cover it. The ledge in
    // front must wait until the tiers behind it stand, and unshift puts the lowest, nearest one
    // last.
    if (index < 2) {
      cap(far - step, step, top)()
      inFront.unshift(cap(near, step, top))
    } else cap(near, far - near, top)()
    // The next tier starts on top of this one, so no part of the wall is painted twice.
    foot = top
  }
  for (const addCap of inFront) addCap()
}

/** The southern kind: white walls, grey tiles, stepped gables and a gate with its own eave. */
export function southernHouse(random: Random, floors: number): House {
  const [width, depth] = [random.between(11.5, 14), 8]
  // More than two floors count as two.
  const eave = PLINTH + Math.min(floors, 2) * FLOOR
  const rise = 2.3
  const body: Box = { x: 0, y: 0, z: 0, width, height: eave, depth }
  const galleried = random.chance(0.5)

  const draw: House['draw'] = (stage) => {
    const { front } = sidesOf(body)
    stage.groundShadow(body)
    // Left edges of the two end walls, the one further from the eye first. With the eye at x -5
    // and a width of 12, the wall at 12 comes before the body and the one at -0.4 after the roof.
    const ends = [-0.4, width].sort(
      (one, other) => Math.abs(stage.camera.eye[0] - other) - Math.abs(stage.camera.eye[0] - one),
    )
    steppedWall(stage, ends[0], eave, depth, rise)
    walls(stage, body, southern)
    const middle = width / 2
    // Adding 0.65, half the window width of 1.3, gives the middle of a window. Those within 1.9 of
    // the centre would run into the gate and are dropped.
    const lower = windowRow(front, 0, 4, 1.3, 1.5).filter(([along]) => Math.abs(along + 0.65 - middle) > 1.9)
    windows(stage, front, lower, southern.windows)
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
  // The outline takes in both end walls, 0.4 on each side. The factor 1.3 leaves room over their
  // highest tier at 1.22, and front lies beyond the doorstep, which ends at z -1.1.
  return {
    body: { ...body, x: -0.4, width: width + 0.8, height: eave + rise * 1.3 },
    entrance: width / 2,
    front: -1.6,
    draw,
  }
}

function gate(stage: Stage, middle: number) {
  // The back of the frame touches the house wall at z 0, and the step below starts where the frame
  // ends.
  const frame: Box = { x: middle - 1.5, y: 0, z: -0.35, width: 3, height: 3.5, depth: 0.35 }
  stage.box(frame, '#8e9396')
  door(stage, sidesOf(frame).front, [0.65, 0.35, 1.7, 2.4], southern.door, true)
  stage.box({ x: middle - 1.3, y: 0, z: -1.1, width: 2.6, height: 0.3, depth: 0.75 }, '#b9b8b2')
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
  // Only the front of this box is used, as a surface set in by 0.5 from both ends of the house.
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
  stage.panels(side, [[0, 0.1, side.width, 0.75, 0.3]], stage.tone('#a9754c', 0.85))
  // Three dark fields per bay, painted over the railing. With bays 2 wide they start every 0.67
  // and are 0.51 wide, which leaves narrow bars between them.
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
