/*
 * Draws potted plants at a place in the room. A plant for the floor gets a shadow, a turned pot
 * and one of three kinds of leaves; a small one gets a pot and a tuft of bush. Pots are solid
 * shapes in room measures, while leaves are flat paths in picture units, so stand turns the top of
 * the pot into a picture point and a scale first. Each kind of leaves layers a dim shape at the
 * back under brighter ones.
 */
import type { Place } from '../draw/camera'
import { darker } from '../draw/colour'
import { route, step, trail } from '../draw/picture'
import { bushes, foliage, greens, type Spot, sunlit } from '../draw/plants'
import type { Stage } from '../draw/stage'
import { profile, shadowUnder, turned } from '../draw/turned'

/** Leaves that grow out of a pot; `size` is their height on the picture. */
type Leaves = (stage: Stage, spot: Spot, size: number) => void

/** Broad leaves that spread like a fan. */
const fan: Leaves = (stage, { x, y }, size) => {
  // One path for six leaves, spread about 60 degrees to each side of upright. The two in the
  // middle reach 0.87 of the size, the outermost 0.67.
  const leaves = (turn: number, colour: string) => {
    const line = Array.from({ length: 6 }, (_, index) => {
      const angle = -Math.PI / 2 + (index - 2.5) * 0.42 + turn
      const reach = size * (0.92 - Math.abs(index - 2.5) * 0.1)
      const [tipX, tipY] = [Math.cos(angle) * reach, Math.sin(angle) * reach]
      // Control point at 62 percent of the leaf, moved sideways by a fifth of its length; way
      // picks the side, which gives the leaf its belly.
      const bend = (way: number) => [tipX * 0.62 - way * tipY * 0.2, tipY * 0.62 + way * tipX * 0.2]
      const [out, home] = [bend(1), bend(-1)]
      return (
        step('M', x, y) +
        step('q', out[0], out[1], tipX, tipY) +
        step('q', home[0] - tipX, home[1] - tipY, -tipX, -tipY)
      )
    })
    stage.picture.path(line.join(''), colour)
  }
  leaves(0.2, stage.tone('#3f7355', 0.4))
  leaves(-0.06, stage.tone('#63985f', 0.9))
}

/** A small tree with a round crown. */
const standard: Leaves = (stage, { x, y }, size) => {
  const { picture } = stage
  // Three overlapping balls. A larger shift moves them up and to the left and a smaller share
  // shrinks them, so each brighter layer sits as a highlight on the one below.
  const crown = (shift: number, share: number) =>
    [
      [0, -0.72, 0.24],
      [-0.16, -0.56, 0.2],
      [0.17, -0.54, 0.2],
    ].map(
      ([right, up, radius]) =>
        [
          x + (right - shift) * size,
          y + (up - shift) * size,
          radius * share * size,
          radius * share * size,
        ] as const,
    )
  // The trunk ends at 0.6 of the size, inside the crown, which is drawn afterwards and hides its
  // end.
  picture.stroke(
    route([trail([x, y], [x - size * 0.02, y - size * 0.6])], false),
    stage.tone('#7d6650', 0.6),
    size * 0.035,
  )
  foliage(picture, crown(0, 1), stage.tone(darker('#5f8f5a', 0.2), 0.4), size * 0.07)
  foliage(picture, crown(0.035, 0.68), stage.tone('#6f9f5f', 0.85), size * 0.06)
  foliage(picture, crown(0.07, 0.3), stage.tone(sunlit('#7fab5f'), 1), size * 0.05)
}

/** Upright blades with a pale edge. */
const blades: Leaves = (stage, { x, y }, size) => {
  // One curve up to the tip and one down again. The heights cancel out, so the blade ends level
  // with its start and z closes the foot.
  const blade = (lean: number, high: number, wide: number) =>
    step('M', x + lean * size * 0.25 - wide * size, y) +
    step('q', (lean * 0.2 - 0.03) * size, -high * size * 0.6, lean * 0.55 * size, -high * size) +
    step('q', (0.06 + wide) * size, high * size * 0.5, (wide * 2 - lean * 0.45) * size, high * size) +
    'z'
  // Outer blades are shorter, and every second one loses another 0.12: the heights are 0.6, 0.605,
  // 0.85, 0.61 and 0.6 before share scales them.
  const set = (shift: number, share: number) =>
    [-0.5, -0.25, 0, 0.24, 0.5]
      .map((lean, index) =>
        blade(lean + shift, (0.85 - Math.abs(lean) * 0.5 - (index % 2) * 0.12) * share, 0.045),
      )
      .join('')
  stage.picture.path(set(0.1, 0.9), stage.tone('#40705a', 0.4))
  stage.picture.path(
    set(0, 1),
    stage.tone('#6a9b68', 0.85),
    `stroke="${stage.tone('#cfd68f', 0.9)}" stroke-width="${Math.max(1, Math.round(size * 0.012))}"`,
  )
}

/** A plant that stands on the floor. */
export function housePlant(stage: Stage, [x, y, z]: Place, height: number, pot: string) {
  const kind = stage.picture.random.pick([fan, standard, blades])
  shadowUnder(stage, [x, y, z], 0.2, 0.16)
  turned(stage, [x, y, z], profile([0.12, 0], [0.19, height * 0.24], [0.19, height * 0.28]), pot, '#5b4637')
  // The leaves start just under the rim, at 0.27 of the height against 0.28, and are 0.72 high, so
  // pot and leaves together come to about the height asked for.
  const spot = stage.stand([x, y + height * 0.27, z])
  kind(stage, spot, height * 0.72 * spot.metre)
}

export function smallPlant(stage: Stage, [x, y, z]: Place, pot: string) {
  turned(stage, [x, y, z], profile([0.05, 0], [0.075, 0.12]), pot, '#5b4637')
  bushes(stage, [stage.stand([x, y + 0.13, z])], 0.12, stage.picture.random.pick(greens))
}
