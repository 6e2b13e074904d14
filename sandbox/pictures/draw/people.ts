import { darker } from './colour'
import { oval, type Point, route, step } from './picture'
import { footShadow, type Spot } from './plants'
import type { Stage } from './stage'

export interface PersonLook {
  shirt: string
  trousers: string
  hair?: string
  /** A straw hat, or a helmet in its colour. */
  hat?: string
  height?: number
  /** Raises the left or the right hand. */
  points?: -1 | 1
}

/** Somebody who stands in the scene, seen from afar. */
export function person(stage: Stage, spot: Spot, look: PersonLook) {
  const { picture } = stage
  const { x, y, metre } = spot
  const size = (look.height ?? 1.68) * metre
  const { shirt, trousers, hair = '#3a302c', hat, points } = look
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
  const arm = size * 0.05
  const arms = [-1, 1].map((way) => {
    const shoulder = at(way * 0.1, 0.78)
    const elbow = at(way * 0.15, points === way ? 0.72 : 0.62)
    const hand = points === way ? at(way * 0.26, 0.86) : at(way * 0.12, 0.48)
    return [shoulder, elbow, hand]
  })
  picture.stroke(route(arms, false), stage.tone(darker(shirt, 0.12), 0.6), arm)
  const body = [
    at(-0.115, 0.8),
    at(-0.05, 0.84),
    at(0.05, 0.84),
    at(0.115, 0.8),
    at(0.095, 0.46),
    at(-0.095, 0.46),
  ]
  picture.path(route([body]), stage.tone(shirt, 0.9))
  picture.path(
    route([[at(-0.025, 0.87), at(0.025, 0.87), at(0.03, 0.82), at(-0.03, 0.82)]]),
    darker(skin, 0.12),
  )
  const [headX, headY] = at(0, 0.93)
  picture.path(oval(headX, headY, size * 0.062, size * 0.072), skin)
  const crown = size * 0.068
  picture.path(
    step('M', headX - crown, headY) +
      step('a', crown, crown * 1.2, 0, 0, 1, crown * 2, 0) +
      step('q', -crown, -crown * 0.9, -crown * 2, 0),
    stage.tone(hair, 0.6),
  )
  if (!hat) return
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

export const STRAW = '#e2c27d'

const shirts = ['#d9694f', '#4f7fae', '#e3b04b', '#6f9a78', '#f0ece2', '#8a6fa3'] as const

/** Everyday clothes; people with neighbouring numbers wear different ones. */
export const dressed = ({ picture: { random } }: Stage, index: number): PersonLook => ({
  shirt: random.cycle(shirts, index * 2),
  trousers: random.pick(['#3f4a5c', '#5b5348', '#34566b']),
})
