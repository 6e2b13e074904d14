/*
 * Composes a close view of a tiled roof. The entry function picks a kind of tile and a viewing
 * side, fits the camera to part of the slope, then paints from far to near: trees and a cottage,
 * the wall under the eaves, the tiles, the ridge, and finally a cat or a tiler. The tile painters
 * think in metres along the eave and a share of the way up, which one helper turns into places.
 * Mirrored positions all follow from the viewing side, so they have to change together.
 */
import { sittingCat } from '../draw/animals'
import { type Place, trace } from '../draw/camera'
import { darker, lighter } from '../draw/colour'
import { windows } from '../draw/openings'
import { dressed, person } from '../draw/people'
import { closedCurve, oval, type Picture, route, step } from '../draw/picture'
import { greens, tree } from '../draw/plants'
import type { Panel, Stage } from '../draw/stage'
import { cottage, villageLooks } from './cottage'
import { sidesOf } from './house'
import { grove, outdoors } from './setting'

/**
 * The eave runs along y = 0 and z = 0, and the ridge lies at y = 3 and z = 5. Halfway up the slope
 * at 7.5 along is therefore the place 7.5, 1.5, 2.5.
 */
const [LENGTH, RISE, DEPTH] = [15, 3, 5]

/** A place on the slope: metres along the eave and the share of the way up. */
const on = (along: number, share: number, out = 0): Place => [
  along,
  RISE * share + out,
  DEPTH * share - out * 0.3,
]

interface Tiles {
  colour: string
  /** Round tiles on hollow ones, or flat ones that interlock. */
  round: boolean
}

const kinds: readonly Tiles[] = [
  { colour: '#6b757e', round: true },
  { colour: '#b8624a', round: false },
  { colour: '#3f7f86', round: true },
  { colour: '#5b6774', round: false },
  { colour: '#c58a3c', round: true },
]

function roundTiles(stage: Stage, colour: string) {
  const { picture, camera } = stage
  const gap = 0.62
  // Whole rows only: 15 / 0.62 gives 24, with their middles from 0.31 to 14.57.
  const rows = Math.floor(LENGTH / gap)
  const fill = picture.gradient(
    [stage.tone(lighter(colour, 0.28)), stage.tone(colour, 0.8), stage.tone(darker(colour, 0.3), 0.3)],
    'right',
  )
  // This dark ground remains visible between the raised rows, where the hollow tiles lie.
  stage.face([on(0, 0), on(0, 1), on(LENGTH, 1), on(LENGTH, 0)], darker(colour, 0.35))
  const middles = Array.from({ length: rows }, (_, index) => (index + 0.5) * gap)
  const courses = Array.from({ length: 8 }, (_, index) => (index + 1) / 8.5)
  // Each curve sags in the hollow between two rows. Its right end runs slightly under the next
  // row, so these lines must be painted before the rows.
  const dips = courses.flatMap((share) =>
    middles.map((along): Place[] => [
      on(along + gap * 0.24, share),
      on(along + gap * 0.5, share - 0.02),
      on(along + gap * 0.76, share),
    ]),
  )
  stage.lines(dips, stage.tone(lighter(colour, 0.1), 0.7), 0.035, 'opacity=".6"')
  for (const along of middles)
    stage.paint(
      [
        [
          on(along - 0.17, 0, 0.06),
          on(along - 0.17, 1, 0.06),
          on(along + 0.17, 1, 0.06),
          on(along + 0.17, 0, 0.06),
        ],
      ],
      fill,
    )
  const joints = courses.flatMap((share) =>
    middles.map((along) => {
      // The joints are bent on screen rather than in space: the control point lies 0.3 of the
      // tile's width above the line between its edges, which makes the curve bulge by half of
      // that.
      const [leftX, leftY] = camera.see(on(along - 0.17, share, 0.06))
      const [rightX, rightY] = camera.see(on(along + 0.17, share, 0.06))
      return (
        step('M', leftX, leftY) +
        step('q', (rightX - leftX) / 2, (rightX - leftX) * -0.3, rightX - leftX, rightY - leftY)
      )
    }),
  )
  picture.stroke(
    joints.join(''),
    stage.tone(darker(colour, 0.45), 0.4),
    camera.scaleAt(on(LENGTH / 2, 0.5)) * 0.035,
  )
  eaveTiles(stage, colour, middles, gap)
}

