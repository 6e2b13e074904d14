/*
 * Paints the flat ways through the scene, a path or a river, as one winding outline filled with
 * colour. That outline lies on the ground at height 0 and goes through the camera, while the
 * bridge and the boat are drawn directly in screen units, scaled by the metre that their place on
 * the stage gives. The river goes down first, then the bridge, then the nearer boat, because later
 * shapes cover earlier ones.
 */
import type { Place } from '../draw/camera'
import { darker } from '../draw/colour'
import { closedCurve, route, step } from '../draw/picture'
import type { Stage } from '../draw/stage'

/** A winding strip that leads from the foreground to a place between the houses. */
function strip(stage: Stage, from: number, to: number, middle: number, width: number) {
  const side = (way: number) =>
    Array.from({ length: 9 }, (_, index): Place => {
      const share = index / 8
      // The sway fades with 1 - share, so both ends stay centred on middle. A quarter of the way
      // along it is sin(1.05) * 9 * 0.75, about 5.9 to the right.
      return [
        middle + Math.sin(share * 4.2) * 9 * (1 - share) + way * width * 0.5,
        0,
        from + (to - from) * share,
      ]
    })
  // The second edge is reversed so that the outline returns along it; otherwise the two edges
  // would be joined crosswise.
  return closedCurve(stage.camera.outline([...side(-1), ...side(1).reverse()]))
}

export function lane(stage: Stage, from: number, to: number, middle: number) {
  stage.picture.path(strip(stage, from, to, middle, 3.4), stage.tone('#e6dcc7', 0.9))
}

/** A river under a stone bridge, with a boat on it. */
export function river(stage: Stage, from: number, to: number, middle: number) {
  const { picture, light } = stage
  picture.path(strip(stage, from, to, middle, 9.5), stage.tone('#8f9a6a', 0.5))
  picture.path(
    strip(stage, from, to, middle, 8),
    picture.gradient([light.sky[1], stage.tone('#6aa3ad', 0.7)]),
  )
  bridge(stage, [middle + 1.5, 0, -5])
  boat(stage, [middle + 5, 0, -19])
}

function bridge(stage: Stage, place: Place) {
  const { x, y, metre } = stage.stand(place)
  const [half, rise, arch] = [metre * 7.5, metre * 3.6, metre * 3]
  const deck = step('M', x - half, y) + step('q', half * 0.6, -rise, half, -rise) + step('t', half, rise)
  // Continues the deck outline along the foot and back over the arch, so the opening stays free of
  // stone and the dark shape painted before it shows through.
  const opening = step('H', x + arch) + step('a', arch, arch * 0.85, 0, 0, 0, -arch * 2, 0) + 'z'
  const { picture } = stage
  picture.path(
    step('M', x - arch, y) + step('a', arch, arch * 0.85, 0, 0, 1, arch * 2, 0) + 'z',
    stage.tone('#41606b', 0.3),
  )
  picture.path(deck + opening, stage.tone('#c9c2b2', 0.8))
  picture.stroke(deck, stage.tone('#e9e3d5', 1), metre * 0.45)
  picture.stroke(
    step('M', x - arch, y) + step('a', arch, arch * 0.85, 0, 0, 1, arch * 2, 0),
    stage.tone('#9c978a', 0.5),
    metre * 0.3,
  )
}

function boat(stage: Stage, place: Place) {
  const { x, y, metre } = stage.stand(place)
  const at = (right: number, up: number) => [x + right * metre, y - up * metre] as const
  const hull = [at(-2.6, 0.7), at(-1.9, 0), at(1.8, 0), at(2.6, 0.75), at(1.5, 0.5), at(-1.6, 0.5)]
  stage.picture.path(route([hull]), stage.tone('#5a4638', 0.5))
  const roof = step('M', ...at(-1, 0.5)) + step('q', metre, -metre * 1.5, metre * 2, 0) + 'z'
  stage.picture.path(roof, stage.tone(darker('#a98a5e', 0.1), 0.8))
}
