import type { Place } from '../draw/camera'
import { darker, lighter } from '../draw/colour'
import { oval } from '../draw/picture'
import { bushes, greens } from '../draw/plants'
import { frontSide } from '../draw/openings'
import type { Box, Panel, Side, Stage } from '../draw/stage'
import { shadowUnder, turned } from '../draw/turned'
import { shadeFloor } from './room'

const SOFT = 0.035

/** A box given by its left front lower corner. */
const block = (x: number, y: number, z: number, width: number, height: number, depth: number): Box => ({
  x,
  y,
  z,
  width,
  height,
  depth,
})

export function rug(stage: Stage, x: number, z: number, width: number, depth: number, colour: string) {
  const area = (by: number): Place[] => [
    [x + by, 0, z + by],
    [x + by, 0, z + depth - by],
    [x + width - by, 0, z + depth - by],
    [x + width - by, 0, z + by],
  ]
  stage.paint([area(0)], stage.tone(colour, 0.85), 0.03)
  stage.paint([area(0.14)], stage.tone(lighter(colour, 0.3), 0.9))
  stage.paint([area(0.19)], stage.tone(lighter(colour, 0.1), 0.9))
}

/** A sofa that faces the viewer. */
export function sofa(
  stage: Stage,
  x: number,
  z: number,
  width: number,
  colour: string,
  pillows: readonly string[],
) {
  const seats = width > 1.8 ? 3 : width > 1.2 ? 2 : 1
  shadeFloor(stage, { x, z, width, depth: 0.9 })
  const part = (box: Box, shade = colour) => stage.box(box, shade, { round: SOFT })
  part(block(x + 0.05, 0.12, z + 0.68, width - 0.1, 0.72, 0.2))
  part(block(x + 0.05, 0.12, z + 0.05, width - 0.1, 0.2, 0.8), darker(colour, 0.1))
  const seat = (width - 0.44) / seats
  for (let index = 0; index < seats; index++) {
    part(block(x + 0.24 + index * seat, 0.46, z + 0.5, seat - 0.05, 0.4, 0.14), lighter(colour, 0.08))
    part(block(x + 0.24 + index * seat, 0.32, z + 0.04, seat - 0.05, 0.12, 0.58), lighter(colour, 0.14))
  }
  for (const arm of [x, x + width - 0.2]) part(block(arm + 0.02, 0.12, z + 0.02, 0.16, 0.5, 0.84))
  const last = x + width - 0.62
  pillows.slice(0, seats === 1 ? 1 : 3).forEach((shade, index) => {
    const left = index === 0 ? x + 0.28 : index === 1 ? last - 0.06 : last - 0.34
    part(block(left, 0.47, z + 0.36 - index * 0.03, 0.34, 0.32, 0.08), shade)
  })
  for (const leg of [x + 0.1, x + width - 0.16])
    stage.box(block(leg, 0, z + 0.06, 0.06, 0.1, 0.06), '#5b4636')
}

export function table(
  stage: Stage,
  x: number,
  z: number,
  width: number,
  depth: number,
  height: number,
  colour: string,
) {
  shadeFloor(stage, { x, z, width, depth })
  const leg = (left: number, front: number) =>
    stage.box(block(left, 0, front, 0.06, height - 0.05, 0.06), darker(colour, 0.15))
  leg(x + 0.04, z + depth - 0.1)
  leg(x + width - 0.1, z + depth - 0.1)
  leg(x + 0.04, z + 0.04)
  leg(x + width - 0.1, z + 0.04)
  stage.box(block(x, height - 0.06, z, width, 0.06, depth), colour)
}

