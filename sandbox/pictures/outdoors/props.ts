/*
 * Paints small things for gardens and yards at a place the caller gives. Pots, jars, tables and
 * stools are turned shapes, described by pairs of radius and height from the foot up, and a ground
 * shadow goes under each standing piece before it is drawn. Nothing is sorted by depth, so each
 * function paints its own parts in the order in which they should cover each other.
 */
import type { Place } from '../draw/camera'
import { darker } from '../draw/colour'
import { oval } from '../draw/picture'
import { bushes, greens } from '../draw/plants'
import type { Stage } from '../draw/stage'
import { disc, profile, shadowUnder, turned } from '../draw/turned'

/** A plant in a glazed pot. */
export function pottedPlant(stage: Stage, [x, y, z]: Place, size: number, pot = '#a9573d', flowers?: string) {
  shadowUnder(stage, [x, y, z], size * 0.3)
  turned(
    stage,
    [x, y, z],
    profile([size * 0.2, 0], [size * 0.3, size * 0.4], [size * 0.33, size * 0.42], [size * 0.33, size * 0.5]),
    pot,
    '#5b4637',
  )
  // The leaves start at 0.42 of the size, just below the rim at 0.5, and are painted after the pot
  // so that they spill over it.
  bushes(
    stage,
    [stage.stand([x, y + size * 0.42, z])],
    size * 0.42,
    stage.picture.random.pick(greens),
    flowers,
  )
}

/** A low round table with a tea set and stools around it. */
export function teaTable(stage: Stage, [x, y, z]: Place, colour = '#9b6f4a') {
  const stool = (right: number, away: number) => {
    shadowUnder(stage, [x + right, y, z + away], 0.28)
    turned(stage, [x + right, y, z + away], profile([0.17, 0], [0.24, 0.22], [0.18, 0.44]), colour)
  }
  // The two stools behind the table come first and the two in front come last, so the table hides
  // the former and is partly hidden by the latter.
  stool(-0.55, 0.85)
  stool(0.75, 0.7)
  shadowUnder(stage, [x, y, z], 0.75)
  turned(stage, [x, y, z], profile([0.3, 0], [0.2, 0.1], [0.2, 0.62]), darker(colour, 0.2))
  turned(stage, [x, y, z], profile([0.75, 0.62], [0.75, 0.7]), colour)
  turned(stage, [x + 0.1, y + 0.7, z + 0.1], profile([0.1, 0], [0.15, 0.1], [0.07, 0.2]), '#b5523b')
  for (const [right, away] of [
    [-0.35, 0],
    [0.45, -0.2],
    [-0.1, -0.35],
  ])
    turned(stage, [x + right, y + 0.7, z + away], profile([0.04, 0], [0.06, 0.07]), '#f4f1ea', '#a5713f')
  stool(-1, -0.35)
  stool(0.85, -0.75)
}

/** A big clay jar that catches rain, with lotus leaves in it. */
export function waterJar(stage: Stage, [x, y, z]: Place) {
  shadowUnder(stage, [x, y, z], 0.6)
  turned(stage, [x, y, z], profile([0.34, 0], [0.55, 0.45], [0.5, 0.75], [0.54, 0.82]), '#6d5b4c', '#4d7c80')
  // Gives the ellipse of a circle at rim height as it appears on screen, so the leaves flatten
  // with the view. The smaller leaf reaches 1.5 times the radius, 0.45, and stays within the rim
  // of 0.54.
  const water = disc(stage, [x, y + 0.82, z], 0.3)
  stage.picture.path(
    oval(water.x, water.y, water.wide, water.high) +
      oval(water.x - water.wide, water.y + water.high * 0.4, water.wide * 0.5, water.high * 0.5),
    stage.tone('#7fae62', 0.9),
  )
}

/** A low fence of pales from one place to another. */
export function fence(stage: Stage, from: Place, to: Place, colour: string, height = 0.9) {
  const length = Math.hypot(to[0] - from[0], to[2] - from[2])
  // Counts the spaces between pales, about 0.32 each: a length of 5 gives 16 spaces and 17 pales.
  // At least 2 keeps the division by count valid when both ends coincide; beyond about 19 the
  // limit of 60 widens the spaces instead.
  const count = Math.min(60, Math.max(2, Math.round(length / 0.32)))
  // The fence stays level at the height of its start; the height of the other end is not used.
  const at = (share: number, up: number): Place => [
    from[0] + (to[0] - from[0]) * share,
    from[1] + up,
    from[2] + (to[2] - from[2]) * share,
  ]
  const rails = [0.3, 0.75].map((up) => [at(0, up * height), at(1, up * height)])
  stage.lines(rails, stage.tone(darker(colour, 0.15), 0.5), 0.07)
  const pales = Array.from({ length: count + 1 }, (_, index) => [
    at(index / count, 0),
    at(index / count, height * (index % 2 ? 1 : 0.92)),
  ])
  stage.lines(pales, stage.tone(colour, 0.9), 0.11)
}
