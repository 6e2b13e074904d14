/*
 * Draws the warm room of a house in one of two forms. The exported function decides between a
 * rustic room with a heated brick bed and a plain one with an iron stove, and that choice also
 * sets ceiling, floor and mirroring. Each form then furnishes the room from the back wall
 * forwards, and its measures follow from the width. The fire opening is shared by the bed and the
 * cooking stove, so a rustic room has exactly one: in the stove if there is space for it,
 * otherwise in the bed.
 */
import { sleepingCat } from '../draw/animals'
import { level, type Place, trace } from '../draw/camera'
import { darker } from '../draw/colour'
import { frontSide } from '../draw/openings'
import { type Picture, step } from '../draw/picture'
import type { Box, Panel, Stage } from '../draw/stage'
import { profile, shadowUnder, turned } from '../draw/turned'
import { decors } from './decor'
import { wallTiles } from './finishes'
import { fire, logs } from './fire'
import { bookcase, rug, sofa, stool } from './furniture'
import { glazing } from './glazing'
import { housePlant, smallPlant } from './plants'
import { type Room, room } from './room'

const quilts = ['#cf4b46', '#e3a23f', '#4f8a7c', '#c9679b', '#f0e6d2'] as const

/** Corn, chillies and garlic on strings. */
function harvest({ stage, back }: Room, along: number) {
  // A line with dashes of 4 and gaps that grow with its thickness, 31 for 0.12, which breaks it
  // into separate pieces hanging one under another.
  const string = (shift: number, colour: string, thick: number, long: number) =>
    stage.lines(
      [[back.at(along + shift, 2.4, 0.05), back.at(along + shift, 2.4 - long, 0.05)]],
      stage.tone(colour, 0.95),
      thick,
      `stroke-dasharray="4 ${Math.round(thick * 260)}"`,
    )
  string(0, '#e6b03c', 0.12, 0.9)
  string(0.16, '#c8412e', 0.08, 0.75)
  string(0.3, '#f0e6d2', 0.1, 0.6)
}

/** The character for luck on a red square that stands on its tip. */
function luck({ stage, back }: Room, along: number, up: number, half = 0.27) {
  // The corners in order around the square, so they can be painted as one outline; half is the
  // distance from the centre to a tip.
  const tips = [
    [0, -half],
    [-half, 0],
    [0, half],
    [half, 0],
  ].map(([right, high]) => back.at(along + right, up + high))
  stage.paint([tips], stage.tone('#cf3f30', 0.95))
  stage.words(back, along, up, half * 0.95, '福', '#ffdf94')
}