/** A low cabinet with doors on its front. */
export function cabinet(stage: Stage, box: Box, colour: string, doors: number, handle = '#d8b878') {
  if (box.y < 0.2) shadeFloor(stage, box)
  stage.box(box, colour)
  const front = frontSide(box.x, box.y, box.z, box.width, box.height)
  const wide = box.width / doors
  const gaps = Array.from({ length: doors - 1 }, (_, index): Panel => [
    (index + 1) * wide - 0.008,
    0.02,
    0.016,
    box.height - 0.04,
  ])
  stage.panels(front, [...gaps, [0, box.height - 0.012, box.width, 0.012]], '#2c2a30', 'opacity=".4"')
  const handles = Array.from({ length: doors }, (_, index): Panel => {
    const along = index % 2 ? index * wide + 0.05 : (index + 1) * wide - 0.07
    return [along, box.height * 0.42, 0.02, Math.min(0.24, box.height * 0.3)]
  })
  stage.panels(front, handles, stage.tone(handle, 0.95))
}

/** Framed pictures or a scroll on a wall. */
export function frames(
  stage: Stage,
  side: Side,
  panels: readonly Panel[],
  colours: readonly string[],
  frame = '#6f4a35',
) {
  stage.panels(
    side,
    panels.map(([along, up, width, height]): Panel => [along + 0.03, up - 0.03, width, height]),
    '#23304e',
    'opacity=".18"',
  )
  stage.panels(side, panels, stage.tone(frame, 0.8))
  const mats = panels.map(([along, up, width, height]): Panel => [
    along + 0.025,
    up + 0.025,
    width - 0.05,
    height - 0.05,
  ])
  stage.panels(side, mats, stage.tone('#f8f4ea', 0.95))
  mats.forEach(([along, up, width, height], index) => {
    const [left, low, wide, high] = [along + width * 0.14, up + height * 0.14, width * 0.72, height * 0.72]
    const colour = colours[index % colours.length]
    stage.panels(side, [[left, low, wide, high]], stage.tone(lighter(colour, 0.55), 0.95))
    const hill = (from: number, top: number, to: number, shade: string) =>
      stage.paint(
        [
          [
            side.at(left + wide * from, low),
            side.at(left + wide * top, low + high * 0.62),
            side.at(left + wide * to, low),
          ],
        ],
        stage.tone(shade, 0.9),
      )
    hill(0, 0.34, 0.8, lighter(colour, 0.2))
    hill(0.36, 0.7, 1, colour)
  })
}

/** A plant on the floor: a pot and large leaves. */
export function housePlant(stage: Stage, [x, y, z]: Place, height: number, pot: string) {
  shadowUnder(stage, [x, y, z], 0.2, 0.16)
  turned(
    stage,
    [x, y, z],
    [
      [0.12, 0],
      [0.19, height * 0.24],
      [0.19, height * 0.28],
    ],
    pot,
    '#5b4637',
  )
  const { x: left, y: foot, metre } = stage.stand([x, y + height * 0.27, z])
  const size = height * 0.72 * metre
  const leaves = (from: number, colour: string) => {
    const line = Array.from({ length: 6 }, (_, index) => {
      const angle = -Math.PI / 2 + (index - 2.5) * 0.42 + from
      const reach = size * (0.92 - Math.abs(index - 2.5) * 0.1)
      const [tipX, tipY] = [Math.cos(angle) * reach, Math.sin(angle) * reach]
      const [sideX, sideY] = [-tipY * 0.2, tipX * 0.2]
      const [middleX, middleY] = [tipX * 0.62, tipY * 0.62]
      const round = (value: number) => Math.round(value)
      return `M${round(left)} ${round(foot)}q${round(middleX + sideX)} ${round(middleY + sideY)} ${round(tipX)} ${round(tipY)}q${round(middleX - tipX - sideX)} ${round(middleY - tipY - sideY)} ${round(-tipX)} ${round(-tipY)}`
    })
    stage.picture.path(line.join(''), colour)
  }
  leaves(0.2, stage.tone('#3f7355', 0.4))
  leaves(-0.06, stage.tone('#63985f', 0.9))
}

export function smallPlant(stage: Stage, [x, y, z]: Place, pot: string) {
  turned(
    stage,
    [x, y, z],
    [
      [0.05, 0],
      [0.075, 0.12],
    ],
    pot,
    '#5b4637',
  )
  bushes(stage, [stage.stand([x, y + 0.13, z])], 0.12, stage.picture.random.pick(greens))
}

