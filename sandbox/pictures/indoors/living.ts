/*
 * Draws one living room. The exported function has room build the shell and then hands it to one
 * of the layouts, which dresses the walls for its own theme and settles two numbers: the middle of
 * the sofa and its width. Those go on to the shared seating group, so that sofa, rug, table and
 * wall decoration stay lined up. Walls come first and seats later, since the seats stand nearer
 * the viewer.
 */
import { trace } from '../draw/camera'
import { darker, lighter } from '../draw/colour'
import type { Picture } from '../draw/picture'
import { type Panel, patches } from '../draw/stage'
import { profile, turned } from '../draw/turned'
import { floorLamp, frames, pendants } from './accessories'
import { decors } from './decor'
import { roundel, slatted } from './finishes'
import { bookcase, cabinet, rug, sofa, stool, table } from './furniture'
import { glazing } from './glazing'
import { housePlant, smallPlant } from './plants'
import { type Room, room } from './room'

/** Cups and a pot on a table top. */
function teaSet({ stage, decor }: Room, x: number, y: number, z: number) {
  // The tray is 0.02 thick, hence the same 0.02 under the pot and the cups. It reaches from x -
  // 0.2 to x + 0.3, with the pot left and the cups right.
  stage.box({ x: x - 0.2, y, z: z - 0.12, width: 0.5, height: 0.02, depth: 0.26 }, darker(decor.wood, 0.25))
  turned(stage, [x - 0.06, y + 0.02, z], profile([0.05, 0], [0.08, 0.06], [0.03, 0.12]), decor.accent)
  for (const shift of [0.1, 0.2])
    turned(stage, [x + shift, y + 0.02, z - 0.04], profile([0.018, 0], [0.032, 0.045]), '#f7f4ec', '#b98455')
}

/** Seats around a low table on a rug. */
function seats(area: Room, middle: number, wide: number) {
  // Draws from the back forwards: the rug flat on the floor, the sofa at -1.1, then the table and
  // the stool before it.
  const { stage, decor, width } = area
  rug(stage, middle - wide / 2 - 0.25, -2.75, wide + 0.5, 1.95, decor.feature)
  const pillows = [decor.accent, lighter(decor.feature, 0.15), darker(decor.fabric, 0.25)]
  sofa(stage, middle - wide / 2, -1.1, wide, decor.fabric, pillows)
  // A second, narrow seat only where the room is wider than 4.9; it starts 0.35 beyond the sofa's
  // right end.
  if (width > 4.9) sofa(stage, middle + wide / 2 + 0.35, -2.05, 0.86, decor.feature, [decor.accent])
  table(stage, middle - 0.6, -2.35, 1.2, 0.62, 0.38, decor.wood)
  // 0.38 is the height just given to table, so the tray rests on its top.
  teaSet(area, middle, 0.38, -2.05)
  // Rooms narrower than 4 have no space left of the sofa for the stool.
  if (width < 4) return
  stool(stage, [middle - wide / 2 - 0.3, 0, -2.1], 0.24, 0.4, decor.accent)
}

/**
 * Each layout takes the finished room and must call seats itself, with the same middle and width
 * it used for the wall behind the sofa.
 */
