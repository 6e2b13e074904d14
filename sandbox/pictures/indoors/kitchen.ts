/*
 * Draws one kitchen into a picture. The exported function picks the decor, has room build the
 * shell, then puts the fitted wall in place and, nearer the viewer, either an island or a dining
 * table. All helpers read the same room: x runs along the back wall, y is height, and z is 0 at
 * that wall and negative towards the viewer, so a box starts at its near face and its depth goes
 * back. Things at the wall are drawn first, because nearer ones have to lie over them.
 */
import { trace } from '../draw/camera'
import { darker, lighter } from '../draw/colour'
import { frontSide } from '../draw/openings'
import { oval, type Picture } from '../draw/picture'
import { patches, shadow } from '../draw/stage'
import { profile, turned } from '../draw/turned'
import { pendants } from './accessories'
import { type Decor, decors } from './decor'
import { wallTiles } from './finishes'
import { cabinet, rug, stool, table } from './furniture'
import { glazing } from './glazing'
import { housePlant, smallPlant } from './plants'
import { type Room, room } from './room'

/**
 * Height of the worktop's upper surface. The base units end at 0.84 and the slab adds 0.04; the
 * hob, pots, tap, bottles and board all stand on this value, while the wall units and the window
 * keep fixed heights of their own.
 */
const TOP = 0.88

/** A hob with flames under a wok and a pot, and the hood over it. */
function cooker({ stage }: Room, x: number, decor: Decor) {
  const steel = '#c5ccd0'
  stage.box({ x, y: TOP, z: -0.52, width: 0.76, height: 0.03, depth: 0.42 }, '#2f353b')
  turned(stage, [x + 0.2, TOP + 0.04, -0.3], profile([0.09, 0], [0.17, 0.09]), '#3b4147', '#d98a4e')
  turned(
    stage,
    [x + 0.56, TOP + 0.04, -0.3],
    profile([0.12, 0], [0.12, 0.16]),
    decor.accent,
    lighter(decor.accent, 0.3),
  )
  stage.box({ x, y: 1.62, z: -0.5, width: 0.76, height: 0.1, depth: 0.5 }, steel)
  stage.box({ x: x + 0.22, y: 1.72, z: -0.32, width: 0.32, height: 1.02, depth: 0.32 }, steel)
  // The oven front lies at -0.62, just before the unit doors at -0.6 and still behind the
  // worktop's edge at -0.64, so it covers the doors without sticking out.
  const oven = frontSide(x, 0.12, -0.62, 0.76, 0.68)
  stage.panels(oven, [[0.06, 0.06, 0.64, 0.48, 0.01]], '#2f353b')
  stage.panels(oven, [[0.1, 0.5, 0.56, 0.03, 0.03]], steel)
  // The oven window glows orange when the stage has evening light and is grey otherwise.
  stage.panels(oven, [[0.14, 0.12, 0.48, 0.3, 0.012]], stage.light.evening ? '#f0a85a' : '#4b555e')
}

/**
 * Stands at the right end, where units keeps 0.9 free for it. Panels on the front are measured
 * from its lower left corner, not from the floor.
 */
function fridge({ stage }: Room, x: number, colour: string) {
  const body = { x, y: 0.04, z: -0.7, width: 0.78, height: 1.85, depth: 0.68 }
  cabinet(stage, body, colour, 1)
  const front = frontSide(x, 0.04, -0.7, 0.78, 1.85)
  // The seam between the two doors at 0.7; one handle ends below it at 0.62 and the other begins
  // above it at 0.85.
  stage.panels(front, [[0, 0.7, 0.78, 0.014]], shadow, 'opacity=".45"')
  stage.panels(
    front,
    patches([0.66, 0.85, 0.03, 0.5, 0.03], [0.66, 0.3, 0.03, 0.32, 0.03]),
    stage.tone('#8f999f', 0.8),
  )
}

