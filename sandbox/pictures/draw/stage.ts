import { type Camera, normalOf, type Place, trace } from './camera'
import { brightness, type Light, tone, towardsSun } from './light'
import { type Picture, type Point, route, trail } from './picture'

/** Shadows are this colour, more or less see-through. */
export const shadow = '#23304e'

/** A flat side of something: `at` turns metres along it, up it and out of it into a place. */
export interface Side {
  at: (along: number, up: number, out?: number) => Place
  width: number
  height: number
}

/** A rectangle on a side, measured from its lower left corner. */
export type Panel = readonly [along: number, up: number, width: number, height: number, out?: number]

/** Several panels. */
export const patches = (...panels: Panel[]) => panels

export interface Box {
  x: number
  y: number
  z: number
  width: number
  height: number
  depth: number
}

/** Solid things under the sun, drawn as the camera sees them. What stands further back is drawn first. */
export class Stage {
  constructor(
    readonly picture: Picture,
    readonly camera: Camera,
    readonly light: Light,
  ) {}

  tone(colour: string, bright = 1) {
    return tone(this.light, colour, bright)
  }

  /** The sun shines from the left of the picture, even if that is mirrored. */
  private brightness(places: readonly Place[]) {
    const [right, up, away] = normalOf(places)
    return brightness([this.camera.mirrored ? -right : right, up, away])
  }

  /** Outlines as the camera sees them, without those beside the picture. */
  private visible(outlines: readonly (readonly Point[])[]) {
    const { width, height } = this.picture
    return outlines.filter(
      (points) =>
        points.some(([x]) => x > 0) &&
        points.some(([x]) => x < width) &&
        points.some(([, y]) => y > 0) &&
        points.some(([, y]) => y < height),
    )
  }

  /** One side of a solid, with its share of the sun; nothing when it faces away. `round` softens its corners by metres. */
  face(places: readonly Place[], colour: string, { round = 0, bright = this.brightness(places) } = {}) {
    if (!this.camera.facing(places)) return
    this.paint([places], this.tone(colour, bright), round)
  }

  /** Flat shapes in one colour as it is. */
  paint(shapes: readonly (readonly Place[])[], fill: string, round = 0, extra = '') {
    const outlines = this.visible(shapes.map((places) => this.camera.outline(places)))
    const width = Math.round(round * 2 * this.camera.scaleAt(shapes[0][0]))
    const edge = width ? ` stroke="${fill}" stroke-width="${width}"` : ''
    this.picture.path(route(outlines), fill, extra + edge)
  }

  /** `underside` is false for what stands on something. */
  box(
    { x, y, z, width, height, depth }: Box,
    colour: string,
    { round = 0, top = colour, underside = true } = {},
  ) {
    const [right, high, back] = [x + width, y + height, z + depth]
    const side = (...places: Place[]) => this.face(places, colour, { round })
    side([right, y, back], [right, high, back], [x, high, back], [x, y, back])
    side([x, y, back], [x, high, back], [x, high, z], [x, y, z])
    side([right, y, z], [right, high, z], [right, high, back], [right, y, back])
    if (underside) side([x, y, z], [right, y, z], [right, y, back], [x, y, back])
    const lid = trace([x, high, z], [x, high, back], [right, high, back], [right, high, z])
    this.face(lid, top, { round })
    side([x, y, z], [x, high, z], [right, high, z], [right, y, z])
  }

  /** Panels on a side in one colour, as one shape. */
  panels(side: Side, panels: readonly Panel[], fill: string, extra = '') {
    this.paint(
      panels.map(([along, up, width, height, out = 0]) => [
        side.at(along, up, out),
        side.at(along, up + height, out),
        side.at(along + width, up + height, out),
        side.at(along + width, up, out),
      ]),
      fill,
      0,
      extra,
    )
  }

  /** Words on a side, `size` metres high, around a middle. */
  words(side: Side, along: number, up: number, size: number, words: string, fill: string) {
    const [x, y] = this.camera.see(side.at(along, up))
    const [rightX, rightY] = this.camera.see(side.at(along + 1, up))
    const [topX, topY] = this.camera.see(side.at(along, up + 1))
    const slant = [rightX - x, rightY - y, x - topX, y - topY].map((part) => (part / 100).toFixed(3))
    const place = `transform="matrix(${slant.join(' ')} ${x.toFixed(0)} ${y.toFixed(0)})"`
    this.picture.text(0, size * 36, size * 100, words, { fill, weight: 700, anchor: 'middle', extra: place })
  }

  /** Lines through places, `thick` metres wide where the middle one begins. */
  lines(lines: readonly (readonly Place[])[], colour: string, thick: number, extra = '') {
    const outlines = this.visible(lines.map((places) => places.map((place) => this.camera.see(place))))
    if (!outlines.length) return
    this.picture.stroke(
      route(outlines, false),
      colour,
      thick * this.camera.scaleAt(lines[lines.length >> 1][0]),
      extra,
    )
  }

  /** Where something upright stands on the picture, and how large a metre is there. */
  stand(place: Place) {
    const [x, y] = this.camera.see(place)
    return { x, y, metre: this.camera.scaleAt(place) }
  }

  /** The shadow that a box throws on the ground, `floor` metres up. */
  groundShadow({ x, y, z, width, height, depth }: Box, opacity = 0.25, floor = 0) {
    const [right, up, away] = towardsSun
    const corners = [y - floor, y + height - floor].flatMap((high) => {
      const [left, front] = [x - (right / up) * high, z - (away / up) * high]
      const back = front + depth
      return trail([left, front], [left + width, front], [left, back], [left + width, back])
    })
    const outline = hull(corners).map(([across, deep]): Place => [across, floor, deep])
    this.paint([outline], shadow, 0, `opacity="${opacity}"`)
  }
}

/** The smallest shape without dents around all points. */
function hull(points: readonly Point[]) {
  const sorted = [...points].sort((one, other) => one[0] - other[0] || one[1] - other[1])
  const half = (list: readonly Point[]) => {
    const edge: Point[] = []
    for (const point of list) {
      while (edge.length > 1 && turns(edge[edge.length - 2], edge[edge.length - 1], point) <= 0) edge.pop()
      edge.push(point)
    }
    return edge.slice(0, -1)
  }
  return [...half(sorted), ...half(sorted.reverse())]
}

const turns = (from: Point, over: Point, to: Point) =>
  (over[0] - from[0]) * (to[1] - from[1]) - (over[1] - from[1]) * (to[0] - from[0])
