/*
 * Draws a stairwell two floors high. A lower flight climbs away from the viewer to a landing at
 * the back wall, and an upper flight goes on from there to the right, up to a gallery. All parts
 * share the step measures below and two positions, the left edge of the stairs and the point where
 * the upper flight ends, so they meet without further checks. The calls run from the wall
 * forwards: window and pictures, gallery, upper flight, lower flight, and the rails over them.
 */
import { type Place, trace } from '../draw/camera'
import { darker, lighter } from '../draw/colour'
import { frontSide } from '../draw/openings'
import type { Picture } from '../draw/picture'
import { type Panel, patches, shadow, type Stage } from '../draw/stage'
import { frames, pendants } from './accessories'
import { decors } from './decor'
import { rug } from './furniture'
import { glazing } from './glazing'
import { housePlant } from './plants'
import { type Room, room } from './room'

/**
 * Height and depth of one step and the width of a flight. The landing is a square of that width.
 */
const [RISER, TREAD, WIDE] = [0.18, 0.27, 1.15]
const [LOWER, UPPER] = [8, 7]
/**
 * One riser more than the flight has steps, because the landing itself is the last step up: 9 *
 * 0.18 = 1.62. In the same way the upper floor lies at 1.62 + 8 * 0.18 = 3.06.
 */
const LANDING = (LOWER + 1) * RISER
const FLOOR = LANDING + (UPPER + 1) * RISER

/**
 * Colours of one style of stairs. Without a carpet colour the steps stay bare.
 */
interface Flight {
  body: string
  tread: string
  rail: string
  carpet?: string
}

/** One step: its riser and a tread that stands a little out. */
function addStep(
  stage: Stage,
  { body, tread }: Flight,
  [x, high, z]: Place,
  wide: number,
  deep: number,
  foot = 0,
) {
  // The body stops 0.04 below the height asked for and the tread fills the rest, so high is the
  // surface one walks on. The foot lifts the body off the floor for steps that rest on something.
  stage.box({ x, y: foot, z, width: wide, height: high - foot - 0.04, depth: deep }, body)
  stage.box(
    { x: x - 0.02, y: high - 0.04, z: z - 0.02, width: wide + 0.02, height: 0.04, depth: deep + 0.02 },
    tread,
  )
}

/** The flight from the landing to the right, over cupboards. */
function upperFlight({ stage, decor }: Room, x: number, flight: Flight) {
  // From the highest step down to the lowest, so that each lower tread, which sticks out to the
  // left, is not covered by its neighbour.
  for (let index = UPPER - 1; index >= 0; index--)
    addStep(stage, flight, [x + index * TREAD, LANDING + (index + 1) * RISER, -WIDE], TREAD, WIDE, LANDING)
  const side = frontSide(x, 0, -WIDE, UPPER * TREAD, FLOOR)
  // One column under each step fills the side down to the floor. The extra 0.005 lets neighbours
  // overlap and closes the seams between them.
  const columns = Array.from({ length: UPPER }, (_, index): Panel => [
    index * TREAD,
    0,
    TREAD + 0.005,
    LANDING + (index + 1) * RISER - 0.04,
  ])
  stage.panels(side, columns, stage.tone(flight.body, 0.88))
  // Each door is 0.36 taller than the one before, while the stairs rise 0.4 over the same 0.6, so
  // the doors stay below the steps. The last one ends at 2.33, under a column of 2.48.
  const doors = [0, 1, 2].map((index): Panel => [
    0.08 + index * 0.6,
    0.14,
    0.55,
    LANDING - 0.15 + index * RISER * 2,
  ])
  stage.panels(side, doors, stage.tone(lighter(decor.feature, 0.25), 0.9))
  stage.panels(
    side,
    doors.map(([along, up, , high]): Panel => [along + 0.46, up + high * 0.45, 0.025, 0.2, 0.02]),
    '#c9a15f',
  )
  stage.panels(
    side,
    doors.map(([along, up, wide, high]): Panel => [along, up + high, wide, 0.015]),
    shadow,
    'opacity=".3"',
  )
}

/** The flight that leads from the viewer up to the landing. */
function lowerFlight(stage: Stage, x: number, flight: Flight) {
  addStep(stage, flight, [x, LANDING, -WIDE], WIDE, WIDE)
  // Starts next to the landing and comes towards the viewer, nearest step last: index 7 lies at z
  // -1.42 and height 1.44, index 0 at -3.31 and 0.18.
  for (let index = LOWER - 1; index >= 0; index--) {
    const [z, high] = [-WIDE - (LOWER - index) * TREAD, (index + 1) * RISER]
    addStep(stage, flight, [x, high, z], WIDE, TREAD)
    if (!flight.carpet) continue
    const [from, to] = [x + 0.2, x + WIDE - 0.2]
    const strip = trace([from, high, z], [from, high, z + TREAD], [to, high, z + TREAD], [to, high, z])
    stage.paint([strip], stage.tone(flight.carpet, 0.95))
    stage.panels(
      frontSide(from, high - RISER, z - 0.025, to - from, RISER),
      [[0, 0, to - from, RISER]],
      stage.tone(darker(flight.carpet, 0.12), 0.8),
    )
  }
}

