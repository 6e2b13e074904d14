/*
 * Paints two garden pieces around a given centre point, a pond and an open pergola. The pond is an
 * outline projected from the ground, with leaves and fish sized by a single scale taken at its
 * centre. The pergola is made of boxes and lines painted from back to front, so that its front
 * posts stand before the table.
 */
import { type Place, trace } from '../draw/camera'
import { darker } from '../draw/colour'
import { closedCurve, oval, step } from '../draw/picture'
import type { Stage } from '../draw/stage'
import { teaTable } from './props'

/** A pond with a rim of stones, lotus leaves and two carps. */
export function pond(stage: Stage, [x, , z]: Place, wide: number, deep: number) {
  const { picture, light, camera } = stage
  const rim = Array.from({ length: 12 }, (_, index): Place => {
    const angle = (index / 12) * Math.PI * 2
    // Two waves make the rim uneven, yet reach stays between 0.81 and 1.19. Leaves and fish are
    // placed as shares of wide and deep, so they must stay well within 0.81 to lie in the water.
    const reach = 1 + 0.13 * Math.sin(angle * 2 + 0.6) + 0.06 * Math.sin(angle * 3)
    return [x + Math.cos(angle) * wide * reach, 0, z + Math.sin(angle) * deep * reach]
  })
  const metre = camera.scaleAt([x, 0, z])
  const line = closedCurve(camera.outline(rim))
  // Dashes of length zero show as dots as wide as the stroke when the line has round caps, and the
  // gap sets their spacing. Both calls use the same gap on the same line, so the pale stones sit
  // in the middle of the darker ones.
  const stones = (colour: string, thick: number, gap: number) =>
    picture.stroke(line, colour, metre * thick, `stroke-dasharray="0 ${Math.round(metre * gap)}"`)
  stones(stage.tone('#8b8c86', 0.3), 0.55, 0.42)
  picture.path(line, picture.gradient([stage.tone('#4f8c93', 0.6), light.sky[1]]))
  stones(stage.tone('#c9c6bb', 0.9), 0.36, 0.42)
  const spot = (right: number, away: number) => camera.see([x + right * wide, 0, z + away * deep])
  const leaves = [
    [-0.5, 0.35],
    [-0.3, 0.5],
    [-0.62, 0.05],
    [0.45, -0.45],
  ].map(([right, away]) => oval(...spot(right, away), metre * 0.26, metre * 0.12))
  picture.path(leaves.join(''), stage.tone('#6ea25a', 0.95))
  picture.path(oval(...spot(-0.44, 0.47), metre * 0.1), '#f3a7b8')
  for (const [right, away, way] of [
    [0.1, 0.05, 1],
    [0.4, 0.25, -1],
  ]) {
    const [fishX, fishY] = spot(right, away)
    // A negative way makes the length negative, which mirrors body and tail. At 40 pixels a metre,
    // the body runs 12 to either side of its centre and the tail ends 18 behind it.
    const long = metre * 0.3 * way
    const fish =
      step('M', fishX - long, fishY) +
      step('q', long, -metre * 0.16, long * 2, 0) +
      step('q', -long, metre * 0.16, -long * 2, 0) +
      step('l', -long * 0.5, metre * 0.07, 0, -metre * 0.14) +
      'z'
    picture.path(fish, way > 0 ? '#f08a4b' : '#fbf1e4')
  }
}

/** An open wooden roof on four posts over a tea table. */
export function pergola(stage: Stage, [x, y, z]: Place, colour = '#94694a') {
  const [wide, deep, high] = [3.6, 2.8, 2.6]
  const post = (right: number, away: number) =>
    stage.box({ x: x + right - 0.07, y, z: z + away - 0.07, width: 0.14, height: high, depth: 0.14 }, colour)
  const floor = {
    x: x - wide / 2 - 0.2,
    y,
    z: z - deep / 2 - 0.2,
    width: wide + 0.4,
    height: 0.12,
    depth: deep + 0.4,
  }
  stage.groundShadow({ ...floor, y: high, height: 0.1 }, 0.16)
  stage.box(floor, '#c9a47c')
  // The far posts come before the table and the near ones after it, since a larger z is further
  // from the viewer.
  for (const side of [-1, 1]) post((side * wide) / 2, deep / 2)
  teaTable(stage, [x, y + 0.12, z], darker(colour, 0.1))
  for (const side of [-1, 1]) post((side * wide) / 2, -deep / 2)
  for (const away of [deep / 2, -deep / 2])
    stage.box(
      { x: x - wide / 2 - 0.3, y: high, z: z + away - 0.06, width: wide + 0.6, height: 0.18, depth: 0.12 },
      colour,
    )
  const slats = Array.from({ length: 11 }, (_, index): Place[] => {
    const along = x - wide / 2 - 0.1 + (index * (wide + 0.2)) / 10
    return trace([along, high + 0.22, z + deep / 2 + 0.35], [along, high + 0.22, z - deep / 2 - 0.35])
  })
  stage.lines(slats, stage.tone(darker(colour, 0.2), 0.5), 0.1)
  // The same slats again, slightly higher, thinner and lighter, which leaves the first pass as
  // their shaded underside.
  stage.lines(
    slats.map((slat) => slat.map(([right, up, away]): Place => [right, up + 0.05, away])),
    stage.tone(colour, 1),
    0.07,
  )
}