/** Plates, bottles and a board between the wall and the worktop's edge. */
function worktopThings({ stage, decor }: Room, x: number) {
  stage.box({ x, y: TOP, z: -0.1, width: 0.3, height: 0.4, depth: 0.03 }, lighter(decor.wood, 0.15), {
    round: 0.02,
  })
  // Each bottle keeps its full radius up to 60 percent of its height and narrows to the neck at 75
  // percent: one of 0.24 has its shoulder at 0.144 and its neck from 0.18.
  for (const [shift, high, colour] of [
    [0.38, 0.24, '#6f8f72'],
    [0.47, 0.19, '#c98f3c'],
  ] as const)
    turned(
      stage,
      [x + shift, TOP, -0.16],
      profile([0.035, 0], [0.035, high * 0.6], [0.014, high * 0.75], [0.014, high]),
      colour,
    )
}

/** Base units, worktop, wall tiles and upper units along the back wall. */
function units(area: Room, doors: string) {
  // Lays out the whole wall from left to right: window over the sink, wall units, hob, and the
  // fridge if there is room. A width of 4 gives units 3.8 long, a window from 0.556 to 2.056 and
  // the hob at 2.45.
  const { stage, decor, width, back } = area
  // Doubles as a flag: 0 means no fridge, and the units then run on to the right end.
  const cold = width > 4.3 ? 0.9 : 0
  const from = 0.1
  const long = width - from - 0.1 - cold
  const glass = Math.min(1.5, long * 0.42)
  const sink = from + long * 0.12
  wallTiles(stage, back, [from, TOP, long, 0.72], lighter(decor.feature, 0.45), 0.24)
  glazing(stage, back, [sink, 1.12, glass, 1.15], { frame: '#f8f4ea', panes: 2, sunny: false })
  const base = { x: from, y: 0.1, z: -0.6, width: long, height: TOP - 0.14, depth: 0.6 }
  // The plinth stands 0.06 behind the doors, which leaves a toe space under them.
  stage.box({ ...base, y: 0, z: -0.54, height: 0.1 }, '#4a4440')
  // Doors come out about half a metre wide: a length of 3.8 gives 8 of them.
  cabinet(stage, base, doors, Math.round(long / 0.5))
  stage.box(
    { x: from - 0.02, y: TOP - 0.04, z: -0.64, width: long + 0.04, height: 0.04, depth: 0.64 },
    '#ece8df',
  )
  // Middle of the window, so that tap and sink sit centred under it.
  const tap = sink + glass / 2
  stage.box({ x: tap - 0.32, y: TOP, z: -0.46, width: 0.64, height: 0.006, depth: 0.32 }, '#aab4b9')
  stage.lines(
    [trace([tap, TOP, -0.1], [tap, TOP + 0.3, -0.1], [tap, TOP + 0.32, -0.24], [tap, TOP + 0.24, -0.26])],
    '#8f999f',
    0.025,
  )
  smallPlant(stage, [sink + 0.16, 1.06, -0.1], decor.accent)
  // The hob needs 0.95 up to the end of the units. Runs longer than 3.4 move it another 0.5 to the
  // left, which frees the space for the unit on its right.
  const hob = from + long - 0.95 - (long > 3.4 ? 0.5 : 0)
  const upper = sink + glass + 0.14
  // A gap of 0.4 or less between window and hood stays empty. At width 4 it is only 0.254; at
  // width 6 it is 1.222 and takes a unit 1.182 wide.
  if (hob - upper > 0.4)
    cabinet(
      stage,
      { x: upper, y: 1.6, z: -0.34, width: hob - upper - 0.04, height: 0.85, depth: 0.34 },
      doors,
      2,
    )
  // The rest is either 0.95 or 1.45, so this unit appears exactly when the hob was moved left.
  if (from + long - hob > 1.2)
    cabinet(
      stage,
      { x: hob + 0.8, y: 1.6, z: -0.34, width: from + long - hob - 0.82, height: 0.85, depth: 0.34 },
      doors,
      1,
    )
  stage.panels(back, [[upper, 1.47, from + long - upper, 0.13]], shadow, 'opacity=".12"')
  worktopThings(area, upper + 0.02)
  cooker(area, hob, decor)
  if (cold) fridge(area, width - 0.92, '#dfe3e4')
}

