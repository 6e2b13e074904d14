/*
 * Draws a study: a room is built from a decor and a ceiling, then one of three layouts furnishes
 * it. The result of room carries the stage, walls, measures and decor, so it has to exist before a
 * layout can run. Positions count x from the left, and z falls below zero towards the viewer, with
 * the back wall at about z 0. Painting goes roughly from that wall forwards, because later shapes
 * cover earlier ones. Desk and chair are shared by the layouts and take their place as plain
 * numbers.
 */
import { trace } from '../draw/camera'
import { darker, lighter } from '../draw/colour'
import type { Picture } from '../draw/picture'
import { profile, turned } from '../draw/turned'
import { floorLamp, frames, pendants } from './accessories'
import { decors } from './decor'
import { bookcase, cabinet, rug, sofa, table } from './furniture'
import { glazing } from './glazing'
import { housePlant, smallPlant } from './plants'
import { type Room, room } from './room'

/** A chair that is seen from behind. */
function chair({ stage, decor }: Room, x: number, z: number) {
  const leg = (left: number, away: number) =>
    stage.box({ x: left, y: 0, z: away, width: 0.04, height: 0.44, depth: 0.04 }, darker(decor.wood, 0.2))
  // The two legs at z + 0.4 come first because they are further away; the nearer pair, the seat
  // and then the backrest at z - 0.02 are painted over them.
  for (const away of [z + 0.4, z]) for (const left of [x, x + 0.44]) leg(left, away)
  stage.box({ x, y: 0.44, z, width: 0.48, height: 0.06, depth: 0.46 }, decor.fabric, { round: 0.02 })
  stage.box({ x: x + 0.01, y: 0.62, z: z - 0.02, width: 0.46, height: 0.38, depth: 0.04 }, decor.accent, {
    round: 0.03,
  })
  stage.lines(
    [trace([x + 0.05, 0.46, z], [x + 0.05, 0.66, z]), trace([x + 0.43, 0.46, z], [x + 0.43, 0.66, z])],
    stage.tone(darker(decor.wood, 0.2), 0.6),
    0.03,
  )
}

/** A desk with a screen or brushes and paper, lamp and books. */
function desk(area: Room, x: number, z: number, wide: number, brushes: boolean) {
  const { stage, decor } = area
  table(stage, x, z, wide, 0.7, 0.76, decor.wood)
  // Has to equal the table height passed above, since everything on the desk rests on this value.
  const y = 0.76
  if (brushes) {
    stage.box(
      { x: x + wide * 0.28, y, z: z + 0.12, width: wide * 0.42, height: 0.004, depth: 0.42 },
      '#fbf8ee',
    )
    turned(stage, [x + wide * 0.85, y, z + 0.45], profile([0.06, 0], [0.06, 0.14]), decor.accent)
    // The three pens share one foot, 0.1 above the desk, and fan out upwards: a lean of 0.03 moves
    // the tip 0.06 aside.
    const pens = [-0.03, 0, 0.03].map(
      (lean) =>
        [
          [x + wide * 0.85, y + 0.1, z + 0.45],
          [x + wide * 0.85 + lean * 2, y + 0.34, z + 0.45],
        ] as const,
    )
    stage.lines(pens, stage.tone('#6f4a35', 0.7), 0.014)
  } else {
    // The screen hangs 0.1 above the desk and the stand below fills that gap. The stand's offset
    // of 0.27 is (0.62 - 0.08) / 2, which centres it, so it has to follow when either width
    // changes.
    stage.box(
      { x: x + wide * 0.32, y: y + 0.1, z: z + 0.45, width: 0.62, height: 0.38, depth: 0.03 },
      '#343a42',
      { round: 0.01 },
    )
    stage.box({ x: x + wide * 0.32 + 0.27, y, z: z + 0.45, width: 0.08, height: 0.1, depth: 0.03 }, '#8f999f')
    stage.box({ x: x + wide * 0.36, y, z: z + 0.16, width: 0.42, height: 0.012, depth: 0.14 }, '#e7e6e2')
  }
  // Three books in a pile: they start 0, 0.04 and 0.08 above the desk and are 0.034 high, which
  // leaves a slit of 0.006 between them. The shift of 0.012 keeps the pile from looking like one
  // block.
  for (const [index, colour] of [decor.accent, decor.feature, '#f1ebdd'].entries())
    stage.box(
      {
        x: x + 0.08 + index * 0.012,
        y: y + index * 0.04,
        z: z + 0.22,
        width: 0.26,
        height: 0.034,
        depth: 0.2,
      },
      colour,
    )
  turned(stage, [x + 0.2, y, z + 0.55], profile([0.07, 0], [0.07, 0.02]), '#4a4440')
  stage.lines(
    [trace([x + 0.2, y, z + 0.55], [x + 0.14, y + 0.34, z + 0.55], [x + 0.3, y + 0.5, z + 0.55])],
    stage.tone('#4a4440', 0.7),
    0.018,
  )
  turned(stage, [x + 0.34, y + 0.42, z + 0.5], profile([0.1, 0], [0.04, 0.1]), decor.accent)
}