function rails(stage: Stage, x: number, end: number, width: number, { rail, tread }: Flight) {
  const edge = x + WIDE - 0.05
  // The line of the rail at foot height: first step, corner of the landing, end of the upper
  // flight, right wall. Posts and handrail both follow it, so a change here moves them together.
  const corners = trace(
    [edge, RISER, -WIDE - (LOWER - 0.4) * TREAD],
    [edge, LANDING, -WIDE + 0.04],
    [end, FLOOR, -WIDE + 0.04],
    [width, FLOOR, -WIDE + 0.04],
  )
  // Posts for each stretch: one for each lower step, two for each upper one, then one about every
  // 0.14 along the gallery, with at least one even where hardly any gallery is left.
  const counts = [LOWER, UPPER * 2, Math.max(1, Math.round((width - end) / 0.14))]
  const posts = counts.flatMap((count, part) =>
    Array.from({ length: count }, (_, index): Place[] => {
      // The half keeps posts away from the corners, so two stretches never put a post on the same
      // spot.
      const share = (index + 0.5) / count
      const [left, up, away] = corners[part].map(
        (from, axis) => from + (corners[part + 1][axis] - from) * share,
      )
      return trace([left, up, away], [left, up + 0.9, away])
    }),
  )
  const top = corners.map(([left, up, away]): Place => [left, up + 0.92, away])
  stage.lines(posts, stage.tone(rail, 0.8), 0.022)
  stage.lines([top], stage.tone(darker(tread, 0.1), 0.75), 0.055)
  // The thick post at the foot, from the floor up to the start of the handrail.
  stage.lines([[[edge, 0, corners[0][2]], top[0]]], stage.tone(darker(tread, 0.1), 0.6), 0.08)
}

/** The upper floor where the stairs end, with a door above and one below. */
function gallery({ stage, decor, width, back }: Room, end: number, tread: string) {
  const wide = width - end
  // A gallery of 1 or less has no space for doors, and only its floor is drawn.
  if (wide > 1) {
    // The height 0 counts as false, so the lower door is 2.1 high and the upper one 1.95, which
    // keeps it under the ceiling of 5.3.
    const doors = [0, FLOOR].map((up): Panel => [end + wide / 2 - 0.42, up, 0.84, up ? 1.95 : 2.1])
    stage.panels(
      back,
      doors.map(([along, up, across, high]): Panel => [along - 0.07, up, across + 0.14, high + 0.07]),
      stage.tone('#f8f4ea', 0.95),
    )
    stage.panels(back, doors, stage.tone(decor.wood, 0.8))
    stage.panels(
      back,
      doors.flatMap(([along, up, , high]) =>
        patches(
          [along + 0.12, up + 0.2, 0.6, high * 0.36],
          [along + 0.12, up + high * 0.52, 0.6, high * 0.4],
        ),
      ),
      stage.tone(darker(decor.wood, 0.15), 0.75),
    )
    // Shade on the wall right below the upper floor. It starts above the lower door frame, which
    // ends at 2.17.
    stage.panels(back, [[end, 2.2, wide, FLOOR - 2.4]], shadow, 'opacity=".1"')
  }
  stage.box({ x: end, y: FLOOR - 0.22, z: -WIDE, width: wide, height: 0.22, depth: WIDE }, '#f4f1e9', {
    top: tread,
  })
}

/** A stairwell two floors high, with a tall window over the landing. */
export function stairs(picture: Picture) {
  const { random } = picture
  const decor = random.cycle(decors, 2)
  const area = room(picture, {
    decor,
    height: 5.3,
    floor: random.pick(['tiles', 'planks']),
    ceiling: random.pick(['plain', 'cove']),
  })
  const { stage, width, height, back } = area
  const [white, iron] = ['#f4f1e9', '#3f444a']
  const flight = random.cycle<Flight>([
    { body: white, tread: decor.wood, rail: iron, carpet: decor.accent },
    { body: lighter(decor.wood, 0.2), tread: decor.wood, rail: lighter(decor.wood, 0.2) },
    { body: white, tread: lighter(decor.wood, 0.2), rail: white },
    { body: lighter(decor.feature, 0.45), tread: decor.wood, rail: iron, carpet: decor.feature },
  ])
  // Keeps 4.2 from the left edge of the stairs to the right wall where it can, within 0.2 and 1.3.
  // At width 5.2 the stairs start at 1.0 and end at 4.04, which leaves 1.16 for the gallery.
  const x = Math.max(0.2, Math.min(1.3, width - 4.2))
  const end = x + WIDE + UPPER * TREAD
  glazing(stage, back, [x + 0.08, 2.55, 1, 2], { frame: random.pick(['#f8f4ea', iron]), sunny: false })
  // Each picture hangs 0.34 higher than the one before, roughly along the slope of the stairs.
  const climb = [0, 1, 2].map((index): Panel => [x + 1.5 + index * 0.56, 3.05 + index * 0.34, 0.4, 0.5])
  frames(stage, back, climb, [decor.accent, decor.feature, decor.fabric], decor.wood)
  gallery(area, end, flight.tread)
  upperFlight(area, x + WIDE, flight)
  lowerFlight(stage, x, flight)
  rails(stage, x, end, width, flight)
  rug(stage, x + WIDE + 0.4, -2.9, 1.7, 1, decor.feature)
  housePlant(stage, [end + 0.1, 0, -1.5], 1.5, decor.accent)
  const lamp = x + WIDE + 0.5
  pendants(
    stage,
    trace([lamp - 0.25, height - 1, -2], [lamp, height - 1.45, -2], [lamp + 0.25, height - 0.75, -2]),
    height,
    '#f3e3bd',
    0.15,
  )
}
