import type { Place } from '../draw/camera'
import { dressed, person } from '../draw/people'
import type { Picture } from '../draw/picture'
import { shadow, type Box, type Panel, type Stage } from '../draw/stage'
import { cornersOf, sidesOf } from './house'
import { brickPile, cementBags, crane, ladder, mixer, sandHeap } from './site'
import { grove, outdoors } from './setting'
import { fromBack, paving, type Thing } from './yard'

const CONCRETE = '#c3c2bb'
const STOREY = 3.2

interface Shell {
  width: number
  depth: number
  floors: number
  /** How many floors have their walls. */
  walled: number
  brick: string
}

const columnsAlong = (width: number) => Array.from({ length: 4 }, (_, index) => (index * (width - 0.4)) / 3)

/** Walls between the columns, with holes for windows and a door. */
function brickStorey(stage: Stage, { width, depth, brick }: Shell, floor: number) {
  const body: Box = {
    x: 0.08,
    y: floor * STOREY + 0.2,
    z: 0.08,
    width: width - 0.16,
    height: STOREY - 0.2,
    depth: depth - 0.16,
  }
  stage.box(body, brick)
  const { front, left, right } = sidesOf(body)
  const bay = width / 3
  for (const side of [front, left, right]) {
    if (!stage.camera.facing([side.at(0, 0), side.at(0, 1), side.at(1, 1)])) continue
    const courses = Array.from({ length: 11 }, (_, row): Panel => [0, 0.25 + row * 0.25, side.width, 0.03])
    stage.panels(side, courses, '#fff4e4', 'opacity=".3"')
    const holes: Panel[] =
      side === front
        ? [0, 1, 2].map((index) =>
            floor === 0 && index === 1
              ? [bay * index + 1.1, 0, 1.7, 2.4]
              : [bay * index + 0.9, 0.85, 1.9, 1.6],
          )
        : [[depth / 2 - 0.8, 0.85, 1.5, 1.6]]
    stage.panels(side, holes, stage.tone('#5b5148', 0.25))
    stage.panels(
      side,
      holes.map(([along, up, wide, high]): Panel => [along + wide - 0.14, up, 0.14, high]),
      stage.tone(brick, 0.9),
    )
    stage.panels(
      side,
      holes.map(([along, up, wide, high]): Panel => [along - 0.2, up + high, wide + 0.4, 0.2]),
      stage.tone(CONCRETE, 0.9),
    )
  }
  const posts = columnsAlong(width).map((along): Panel => [along, 0, 0.36, STOREY - 0.2, 0.02])
  stage.panels(front, posts, stage.tone(CONCRETE, 0.85))
}

/** Columns that carry the next slab, and the props under it. */
function openStorey(stage: Stage, { width, depth }: Shell, floor: number, top: boolean) {
  const y = floor * STOREY + 0.2
  const row = (z: number) => {
    for (const x of columnsAlong(width)) {
      stage.box({ x, y, z, width: 0.4, height: STOREY - 0.2, depth: 0.4 }, CONCRETE)
      if (!top) continue
      const bars = [0.08, 0.2, 0.32].map((shift): Place[] => [
        [x + shift, y + STOREY - 0.2, z],
        [x + shift, y + STOREY + 0.6, z],
      ])
      stage.lines(bars, stage.tone('#8a5a44', 0.6), 0.05)
    }
  }
  row(depth - 0.4)
  row(depth / 2 - 0.2)
  if (!top) {
    const props = Array.from({ length: 11 }, (_, index): Place[] => {
      const x = 0.9 + index * ((width - 1.8) / 10)
      return [
        [x, y, 1.2 + (index % 2) * 2],
        [x, y + STOREY - 0.2, 1.2 + (index % 2) * 2],
      ]
    })
    stage.lines(props, stage.tone('#c58b52', 0.6), 0.09)
  }
  row(0)
}

function shell(stage: Stage, plan: Shell) {
  const { width, depth, floors, walled } = plan
  const slab = (floor: number) =>
    stage.box(
      {
        x: -0.15,
        y: floor * STOREY - (floor ? 0.05 : 0),
        z: -0.15,
        width: width + 0.3,
        height: 0.25,
        depth: depth + 0.3,
      },
      CONCRETE,
    )
  const storey = (floor: number) =>
    floor < walled ? brickStorey(stage, plan, floor) : openStorey(stage, plan, floor, floor === floors - 1)
  const level = Math.min(floors - 1, Math.floor(stage.camera.eye[1] / STOREY))
  for (let floor = floors - 1; floor > level; floor--) {
    storey(floor)
    slab(floor)
  }
  for (let floor = 0; floor <= level; floor++) {
    slab(floor)
    if (floor < level) storey(floor)
  }
  storey(level)
}