/** The round end tiles with their relief, and the pointed ones between them that shed the rain. */
function eaveTiles(stage: Stage, colour: string, middles: readonly number[], gap: number) {
  const { picture, camera } = stage
  // A pointed tile fills the space between two rows, from 0.14 to 0.48 beyond the middle of the
  // row, and its tip hangs 0.24 below the eave.
  const drips = middles.map((along) => {
    const [from, to] = [along + 0.14, along + gap - 0.14]
    return camera.outline(
      trace(
        [from, 0.03, -0.02],
        [to, 0.03, -0.02],
        [(from + to) / 2 + 0.12, -0.14, -0.02],
        [(from + to) / 2, -0.24, -0.02],
        [(from + to) / 2 - 0.12, -0.14, -0.02],
      ),
    )
  })
  picture.path(route(drips), stage.tone(lighter(colour, 0.05), 0.6))
  const ends = middles.map((along) => stage.stand([along, 0.03, -0.05]))
  // Joins the circles of all rows into one path. The three calls go from large to small, because
  // each disc would otherwise hide the smaller one; the largest, at 0.19, also covers the row's
  // half width of 0.17.
  const rings = (radius: number) => ends.map(({ x, y, metre }) => oval(x, y, metre * radius)).join('')
  picture.path(rings(0.19), stage.tone(darker(colour, 0.25), 0.5))
  picture.path(rings(0.15), stage.tone(lighter(colour, 0.25), 0.9))
  picture.path(rings(0.06), stage.tone(darker(colour, 0.15), 0.6))
}

function flatTiles(stage: Stage, colour: string) {
  const rows = 11
  stage.face([on(0, 0), on(0, 1), on(LENGTH, 1), on(LENGTH, 0)], colour)
  const shades = [lighter(colour, 0.14), darker(colour, 0.1)]
  const width = 0.55
  shades.forEach((shade, pattern) => {
    const tiles = Array.from({ length: 30 }, (_, index) => {
      // Scatters the tinted tiles without chance, so the pattern is the same each time. Steps of 7
      // in 11 rows and 11 in 27 columns share no factor, so no place repeats within the 30 tiles
      // of a shade. For the first shade, index 1 lands in row 7 at 11.5 * 0.55, about 6.3 along.
      const row = (index * 7 + pattern * 3) % rows
      const along = (((index * 11 + pattern * 5) % 27) + (row % 2) / 2) * width
      return [
        on(along, row / rows),
        on(along, (row + 1) / rows),
        on(along + width, (row + 1) / rows),
        on(along + width, row / rows),
      ]
    })
    stage.paint(tiles, stage.tone(shade, 0.85))
  })
  const joints = Array.from({ length: rows }, (_, row) =>
    Array.from({ length: 27 }, (_, index): Place[] => {
      // Odd rows shift by half a tile, so joints do not line up from row to row: the first is at
      // 0.275 in row 0 and at 0.55 in row 1.
      const along = (index + 0.5 + (row % 2) / 2) * width
      return [on(along, row / rows), on(along, (row + 1) / rows)]
    }),
  )
  stage.lines(joints.flat(), stage.tone(darker(colour, 0.45), 0.4), 0.035, 'opacity=".7"')
  const courses = Array.from({ length: rows }, (_, row): Place[] => [
    on(0, row / rows),
    on(LENGTH, row / rows),
  ])
  stage.lines(courses, stage.tone(darker(colour, 0.5), 0.3), 0.075)
  // A thin light line just above each dark one makes the lower edge of a course look thick.
  stage.lines(
    courses.map((line) => line.map(([x, y, z]): Place => [x, y + 0.05, z])),
    stage.tone(lighter(colour, 0.35)),
    0.03,
    'opacity=".8"',
  )
}

function ridge(stage: Stage, colour: string) {
  // The three beams stack without gaps up to 0.49 above the slope's top edge, each centred on it.
  // The cat's seat at 0.48 depends on that total.
  const beam = (y: number, height: number, wide: number, shade: string) =>
    stage.box({ x: -0.2, y: RISE + y, z: DEPTH - wide / 2, width: LENGTH + 0.4, height, depth: wide }, shade)
  beam(-0.05, 0.22, 0.5, darker(colour, 0.2))
  beam(0.17, 0.2, 0.3, lighter(colour, 0.25))
  beam(0.37, 0.12, 0.44, darker(colour, 0.15))
  for (const [end, way] of [
    [-0.2, 1],
    [LENGTH + 0.2, -1],
  ]) {
    // Points are measured inwards from the end of the ridge, so negative values curl outwards. A
    // way of -1 mirrors the same horn for the right end.
    const horn = [
      [0.1, 0],
      [-0.05, 0.5],
      [-0.35, 0.95],
      [-0.3, 1.25],
      [0.1, 0.85],
      [0.5, 0.5],
      [1.3, 0.42],
      [1.3, 0],
    ].map(([along, up]): Place => [end + way * along, RISE + up, DEPTH - 0.2])
    stage.picture.path(closedCurve(stage.camera.outline(horn)), stage.tone(darker(colour, 0.3), 0.5))
  }
}