function glow(stage: Stage, place: Place, radius: number) {
  if (!stage.light.evening) return
  const { x, y, metre } = stage.stand(place)
  stage.picture.path(oval(x, y, radius * metre), stage.picture.gradient(['#ffe0a077', '#ffe0a000'], 'out'))
}

export function floorLamp(stage: Stage, [x, y, z]: Place, shade = '#f3e6cc') {
  shadowUnder(stage, [x, y, z], 0.14, 0.16)
  turned(
    stage,
    [x, y, z],
    [
      [0.14, 0],
      [0.14, 0.03],
    ],
    '#4a4440',
  )
  stage.lines(
    [
      [
        [x, y + 0.03, z],
        [x, y + 1.35, z],
      ],
    ],
    stage.tone('#4a4440', 0.7),
    0.025,
  )
  turned(
    stage,
    [x, y + 1.3, z],
    [
      [0.23, 0],
      [0.15, 0.3],
    ],
    stage.light.evening ? '#ffe2a6' : shade,
  )
  glow(stage, [x, y + 1.45, z], 1)
}

/** Lamps that hang from the ceiling. */
export function pendants(
  stage: Stage,
  places: readonly Place[],
  ceiling: number,
  colour: string,
  radius = 0.2,
) {
  for (const [x, y, z] of places) {
    stage.lines(
      [
        [
          [x, ceiling, z],
          [x, y + radius, z],
        ],
      ],
      stage.tone('#4a4440', 0.7),
      0.015,
    )
    glow(stage, [x, y, z], 0.9)
    turned(
      stage,
      [x, y, z],
      [
        [radius, 0],
        [radius * 0.85, radius * 0.55],
        [radius * 0.25, radius],
      ],
      colour,
      '#fff1cf',
    )
    const { x: left, y: low, metre } = stage.stand([x, y, z])
    stage.picture.path(oval(left, low, radius * metre * 0.9, radius * metre * 0.16), '#fff1cf')
  }
}

export function stool(stage: Stage, place: Place, radius: number, height: number, colour: string) {
  shadowUnder(stage, place, radius, 0.16)
  turned(
    stage,
    place,
    [
      [radius * 0.9, 0],
      [radius, height * 0.3],
      [radius, height * 0.85],
      [radius * 0.92, height],
    ],
    colour,
  )
}

const spines = ['#b8533f', '#e0b04e', '#5f7d93', '#f1ebdd', '#6f8f72', '#8a6f5c', '#d98a4e'] as const

/** Shelves with books, and a bowl or a plant between them. */
export function bookcase(stage: Stage, box: Box, colour: string, shelves = 5) {
  const { x, y, z, width, height, depth } = box
  const { random } = stage.picture
  if (y < 0.1) shadeFloor(stage, box)
  stage.box(box, colour)
  const side = frontSide(x, y, z, width, height)
  const gap = (height - 0.08) / shelves
  const holes = Array.from({ length: shelves }, (_, shelf): Panel => [
    0.05,
    0.06 + shelf * gap,
    width - 0.1,
    gap - 0.05,
  ])
  stage.panels(side, holes, stage.tone(darker(colour, 0.45), 0.35))
  const books = new Map<string, Panel[]>()
  for (const [left, up, wide, high] of holes) {
    let along = left + 0.02
    const end = left + wide * random.between(0.5, 0.95)
    while (along < end - 0.08) {
      const thick = random.between(0.035, 0.075)
      const spine = random.pick(spines)
      books.set(spine, [...(books.get(spine) ?? []), [along, up, thick, high * random.between(0.6, 0.9)]])
      along += thick + 0.004
    }
    if (end < left + wide - 0.2) {
      const [placeX, placeY] = side.at(end + 0.12, up)
      turned(
        stage,
        [placeX, placeY, z],
        [
          [0.05, 0],
          [0.08, 0.09],
          [0.045, 0.17],
        ],
        random.pick(spines),
      )
    }
  }
  for (const [spine, panels] of books) stage.panels(side, panels, stage.tone(spine, 0.8))
  void depth
}