/** A brick bed that the kitchen fire heats, with quilts and a low tea table. */
function kang(area: Room) {
  const { stage, decor, width, back } = area
  const [high, deep] = [0.62, 1.9]
  // Width set aside for the cooking stove, or 0 where the room is not wider than 4.2. It moves the
  // bed to the right and later decides where the fire goes.
  const stoveWide = width > 4.2 ? 1.15 : 0
  const x = 0.05 + stoveWide
  const body: Box = { x, y: 0, z: -deep, width: width - 0.05 - x, height: high, depth: deep }
  const wide = Math.min(1.9, body.width * 0.6)
  // Middle of the bed, not of the room. Window, tea table, cushions, rug and slippers are all
  // placed from it.
  const middle = x + body.width / 2
  glazing(stage, back, [middle - wide / 2, 1.2, wide, 1.05], { frame: '#a9502f', panes: 5, sunny: false })
  // Sits on the window, which reaches from 1.2 to 2.25, and therefore comes after it.
  luck(area, middle, 1.6, 0.2)
  if (stoveWide) harvest(area, x + 0.12)
  stage.box(body, '#b9765a')
  const front = frontSide(x, 0, -deep, body.width, high)
  wallTiles(stage, front, [0, 0, body.width, high - 0.06], '#b9765a', 0.26)
  // A wooden edge along the front of the bed. It covers the seam between the tiles and the mat and
  // sticks out by 0.05.
  stage.box({ ...body, y: high, z: -deep - 0.05, height: 0.06, depth: 0.12 }, decor.wood)
  // Lies 0.01 above the bricks; the woven lines below use the same height.
  const mat = level(x + 0.03, high + 0.01, -deep + 0.1, body.width - 0.06, deep - 0.13)
  stage.paint([mat], stage.tone('#dfc48f', 0.95))
  const weave = Array.from({ length: 7 }, (_, index) =>
    trace(
      [x + 0.05, high + 0.01, -0.2 - index * 0.24],
      [x + body.width - 0.05, high + 0.01, -0.2 - index * 0.24],
    ),
  )
  stage.lines(weave, stage.tone('#b99a62', 0.7), 0.015, 'opacity=".7"')
  const stack = x + body.width - 1.15
  stage.box({ x: stack, y: high, z: -0.6, width: 1.05, height: 0.3, depth: 0.5 }, darker(decor.wood, 0.1))
  // The first four quilts lie on the chest, whose top is 0.3 above the bed. They start at 0.34 and
  // follow every 0.13.
  quilts
    .slice(0, 4)
    .forEach((colour, index) =>
      stage.box(
        { x: stack + 0.06, y: high + 0.34 + index * 0.13, z: -0.55, width: 0.92, height: 0.08, depth: 0.4 },
        colour,
        { round: 0.025 },
      ),
    )
  stage.box({ x: middle - 1.15, y: high + 0.03, z: -1.25, width: 0.5, height: 0.06, depth: 0.5 }, quilts[0], {
    round: 0.03,
  })
  stage.box({ x: middle + 0.4, y: high + 0.03, z: -1.25, width: 0.5, height: 0.06, depth: 0.5 }, quilts[2], {
    round: 0.03,
  })
  // The body of the tea table ends 0.22 above the bed and its top at 0.26, which is where the pot
  // and the cups stand.
  stage.box(
    { x: middle - 0.5, y: high + 0.02, z: -1.3, width: 0.8, height: 0.2, depth: 0.55 },
    darker(decor.wood, 0.2),
  )
  stage.box(
    { x: middle - 0.56, y: high + 0.22, z: -1.35, width: 0.92, height: 0.04, depth: 0.65 },
    decor.wood,
  )
  turned(stage, [middle - 0.15, high + 0.26, -1], profile([0.06, 0], [0.09, 0.07], [0.04, 0.14]), '#b5523b')
  for (const shift of [-0.4, 0.12])
    turned(
      stage,
      [middle + shift, high + 0.26, -1.15],
      profile([0.025, 0], [0.04, 0.05]),
      '#f7f4ec',
      '#b98455',
    )
  rug(stage, middle - 0.9, -3.1, 1.8, 0.8, decor.feature)
  stool(stage, [middle + 1.3, 0, -2.4], 0.2, 0.42, decor.wood)
  // Two short thick strokes on the floor, between the rug's far edge at -2.3 and the bed at -1.9.
  const slippers = [0, 0.16].map((shift) =>
    trace([middle - 0.8 + shift, 0.01, -2.3], [middle - 0.76 + shift, 0.01, -2.12]),
  )
  stage.lines(slippers, stage.tone(quilts[0], 0.9), 0.09)
  smallPlant(stage, [middle - wide / 2 + 0.2, 1.14, -0.1], '#f3efe4')
  // The width is not zero here, so it serves as the test and as the size of the stove.
  if (stoveWide) cookStove(area, stoveWide)
  else hearth(stage, [middle, 0, -deep])
}

function hearth(stage: Stage, [x, y, z]: Place) {
  // The opening is a flat shape, so it is worked out on the picture from one point a little before
  // the wall, to lie on it and not in it.
  const { x: left, y: low, metre } = stage.stand([x, y + 0.08, z - 0.01])
  const half = 0.22 * metre
  stage.picture.path(
    step('M', left - half, low) +
      step('v', -half) +
      step('a', half, half, 0, 0, 1, half * 2, 0) +
      step('v', half) +
      'z',
    '#33241f',
  )
  // Nearer than the opening by another 0.01 and drawn after it, so the flames stand before the
  // dark.
  fire(stage, [x, y + 0.08, z - 0.02], 0.24)
}

/** The stove beside the bed, with a wok under a wooden lid. */
function cookStove({ stage }: Room, wide: number) {
  // Ends at x 1.15, and the bed begins at 1.2 when there is a stove.
  const body = { x: 0.05, y: 0, z: -1.9, width: wide - 0.05, height: 0.74, depth: 1.9 }
  stage.box(body, '#d9d2c3')
  wallTiles(stage, frontSide(0.05, 0, -1.9, body.width, 0.74), [0, 0, body.width, 0.74], '#e6e1d4', 0.2)
  hearth(stage, [0.55, 0, -1.9])
  // Wok, lid and knob are stacked: the wok stands on the stove at 0.74, the lid on its rim at 0.79
  // and the knob on the lid at 0.86.
  turned(stage, [0.55, 0.74, -1.2], profile([0.4, 0], [0.42, 0.05]), '#3b4147')
  turned(stage, [0.55, 0.79, -1.2], profile([0.36, 0], [0.34, 0.07]), '#c08a55')
  turned(stage, [0.55, 0.86, -1.2], profile([0.05, 0], [0.05, 0.06]), '#8a5d3f')
  const { x, y, metre } = stage.stand([0.55, 1, -1.2])
  // The second curve takes its bend from the first and mirrors it, so each wisp of steam swings to
  // one side and then to the other.
  const steam = [-0.14, 0.08].map(
    (shift) =>
      step('M', x + shift * metre, y) +
      step('q', 0.14 * metre, -0.16 * metre, 0, -0.32 * metre) +
      step('t', 0, -0.3 * metre),
  )
  stage.picture.stroke(steam.join(''), '#ffffff', metre * 0.06, 'opacity=".45"')
}

