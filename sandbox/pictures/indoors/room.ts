/*
 * Builds the empty shell that the indoor scenes furnish. From the shape of the picture it works
 * out the room's width, places a camera that fits the back wall into the picture, and wraps both
 * in a stage. Ceiling, floor and walls are then painted in that order, and the caller gets the
 * stage with the measures and the three walls to draw on. Whatever the caller adds afterwards lies
 * over this shell.
 */
import { Camera, level, type Place, trace } from '../draw/camera'
import { darker, lighter } from '../draw/colour'
import { frontSide, leftSide, rightSide } from '../draw/openings'
import type { Picture } from '../draw/picture'
import { type Box, type Panel, patches, shadow, type Side, Stage } from '../draw/stage'
import { type Decor, roomLights } from './decor'

/**
 * All measures share one space: x from 0 at the left wall to width, y from 0 at the floor to
 * height, z from 0 at the back wall down to -DEPTH. In a mirrored picture left and right still
 * follow these coordinates, not what the viewer sees.
 */
export interface Room {
  stage: Stage
  decor: Decor
  width: number
  height: number
  back: Side
  left: Side
  right: Side
}

/** How far the floor reaches towards the viewer, and beyond. */
const DEPTH = 9

/**
 * Room fills in what is left out: height 2.8, planks, a plain ceiling, size 1 and mirroring
 * allowed. The size scales the width only, not the height.
 */
interface RoomPlan {
  decor: Decor
  height?: number
  floor?: 'planks' | 'tiles'
  ceiling?: 'plain' | 'beams' | 'cove'
  /** A smaller room than usual, such as 0.7. */
  size?: number
  /** Whether left and right may be exchanged; writing would not bear it. */
  mirror?: boolean
}

/** An empty room with its back wall at z = 0; the floor comes towards the viewer. A wide picture shows a wide room. */
export function room(picture: Picture, plan: RoomPlan): Room {
  const { random } = picture
  const { decor, height = 2.8, floor = 'planks', ceiling = 'plain', size = 1, mirror = true } = plan
  // Very tall or very wide pictures count as 0.5 or 2.4, so at size 1 the width stays between 3.2
  // and 7.76. A square picture gives 4.4.
  const aspect = Math.min(2.4, Math.max(0.5, picture.width / picture.height))
  const width = (2 + 2.4 * aspect) * size
  const turn = random.between(-0.09, 0.09)
  // The eye moves sideways together with the turn, by up to about 0.63, and by a further 0.3 at
  // random.
  const eye: Place = [width / 2 + Math.sin(turn) * 7 + random.between(-0.3, 0.3), 1.45, -6.4]
  // Part of the picture's width that the back wall may fill. A picture of 4 to 3 gets 0.74 and
  // shows much of the side walls; a tall one gets up to 1.08, so the frame runs past both edges.
  const share = Math.min(1.08, Math.max(0.74, 1.3 - 0.42 * aspect))
  const frame = {
    x: (picture.width * (1 - share)) / 2,
    y: 0,
    width: picture.width * share,
    height: picture.height * 0.9,
  }
  const wall = trace([0, 0, 0], [width, 0, 0], [0, height, 0], [width, height, 0])
  const camera = new Camera(eye, turn)
  // Settled before the stage is made, because plaster reads it to choose the lit wall. With mirror
  // false no chance is drawn at all.
  camera.mirrored = mirror && random.chance(0.5)
  camera.fit(wall, frame, 0.45)
  const stage = new Stage(picture, camera, random.cycle(roomLights))
  const sides = {
    left: rightSide(0, 0, -DEPTH, DEPTH, height),
    right: leftSide(width, 0, -DEPTH, DEPTH, height),
    back: frontSide(0, 0, 0, width, height),
  }
  const area = { stage, decor, width, height, ...sides }
  layCeiling(area, ceiling)
  layFloor(stage, decor.floor, width, floor)
  plaster(area)
  return area
}

