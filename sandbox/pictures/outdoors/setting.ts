import { Camera, type Place } from '../draw/camera'
import { darker } from '../draw/colour'
import { ground, hills, sky, woods } from '../draw/landscape'
import { type Light, lights } from '../draw/light'
import type { Frame, Picture } from '../draw/picture'
import { bamboo, conifer, foliage, greens, sunlit, tree } from '../draw/plants'
import { Stage } from '../draw/stage'

export interface View {
  /** What the camera looks at, how far away it stands, how high, and how much it looks to the left. */
  middle: number
  distance: number
  height: number
  turn: number
  /** What must be in the picture, and the part of it that this fills: left, top, width, height from 0 to 1. */
  show: readonly Place[]
  frame: readonly [left: number, top: number, width: number, height: number]
}

const hours = ['noon', 'golden', 'morning', 'dusk', 'mist'] as const

const dayLight = (picture: Picture): Light => lights[picture.random.cycle(hours)]

/** Open country under the sky, seen by a camera that shows all that matters. */
export function outdoors(
  picture: Picture,
  view: View,
  { light = dayLight(picture), grass = '#8fae6c', rise = 260 } = {},
) {
  const { middle, distance, height, turn, show } = view
  const [left, top, width, high] = view.frame
  const frame: Frame = {
    x: left * picture.width,
    y: top * picture.height,
    width: width * picture.width,
    height: high * picture.height,
  }
  const eye: Place = [middle + Math.sin(turn) * distance, height, -Math.cos(turn) * distance]
  const camera = new Camera(eye, turn).fit(show, frame, picture.portrait ? 0.7 : 0.5)
  const stage = new Stage(picture, camera, light)
  sky(stage, camera.horizon)
  hills(stage, camera.horizon, rise)
  woods(stage, camera.horizon, 62)
  ground(stage, camera.horizon, grass)
  return stage
}

/** Trees of several kinds at the given places along x, some way behind. */
export function grove(stage: Stage, spots: readonly number[], near = 7, far = 13) {
  const { random } = stage.picture
  for (const x of spots) {
    const spot = stage.stand([x, 0, random.between(near, far)])
    const kind = random.next()
    if (kind < 0.2) conifer(stage, spot, random.between(6, 9))
    else if (kind < 0.35) bamboo(stage, spot, random.between(6, 8), 6)
    else tree(stage, spot, { height: random.between(7, 10), leaves: random.pick(greens) })
  }
}

/** Leaves close to the viewer: in a lower corner, and in a tall picture also at its top. */
export function foreground(stage: Stage) {
  const { picture } = stage
  const { width, height, random } = picture
  const leaves = random.pick(greens)
  const way = random.pick([-1, 1])
  const size = Math.min(width, height) * 0.12
  const clumps = (shift: number, share: number) =>
    [
      [0, 0, 1],
      [0.95, 0.35, 0.75],
      [1.7, 0.6, 0.5],
    ].map(([along, down, radius]) => {
      const x = along * size - shift * size * way
      return [way > 0 ? x : width - x, height + (down * 0.5 + shift) * size, size * radius * share] as const
    })
  foliage(picture, clumps(0, 1), stage.tone(darker(leaves, 0.35), 0.2), size * 0.16)
  foliage(picture, clumps(0.14, 0.84), stage.tone(darker(leaves, 0.12), 0.5), size * 0.14)
  foliage(picture, clumps(0.34, 0.5), stage.tone(sunlit(leaves), 0.7), size * 0.12)
  if (picture.portrait) bough(stage, leaves, -way)
}

/** Leaves that hang into the picture from an upper corner. */
function bough(stage: Stage, leaves: string, way: number) {
  const { picture } = stage
  const { width, random } = picture
  const size = width * 0.1
  const clumps = Array.from({ length: 9 }, (_, index) => {
    const along = (index % 5) * size * 0.95 - size * 0.2
    const down = size * (index < 5 ? 0.1 : 0.85 - (index - 5) * 0.14) + random.between(-0.12, 0.2) * size
    return [way > 0 ? along : width - along, down, size * random.between(0.5, 0.72), size * 0.44] as const
  })
  const raised = (share: number) =>
    clumps.map(
      ([x, y, wide, high]) => [x - wide * 0.16, y - high * 0.22, wide * share, high * share] as const,
    )
  foliage(picture, clumps, stage.tone(darker(leaves, 0.35), 0.25), size * 0.2)
  foliage(picture, raised(0.72), stage.tone(darker(leaves, 0.08), 0.6), size * 0.17)
  foliage(picture, raised(0.36), stage.tone(sunlit(leaves), 0.85), size * 0.14)
}