/** A worktop in the middle of the room with stools before it. */
function island({ stage, decor, width, height }: Room) {
  // Half the room, but at most 2.2, which is reached at a width of 4.4.
  const long = Math.min(2.2, width * 0.5)
  const x = width / 2 - long / 2
  cabinet(stage, { x, y: 0, z: -2.55, width: long, height: 0.84, depth: 0.75 }, decor.feature, 4)
  stage.box({ x: x - 0.08, y: 0.84, z: -2.65, width: long + 0.16, height: 0.05, depth: 0.95 }, decor.wood)
  // The bowl rests on the slab, whose top is 0.84 + 0.05 = 0.89, the same height as in disc3.
  const bowl = disc3(x + long * 0.3)
  turned(stage, bowl, profile([0.07, 0], [0.17, 0.09]), '#f3efe4', '#e8e0cf')
  // The fruit is drawn flat on the picture: stand gives the point there and the length of a metre
  // at that depth. Up is subtracted because y grows downwards on the picture.
  const { x: left, y, metre } = stage.stand([bowl[0], bowl[1] + 0.12, bowl[2]])
  for (const [right, up, colour] of [
    [-0.07, 0, '#e2873c'],
    [0.06, 0.01, '#d2513b'],
    [0, 0.05, '#e9b23f'],
  ] as const)
    stage.picture.path(oval(left + right * metre, y - up * metre, 0.055 * metre), stage.tone(colour, 0.9))
  smallPlant(stage, [x + long * 0.8, 0.89, -2.2], '#f3efe4')
  // The stools come after the island since they stand before it, at z -2.95.
  for (const share of [0.2, 0.5, 0.8])
    stool(stage, [x + long * share, 0, -2.95], 0.17, 0.6, lighter(decor.wood, 0.1))
  pendants(
    stage,
    [0.22, 0.5, 0.78].map((share) => [x + long * share, height - 0.85, -2.2]),
    height,
    decor.accent,
    0.14,
  )
}

/**
 * Declared after island, which is fine because island runs only once kitchen is called and the
 * constant is set by then.
 */
const disc3 = (x: number) => [x, 0.89, -2.2] as const

/** A dining table with dishes and chairs. */
function dining({ stage, decor, width, height }: Room) {
  const long = Math.min(1.8, width * 0.45)
  const x = width / 2 - long / 2
  rug(stage, x - 0.35, -3, long + 0.7, 1.7, decor.feature)
  // The backrest is drawn before the seat, as it stands at the far edge and the seat partly hides
  // it.
  const chair = (left: number, z: number) => {
    stage.box({ x: left, y: 0, z: z + 0.34, width: 0.4, height: 0.9, depth: 0.04 }, darker(decor.wood, 0.1), {
      round: 0.015,
    })
    stage.box({ x: left, y: 0.4, z, width: 0.4, height: 0.05, depth: 0.38 }, lighter(decor.fabric, 0.1), {
      round: 0.015,
    })
  }
  // These chairs stand behind the table, whose far edge is at -1.75, so they must be drawn before
  // it.
  for (const share of [0.1, 0.62]) chair(x + long * share, -1.75)
  table(stage, x, -2.6, long, 0.85, 0.75, decor.wood)
  // Share along the table, depth and radius of each dish. Their foot at 0.75 is the height passed
  // to table, and the two must change together.
  for (const [share, z, radius] of [
    [0.2, -2.4, 0.1],
    [0.8, -2.4, 0.1],
    [0.5, -2.1, 0.14],
    [0.3, -2, 0.09],
  ] as const)
    turned(
      stage,
      [x + long * share, 0.75, z],
      profile([radius * 0.6, 0], [radius, 0.03]),
      '#f6f3ea',
      '#e6d3b0',
    )
  turned(stage, [x + long * 0.68, 0.75, -2.1], profile([0.05, 0], [0.08, 0.1], [0.04, 0.22]), decor.accent)
  pendants(stage, [[width / 2, height - 0.9, -2.2]], height, decor.accent, 0.3)
}

/** A kitchen along the back wall, with an island or a dining table before it. */
export function kitchen(picture: Picture) {
  const { random } = picture
  const decor = random.cycle(decors, 1)
  const area = room(picture, {
    decor,
    floor: random.pick(['tiles', 'planks']),
    ceiling: random.pick(['plain', 'cove', 'beams']),
  })
  units(area, random.cycle([decor.feature, '#d8ddd3', decor.wood, lighter(decor.feature, 0.3)]))
  if (area.width > 4.9) housePlant(area.stage, [0.35, 0, -1.5], 1.3, '#f3efe4')
  // Dining holds two of the three places in the list, the island one.
  random.cycle([island, dining, dining])(area)
}
