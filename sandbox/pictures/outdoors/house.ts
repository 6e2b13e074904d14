import { type Place, trace } from '../draw/camera'
import { darker } from '../draw/colour'
import { door, frontSide, leftSide, railing, rightSide, type WindowStyle } from '../draw/openings'
import { type Box, type Panel, shadow, type Side, type Stage } from '../draw/stage'

export interface HouseLook {
  wall: string
  /** The foot of the walls. */
  base: string
  trim: string
  roof: string
  door: string
  windows: WindowStyle
  /** Ridge ends that curl up. */
  curled?: boolean
}

/** A house whose front runs from x = 0 to the right; it is drawn once the camera is set up for its size. */
export interface House {
  body: Box
  /** Where the way to the door ends. */
  entrance: number
  /** How far its steps and terraces reach towards the viewer. */
  front: number
  draw: (stage: Stage) => void
}

/** Heights in metres. */
export const FLOOR = 3.2
export const PLINTH = 0.45

/** Windows spread evenly over a side on one floor. */
export function windowRow(side: Side, floor: number, count: number, width: number, height = 1.7): Panel[] {
  const gap = (side.width - count * width) / (count + 1)
  return Array.from({ length: count }, (_, index) => [
    gap + index * (width + gap),
    PLINTH + floor * FLOOR + 0.85,
    width,
    height,
  ])
}

export const sidesOf = ({ x, y, z, width, depth, height }: Box) => ({
  front: frontSide(x, y, z, width, height),
  right: rightSide(x + width, y, z, depth, height),
  left: leftSide(x, y, z, depth, height),
})

/** Plastered walls on a stone foot, a little darker towards the ground. */
export function walls(stage: Stage, body: Box, look: HouseLook) {
  const { x, z, width, depth } = body
  stage.box(body, look.wall, { underside: false })
  const { front } = sidesOf(body)
  stage.panels(
    front,
    [[0, 0, width, body.height]],
    stage.picture.gradient(['#ffffff22', '#ffffff00', '#40506e2e']),
  )
  if (body.y > 0) return
  const foot = {
    x: x - 0.04,
    y: 0,
    z: z - 0.04,
    width: width + 0.08,
    height: PLINTH + 0.45,
    depth: depth + 0.08,
  }
  for (const side of Object.values(sidesOf(foot))) {
    const { at, width: long, height } = side
    stage.face([at(0, 0), at(0, height), at(long, height), at(long, 0)], look.base)
  }
}

/** What a part that stands out by `out` metres throws on the wall to its right. */
export function wallShadow(stage: Stage, wall: Side, along: number, out: number, height: number) {
  const reach = Math.min(out * 0.72, wall.width - along)
  if (reach > 0.1) stage.panels(wall, [[along, 0, reach, height]], shadow, 'opacity=".17"')
}

export const eavesShadow = (stage: Stage, side: Side, deep: number) =>
  stage.panels(side, [[0, side.height - deep, side.width, deep]], shadow, 'opacity=".17"')

/** Steps, a door and two columns that carry a balcony. */
export function porch(stage: Stage, look: HouseLook, x: number, z: number, width: number, festive: boolean) {
  const depth = 1.9
  const front = z - depth
  const face = frontSide(x, 0, z, width, FLOOR)
  const tread = (inset: number, y: number, height: number) =>
    stage.box(
      { x: x + 0.1, y, z: front - inset, width: width - 0.2, height, depth: depth + inset },
      look.trim,
    )
  tread(0.7, 0, 0.16)
  tread(0.35, 0.16, 0.16)
  tread(0, 0.32, PLINTH - 0.32)
  stage.panels(face, [[0, PLINTH, width, FLOOR - 0.3]], shadow, 'opacity=".24"')
  door(stage, face, [width / 2 - 0.9, PLINTH, 1.8, 2.35], look.door, festive)
  const slab = {
    x: x - 0.15,
    y: PLINTH + FLOOR - 0.35,
    z: front - 0.1,
    width: width + 0.3,
    height: 0.35,
    depth: depth + 0.1,
  }
  const column = (left: number) =>
    stage.box({ x: left, y: PLINTH, z: front, width: 0.36, height: FLOOR - 0.35, depth: 0.36 }, look.trim)
  const fromBelow = stage.camera.eye[1] < slab.y
  if (fromBelow) stage.box(slab, look.trim)
  column(x + 0.1)
  column(x + width - 0.46)
  if (!fromBelow) stage.box(slab, look.trim)
  terraceRail(stage, slab, darker(look.windows.frame, 0.1))
}

/** A railing around the top of a slab, except at its back; from below the far side is out of sight. */
export function terraceRail(stage: Stage, slab: Box, colour: string, glass = false) {
  const floor = slab.y + slab.height
  const { left, right, front } = sidesOf({
    ...slab,
    x: slab.x + 0.08,
    y: floor,
    z: slab.z + 0.08,
    width: slab.width - 0.16,
  })
  const { eye } = stage.camera
  const seen = [
    ...(eye[1] > floor || eye[0] < slab.x ? [left] : []),
    ...(eye[1] > floor || eye[0] > slab.x + slab.width ? [right] : []),
  ]
  for (const side of [...seen, front]) railing(stage, side, colour, glass)
}

/** The corners of a box, to fit a camera to. */
export const cornersOf = ({ x, y, z, width, height, depth }: Box): Place[] =>
  [x, x + width].flatMap((right) =>
    [y, y + height].flatMap((up) => trace([right, up, z], [right, up, z + depth])),
  )
