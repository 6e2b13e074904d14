/*
 * Draws raised beds and the plants that grow in them. The bed function works out the rows and
 * turns plant positions into spots on the picture, each with its own metre, the length of one
 * metre at that distance. It passes them row by row to a crop, which paints the whole row in a few
 * shared shapes, darker and larger layers first. Crops read the first spot for line widths and
 * leaf sizes, so a row must not be empty.
 */
import type { Place } from '../draw/camera'
import { oval, type Point, route, step, trail } from '../draw/picture'
import { dots, foliage, type Spot } from '../draw/plants'
import type { Stage } from '../draw/stage'

/** Draws one row of a bed; all plants of the row share their shapes. */
export type Crop = (stage: Stage, row: readonly Spot[]) => void

/**
 * Gives a centre and two radii for each plant, flattened to 0.7 in height. Picture y grows
 * downwards, so up is subtracted: with metre 50, radius 0.27 and up 0.14 the round sits 7 above
 * the foot and measures 13.5 by 9.45.
 */
const rounds = (row: readonly Spot[], radius: number, up: number, right = 0) =>
  row.map(
    ({ x, y, metre }) => [x + right * metre, y - up * metre, radius * metre, radius * metre * 0.7] as const,
  )

const cabbages =
  (outer: string, inner: string, heart: string): Crop =>
  (stage, row) => {
    // One leaf size serves the row, which works because its plants stand at nearly the same
    // distance.
    const leaf = row[0].metre * 0.09
    foliage(stage.picture, rounds(row, 0.27, 0.14), stage.tone(outer, 0.5), leaf)
    // Inner layers are smaller, sit higher and shift slightly left, which makes the head look
    // round and lit from that side.
    foliage(stage.picture, rounds(row, 0.19, 0.2, -0.02), stage.tone(inner, 0.85), leaf)
    stage.picture.path(
      rounds(row, 0.1, 0.25, -0.04)
        .map((heartOf) => oval(...heartOf))
        .join(''),
      stage.tone(heart, 1),
    )
  }

/** Plants that climb a stake, with fruit. */
const climbers =
  (fruit: string): Crop =>
  (stage, row) => {
    const { picture } = stage
    const stakes = row.map(({ x, y, metre }) => trail([x, y], [x, y - 1.75 * metre]))
    picture.stroke(route(stakes, false), stage.tone('#b98d5c', 0.8), row[0].metre * 0.05)
    // Takes height before radius, the reverse of rounds.
    const clump = (up: number, radius: number) => rounds(row, radius, up)
    const leaf = row[0].metre * 0.12
    foliage(
      picture,
      [...clump(0.4, 0.26), ...clump(0.85, 0.24), ...clump(1.25, 0.18)],
      stage.tone('#4f8048', 0.4),
      leaf,
    )
    // Smaller, lighter clumps a little above the dark ones leave a shaded rim below.
    foliage(
      picture,
      [...clump(0.48, 0.14), ...clump(0.95, 0.13), ...clump(1.32, 0.09)],
      stage.tone('#86ad56', 0.9),
      leaf,
    )
    for (const { x, y, metre } of row)
      dots(
        picture,
        [x, y - 0.75 * metre, 0.2 * metre, 0.5 * metre],
        0.055 * metre,
        stage.tone(fruit, 0.95),
        6,
      )
  }

const corn: Crop = (stage, row) => {
  const { picture } = stage
  const blades = row.map(({ x, y, metre }) => {
    // The curve starts on the stalk, rises towards its control point and ends 0.02 below its
    // start, so the leaf droops. Leaves alternate sides, beginning on the left.
    const blade = (up: number, way: number) =>
      step('M', x, y - up * metre) +
      step('q', way * 0.22 * metre, -0.35 * metre, way * 0.46 * metre, 0.02 * metre)
    return (
      step('M', x, y) +
      step('v', -1.75 * metre) +
      [0.5, 0.8, 1.1, 1.4].map((up, index) => blade(up, index % 2 ? 1 : -1)).join('')
    )
  })
  picture.stroke(blades.join(''), stage.tone('#5f9148', 0.6), row[0].metre * 0.07)
  // Short, thick strokes serve as cobs, 0.2 long and leaning slightly away from the stalk.
  const cobs = row.map(({ x, y, metre }) =>
    trail([x + 0.07 * metre, y - 0.85 * metre], [x + 0.11 * metre, y - 1.05 * metre]),
  )
  picture.stroke(route(cobs, false), stage.tone('#efc247', 0.95), row[0].metre * 0.1)
}

const sunflowers: Crop = (stage, row) => {
  const { picture } = stage
  const metre = row[0].metre
  // Heights alternate between 1.35 and 1.65. Stems, petals and centres all use these points, so
  // they stay joined.
  const heads = row.map(({ x, y }, index): Point => [x, y - (1.35 + (index % 2) * 0.3) * metre])
  const stems = row.map(({ x, y }, index): Point[] => [[x, y], heads[index]])
  picture.stroke(route(stems, false), stage.tone('#5f9148', 0.6), metre * 0.06)
  foliage(picture, rounds(row, 0.17, 0.5), stage.tone('#5f9148', 0.6), metre * 0.1)
  foliage(
    picture,
    heads.map(([x, y]) => [x, y, metre * 0.17, metre * 0.17] as const),
    stage.tone('#f2bf3a', 1),
    metre * 0.1,
  )
  picture.path(heads.map(([x, y]) => oval(x, y, metre * 0.11)).join(''), stage.tone('#7a4f2c', 0.7))
}

const pumpkins: Crop = (stage, row) => {
  foliage(stage.picture, rounds(row, 0.34, 0.12), stage.tone('#5d8f4a', 0.5), row[0].metre * 0.14)
  // Fruit lies at the odd plants; the two or more plants that bed supplies guarantee at least one.
  const fruit = row.filter((_, index) => index % 2)
  stage.picture.path(
    rounds(fruit, 0.2, 0.2)
      .map((round) => oval(...round))
      .join(''),
    stage.tone('#e58a34', 0.85),
  )
  stage.picture.path(
    rounds(fruit, 0.09, 0.24, -0.06)
      .map((round) => oval(...round))
      .join(''),
    stage.tone('#f6b565', 1),
  )
}

export const crops: readonly Crop[] = [
  cabbages('#5f9a63', '#9cc777', '#dcebaf'),
  climbers('#dd4a36'),
  cabbages('#6b4a72', '#96659a', '#cfa6cf'),
  corn,
  pumpkins,
  cabbages('#6fa548', '#a9d065', '#d9ea9a'),
  climbers('#5d3f7d'),
  sunflowers,
]

/** A raised bed with its rows of one crop. */
export function bed(stage: Stage, [x, , z]: Place, width: number, depth: number, crop: Crop, edge: string) {
  const body = { x, y: 0, z, width, height: 0.28, depth }
  stage.groundShadow(body)
  stage.box(body, edge, { top: '#7d6248' })
  // A depth of 2.5 gives 2 rows, with centres 0.625 and 1.875 from the near edge. The loop counts
  // down so that the far row is painted first.
  const rows = Math.max(1, Math.round(depth / 1.1))
  for (let row = rows - 1; row >= 0; row--) {
    const away = z + (depth * (row + 0.5)) / rows
    // A width of 3.3 holds 4 plants, 0.825 apart, with half that distance left at both ends. The
    // height 0.28 below is the top of the box.
    const count = Math.max(2, Math.floor(width / 0.78))
    crop(
      stage,
      Array.from({ length: count }, (_, index) =>
        stage.stand([x + (width * (index + 0.5)) / count, 0.28, away]),
      ),
    )
  }
}
