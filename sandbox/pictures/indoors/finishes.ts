/*
 * Covers walls with slats, boards, tiles or a round mirror. Each function first lays a ground or a
 * shadow and then the details over it, in metres along and up the given Side. Counts are derived
 * from the size of the part, so the details fit any wall.
 */
import { darker, lighter } from '../draw/colour'
import { oval } from '../draw/picture'
import { type Panel, shadow, type Side, type Stage } from '../draw/stage'

/** Upright wooden slats on a part of a wall. */
export function slatted(stage: Stage, side: Side, [along, up, width, height]: Panel, colour: string) {
  stage.panels(side, [[along, up, width, height, 0.02]], stage.tone(darker(colour, 0.3), 0.5))
  // Rounding down keeps the last slat inside: a width of 2.8 gives 25 slats, and the last ends at
  // 2.73.
  const slats = Array.from({ length: Math.floor(width / 0.11) }, (_, index): Panel => [
    along + 0.02 + index * 0.11,
    up,
    0.07,
    height,
    0.03,
  ])
  stage.panels(side, slats, stage.tone(colour, 0.85))
}

/** Boards up to the height of a chair's back. */
export function wainscot(stage: Stage, side: Side, colour: string, height = 0.95) {
  stage.panels(side, [[0, 0.1, side.width, height]], stage.tone(colour, 0.85))
  const fields = Array.from({ length: Math.floor(side.width / 0.62) }, (_, index): Panel => [
    0.1 + index * 0.62,
    0.22,
    0.5,
    height - 0.26,
  ])
  stage.panels(side, fields, stage.tone(darker(colour, 0.08), 0.8))
  stage.panels(
    side,
    fields.map(([along, up, wide, high]): Panel => [along, up + high, wide, 0.012]),
    shadow,
    'opacity=".2"',
  )
  // The boards end at height + 0.1, and this rail from 0.08 to 0.13 above height covers their
  // upper edge.
  stage.panels(side, [[0, height + 0.08, side.width, 0.05, 0.02]], stage.tone(lighter(colour, 0.35), 1))
}

/** Glazed wall tiles, every one in a bond of two rows. */
export function wallTiles(
  stage: Stage,
  side: Side,
  [along, up, width, height]: Panel,
  colour: string,
  size = 0.2,
) {
  stage.panels(side, [[along, up, width, height]], stage.tone(colour, 0.92))
  // Rows are rounded to a whole number and then stretched to fill the height. With 1.25 and size
  // 0.3 that is 6.94, so 7 rows of about 0.179.
  const rows = Math.round(height / (size * 0.6))
  const high = height / rows
  const lines = Array.from({ length: rows }, (_, row): Panel => [along, up + row * high, width, 0.008])
  const joints = Array.from({ length: rows }, (_, row) =>
    Array.from({ length: Math.floor(width / size) }, (_, index): Panel => [
      along + index * size + (row % 2 ? size / 2 : 0),
      up + row * high,
      0.008,
      high,
    ]),
  )
  stage.panels(
    side,
    [...lines, ...(size > 0.3 ? joints.flat() : joints.flat().filter((_, index) => index % 2))],
    stage.tone(darker(colour, 0.22), 0.8),
    'opacity=".6"',
  )
}

/** A big round picture or mirror on a wall. */
export function roundel(
  stage: Stage,
  side: Side,
  along: number,
  up: number,
  radius: number,
  fills: readonly string[],
) {
  const { x, y, metre } = stage.stand(side.at(along, up))
  const { picture } = stage
  picture.path(oval(x + metre * 0.03, y + metre * 0.04, radius * metre), shadow, 'opacity=".2"')
  fills.forEach((fill, index) => picture.path(oval(x, y, (radius - index * 0.035) * metre), fill))
}
