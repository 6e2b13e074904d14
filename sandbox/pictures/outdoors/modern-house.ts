/*
 * Builds a flat-roofed house as a plan: the look, the width and the side of the upper floors are
 * chosen once, and the returned draw function uses those choices on the stage it is given. Drawing
 * goes from the ground up, with the walls first, then openings and slats, then the shadow of the
 * eaves over them. The order matters because nothing is sorted by depth here; what is painted
 * later covers what came before.
 */
import { trace } from '../draw/camera'
import { darker } from '../draw/colour'
import { door, windows } from '../draw/openings'
import type { Random } from '../draw/random'
import { type Box, type Panel, patches, type Side, type Stage } from '../draw/stage'
import { eavesShadow, FLOOR, type House, type HouseLook, PLINTH, sidesOf, terraceRail, walls } from './house'

const looks: HouseLook[] = [
  {
    wall: '#f6f4ef',
    base: '#98938c',
    trim: '#5b6065',
    roof: '#5a5f64',
    door: '#5b4030',
    windows: { frame: '#33383d', bars: 'plain' },
  },
  {
    wall: '#eae2d5',
    base: '#a89078',
    trim: '#75563f',
    roof: '#6d5a4a',
    door: '#4d3527',
    windows: { frame: '#3d342e', bars: 'plain' },
  },
  {
    wall: '#e3e7e8',
    base: '#75828a',
    trim: '#f8f8f5',
    roof: '#f0f0ec',
    door: '#36434c',
    windows: { frame: '#2f3940', bars: 'plain' },
  },
]
const WOOD = '#b88557'

/** A part of a wall clad with upright wooden slats. */
function slats(stage: Stage, side: Side, along: number, across: number) {
  const height = side.height - 0.2
  stage.panels(side, [[along, 0.1, across, height]], stage.tone(WOOD, 0.85))
  // One dark gap for each 0.24 of width, laid over the plain wood. A strip 1.93 wide gets 8 gaps,
  // the last one starting 1.68 from its left edge.
  const gaps = Array.from({ length: Math.round(across / 0.24) }, (_, index): Panel => [
    along + index * 0.24,
    0.1,
    0.06,
    height,
  ])
  stage.panels(side, gaps, stage.tone(darker(WOOD, 0.35), 0.5), 'opacity=".7"')
}

/** The flat roof of a box, reaching over it on all sides. */
const slabOver = ({ x, y, z, width, height, depth }: Box, over: number): Box => ({
  x: x - over,
  y: y + height,
  z: z - over,
  width: width + over * 2,
  height: 0.3,
  depth: depth + over * 2,
})

/** A box under its flat roof; the underside shows when the viewer stands lower. */
function roofed(stage: Stage, slab: Box, colour: string, addBox: () => void) {
  // Seen from below, the box must cover the middle of the slab's underside, so the slab comes
  // first. Seen from above, the slab must cover the top of the box, so it comes last.
  const fromBelow = stage.camera.eye[1] < slab.y
  if (fromBelow) stage.box(slab, colour)
  addBox()
  if (!fromBelow) stage.box(slab, colour)
}

/** Stacked boxes with flat roofs, wide windows and a roof terrace. */
export function modernHouse(random: Random, floors: number): House {
  const look = random.pick(looks)
  const [width, depth] = [random.between(12.5, 14.5), 8.5]
  const toLeft = random.chance(0.5)
  const ground = PLINTH + FLOOR
  const low: Box = { x: 0, y: 0, z: 0, width, height: ground, depth }
  // The door goes to the side that the upper floors leave free. With a width of 12.5 and the upper
  // floors on the left, the door is centred at 9.5 and its slats start at 8, clear of the window
  // that ends at about 6.6.
  const entrance = toLeft ? width * 0.76 : width * 0.24

  // Places a floor above the ground floor, which counts as 0. Each storey adds its own 0.3 roof
  // slab, so floor 1 stands at 3.95 and floor 2 at 7.45, exactly on the roof below. Floor 1 juts
  // out 1.3 in front of the ground floor, while higher ones are narrower and set back.
  const upper = (floor: number): Box => {
    const across = width * (floor === 1 ? 0.62 : 0.45)
    const [z, deep] = floor === 1 ? [-1.3, depth + 0.8] : [0.4, depth - 1.5]
    return {
      x: toLeft ? -0.6 : width + 0.6 - across,
      y: ground + 0.3 + (floor - 1) * (FLOOR + 0.3),
      z,
      width: across,
      height: FLOOR,
      depth: deep,
    }
  }

  const addGround = (stage: Stage) => {
    const { front, left, right } = sidesOf(low)
    const glass: Panel = [toLeft ? width * 0.07 : width * 0.47, PLINTH + 0.05, width * 0.46, 2.65]
    walls(stage, low, look)
    windows(stage, front, [glass], look.windows)
    slats(stage, front, entrance - 1.5, 3)
    door(stage, front, [entrance - 0.75, PLINTH, 1.5, 2.4], look.door)
    for (const side of [left, right])
      windows(stage, side, patches([1.4, 1.3, 1.6, 1.7], [5, 1.3, 1.6, 1.7]), look.windows)
    eavesShadow(stage, front, 1.2)
  }

  const addUpper = (stage: Stage, box: Box, wall: string) => {
    const { front, left, right } = sidesOf(box)
    const { x, y, z, width: across } = box
    // Closes the overhang from below, from the front of the box back to the ground floor's wall at
    // z = 0, because walls draws its box without an underside.
    if (z < 0) stage.face(trace([x, y, z], [x + across, y, z], [x + across, y, 0], [x, y, 0]), look.wall)
    walls(stage, box, { ...look, wall })
    windows(stage, front, [[box.width * 0.07, 0.35, box.width * 0.56, 2.45]], look.windows)
    slats(stage, front, box.width * 0.7, box.width * 0.24)
    for (const side of [left, right])
      windows(stage, side, patches([1.5, 0.8, 1, 1.9], [4.5, 0.8, 1.6, 1.9]), look.windows)
    eavesShadow(stage, front, 0.5)
  }

  const draw: House['draw'] = (stage) => {
    stage.groundShadow({ ...low, height: ground + FLOOR })
    const terrace = slabOver(low, 0.35)
    roofed(stage, terrace, look.trim, () => addGround(stage))
    stage.box({ x: entrance - 1.3, y: 0, z: -1.3, width: 2.6, height: 0.2, depth: 1.3 }, look.base)
    stage.box({ x: entrance - 1.3, y: 0.2, z: -0.8, width: 2.6, height: 0.2, depth: 0.8 }, look.base)
    // The railing has to come before the upper floors, which stand on the terrace and hide part of
    // it.
    terraceRail(stage, terrace, '#f2f5f5', true)
    for (let floor = 1; floor < floors; floor++) {
      const box = upper(floor)
      const wall = floor === 1 ? look.wall : look.base
      roofed(stage, slabOver(box, 0.6), look.trim, () => addUpper(stage, box, wall))
    }
  }
  // The reported body covers the whole house, not just the ground box: two floors give 3.65 + 3.5
  // + 0.6 = 7.75, which is 0.3 above the top roof slab.
  const height = ground + (floors - 1) * (FLOOR + 0.3) + 0.6
  return { body: { ...low, height }, entrance, front: -1.8, draw }
}
