import type { Place } from './camera'
import { darker, lighter } from './colour'
import { oval, type Point, step } from './picture'
import { shadow, type Stage } from './stage'

/** A flat disc that lies level, as the camera sees it. */
export function disc(stage: Stage, place: Place, radius: number) {
  const { x, y, metre } = stage.stand(place)
  const [, back] = stage.camera.see([place[0], place[1], place[2] + radius])
  const [, front] = stage.camera.see([place[0], place[1], place[2] - radius])
  return { x, y, wide: radius * metre, high: Math.max(0.5, Math.abs(front - back) / 2) }
}

function paintDisc(stage: Stage, place: Place, radius: number, fill: string, extra = '') {
  const { x, y, wide, high } = disc(stage, place, radius)
  stage.picture.path(oval(x, y, wide, high), fill, extra)
}

/** A soft shadow on the floor under a thing. */
export const shadowUnder = (stage: Stage, [x, y, z]: Place, radius: number, opacity = 0.2) =>
  paintDisc(stage, [x + radius * 0.25, y, z + radius * 0.1], radius * 1.15, shadow, `opacity="${opacity}"`)

/** A ring of a turned thing: its radius and how high above the foot it is. */
export type Ring = readonly [radius: number, up: number]

export const profile = (...rings: Ring[]) => rings

/** From the first point to the last, bending towards those between. */
function flow(points: readonly Point[]) {
  const [, ...rest] = points
  return rest
    .map(([x, y], index) => {
      if (index === rest.length - 1) return rest.length > 1 ? '' : step('L', x, y)
      const [nextX, nextY] = rest[index + 1]
      const last = index === rest.length - 2
      return step('Q', x, y, last ? nextX : (x + nextX) / 2, last ? nextY : (y + nextY) / 2)
    })
    .join('')
}

/** A thing with a round ground plan: pot, lamp shade, stool, column. Rings go from the foot up. */
export function turned(
  stage: Stage,
  [x, y, z]: Place,
  rings: readonly Ring[],
  colour: string,
  inside = lighter(colour, 0.2),
) {
  const { picture } = stage
  const seen = rings.map(([radius, up]) => disc(stage, [x, y + up, z], radius))
  const [foot, rim] = [seen[0], seen[seen.length - 1]]
  const left = seen.map((ring): Point => [ring.x - ring.wide, ring.y])
  const right = seen.map((ring): Point => [ring.x + ring.wide, ring.y]).reverse()
  const arc = step('A', foot.wide, foot.high, 0, 0, 1, ...left[0])
  const body = step('M', ...left[0]) + flow(left) + step('L', ...right[0]) + flow(right) + arc + 'z'
  const fill = picture.gradient(
    [
      stage.tone(lighter(colour, 0.12), 0.95),
      stage.tone(colour, 0.7),
      stage.tone(darker(colour, 0.15), 0.25),
    ],
    'right',
  )
  picture.path(body, fill)
  const fromAbove = stage.camera.eye[1] > y + rings[rings.length - 1][1]
  if (fromAbove) picture.path(oval(rim.x, rim.y, rim.wide, rim.high), stage.tone(inside, 0.9))
}
