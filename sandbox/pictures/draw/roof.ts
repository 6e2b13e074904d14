import { normalOf, type Place, trace } from './camera'
import { darker, lighter } from './colour'
import { shadow, type Stage } from './stage'

interface RoofPlan {
  x: number
  /** Where the roof meets the walls. */
  y: number
  z: number
  width: number
  depth: number
  /** From the walls' top to the ridge. */
  rise: number
  /** How far the eaves reach over the walls. */
  eaves: number
  colour: string
  /** Colour of the gable walls. */
  wall: string
  /** Ridge ends that curl up. */
  curled?: boolean
  /** Width of a row of tiles; wider ones suit a roof far away. */
  tile?: number
}

const between = (from: Place, to: Place, share: number): Place => [
  from[0] + (to[0] - from[0]) * share,
  from[1] + (to[1] - from[1]) * share,
  from[2] + (to[2] - from[2]) * share,
]

/** Rows of tiles from the eave up; they end where the roof's edge is, so hips and valleys fit. */
function tileRows([lowLeft, upLeft, upRight, lowRight]: readonly Place[], rows: number) {
  const eave = lowRight.map((part, axis) => part - lowLeft[axis])
  const length = Math.hypot(...eave)
  const along = (place: Place) =>
    eave.reduce((sum, part, axis) => sum + part * (place[axis] - lowLeft[axis]), 0) / length ** 2
  const [left, right] = [along(upLeft), along(upRight)]
  const topAt = (share: number) => {
    if (share < left) return between(lowLeft, upLeft, share / left)
    if (share > right) return between(lowRight, upRight, (1 - share) / (1 - right))
    return between(upLeft, upRight, right > left ? (share - left) / (right - left) : 0)
  }
  return Array.from({ length: rows }, (_, index) => {
    const share = (index + 0.5) / rows
    return [between(lowLeft, lowRight, share), topAt(share)]
  })
}

/** Roofs with wider rows than this are too far away for details. */
const FAR_TILE = 0.8

/** A slope with rows of tiles; its corners are given from the lower left one on, clockwise as seen from outside. */
function tiledSlope(stage: Stage, corners: readonly Place[], colour: string, tile = 0.36) {
  if (!stage.camera.facing(corners)) return
  const [lowLeft, upLeft, upRight, lowRight] = corners
  const eave = [lowLeft, lowRight]
  const length = Math.hypot(...lowRight.map((part, axis) => part - lowLeft[axis]))
  const rows = Math.max(2, Math.min(60, Math.round(length / tile)))
  stage.face(corners, colour)
  stage.lines(tileRows(corners, rows), stage.tone(darker(colour, 0.35), 0.5), tile * 0.24, 'opacity=".7"')
  if (tile > FAR_TILE) return
  const courses = [0.25, 0.5, 0.75].map((share) => [
    between(lowLeft, upLeft, share),
    between(lowRight, upRight, share),
  ])
  stage.lines(courses, stage.tone(lighter(colour, 0.3)), tile * 0.12, 'opacity=".4"')
  stage.lines([eave], stage.tone(darker(colour, 0.35), 0.3), 0.2)
  const tileWidth = (length / rows) * stage.camera.scaleAt(between(lowLeft, lowRight, 0.5))
  const ends = [0.6, 0.4].map((share) => Math.max(1, share * tileWidth).toFixed(1)).join(' ')
  stage.lines([eave], stage.tone(lighter(colour, 0.3)), 0.13, `stroke-dasharray="${ends}"`)
}

function ridge(stage: Stage, from: Place, to: Place, colour: string, curled = false) {
  const curl = ([x, y, z]: Place, way: number) =>
    trace(
      [x - way * 0.3, y + 0.5, z],
      [x - way * 0.05, y + 0.22, z],
      [x + way * 0.4, y + 0.08, z],
      [x + way, y, z],
    )
  const line = curled ? [...curl(from, 1), ...curl(to, -1).reverse()] : [from, to]
  const shine = line.map(([x, y, z]): Place => [x, y + 0.09, z])
  stage.lines([line], stage.tone(darker(colour, 0.25), 0.45), 0.28)
  stage.lines([shine], stage.tone(lighter(colour, 0.3)), 0.1)
}

/** What is seen of eaves from below. */
function undersides(stage: Stage, shapes: readonly (readonly Place[])[], wall: string) {
  for (const shape of shapes) {
    const places = normalOf(shape)[1] < 0 ? shape : [...shape].reverse()
    stage.face(places, darker(wall, 0.2), { bright: 0.15 })
  }
}

/** The ends of a building that can be seen: those that the viewer stands outside of. */
const endsSeen = ({ camera: { eye } }: Stage, left: number, right: number) => [
  ...(eye[0] < left ? [{ wall: left, way: -1 }] : []),
  ...(eye[0] > right ? [{ wall: right, way: 1 }] : []),
]

