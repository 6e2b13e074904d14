/*
 * Puts windows, doors and railings on the walls of a building, and hangs lanterns. A `Side` turns
 * distances along and up a wall into places, so the same drawing code serves walls of every
 * direction. Measures are in metres, and each part is built up from back to front, with
 * translucent shadows between the layers. Windows and doors first ask whether their wall faces the
 * camera and draw nothing if it does not.
 */
import type { Place } from './camera'
import { darker, lighter } from './colour'
import { oval } from './picture'
import { type Panel, patches, shadow, type Side, type Stage } from './stage'

export interface WindowStyle {
  frame: string
  /** Thin bars: none, a cross, or the lattice of old houses. */
  bars: 'plain' | 'cross' | 'lattice'
  sill?: string
}

const FRAME = 0.08

/**
 * On all three kinds of side `along` runs from left to right for somebody who faces the wall from
 * outside, and `out` leads towards that person. `isSeen` depends on this, as it needs corners that
 * run clockwise.
 */
export const frontSide = (x: number, y: number, z: number, width: number, height: number): Side => ({
  at: (along, up, out = 0): Place => [x + along, y + up, z - out],
  width,
  height,
})

export const rightSide = (x: number, y: number, z: number, depth: number, height: number): Side => ({
  at: (along, up, out = 0): Place => [x + out, y + up, z + along],
  width: depth,
  height,
})

/**
 * Counts from the far end: with `z` 2 and `depth` 6, `along` 0 lies at 8 and `along` 6 at 2.
 */
export const leftSide = (x: number, y: number, z: number, depth: number, height: number): Side => ({
  at: (along, up, out = 0): Place => [x - out, y + up, z + depth - along],
  width: depth,
  height,
})

/**
 * Three corners of a square metre are enough, because only the direction and plane of the wall
 * matter, not its size. A wall seen exactly edge-on counts as unseen.
 */
const isSeen = (stage: Stage, { at }: Side) => stage.camera.facing([at(0, 0), at(0, 1), at(1, 1)])

/**
 * Takes `by` off all four edges, so a panel must be wider and higher than twice that. With 0.08, a
 * window of 1.2 by 1.5 keeps glass of 1.04 by 1.34.
 */
const inside = ([along, up, width, height]: Panel, by: number): Panel => [
  along + by,
  up + by,
  width - by * 2,
  height - by * 2,
]

function barsOf([along, up, width, height]: Panel, bars: WindowStyle['bars']): Panel[] {
  const upright = (share: number, thick = 0.05): Panel => [
    along + width * share - thick / 2,
    up,
    thick,
    height,
  ]
  const level = (share: number, thick = 0.05): Panel => [along, up + height * share - thick / 2, width, thick]
  // This is the width of the glass without its frame: a window of 1.5 has 1.34 and gets two bars,
  // one of 1.4 has 1.24 and gets one.
  if (bars === 'plain') return width > 1.3 ? [upright(0.34), upright(0.67)] : [upright(0.5)]
  if (bars === 'cross') return [upright(0.5), level(0.68)]
  return [
    upright(0.5, 0.07),
    ...[0.25, 0.75].map((share) => upright(share, 0.035)),
    ...[0.2, 0.4, 0.6, 0.8].map((share) => level(share, 0.035)),
  ]
}

/** Windows of one side: recessed glass that mirrors the sky, or glows in the evening. */
export function windows(stage: Stage, side: Side, panels: readonly Panel[], style: WindowStyle) {
  // Leaves before any gradient is asked for, so unseen windows add nothing to the picture.
  if (!panels.length || !isSeen(stage, side)) return
  const { picture, light } = stage
  const glass = panels.map((panel) => inside(panel, FRAME))
  const fill = light.evening
    ? picture.gradient(['#ffe2a0', '#f5b562'])
    : picture.gradient([stage.tone('#a9c9d6', 0.9), stage.tone('#5d8297', 0.7)])
  if (style.sill) {
    const sills = panels.map(([along, up, width]): Panel => [
      along - 0.08,
      up - 0.1,
      width + 0.16,
      0.12,
      0.06,
    ])
    // The sun stands to the left and above, so on a front wall the sill's shadow falls below it
    // and a little to the right.
    const shades = sills.map(([along, up, width]): Panel => [along + 0.06, up - 0.12, width, 0.12])
    stage.panels(side, shades, shadow, 'opacity=".16"')
    stage.panels(side, sills, stage.tone(style.sill, 0.95))
  }
  // Fills the whole opening; the smaller glass on top leaves a rim of 0.08 as the frame.
  stage.panels(side, panels, stage.tone(style.frame, 0.75))
  stage.panels(side, glass, fill)
  if (!light.evening) {
    // A slanted band of reflected light, 0.3 of the width at the bottom and at the top. Glowing
    // windows go without it.
    const glints = glass.map(([along, up, width, height]): Place[] => [
      side.at(along + width * 0.1, up),
      side.at(along + width * 0.55, up + height),
      side.at(along + width * 0.85, up + height),
      side.at(along + width * 0.4, up),
    ])
    stage.paint(glints, '#ffffff', 0, 'opacity=".2"')
  }
  // Shadow of the recess along the top and one upright edge. The upright strip stops 0.13 below
  // the top, so the two meet without doubling their darkness.
  const reveals = glass.flatMap(([along, up, width, height]) =>
    patches([along, up + height - 0.13, width, 0.13], [along, up, 0.1, height - 0.13]),
  )
  stage.panels(side, reveals, shadow, 'opacity=".35"')
  stage.panels(
    side,
    glass.flatMap((panel) => barsOf(panel, style.bars)),
    stage.tone(style.frame, 0.9),
  )
}

