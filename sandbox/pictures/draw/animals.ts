/*
 * Draws cats and a hen as a few flat shapes laid over one another. The stage turns a place into a
 * spot of the picture and the length of a metre there, and a local `at` turns shares of the
 * animal's size into points, with up as minus because the picture's y runs downwards. What is
 * painted later covers what came before, so the order of the calls decides what lies in front.
 */
import type { Place } from './camera'
import { darker, lighter } from './colour'
import { closedCurve, oval, type Point, route, step } from './picture'
import { footShadow } from './plants'
import type { Stage } from './stage'

const furs = ['#e0994f', '#4a4a50', '#f1ebe0', '#a9866a'] as const

/** A cat that sits and looks at the viewer; `size` 1 is a big one. */
export function sittingCat(stage: Stage, place: Place, size = 0.6) {
  const { picture } = stage
  const { x, y, metre } = stage.stand(place)
  const unit = metre * size
  const at = (right: number, up: number): Point => [x + right * unit, y - up * unit]
  const fur = stage.tone(picture.random.pick(furs), 0.8)
  // The tail comes first so that the body hides its root. The numbers after "q" are distances from
  // the start, where a negative second one leads upwards.
  const tail = step('M', ...at(0.2, 0.05)) + step('q', 0.45 * unit, 0.1 * unit, 0.42 * unit, -0.32 * unit)
  picture.stroke(tail, fur, unit * 0.09)
  // These points pull the curve rather than lie on it: between (-0.1, 0.6) and (0.12, 0.62) the
  // outline passes through (0.01, 0.61).
  const body = [at(-0.3, 0), at(-0.26, 0.35), at(-0.1, 0.6), at(0.12, 0.62), at(0.24, 0.3), at(0.28, 0)]
  picture.path(closedCurve(body), fur)
  picture.path(oval(...at(-0.04, 0.72), 0.19 * unit, 0.17 * unit), fur)
  const ears = [
    [at(-0.22, 0.78), at(-0.2, 1.02), at(-0.05, 0.87)],
    [at(0.14, 0.78), at(0.12, 1.02), at(-0.02, 0.87)],
  ]
  picture.path(route(ears), fur)
}

/** A cat curled up on the floor. */
export function sleepingCat(stage: Stage, place: Place) {
  const { picture } = stage
  const spot = stage.stand(place)
  const { x, y, metre } = spot
  // Stays untoned, because the back, ears and tail first lighten or darken it and only then take
  // the stage's light.
  const fur = picture.random.pick(furs)
  const at = (right: number, up: number): Point => [x + right * metre, y - up * metre]
  footShadow(stage, spot, 0.26)
  picture.path(oval(...at(0, 0.1), 0.24 * metre, 0.11 * metre), stage.tone(fur, 0.8))
  picture.path(oval(...at(0.02, 0.13), 0.17 * metre, 0.06 * metre), stage.tone(lighter(fur, 0.15), 0.9))
  const head = at(-0.17, 0.08)
  picture.path(oval(...head, 0.08 * metre, 0.065 * metre), stage.tone(fur, 0.9))
  const ears = [-0.055, 0.03].map((right) => [
    at(-0.17 + right, 0.12),
    at(-0.16 + right, 0.18),
    at(-0.14 + right, 0.12),
  ])
  picture.path(route(ears), stage.tone(darker(fur, 0.1), 0.8))
  // Painted last, since this tail lies in front of the body: it runs from 0.2 on the right to
  // -0.1, near the head.
  const tail = step('M', ...at(0.2, 0.05)) + step('q', -0.1 * metre, 0.08 * metre, -0.3 * metre, 0.03 * metre)
  picture.stroke(tail, stage.tone(darker(fur, 0.15), 0.7), metre * 0.045)
}

/** A hen that pecks to the left or the right. */
export function hen(stage: Stage, place: Place, colour: string, way: 1 | -1 = 1) {
  const spot = stage.stand(place)
  const { x, y, metre } = spot
  const size = metre * 0.42
  const { picture } = stage
  footShadow(stage, spot, 0.2)
  picture.stroke(
    step('M', x - size * 0.08, y) +
      step('v', -size * 0.3) +
      step('m', size * 0.16, 0) +
      step('v', size * 0.3),
    '#d9963c',
    size * 0.05,
  )
  // `way` flips only the sideways part. The legs need no flip, as they stand evenly at 0.08 on
  // both sides of the middle.
  const at = (right: number, up: number) => [x + way * right * size, y - up * size] as const
  const body = [
    at(-0.62, 0.95),
    at(-0.45, 0.4),
    at(-0.1, 0.24),
    at(0.25, 0.35),
    at(0.42, 0.72),
    at(0.5, 1.02),
    at(0.32, 1.02),
    at(0.1, 0.72),
    at(-0.25, 0.68),
  ]
  // An outline in the fill's own colour, with the picture's round joins, softens the corners of
  // the body.
  picture.path(
    route([body]),
    stage.tone(colour, 0.85),
    `stroke="${stage.tone(colour, 0.85)}" stroke-width="${Math.round(size * 0.12)}"`,
  )
  picture.path(route([[at(0.55, 1), at(0.72, 0.92), at(0.55, 0.9)]]), '#e3a23f')
  picture.path(oval(...at(0.42, 1.12), size * 0.09), '#d1402f')
}