const layouts = [
  /** The sofa stands under a wide window. */
  (area: Room) => {
    const { stage, decor, back, width, height } = area
    const wide = Math.min(2.4, width * 0.5)
    // In a wide room the sofa moves left of the centre to make space for the second seat and the
    // pictures. At width 5.2 the middle is 2.184, the sofa ends at 3.384 and the pictures hang
    // from 4.134 to 5.074.
    const middle = width > 4.9 ? width * 0.42 : width / 2
    glazing(stage, back, [middle - wide / 2 - 0.1, 0.9, wide + 0.2, 1.45], {
      frame: '#f8f4ea',
      panes: 3,
      curtains: decor.feature,
    })
    if (width > 4.9)
      frames(
        stage,
        back,
        patches([middle + wide / 2 + 0.75, 1.35, 0.5, 0.68], [middle + wide / 2 + 1.33, 1.5, 0.36, 0.46]),
        [decor.accent, decor.feature],
        decor.wood,
      )
    floorLamp(stage, [middle - wide / 2 - 0.35, 0, -0.4])
    housePlant(stage, [width - 0.45, 0, -0.5], 1.45, decor.accent)
    seats(area, middle, wide)
    pendants(stage, [[middle, height - 0.62, -1.9]], height, decor.wood, 0.26)
  },
  /** A panelled wall with a large landscape painting. */
  (area: Room) => {
    const { stage, decor, back, width, height, left } = area
    const wide = Math.min(2.3, width * 0.5)
    const middle = width / 2
    // From 0.1 to height - 0.06: the slats fill the wall exactly between the skirting and the
    // cornice that room has drawn, and leave both visible.
    slatted(stage, back, [middle - wide / 2 - 0.45, 0.1, wide + 0.9, height - 0.16], decor.wood)
    frames(stage, back, [[middle - wide / 2 + 0.1, 1.2, wide - 0.2, 0.95]], [decor.feature], '#d8b878')
    // Counted back from the wall's full width, so the window ends 1.0 before the end of the wall
    // however long that is.
    const pane: Panel = [left.width - 2.9, 0.5, 1.9, 1.95]
    glazing(stage, left, pane, { frame: '#f8f4ea', panes: 2 })
    if (width > 4.4)
      cabinet(
        stage,
        { x: width - 0.95, y: 0.08, z: -0.45, width: 0.85, height: 0.75, depth: 0.4 },
        lighter(decor.wood, 0.12),
        2,
      )
    // Stands on the cabinet, whose top is 0.08 + 0.75 = 0.83, and so needs the same width test.
    if (width > 4.4) smallPlant(stage, [width - 0.7, 0.83, -0.25], decor.accent)
    floorLamp(stage, [middle - wide / 2 - 0.3, 0, -0.5])
    seats(area, middle, wide)
    // Three lamps, with the middle one hanging 0.2 lower than its neighbours.
    pendants(
      stage,
      trace(
        [middle - 0.35, height - 0.6, -1.9],
        [middle, height - 0.8, -1.9],
        [middle + 0.35, height - 0.6, -1.9],
      ),
      height,
      decor.accent,
      0.14,
    )
  },
  /** Shelves beside a round picture, as in a tea room. */
  (area: Room) => {
    const { stage, decor, back, width, height } = area
    const wide = Math.min(2.2, width * 0.5)
    // Right of the centre in wider rooms, which frees the left side for the bookcase.
    const middle = width * (width > 4.4 ? 0.6 : 0.5)
    stage.panels(
      back,
      [[middle - wide / 2 - 0.3, 0.1, wide + 0.6, height - 0.16, 0.01]],
      stage.tone(lighter(decor.feature, 0.25), 0.92),
    )
    roundel(stage, back, middle, 1.72, 0.58, [
      stage.tone(decor.wood, 0.8),
      stage.tone('#f8f3e6', 1),
      stage.tone(lighter(decor.feature, 0.4), 0.95),
    ])
    // A triangle on the wall with its foot at 1.45, that is 0.27 below the centre of the round
    // picture. At that height the circle of 0.58 is about 0.51 wide to each side, so feet within
    // 0.42 stay inside it.
    const hill = (from: number, top: number, to: number, high: number, colour: string) =>
      stage.paint(
        [[back.at(middle + from, 1.45), back.at(middle + top, 1.45 + high), back.at(middle + to, 1.45)]],
        stage.tone(colour, 0.8),
        0.02,
      )
    hill(-0.42, -0.12, 0.25, 0.45, lighter(decor.feature, 0.1))
    // Drawn second, so this lower hill overlaps the first one as the nearer of the two.
    hill(-0.1, 0.2, 0.42, 0.3, darker(decor.feature, 0.15))
    if (width > 4.4)
      bookcase(
        stage,
        { x: 0.25, y: 0, z: -0.36, width: Math.min(1.6, middle - wide / 2 - 0.7), height: 2.2, depth: 0.34 },
        decor.wood,
      )
    housePlant(
      stage,
      [Math.min(width - 0.4, middle + wide / 2 + 0.45), 0, -0.5],
      1.55,
      darker(decor.feature, 0.2),
    )
    seats(area, middle, wide)
    pendants(stage, [[middle, height - 0.7, -1.9]], height, '#efe3c8', 0.3)
  },
]

/** A living room with a sofa, a low table and daylight. */
export function living(picture: Picture) {
  const { random } = picture
  const area = room(picture, {
    decor: random.cycle(decors),
    floor: random.pick(['planks', 'tiles']),
    ceiling: random.pick(['plain', 'beams', 'cove']),
  })
  random.cycle(layouts)(area)
}
