/*
 * Draws a standing figure from simple shapes and picks everyday clothes for it. The caller
 * supplies a spot that already knows its scale, and all measures are shares of the body's height,
 * so one set of numbers fits children and adults. Layers run from back to front: legs, arms, long
 * hair, body, neck, head, hair and hat.
 */
import { darker } from './colour'
import { oval, type Point, route, step, trail } from './picture'
import { footShadow, type Spot } from './plants'
import type { Stage } from './stage'

interface PersonLook {
  shirt: string
  trousers: string
  hair?: string
  /** A straw hat, or a helmet in its colour. */
  hat?: string
  /** Hair down to the shoulders. */
  long?: boolean
  height?: number
  /** Raises the left or the right hand. */
  points?: -1 | 1
}

/** Somebody who stands in the scene, seen from afar. */
export function person(stage: Stage, spot: Spot, look: PersonLook) {
  const { picture } = stage
  const { x, y, metre } = spot
  const size = (look.height ?? 1.68) * metre
  const { shirt, trousers, hair = '#3a302c', hat, long, points } = look
  const skin = stage.tone('#eab894', 0.85)
  const at = (right: number, up: number): Point => [x + right * size, y - up * size]
  footShadow(stage, spot, 0.32)

  const legs = [
    [
      at(-0.09, 0.5),
      at(-0.075, 0.01),
      at(-0.01, 0.01),
      at(0, 0.42),
      at(0.01, 0.01),
      at(0.075, 0.01),
      at(0.09, 0.5),
    ],
  ]
  picture.path(route(legs), stage.tone(trousers, 0.6))
  const shoes = [-1, 1].map((way) => trail(at(way * 0.045, 0.012), at(way * 0.065, 0.008)))
  picture.stroke(route(shoes, false), stage.tone('#3b3533', 0.5), size * 0.035)
  const arm = size * 0.05
  const arms = [-1, 1].map((way) => {
    const shoulder = at(way * 0.1, 0.78)
    const elbow = at(way * 0.15, points === way ? 0.72 : 0.62)
    const hand = points === way ? at(way * 0.26, 0.86) : at(way * 0.12, 0.48)
    return [shoulder, elbow, hand]
  })
  // A line of no length shows as a dot thanks to the picture's round line ends, and that dot is
  // the hand.
  picture.stroke(arms.map(([, , hand]) => step('M', ...hand) + 'h0').join(''), skin, arm * 1.05)
  const sleeves = arms.map(([shoulder, elbow, hand]) => {
    // Two thirds of the way from elbow to hand, so the sleeve leaves the hand free. For a hanging
    // arm that is (0.62 + 2 × 0.48) / 3, about 0.53 of the height.
    const cuff: Point = [(elbow[0] + hand[0] * 2) / 3, (elbow[1] + hand[1] * 2) / 3]
    return [shoulder, elbow, cuff]
  })
  picture.stroke(route(sleeves, false), stage.tone(darker(shirt, 0.12), 0.6), arm)
  // Has to come before the body and head, which cover all but its edges.
  if (long) picture.path(oval(...at(0, 0.9), size * 0.078, size * 0.1), stage.tone(hair, 0.5))
  const body = [
    at(-0.115, 0.8),
    at(-0.05, 0.84),
    at(0.05, 0.84),
    at(0.115, 0.8),
    at(0.095, 0.46),
    at(-0.095, 0.46),
  ]
  picture.path(route([body]), stage.tone(shirt, 0.9))
  // `skin` is toned already, so it is only darkened here.
  picture.path(
    route([[at(-0.025, 0.87), at(0.025, 0.87), at(0.03, 0.82), at(-0.03, 0.82)]]),
    darker(skin, 0.12),
  )
  const [headX, headY] = at(0, 0.93)
  picture.path(oval(headX, headY, size * 0.062, size * 0.072), skin)
  const crown = size * 0.068
  // An arc over the head and a flatter curve back, which leaves the face open.
  picture.path(
    step('M', headX - crown, headY) +
      step('a', crown, crown * 1.2, 0, 0, 1, crown * 2, 0) +
      step('q', -crown, -crown * 0.9, -crown * 2, 0),
    stage.tone(hair, 0.6),
  )
  if (!hat) return
  // The colour decides the shape: this one gets a wide straw brim, any other the narrow rim of a
  // helmet.
  const brim = hat === '#e2c27d' ? 2 : 1.25
  picture.path(
    step('M', headX - crown * brim, headY - crown * 0.3) +
      step('a', crown * brim, crown * 0.3, 0, 1, 0, crown * brim * 2, 0) +
      'z',
    stage.tone(darker(hat, 0.12), 0.8),
  )
  picture.path(
    step('M', headX - crown * 1.1, headY - crown * 0.3) +
      step('a', crown * 1.1, crown * 1.2, 0, 0, 1, crown * 2.2, 0) +
      'z',
    stage.tone(hat, 1),
  )
}

/**
 * Must stay equal to the colour that `person` compares with, or straw hats turn into helmets.
 */
export const STRAW = '#e2c27d'

const shirts = ['#d9694f', '#4f7fae', '#e3b04b', '#6f9a78', '#f0ece2', '#8a6fa3'] as const

/** Everyday clothes; people with neighbouring numbers wear different ones. */
export const dressed = ({ picture: { random } }: Stage, index: number): PersonLook => ({
  shirt: random.cycle(shirts, index * 2),
  trousers: random.pick(['#3f4a5c', '#5b5348', '#34566b']),
  long: random.chance(0.5),
})