/** An iron stove with a glass door; its pipe goes through the ceiling. */
function ironStove(area: Room) {
  const { stage, decor, width, height, back } = area
  // Left of the centre in wider rooms, which leaves the right side for window and sofa.
  const x = width * (width > 4.4 ? 0.4 : 0.5)
  stage.panels(back, [[x - 0.95, 0, 1.9, height - 0.06]], stage.tone('#b9aa98', 0.85))
  wallTiles(stage, back, [x - 0.95, 0, 1.9, height - 0.06], '#b5a593', 0.5)
  stage.paint([level(x - 1, 0.005, -1.25, 2, 1.25)], stage.tone('#8f8a84', 0.8))
  // The pipe runs from just above the top plate, at 1.03, to the ceiling. Flat ends keep the thick
  // line from bulging past either; the thin pale line after it is the shine.
  stage.lines(
    [trace([x, 1.05, -0.45], [x, height, -0.45])],
    stage.tone('#2f3439', 0.6),
    0.17,
    'stroke-linecap="butt"',
  )
  stage.lines(
    [trace([x - 0.04, 1.05, -0.45], [x - 0.04, height, -0.45])],
    stage.tone('#6a737b', 0.9),
    0.03,
    'stroke-linecap="butt"',
  )
  shadowUnder(stage, [x, 0, -0.5], 0.5)
  for (const leg of [-0.32, 0.26])
    stage.box({ x: x + leg, y: 0, z: -0.75, width: 0.06, height: 0.18, depth: 0.06 }, '#23282d')
  stage.box({ x: x - 0.36, y: 0.18, z: -0.8, width: 0.72, height: 0.8, depth: 0.55 }, '#3b4249', {
    round: 0.015,
  })
  stage.box({ x: x - 0.42, y: 0.98, z: -0.84, width: 0.84, height: 0.05, depth: 0.62 }, '#4a525a')
  // The door lies 0.02 before the body, and fire and logs each 0.01 further forward, so they show
  // in the opening.
  const door = frontSide(x - 0.36, 0.18, -0.82, 0.72, 0.8)
  stage.panels(door, [[0.08, 0.14, 0.56, 0.52]], '#1d1a1c')
  fire(stage, [x, 0.36, -0.83], 0.36)
  logs(stage, [x - 0.14, 0.33, -0.84], 3, 1)
  turned(stage, [x + 0.12, 1.03, -0.55], profile([0.1, 0], [0.13, 0.1], [0.06, 0.18]), '#b5523b')
  logs(stage, [x + 0.52, 0, -0.3], 4, 6)
  rug(stage, x - 1.3, -3, 2.6, 1.6, decor.feature)
  if (width > 4.4) {
    // At most 1.5 wide, and narrower where needed to stay 0.25 away from the right wall: at width
    // 4.784 it comes to 1.37.
    const pane: Panel = [x + 1.25, 0.95, Math.min(1.5, width - x - 1.5), 1.4]
    glazing(stage, back, pane, { frame: '#f8f4ea', panes: 2, curtains: decor.feature })
    // Ends at x - 1.08, a little left of the tiled wall that starts at x - 0.95.
    bookcase(stage, { x: 0.12, y: 0, z: -0.34, width: x - 1.2, height: 2, depth: 0.32 }, decor.wood)
    sofa(stage, x + 1.2, -1.5, 1.3, decor.fabric, [decor.accent])
    housePlant(stage, [width - 0.3, 0, -0.7], 1.4, decor.accent)
  }
  stool(stage, [x - 1, 0, -1.9], 0.22, 0.4, decor.accent)
  sleepingCat(stage, [x + 0.35, 0, -1.9])
}

/** The warm place of the house: a heated brick bed or an iron stove. */
export function stove(picture: Picture) {
  const { random } = picture
  const rustic = random.cycle([true, false])
  const area = room(picture, {
    decor: random.cycle(decors, 1),
    ceiling: rustic ? 'beams' : random.pick(['plain', 'beams']),
    floor: rustic ? 'tiles' : 'planks',
    size: 0.92,
    mirror: !rustic,
  })
  if (rustic) kang(area)
  else ironStove(area)
}
