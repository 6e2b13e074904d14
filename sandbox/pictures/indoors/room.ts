import { Camera, type Place } from '../draw/camera'
import { darker, lighter, mix } from '../draw/colour'
import type { Light } from '../draw/light'
import { frontSide, leftSide, rightSide } from '../draw/openings'
import type { Picture } from '../draw/picture'
import { shadow, Stage, type Box, type Panel, type Side } from '../draw/stage'

/** The colours of one home. */
export interface Decor {
  wall: string
  /** A wall or part of it in a second colour. */
  feature: string
  floor: string
  wood: string
  fabric: string
  accent: string
}

export const decors: readonly Decor[] = [
  {
    wall: '#f4efe6',
    feature: '#d9cbb6',
    floor: '#c99f72',
    wood: '#8a5d3f',
    fabric: '#8fa39a',
    accent: '#d98a4e',
  },
  {
    wall: '#eef0ec',
    feature: '#9fb3a6',
    floor: '#dcc4a0',
    wood: '#b58a5e',
    fabric: '#e4dccd',
    accent: '#cf6f52',
  },
  {
    wall: '#f6ead9',
    feature: '#e0a988',
    floor: '#b98458',
    wood: '#6f4a35',
    fabric: '#f3ede2',
    accent: '#5e8c86',
  },
  {
    wall: '#e9edf0',
    feature: '#7f98aa',
    floor: '#cbb394',
    wood: '#9c7450',
    fabric: '#5f7d93',
    accent: '#e0b04e',
  },
  {
    wall: '#f3f0e9',
    feature: '#5f7467',
    floor: '#d6d1c6',
    wood: '#7a553c',
    fabric: '#c9bda8',
    accent: '#b8533f',
  },
]

const lights: readonly Light[] = [
  { sky: ['#9cc7e2', '#cfe5ee', '#eef5f0'], sun: '#fffdf8', shade: '#b3aca8', haze: '#dbe9ea' },
  { sky: ['#b9d3dc', '#f0dfc4', '#fbe6c2'], sun: '#fff3dd', shade: '#b5a294', haze: '#eedcc4' },
  {
    sky: ['#2f4470', '#6d6f9b', '#d79f92'],
    sun: '#ffe2b8',
    shade: '#8f7b7c',
    haze: '#8c86a0',
    evening: true,
  },
  { sky: ['#c9d6d6', '#dfe7e3', '#f1f3ec'], sun: '#fafaf6', shade: '#aeb0b0', haze: '#dfe7e4' },
]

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

export interface RoomPlan {
  decor: Decor
  height?: number
  floor?: 'planks' | 'tiles'
  ceiling?: 'plain' | 'beams' | 'cove'
  /** A smaller room than usual, such as 0.7. */
  size?: number
}