/** A roof with two slopes; its ridge runs from left to right. */
export function gableRoof(stage: Stage, plan: RoofPlan) {
  const { x, y, z, width, depth, rise, eaves, colour, wall, curled, tile } = plan
  const [right, back, middle] = [x + width, z + depth, z + depth / 2]
  const [low, top] = [y - (eaves * rise) / (depth / 2), y + rise]
  const [front, rear] = [z - eaves, back + eaves]
  const over = eaves * 0.6
  const [from, to] = [x - over, right + over]

  stage.face(trace([right, y, z], [right, top, middle], [right, y, back]), wall)
  stage.face(trace([x, y, back], [x, top, middle], [x, y, z]), wall)
  undersides(stage, [trace([from, low, front], [to, low, front], [to, y, z], [from, y, z])], wall)
  for (const { wall: end, way } of endsSeen(stage, x, right)) {
    const edge = end + way * over
    const overhang = [front, rear].map((eave) =>
      trace([end, low, eave], [end, top, middle], [edge, top, middle], [edge, low, eave]),
    )
    undersides(stage, overhang, wall)
    stage.lines([trace([edge, top, middle], [edge, low, rear])], stage.tone(darker(colour, 0.2), 0.3), 0.24)
  }
  tiledSlope(
    stage,
    trace([to, low, rear], [to, top, middle], [from, top, middle], [from, low, rear]),
    colour,
    tile,
  )
  tiledSlope(
    stage,
    trace([from, low, front], [from, top, middle], [to, top, middle], [to, low, front]),
    colour,
    tile,
  )
  const verges = [from, to].map((edge) => trace([edge, low, front], [edge, top, middle]))
  stage.lines(verges, stage.tone(darker(colour, 0.15), 0.6), 0.22)
  ridge(stage, [from, top, middle], [to, top, middle], colour, curled)
}

/** A roof with four slopes. */
export function hipRoof(stage: Stage, plan: RoofPlan) {
  const { x, y, z, width, depth, rise, eaves, colour, wall, curled } = plan
  const [from, to, front, rear] = [x - eaves, x + width + eaves, z - eaves, z + depth + eaves]
  const [low, top, middle] = [y - (eaves * rise) / (depth / 2), y + rise, z + depth / 2]
  const inset = Math.min(depth / 2 + eaves, (to - from) / 2 - 0.01)
  const ends: [Place, Place] = [
    [from + inset, top, middle],
    [to - inset, top, middle],
  ]
  undersides(stage, [trace([from, low, front], [to, low, front], [x + width, y, z], [x, y, z])], wall)
  for (const { wall: end, way } of endsSeen(stage, x, x + width)) {
    const edge = end + way * eaves
    undersides(stage, [trace([edge, low, front], [edge, low, rear], [end, y, z + depth], [end, y, z])], wall)
    stage.lines([trace([edge, low, front], [edge, low, rear])], stage.tone(darker(colour, 0.3), 0.3), 0.2)
  }
  tiledSlope(stage, trace([to, low, rear], ends[1], ends[0], [from, low, rear]), colour)
  tiledSlope(stage, trace([from, low, rear], ends[0], ends[0], [from, low, front]), colour)
  tiledSlope(stage, trace([to, low, front], ends[1], ends[1], [to, low, rear]), colour)
  tiledSlope(stage, trace([from, low, front], ends[0], ends[1], [to, low, front]), colour)
  const hips = [[[from, low, front], ends[0]] as Place[], [[to, low, front], ends[1]] as Place[]]
  stage.lines(hips, stage.tone(darker(colour, 0.2), 0.5), 0.2)
  ridge(stage, ...ends, colour, curled)
}

/**
 * The roof of a part that stands out of the front: its ridge runs from the gable back into the roof behind,
 * which climbs `pitch` metres a metre from z = 0.
 */
export function frontGable(stage: Stage, plan: RoofPlan, pitch: number) {
  const { x, y, z, width, rise, eaves, colour, wall } = plan
  const [middle, right] = [x + width / 2, x + width]
  const [low, top] = [y - (eaves * rise) / (width / 2), y + rise]
  const [from, to, front] = [x - eaves, right + eaves, z - eaves * 0.7]
  const meets = (height: number) => (height - y) / pitch
  stage.face(trace([x, y, z], [middle, top, z], [right, y, z]), wall)
  const band = trace(
    [x, y, z],
    [middle, top, z],
    [right, y, z],
    [right, y - 0.35, z],
    [middle, top - 0.6, z],
    [x, y - 0.35, z],
  )
  stage.paint([band], shadow, 0, 'opacity=".2"')
  tiledSlope(
    stage,
    trace([from, low, meets(low)], [middle, top, meets(top)], [middle, top, front], [from, low, front]),
    colour,
  )
  tiledSlope(
    stage,
    trace([to, low, front], [middle, top, front], [middle, top, meets(top)], [to, low, meets(low)]),
    colour,
  )
  stage.lines(
    [trace([from, low, front], [middle, top, front], [to, low, front])],
    stage.tone(lighter(colour, 0.2), 0.9),
    0.26,
  )
  stage.lines(
    [trace([middle, top, front], [middle, top, meets(top)])],
    stage.tone(darker(colour, 0.2), 0.5),
    0.2,
  )
}