function layCeiling(area: Room, kind: RoomPlan['ceiling']) {
  const { stage, decor, width, height } = area
  const colour = lighter(decor.wall, 0.45)
  const fill = stage.picture.gradient([stage.tone(darker(colour, 0.08), 0.7), stage.tone(colour, 0.95)])
  // A rectangle on the ceiling, drawn in from the left, right and back walls. The front always
  // runs on to -DEPTH, out of sight.
  const part = (inset: number) => level(inset, height, -DEPTH, width - inset * 2, DEPTH - inset)
  stage.paint([part(0)], fill)
  if (kind === 'cove') {
    // The darker area shows only as a band 0.05 wide around the bright field painted over it,
    // which makes the ceiling look stepped.
    stage.paint([part(0.55)], stage.tone(darker(colour, 0.06), 0.8))
    stage.paint([part(0.6)], stage.light.evening ? '#fff0cf' : stage.tone('#ffffff', 1))
  }
  if (kind !== 'beams') return
  for (const z of [-4.2, -3.2, -2.2, -1.2, -0.3])
    stage.box({ x: 0, y: height - 0.2, z, width, height: 0.2, depth: 0.16 }, decor.wood)
}

/** The three walls, with skirting and cornice. */
function plaster({ stage, decor, height, left, right, back }: Room) {
  const { picture } = stage
  const shade = (bright: number) => stage.tone(decor.wall, bright)
  const whole = (side: Side): Panel[] => [[0, 0, side.width, height]]
  // Mirroring swaps the walls on the picture, so swapping them here too keeps the light on the
  // same side of the picture.
  const [dim, lit] = stage.camera.mirrored ? [right, left] : [left, right]
  stage.panels(dim, whole(dim), picture.gradient([shade(0.3), shade(0.55)], 'right'))
  stage.panels(lit, whole(lit), picture.gradient([shade(0.85), shade(0.7)], 'right'))
  stage.panels(back, whole(back), picture.gradient([shade(1), shade(0.88)]))
  for (const side of [left, right, back]) {
    const trims = patches([0, 0, side.width, 0.1], [0, height - 0.06, side.width, 0.06])
    stage.panels(side, trims, stage.tone(lighter(decor.wall, 0.5), side === back ? 0.95 : 0.7))
    // A thin shadow line right on top of the skirting, which is 0.1 high.
    stage.panels(side, [[0, 0.1, side.width, 0.012]], shadow, 'opacity=".25"')
  }
}

function layFloor(stage: Stage, colour: string, width: number, kind: 'planks' | 'tiles') {
  const { picture } = stage
  stage.paint(
    [level(0, 0, -DEPTH, width, DEPTH)],
    picture.gradient([stage.tone(colour, 0.75), stage.tone(lighter(colour, 0.12), 1)]),
  )
  const step = kind === 'tiles' ? 0.8 : 0.24
  const along = Array.from({ length: Math.floor(width / step) }, (_, index) =>
    trace([(index + 1) * step, 0, 0], [(index + 1) * step, 0, -DEPTH]),
  )
  const across = Array.from({ length: 10 }, (_, index) =>
    trace([0, 0, -index * step], [width, 0, -index * step]),
  )
  // Short joints between planks. Multiplying by 7 and 1.37 and wrapping round scatters them
  // without chance: at width 4.4 there are 18 rows, and joint 1 lands in row 7 at z -1.87.
  const ends = Array.from({ length: 26 }, (_, index): Place[] => {
    const [x, z] = [((index * 7) % Math.floor(width / step)) * step, -0.5 - ((index * 1.37) % 5)]
    return trace([x, 0, z], [x + step, 0, z])
  })
  stage.lines(
    [...along, ...(kind === 'tiles' ? across : ends)],
    stage.tone(darker(colour, 0.3), 0.6),
    0.008,
    'opacity=".55"',
  )
}

/** The soft shadow of furniture that stands on the floor. */
export function shadeFloor(stage: Stage, { x, z, width, depth }: Omit<Box, 'y' | 'height'>) {
  // Reaches 0.12 beyond the right of the piece. Call it before drawing the piece, or the shadow
  // lies on top of it.
  stage.paint([level(x, 0, z, width + 0.12, depth)], shadow, 0.05, 'opacity=".13"')
}
