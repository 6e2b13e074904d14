/*
 * Draws a bedroom around its bed: the room's width fixes the bed's size and place, and the wall
 * behind, rug, nightstands and lamp are all measured from those two values. The back wall gets one
 * of three treatments, and the left wall has a window. Drawing runs from the walls forwards, with
 * the bed after the nightstands and the hanging lamp last. Wider rooms gain a wardrobe or a
 * bookcase and a plant.
 */
import { darker, lighter } from '../draw/colour'
import type { Picture } from '../draw/picture'
import { type Box, type Panel, patches } from '../draw/stage'
import { profile, turned } from '../draw/turned'
import { floorLamp, frames, pendants } from './accessories'
import { decors } from './decor'
import { slatted, wainscot } from './finishes'
import { bookcase, cabinet, rug } from './furniture'
import { glazing } from './glazing'
import { housePlant, smallPlant } from './plants'
import { type Room, room, shadeFloor } from './room'

/** A made bed with its head at the back wall. */
function bed({ stage, decor }: Room, x: number, wide: number) {
  const soft = (box: Box, colour: string, round = 0.04) => stage.box(box, colour, { round })
  const long = 2.05
  // The bed's foot, at -2.13, since z is a box's front edge. The head ends 0.08 before the wall
  // and leaves space for the headboard.
  const z = -long - 0.08
  shadeFloor(stage, { x, z, width: wide, depth: long })
  soft(
    { x: x - 0.06, y: 0.1, z: -0.12, width: wide + 0.12, height: 1.05, depth: 0.1 },
    darker(decor.fabric, 0.08),
  )
  // Seams at a quarter, half and three quarters of the width. They lie at z -0.17, a little before
  // the headboard's front at -0.12.
  const tufts = Array.from({ length: 3 }, (_, index) => x + (wide * (index + 1)) / 4)
  stage.lines(
    tufts.map((along) => [
      [along, 0.6, -0.17],
      [along, 1.12, -0.17],
    ]),
    stage.tone(darker(decor.fabric, 0.25), 0.6),
    0.012,
  )
  stage.box({ x, y: 0.06, z, width: wide, height: 0.22, depth: long }, decor.wood)
  soft({ x: x + 0.04, y: 0.3, z: z + 0.04, width: wide - 0.08, height: 0.18, depth: long - 0.1 }, '#f7f4ec')
  const pillow = (left: number, up: number, away: number, across: number, colour: string) =>
    soft({ x: left, y: up, z: away, width: across, height: 0.24, depth: 0.14 }, colour, 0.06)
  // For a bed of 1.8 half is 0.74: the white pillows are 0.68 wide and start at 0.12 and 0.96. The
  // coloured ones are 0.5 wide and stand further forward, so they are drawn second.
  const half = wide / 2 - 0.16
  for (const left of [x + 0.12, x + wide / 2 + 0.06]) pillow(left, 0.54, -0.42, half - 0.06, '#fbf9f3')
  for (const left of [x + 0.22, x + wide / 2 + 0.14])
    pillow(left, 0.53, -0.64, half - 0.24, lighter(decor.feature, 0.15))
  // Covers 62% of the length from the foot, to about z -0.88, which stays clear of the pillows at
  // -0.64.
  soft(
    { x: x - 0.02, y: 0.24, z: z - 0.02, width: wide + 0.04, height: 0.3, depth: long * 0.62 },
    lighter(decor.fabric, 0.2),
  )
  // The turned-down sheet lies from -1.0 to -0.78 and so hides the blanket's end at -0.88.
  soft(
    { x: x - 0.02, y: 0.5, z: z + long * 0.55, width: wide + 0.04, height: 0.06, depth: 0.22 },
    '#fbf9f3',
    0.03,
  )
  // Wider by 0.02 at each side and higher by 0.03 than the blanket, so that it wraps around it
  // instead of sinking in.
  soft(
    { x: x - 0.04, y: 0.23, z: z + 0.22, width: wide + 0.08, height: 0.34, depth: 0.5 },
    decor.accent,
    0.03,
  )
}

/**
 * The top is at 0.06 + 0.46 = 0.52, where the lamp or the plant stands. The lamp's foot is 0.2
 * high, so its shade starts at 0.72.
 */