/** An empty room with its back wall at z = 0; the floor comes towards the viewer. A wide picture shows a wide room. */
export function room(picture: Picture, plan: RoomPlan): Room {
  const { random } = picture
  const { decor, height = 2.8, floor = 'planks', ceiling = 'plain', size = 1 } = plan
  const aspect = Math.min(2.4, Math.max(0.5, picture.width / picture.height))
  const width = (2 + 2.4 * aspect) * size
  const turn = random.between(-0.09, 0.09)
  const eye: Place = [width / 2 + Math.sin(turn) * 7 + random.between(-0.3, 0.3), 1.45, -6.4]
  const share = Math.min(1.08, Math.max(0.74, 1.3 - 0.42 * aspect))
  const frame = {
    x: (picture.width * (1 - share)) / 2,
    y: 0,
    width: picture.width * share,
    height: picture.height * 0.9,
  }
  const wall: Place[] = [
    [0, 0, 0],
    [width, 0, 0],
    [0, height, 0],
    [width, height, 0],
  ]
  const camera = new Camera(eye, turn).fit(wall, frame, 0.45)
  const stage = new Stage(picture, camera, random.cycle(lights))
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

/** A level rectangle over the room, `inset` metres from its walls. */
const level = ({ width }: Pick<Room, 'width'>, y: number, inset = 0): Place[] => [
  [inset, y, -DEPTH],
  [inset, y, -inset],
  [width - inset, y, -inset],
  [width - inset, y, -DEPTH],
]

function layCeiling(area: Room, kind: RoomPlan['ceiling']) {
  const { stage, decor, width, height } = area
  const colour = lighter(decor.wall, 0.45)
  const fill = stage.picture.gradient([stage.tone(darker(colour, 0.08), 0.7), stage.tone(colour, 0.95)])
  stage.paint([level(area, height)], fill)
  if (kind === 'cove') {
    stage.paint([level(area, height, 0.55)], stage.tone(darker(colour, 0.06), 0.8))
    stage.paint([level(area, height, 0.6)], stage.light.evening ? '#fff0cf' : stage.tone('#ffffff', 1))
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
  stage.panels(left, whole(left), picture.gradient([shade(0.3), shade(0.55)], 'right'))
  stage.panels(right, whole(right), picture.gradient([shade(0.85), shade(0.7)], 'right'))
  stage.panels(back, whole(back), picture.gradient([shade(1), shade(0.88)]))
  for (const side of [left, right, back]) {
    const trims: Panel[] = [
      [0, 0, side.width, 0.1],
      [0, height - 0.06, side.width, 0.06],
    ]
    stage.panels(side, trims, stage.tone(lighter(decor.wall, 0.5), side === back ? 0.95 : 0.7))
    stage.panels(side, [[0, 0.1, side.width, 0.012]], shadow, 'opacity=".25"')
  }
}

function layFloor(stage: Stage, colour: string, width: number, kind: 'planks' | 'tiles') {
  const { picture } = stage
  const area: Place[] = [
    [0, 0, -DEPTH],
    [0, 0, 0],
    [width, 0, 0],
    [width, 0, -DEPTH],
  ]
  stage.paint([area], picture.gradient([stage.tone(colour, 0.75), stage.tone(lighter(colour, 0.12), 1)]))
  const step = kind === 'tiles' ? 0.8 : 0.24
  const along = Array.from({ length: Math.floor(width / step) }, (_, index): Place[] => [
    [(index + 1) * step, 0, 0],
    [(index + 1) * step, 0, -DEPTH],
  ])
  const across = Array.from({ length: 10 }, (_, index): Place[] => [
    [0, 0, -index * step],
    [width, 0, -index * step],
  ])
  const ends = Array.from({ length: 26 }, (_, index): Place[] => {
    const [x, z] = [((index * 7) % Math.floor(width / step)) * step, -0.5 - ((index * 1.37) % 5)]
    return [
      [x, 0, z],
      [x + step, 0, z],
    ]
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
  const area: Place[] = [
    [x, 0, z],
    [x, 0, z + depth],
    [x + width + 0.12, 0, z + depth],
    [x + width + 0.12, 0, z],
  ]
  stage.paint([area], shadow, 0.05, 'opacity=".13"')
}

/** Fields, hills and sky behind a pane. */
function view(stage: Stage, side: Side, [along, up, width, height]: Panel) {
  const { light, picture } = stage
  stage.panels(side, [[along, up, width, height]], picture.gradient(light.sky))
  const land = (tops: readonly number[], colour: string) => {
    const line = tops.map((top, index) =>
      side.at(along + (width * index) / (tops.length - 1), up + height * top),
    )
    stage.paint([[side.at(along, up), ...line, side.at(along + width, up)]], colour)
  }
  const dim = light.evening ? 0.1 : 0.8
  land([0.38, 0.52, 0.6, 0.55, 0.42, 0.46, 0.55, 0.48], mix(light.haze, '#6f9683', light.evening ? 0.3 : 0.5))
  land([0.34, 0.38, 0.34, 0.3, 0.36, 0.42, 0.4, 0.3], mix(stage.tone('#7fa267', dim), light.haze, 0.25))
  land([0.16, 0.2, 0.26, 0.27, 0.22, 0.16, 0.18, 0.24], stage.tone('#6a9455', dim))
}

export interface Glazing {
  frame: string
  panes?: number
  curtains?: string
  /** Whether the sun falls through it on the floor. */
  sunny?: boolean
}

/** A window with a view; its light lies on the floor before it. */
export function glazing(
  stage: Stage,
  side: Side,
  panel: Panel,
  { frame, panes = 2, curtains, sunny = true }: Glazing,
) {
  const [along, up, width, height] = panel
  stage.panels(side, [[along - 0.07, up - 0.07, width + 0.14, height + 0.14]], stage.tone(frame, 0.8))
  view(stage, side, panel)
  const bars = Array.from({ length: panes - 1 }, (_, index): Panel => [
    along + (width * (index + 1)) / panes - 0.025,
    up,
    0.05,
    height,
  ])
  stage.panels(side, [...bars, [along, up + height * 0.74, width, 0.04]], stage.tone(frame, 0.9))
  stage.panels(
    side,
    [
      [along, up + height - 0.06, width, 0.06],
      [along, up, 0.05, height],
    ],
    shadow,
    'opacity=".22"',
  )
  stage.panels(
    side,
    [[along - 0.12, up - 0.12, width + 0.24, 0.06, 0.08]],
    stage.tone(lighter(frame, 0.3), 1),
  )
  if (sunny && !stage.light.evening) {
    const [x, , z] = side.at(along, 0)
    const patch = (from: number, to: number): Place[] => [
      [x + from + 0.4, 0, z - 0.5],
      [x + to + 0.4, 0, z - 0.5],
      [x + to + 1.1, 0, z - 2.3],
      [x + from + 1.1, 0, z - 2.3],
    ]
    const share = width / panes
    const patches = Array.from({ length: panes }, (_, index) =>
      patch(index * share + 0.04, (index + 1) * share - 0.04),
    )
    stage.paint(patches, '#fff6dc', 0, 'opacity=".3"')
  }
  if (curtains) drape(stage, side, panel, curtains)
}

/** Curtains drawn aside, on a rod. */
function drape(stage: Stage, side: Side, [along, up, width, height]: Panel, colour: string) {
  const [foot, top] = [0.04, up + height + 0.16]
  const wide = Math.min(0.5, width * 0.24)
  for (const left of [along - wide * 0.75, along + width - wide * 0.25]) {
    stage.panels(side, [[left, foot, wide, top - foot, 0.06]], stage.tone(colour, 0.85))
    const folds = [0.12, 0.38, 0.62, 0.86].map((share): Panel => [
      left + wide * share,
      foot,
      wide * 0.1,
      top - foot,
      0.07,
    ])
    stage.panels(side, folds, stage.tone(darker(colour, 0.14), 0.6), 'opacity=".8"')
  }
  stage.panels(side, [[along - wide, top, width + wide * 2, 0.045, 0.1]], stage.tone('#8a6a4a', 0.7))
}
