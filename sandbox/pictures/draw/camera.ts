import type { Frame, Point } from './picture'

/** A place in metres: to the right, up, and away from the viewer. */
export type Place = readonly [x: number, y: number, z: number]

/** A line or an outline through places. */
export const trace = (...places: Place[]) => places

/** A rectangle that lies level, as seen from above; `z` is its edge towards the viewer. */
export const level = (x: number, y: number, z: number, width: number, depth: number) =>
  trace([x, y, z], [x, y, z + depth], [x + width, y, z + depth], [x + width, y, z])

const NEAR = 0.25

/** Looks level, as an architect's photographer does: what is upright stays upright. */
export class Camera {
  private readonly sine: number
  private readonly cosine: number
  private zoom = 1
  private middle = 0
  horizon = 0

  /** Shows left and right exchanged. */
  mirrored = false

  /** `turn` is how far the camera looks to the left, in radians. */
  constructor(
    readonly eye: Place,
    turn = 0,
  ) {
    this.sine = Math.sin(turn)
    this.cosine = Math.cos(turn)
  }

  private fromEye([x, y, z]: Place): Place {
    const [right, up, away] = [x - this.eye[0], y - this.eye[1], z - this.eye[2]]
    return [right * this.cosine + away * this.sine, up, away * this.cosine - right * this.sine]
  }

  private onPicture([right, up, away]: Place): Point {
    const across = this.mirrored ? -right : right
    return [this.middle + (this.zoom * across) / away, this.horizon - (this.zoom * up) / away]
  }

  see(place: Place): Point {
    const [right, up, away] = this.fromEye(place)
    return this.onPicture([right, up, Math.max(away, NEAR)])
  }

  /** How many units of the picture a metre takes at a place. */
  scaleAt(place: Place) {
    return this.zoom / Math.max(this.fromEye(place)[2], NEAR)
  }

  distance(place: Place) {
    return this.fromEye(place)[2]
  }

  /**
   * Chooses zoom and direction so that all places lie in the frame, as large as they can be.
   * `above` is the part of the height left over that stays free above them.
   */
  fit(places: readonly Place[], frame: Frame, above = 0.5) {
    ;[this.zoom, this.middle, this.horizon] = [1, 0, 0]
    const points = places.map((place) => this.see(place))
    const [across, down] = [points.map(([x]) => x), points.map(([, y]) => y)]
    const [left, right, top, bottom] = [
      Math.min(...across),
      Math.max(...across),
      Math.min(...down),
      Math.max(...down),
    ]
    this.zoom = Math.min(frame.width / (right - left), frame.height / (bottom - top))
    this.middle = frame.x + frame.width / 2 - (this.zoom * (left + right)) / 2
    const spare = frame.height - this.zoom * (bottom - top)
    this.horizon = frame.y + spare * above - this.zoom * top
    return this
  }

  /** A flat shape as it appears; what lies behind the viewer is cut off. */
  outline(places: readonly Place[]): Point[] {
    const corners = places.map((place) => this.fromEye(place))
    const visible: Place[] = []
    corners.forEach((corner, index) => {
      const next = corners[(index + 1) % corners.length]
      if (corner[2] >= NEAR) visible.push(corner)
      if (corner[2] >= NEAR === next[2] >= NEAR) return
      const share = (NEAR - corner[2]) / (next[2] - corner[2])
      visible.push([
        corner[0] + (next[0] - corner[0]) * share,
        corner[1] + (next[1] - corner[1]) * share,
        NEAR,
      ])
    })
    return visible.map((corner) => this.onPicture(corner))
  }

  /** Whether a flat shape shows its front: corners run clockwise as seen from there. */
  facing(places: readonly Place[]) {
    const [normal, corner] = [normalOf(places), places[0]]
    return normal.reduce((sum, part, axis) => sum + part * (this.eye[axis] - corner[axis]), 0) > 0
  }
}

/** The direction that a flat shape faces, of length 1. */
export function normalOf([first, second, third]: readonly Place[]): Place {
  const [ax, ay, az] = [second[0] - first[0], second[1] - first[1], second[2] - first[2]]
  const [bx, by, bz] = [third[0] - second[0], third[1] - second[1], third[2] - second[2]]
  const normal = [ay * bz - az * by, az * bx - ax * bz, ax * by - ay * bx]
  const length = Math.hypot(...normal) || 1
  return [normal[0] / length, normal[1] / length, normal[2] / length]
}