function nightstand({ stage, decor }: Room, x: number, lamp: boolean) {
  cabinet(stage, { x, y: 0.06, z: -0.46, width: 0.46, height: 0.46, depth: 0.4 }, decor.wood, 1)
  if (!lamp) return smallPlant(stage, [x + 0.23, 0.52, -0.28], decor.accent)
  turned(stage, [x + 0.23, 0.52, -0.26], profile([0.06, 0], [0.08, 0.1], [0.02, 0.2]), decor.accent)
  turned(
    stage,
    [x + 0.23, 0.72, -0.26],
    profile([0.15, 0], [0.1, 0.2]),
    stage.light.evening ? '#ffe2a6' : '#f6ecd8',
  )
}

/**
 * Treatments of the wall behind the bed, of which one is chosen. They share the signature of room,
 * the bed's left edge and its width, so that they can be swapped freely.
 */
const walls = [
  ({ stage, back, width, height, decor }: Room, x: number, wide: number) => {
    // Both limits keep the slats on the wall. In a room of 3 the bed is 1.5 wide at 0.75, so they
    // start at 0.1 and the width is cut from 3 to 2.8.
    slatted(
      stage,
      back,
      [Math.max(0.1, x - 0.75), 0.1, Math.min(wide + 1.5, width - 0.2), height * 0.56],
      decor.wood,
    )
    frames(
      stage,
      back,
      patches([x + wide / 2 - 0.62, 1.82, 0.55, 0.42], [x + wide / 2 + 0.07, 1.82, 0.55, 0.42]),
      [decor.accent, decor.feature],
    )
  },
  ({ stage, back, decor }: Room, x: number, wide: number) => {
    // No sun patch here: it would fall 0.4 to 2.2 before the wall, where the bed stands.
    glazing(stage, back, [x - 0.05, 1.05, wide + 0.1, 1.25], {
      frame: '#f8f4ea',
      panes: 3,
      curtains: decor.feature,
      sunny: false,
    })
  },
  ({ stage, back, width, height, decor }: Room, x: number, wide: number) => {
    stage.panels(back, [[0, 0.1, width, height - 0.16]], stage.tone(lighter(decor.feature, 0.12), 0.88))
    wainscot(stage, back, lighter(decor.feature, 0.28), 1.3)
    frames(stage, back, [[x + wide / 2 - 0.75, 1.68, 1.5, 0.7]], [decor.accent], '#d8b878')
  },
]

/** A bedroom with bedside lamps and a wardrobe or shelves. */
export function bedroom(picture: Picture) {
  const { random } = picture
  const area = room(picture, {
    decor: random.cycle(decors, 2),
    ceiling: random.pick(['plain', 'cove', 'beams']),
  })
  const { stage, decor, width, height, left } = area
  // In a room of 5 the bed is 1.8 wide and starts at 1.3, left of the middle, to free the right
  // side for the tall piece. In one of 3.4 it is 1.7 wide and centred at 0.85.
  const wide = Math.min(1.8, width * 0.5)
  const roomy = width > 4.6
  const x = roomy ? width * 0.44 - wide / 2 : width / 2 - wide / 2
  random.cycle(walls)(area, x, wide)
  const pane: Panel = [left.width - 2.9, 0.35, 1.8, 2]
  glazing(stage, left, pane, { frame: '#f8f4ea', curtains: decor.fabric })
  rug(stage, x - 0.5, -2.9, wide + 1, 1.9, lighter(decor.feature, 0.2))
  nightstand(area, x - 0.62, true)
  // The left stand has a lamp in either case. In a roomy room the right one gets a plant instead.
  nightstand(area, x + wide + 0.16, !roomy)
  if (roomy) {
    const tall: Box = { x: width - 1.25, y: 0, z: -0.6, width: 1.2, height: 2.3, depth: 0.58 }
    if (random.chance(0.5)) cabinet(stage, tall, lighter(decor.wood, 0.2), 3)
    else bookcase(stage, { ...tall, width: 1, depth: 0.32, z: -0.34 }, decor.wood)
  }
  bed(area, x, wide)
  if (roomy) housePlant(stage, [width - 0.5, 0, -1.5], 1.3, decor.accent)
  else if (width > 3.9) floorLamp(stage, [0.3, 0, -1.3])
  pendants(stage, [[x + wide / 2, height - 0.5, -1.5]], height, '#efe3c8', 0.3)
}