/** A door with two leaves; `festive` hangs red scrolls beside it. */
export function door(stage: Stage, side: Side, panel: Panel, colour: string, festive = false) {
  if (!isSeen(stage, side)) return
  const [along, up, width, height] = panel
  stage.panels(side, [[along - 0.14, up, width + 0.28, height + 0.16]], stage.tone(darker(colour, 0.35), 0.6))
  stage.panels(side, [panel], stage.tone(colour, 0.75))
  const half = width / 2
  // Two fields on each leaf with a margin of 0.12, which needs a door wider than 0.48. At a width
  // of 1.6 the fields are 0.56 wide and start at 0.12 and 0.92.
  const fields = [0, 1].flatMap((leaf) =>
    patches(
      [along + leaf * half + 0.12, up + 0.15, half - 0.24, height * 0.36],
      [along + leaf * half + 0.12, up + height * 0.5, half - 0.24, height * 0.42],
    ),
  )
  stage.panels(side, fields, stage.tone(darker(colour, 0.18), 0.65))
  stage.panels(
    side,
    fields.map(([x, y, wide]): Panel => [x, y, wide, 0.05]),
    stage.tone(lighter(colour, 0.25), 0.9),
  )
  stage.panels(side, [[along + half - 0.02, up, 0.04, height]], shadow, 'opacity=".5"')
  // Handles 0.06 wide, so these shifts leave 0.05 on both sides of the middle.
  stage.panels(
    side,
    [-0.11, 0.05].map((shift): Panel => [along + half + shift, up + height * 0.42, 0.06, 0.2]),
    '#e0b764',
  )
  if (!festive) return
  // The upright scrolls keep 0.24 from the door, which clears its surround of 0.14. They must stay
  // the first two, as the marks below go on those alone.
  const scrolls = patches(
    [along - 0.52, up + 0.35, 0.28, height - 0.5],
    [along + width + 0.24, up + 0.35, 0.28, height - 0.5],
    [along - 0.1, up + height + 0.24, width + 0.2, 0.28],
  )
  stage.panels(side, scrolls, stage.tone('#c9402f', 0.9))
  const signs = scrolls
    .slice(0, 2)
    .flatMap(([x, y, wide, high]) =>
      [0, 1, 2, 3, 4].map((row): Panel => [
        x + wide * 0.28,
        y + high * (0.06 + row * 0.19),
        wide * 0.44,
        high * 0.11,
      ]),
    )
  stage.panels(side, signs, '#f3cf7a', 'opacity=".85"')
}

/** A railing along a side: posts, slats and a hand rail, or glass. */
export function railing(stage: Stage, side: Side, colour: string, glass = false) {
  const height = 1.05
  if (glass) stage.panels(side, [[0, 0.08, side.width, height - 0.1]], '#dcecf0', 'opacity=".45"')
  // At least one gap, since the posts divide by `count`. A side of 4 metres gets 20 gaps and 21
  // posts, or with glass 3 gaps and 4 posts.
  const count = Math.max(1, Math.round(side.width / (glass ? 1.3 : 0.2)))
  const posts = Array.from({ length: count + 1 }, (_, index) => {
    const along = (index / count) * side.width
    return [side.at(along, 0), side.at(along, height)]
  })
  stage.lines(posts, stage.tone(colour, 0.8), glass ? 0.05 : 0.045)
  stage.lines([[side.at(0, height), side.at(side.width, height)]], stage.tone(colour, 1), 0.1)
  stage.lines([[side.at(0, 0.1), side.at(side.width, 0.1)]], stage.tone(colour, 0.6), 0.06)
}

/** A red lantern that hangs from a place. */
export function lantern(stage: Stage, place: Place, size = 0.5) {
  const { x, y, metre } = stage.stand(place)
  const radius = size * metre * 0.5
  const { picture, light } = stage
  const middle = y + radius * 1.5
  if (light.evening)
    picture.path(oval(x, middle, radius * 4), picture.gradient(['#ff9a5c88', '#ff9a5c00'], 'out'))
  // The cord goes first and runs through behind the body. It ends at 3.6 radii, the body at 2.35,
  // and the rest hangs out below as a tassel.
  picture.stroke(`M${Math.round(x)} ${Math.round(y)}v${Math.round(radius * 3.6)}`, '#d9a441', radius * 0.2)
  picture.path(oval(x, middle, radius, radius * 0.85), light.evening ? '#f0573a' : stage.tone('#d23c2c', 0.9))
  picture.path(oval(x - radius * 0.3, middle, radius * 0.3, radius * 0.7), '#ffb08a', 'opacity=".55"')
}
