/*
 * Paints a house under construction onto a stage: brick storeys below, open concrete ones above,
 * and the roof timber once all floors have walls. Nothing here sorts the parts by depth, so later
 * paint covers earlier paint and the order of the calls decides what is seen. The order of the
 * floors follows from the height of the camera's eye, and each floor then goes to the brick or the
 * open painter, which both build on top of that floor's slab.
 */
import { type Place, trace } from '../draw/camera'
import type { Box, Panel, Stage } from '../draw/stage'
import { sidesOf } from './house'

const CONCRETE = '#c3c2bb'
/**
 * Height from one floor to the next. The lowest 0.2 belongs to the slab, so walls and columns are
 * 3 high.
 */
export const STOREY = 3.2

export interface Shell {
  width: number
  depth: number
  floors: number
  /** How many floors have their walls. */
  walled: number
  /**
   * Colour of the walls and, on a finished shell, of the two gables.
   */
  brick: string
}

/**
 * Left edges of four evenly spaced columns. The last starts 0.4 before the end so that it stays
 * inside the width: 10 gives 0, 3.2, 6.4 and 9.6.
 */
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
    // A side turned away must be left out, or its windows would be painted over the walls in front
    // of it.
    if (!stage.camera.facing([side.at(0, 0), side.at(0, 1), side.at(1, 1)])) continue
    const courses = Array.from({ length: 11 }, (_, row): Panel => [0, 0.25 + row * 0.25, side.width, 0.03])
    stage.panels(side, courses, '#fff4e4', 'opacity=".3"')
    // The front has one opening in each third, and on the ground floor the middle one is a door
    // that starts at the foot. With a width of 12 the thirds are 4 wide, so the door runs from 5.1
    // to 6.8.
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
      // Above the top floor no slab follows, so three bars stick out 0.8 over the head of each
      // column.
      const bars = [0.08, 0.2, 0.32].map((shift) =>
        trace([x + shift, y + STOREY - 0.2, z], [x + shift, y + STOREY + 0.6, z]),
      )
      stage.lines(bars, stage.tone('#8a5a44', 0.6), 0.05)
    }
  }
  // Rows go from back to front, with the props painted before the front row so that its columns
  // cover them.
  row(depth - 0.4)
  row(depth / 2 - 0.2)
  if (!top) {
    const props = Array.from({ length: 11 }, (_, index): Place[] => {
      const x = 0.9 + index * ((width - 1.8) / 10)
      return trace([x, y, 1.2 + (index % 2) * 2], [x, y + STOREY - 0.2, 1.2 + (index % 2) * 2])
    })
    stage.lines(props, stage.tone('#c58b52', 0.6), 0.09)
  }
  row(0)
}

/** Gables and rafters that wait for the tiles. */
function rafters(stage: Stage, { width, depth, floors, brick }: Shell) {
  const eave = floors * STOREY + 0.2
  const top = eave + 2.3
  const [back, middle] = [depth, depth / 2]
  // A point on a slope: share 0 is the ridge and 1 the lower end, way 1 the back and -1 the front.
  // The factor 1.1 carries the timber past the wall: with a depth of 8 the front end lies at z
  // -0.51, 0.23 below the eave.
  const at = (x: number, share: number, way: 1 | -1): Place => [
    x,
    top - (top - eave) * share * 1.1,
    middle + way * (middle + 0.1) * share * 1.1,
  ]
  const pair = (x: number) => [at(x, 1, 1), at(x, 0, 1), at(x, 1, -1)]
  const count = 12
  const along = Array.from({ length: count + 1 }, (_, index) => (index * width) / count)
  const timber = stage.tone('#c69458', 0.75)
  stage.box(
    { x: -0.15, y: eave - 0.25, z: -0.15, width: width + 0.3, height: 0.25, depth: depth + 0.3 },
    CONCRETE,
  )
  stage.face(trace([0, eave, back], [0, top, middle], [0, eave, 0]), brick)
  stage.face(trace([width, eave, 0], [width, top, middle], [width, eave, back]), brick)
  // The first two points of a pair are its back half, which must be down before the front half
  // crosses it.
  stage.lines(
    along.map((x) => pair(x).slice(0, 2)),
    stage.tone('#a9783f', 0.4),
    0.12,
  )
  stage.lines(
    along.map((x) => pair(x).slice(1)),
    timber,
    0.13,
  )
  const battens = [0, 0.25, 0.5, 0.75, 1].map((share) => [at(-0.4, share, -1), at(width + 0.4, share, -1)])
  stage.lines(battens, stage.tone('#dbb27a', 0.9), 0.1)
}

/** Slabs, columns and walls; on a finished shell the timber of the roof. */
export function shell(stage: Stage, plan: Shell) {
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
  // The floor level with the eye, or the top one if the eye is higher: an eye at 7 gives floor 2.
  const level = Math.min(floors - 1, Math.floor(stage.camera.eye[1] / STOREY))
  // Floors above the eye are seen from below, so they go from the top down and each slab covers
  // the foot of its storey.
  for (let floor = floors - 1; floor > level; floor--) {
    storey(floor)
    slab(floor)
  }
  // Below the eye the order turns round, and each slab covers the head of the storey under it. The
  // storey at eye level waits until the end, since it overlaps the slabs on both sides.
  for (let floor = 0; floor <= level; floor++) {
    slab(floor)
    if (floor < level) storey(floor)
  }
  storey(level)
  if (walled === floors) rafters(stage, plan)
}