/** Poles and planks in front of the shell, partly behind a green net. */
function scaffold(stage: Stage, { width, floors }: Shell, from: number, to: number) {
  const height = floors * STOREY + 0.6
  const side = sidesOf({
    x: from * width - 0.4,
    y: 0,
    z: -1.1,
    width: (to - from) * width + 0.8,
    height,
    depth: 1,
  }).front
  const posts = Math.max(2, Math.round(side.width / 1.9))
  const lifts = Math.round(height / 1.7)
  const upright = Array.from({ length: posts + 1 }, (_, index) => (index / posts) * side.width)
  const level = Array.from({ length: lifts }, (_, index) => (index + 1) * 1.65)
  const steel = stage.tone('#6f8496', 0.7)
  stage.lines(
    upright.map((along) => [side.at(along, 0, -0.9), side.at(along, height, -0.9)]),
    stage.tone('#6f8496', 0.3),
    0.06,
  )
  stage.panels(
    side,
    level.filter((_, index) => index % 2).map((up): Panel => [0, up, side.width, 0.09]),
    stage.tone('#c69a64', 0.9),
  )
  stage.lines(
    [
      ...upright.map((along) => [side.at(along, 0), side.at(along, height)]),
      ...level.map((up) => [side.at(-0.2, up), side.at(side.width + 0.2, up)]),
      [side.at(0, 0), side.at(side.width, height)],
    ],
    steel,
    0.08,
  )
  const net = side.width * 0.42
  stage.panels(side, [[0, STOREY, net, height - STOREY]], stage.tone('#3f9b6d', 0.8), 'opacity=".55"')
  if (net < 2.5) return
  stage.panels(side, [[0.1, STOREY + 0.6, net - 0.2, 0.7, 0.05]], stage.tone('#cf3f30', 0.95))
  stage.words(side, net / 2, STOREY + 0.95, 0.46, net > 4 ? '百年大计 质量第一' : '安全施工', '#ffe9a8')
}

/** A house being built: shell, scaffold, materials and builders. */
export function construction(picture: Picture) {
  const { random } = picture
  const floors = random.whole(2, 3)
  const plan: Shell = {
    width: random.between(10.5, 12.5),
    depth: 8,
    floors,
    walled: random.cycle([1, 2, 0, floors]),
    brick: random.pick(['#c3734f', '#b9805f', '#a9aaa5']),
  }
  const { width, depth } = plan
  const body: Box = { x: 0, y: 0, z: 0, width, height: floors * STOREY + 0.8, depth }
  const turn = random.pick([-1, 1]) * random.between(0.25, 0.5)
  const stage = outdoors(
    picture,
    {
      middle: width / 2,
      distance: 25,
      height: random.between(2, 5),
      turn,
      show: [...cornersOf(body), [-1.5, 0, -3.5], [width + 1.5, 0, -3.5], [0, floors * STOREY + 2.5, 6]],
      frame: [0.07, 0.1, 0.86, 0.76],
    },
    { grass: '#a3a874' },
  )
  grove(stage, [-9, width + 7], 9, 15)
  if (random.chance(0.6)) crane(stage, [turn > 0 ? -2.5 : width + 2.5, 0, depth + 3], turn > 0 ? 1 : -1)
  paving(stage, { x: -4, z: -7.5, width: width + 8, depth: depth + 11 }, '#cbb692', 30)
  stage.groundShadow(body)
  shell(stage, plan)
  if (random.chance(0.75))
    scaffold(
      stage,
      plan,
      ...random.pick([
        [0, 1],
        [0, 0.6],
        [0.4, 1],
      ] as const),
    )
  else ladder(stage, [width * 0.7, 0, -1.6], STOREY + 0.6)
  stage.paint(
    [
      [
        [-0.3, 0, -0.3],
        [width + 0.3, 0, -0.3],
        [width + 0.3, 0, -1.4],
        [-0.3, 0, -1.4],
      ],
    ],
    shadow,
    0,
    'opacity=".12"',
  )

  const piles = random.shuffle([brickPile, sandHeap, cementBags, mixer])
  const spots = [
    [0.5, -3.6],
    [width * 0.36, -4.4],
    [width * 0.98, -3.4],
  ]
  const helmets = random.shuffle(['#f2c230', '#e2563c', '#f4f1ea', '#3f7fc0'])
  const builders = [
    [width * 0.2, -2.4],
    [width * 0.6, -3],
    [width * 0.74, -2.6],
  ].map(([x, z], index): Thing => ({
    at: [x, 0, z],
    draw: (at) =>
      person(stage, stage.stand(at), {
        ...dressed(stage, index),
        hat: helmets[index],
        points: index === 1 ? 1 : undefined,
      }),
  }))
  fromBack(stage, [
    ...spots.map(([x, z], index): Thing => ({ at: [x, 0, z], draw: (at) => piles[index](stage, at) })),
    ...builders,
  ])
}
