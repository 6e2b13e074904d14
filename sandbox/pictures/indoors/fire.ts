/*
 * Draws flames and stacked logs straight onto the picture as path text. A place in the room is
 * first turned into a screen point and its scale, so sizes in metres become lengths on the
 * picture. Light parts are drawn over darker ones.
 */
import type { Place } from '../draw/camera'
import { oval, step } from '../draw/picture'
import type { Stage } from '../draw/stage'

/** Flames that stand on a place, and their light around them. */
export function fire(stage: Stage, place: Place, height: number) {
  const { picture } = stage
  const { x, y, metre } = stage.stand(place)
  const size = height * metre
  picture.path(oval(x, y - size * 0.4, size * 2.6), picture.gradient(['#ffb45a99', '#ffb45a00'], 'out'))
  // Starts at the left foot, bends up to the tip and comes down at the right foot: the widths 1.1
  // and 0.9 add up to twice wide, and the two heights cancel out.
  const flame = (right: number, high: number, wide: number) =>
    step('M', x + (right - wide) * size, y) +
    step('q', -wide * 0.3 * size, -high * 0.5 * size, wide * 1.1 * size, -high * size) +
    step('q', wide * 0.4 * size, high * 0.35 * size, wide * 0.9 * size, high * size) +
    'z'
  picture.path(flame(-0.25, 0.75, 0.24) + flame(0.05, 1, 0.3) + flame(0.34, 0.68, 0.22), '#ee7a35')
  picture.path(flame(-0.2, 0.45, 0.15) + flame(0.06, 0.65, 0.19) + flame(0.33, 0.4, 0.13), '#ffd36b')
}

/** Split logs, stacked with their cut ends to the viewer. */
export function logs(stage: Stage, [x, y, z]: Place, columns: number, rows: number) {
  const { picture } = stage
  const size = 0.13
  const ends = Array.from({ length: rows * columns }, (_, index) => {
    const row = Math.floor(index / columns)
    // Odd rows move half a log sideways, and the factor 0.92 lets rows sink into each other like
    // round logs.
    return stage.stand([
      x + (index % columns) * size + (row % 2) * size * 0.5,
      y + size * (row + 0.5) * 0.92,
      z,
    ])
  })
  const rings = (share: number) => ends.map((end) => oval(end.x, end.y, end.metre * size * share)).join('')
  picture.path(rings(0.5), stage.tone('#6f4d38', 0.5))
  picture.path(rings(0.4), stage.tone('#d9b07c', 0.9))
  picture.path(rings(0.18), stage.tone('#b98453', 0.8))
}