const layouts = [
  /** The desk looks out of the window, between shelves. */
  (area: Room) => {
    const { stage, decor, back, width, height } = area
    // The window takes 46 percent of the wall until the cap of 1.7 applies, from a room width of
    // about 3.7.
    const wide = Math.min(1.7, width * 0.46)
    const middle = width / 2
    glazing(stage, back, [middle - wide / 2, 0.95, wide, 1.4], {
      frame: '#f8f4ea',
      panes: 2,
      curtains: width > 3.6 ? undefined : decor.feature,
    })
    // What remains on either side of the window, less 0.35 for margins. A room 4 wide leaves (4 -
    // 1.7) / 2 - 0.35 = 0.8 for a shelf; one 2.9 wide leaves 0.43, too little, and gets no
    // shelves.
    const shelf = (width - wide) / 2 - 0.35
    if (shelf > 0.45)
      for (const x of [0.12, width - 0.12 - shelf])
        bookcase(stage, { x, y: 0, z: -0.34, width: shelf, height: 2.35, depth: 0.32 }, decor.wood)
    rug(stage, middle - 1.1, -2.7, 2.2, 1.7, decor.feature)
    // Adding 0.1 to the width and starting 0.05 further left keeps the desk centred under the
    // window.
    desk(area, middle - wide / 2 - 0.05, -1.35, wide + 0.1, false)
    chair(area, middle - 0.1, -1.95)
    if (width > 4.6) housePlant(stage, [width - 0.5, 0, -1.2], 1.35, decor.accent)
    pendants(stage, [[middle, height - 0.65, -1.6]], height, decor.accent, 0.24)
  },
  /** Shelves fill the wall; the desk stands before them. */
  (area: Room) => {
    const { stage, decor, left, width, height } = area
    glazing(stage, left, [left.width - 2.8, 0.6, 1.8, 1.75], { frame: '#f8f4ea' })
    // The low value is both the height of the cabinet and the foot of the bookcase, so the two
    // stay joined. The bookcase ends 0.2 below the ceiling and stands 0.1 further back than the
    // cabinet's front.
    const [low, gap] = [0.62, 0.12]
    cabinet(
      stage,
      { x: gap, y: 0, z: -0.42, width: width - gap * 2, height: low, depth: 0.4 },
      decor.wood,
      Math.round(width / 0.7),
    )
    bookcase(
      stage,
      { x: gap, y: low, z: -0.32, width: width - gap * 2, height: height - low - 0.2, depth: 0.3 },
      decor.wood,
      4,
    )
    rug(stage, width / 2 - 1.3, -3, 2.6, 1.9, decor.feature)
    desk(area, width / 2 - 0.85, -2.2, 1.7, true)
    // Below this width the corner is too tight. At 4.6 the desk ends at 3.15, the lamp stands at
    // 3.25 and the sofa starts at 3.45.
    if (width > 4.6) {
      sofa(stage, width - 1.15, -1.55, 0.86, decor.fabric, [decor.accent])
      floorLamp(stage, [width - 1.35, 0, -0.7])
    }
    pendants(
      stage,
      trace([width / 2 - 0.35, height - 0.55, -1.8], [width / 2 + 0.35, height - 0.55, -1.8]),
      height,
      '#efe3c8',
      0.18,
    )
  },
  /** A quiet corner with a scroll, for brush and ink. */
  (area: Room) => {
    const { stage, decor, back, width, height } = area
    // A wide room moves the scroll and desk left of centre to free wall for the window and
    // cabinet. The test is the same as the one further down, and both should change together.
    const middle = width * (width > 4.6 ? 0.42 : 0.5)
    stage.panels(
      back,
      [[middle - 0.95, 0.1, 1.9, height - 0.16]],
      stage.tone(lighter(decor.feature, 0.2), 0.9),
    )
    frames(stage, back, [[middle - 0.35, 1.05, 0.7, 1.4]], [darker(decor.feature, 0.1)], '#8a5d3f')
    // Keeps the bookcase inside the room: its left edge is middle - 1.05 - side, which is never
    // less than 0.05. A room 5 wide gives middle 2.1 and a bookcase 1 wide; one 2.8 wide would
    // leave 0.3, so it gets none.
    const side = Math.min(1.4, middle - 1.1)
    if (side > 0.4)
      bookcase(
        stage,
        { x: middle - 1.05 - side, y: 0, z: -0.34, width: side, height: 2.1, depth: 0.32 },
        decor.wood,
      )
    if (width > 4.6) {
      // Window and cabinet share their start and width. In a room 5 wide they start at 3.35 and
      // are 1.4 wide, ending 0.25 short of the right wall.
      glazing(stage, back, [middle + 1.25, 1, Math.min(1.5, width - middle - 1.5), 1.3], {
        frame: decor.wood,
        panes: 2,
      })
      cabinet(
        stage,
        {
          x: middle + 1.25,
          y: 0.05,
          z: -0.45,
          width: Math.min(1.5, width - middle - 1.5),
          height: 0.65,
          depth: 0.42,
        },
        decor.wood,
        3,
      )
      // The height 0.7 is the top of the cabinet, 0.05 + 0.65.
      smallPlant(stage, [middle + 1.5, 0.7, -0.25], decor.accent)
    }
    rug(stage, middle - 1.2, -2.8, 2.4, 1.7, decor.feature)
    desk(area, middle - 0.9, -1.5, 1.8, true)
    chair(area, middle - 0.24, -2.1)
    housePlant(stage, [width - 0.45, 0, -1.3], 1.4, darker(decor.accent, 0.1))
  },
]

/** A room to read and write in. */
export function study(picture: Picture) {
  const { random } = picture
  const area = room(picture, {
    decor: random.cycle(decors, 4),
    ceiling: random.pick(['plain', 'beams', 'cove']),
  })
  random.cycle(layouts)(area)
}