/** The wall in the shade of the eaves, with its rafters and windows. */
function wallBelow(stage: Stage) {
  // The wall stands 0.9 behind the eave and ends 0.1 below it. It has to be painted before the
  // tiles, whose points hang down in front of its top.
  const body = { x: 0.4, y: -9, z: 0.9, width: LENGTH - 0.8, height: 8.9, depth: DEPTH }
  stage.box(body, '#f3f0e8')
  const { front } = sidesOf(body)
  // Heights on this side count from the foot of the wall at -9, so the windows at 6.1 start 2.9
  // below the eave.
  const panes = [0.07, 0.3, 0.53, 0.76].map((share): Panel => [front.width * share, 6.1, 2.2, 1.7])
  windows(stage, front, panes, { frame: '#7a4f36', bars: 'lattice', sill: '#8d9396' })
  stage.panels(front, [[0, 7.2, front.width, 1.7]], stage.picture.gradient(['#23304e88', '#23304e00']))
  stage.face(trace([0, -0.1, 0], [LENGTH, -0.1, 0], [LENGTH - 0.4, -0.1, 0.9], [0.4, -0.1, 0.9]), '#7a5a42')
  const rafters = Array.from({ length: 25 }, (_, index): Panel => [0.2 + index * 0.58, 8.62, 0.16, 0.2, 0.75])
  stage.panels(front, rafters, stage.tone('#94694a', 0.7))
}

/** Tiles that wait to be laid, and the man who lays them. */
function tiler(stage: Stage, along: number, colour: string) {
  const [x, y, z] = on(along, 0.55)
  for (let index = 0; index < 5; index++)
    stage.box(
      { x: x + 0.8, y: y + index * 0.11, z: z + 0.1, width: 0.8, height: 0.08, depth: 0.4 },
      lighter(colour, 0.15),
    )
  person(stage, stage.stand([x, y, z]), { ...dressed(stage, 2), hat: '#f2c230', points: 1 })
}

/** A close look at the tiles of a roof, with the village behind it. */
export function roof(picture: Picture) {
  const { random, portrait } = picture
  const { colour, round } = random.cycle(kinds)
  const way = random.pick([-1, 1])
  const [from, to] = way > 0 ? [5, LENGTH + 0.8] : [-0.8, LENGTH - 5]
  // An upright picture shows a shorter piece at the same end of the roof: 8.5 to 15.8 instead of 5
  // to 15.8, or its mirror image, -0.8 to 6.5.
  const shown = portrait ? (way > 0 ? [8.5, to] : [from, 6.5]) : [from, to]
  const stage = outdoors(
    picture,
    {
      middle: LENGTH / 2,
      distance: 12,
      height: random.between(3.4, 5),
      turn: way * random.between(0.2, 0.42),
      show: trace(
        [shown[0], 0, 0],
        [shown[1], 0, 0],
        [shown[0], RISE + 1.6, DEPTH],
        [shown[1], RISE + 1.6, DEPTH],
      ),
      frame: [0, 0.22, 1, 0.72],
    },
    { rise: 420 },
  )
  grove(stage, [-8, LENGTH + 9], 14, 22)
  cottage(stage, [LENGTH / 2 + way * 17, -4, 34], random.cycle(villageLooks), 0.7)
  tree(stage, stage.stand([LENGTH / 2 - way * 2, -3, 12]), { height: 8.5, leaves: random.pick(greens) })
  wallBelow(stage)
  if (round) roundTiles(stage, colour)
  else flatTiles(stage, colour)
  ridge(stage, colour)
  // The figure sits at 11 or 4, which lies inside the shown piece for either side, in upright
  // pictures too.
  const free = way > 0 ? LENGTH - 4 : 4
  if (random.cycle([true, false, false])) sittingCat(stage, [free, RISE + 0.48, DEPTH], 1)
  else tiler(stage, free, colour)
}
