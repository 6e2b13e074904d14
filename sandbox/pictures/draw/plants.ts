/*
 * Draws trees, conifers, bushes and bamboo straight in picture coordinates, with y growing
 * downwards and sizes in metres scaled by the spot's `metre`. Each plant is built from a few flat
 * shapes painted dark to bright, so the order of the calls decides what covers what. Trees, bushes
 * and bamboo share the helper for leafy clumps, while fruit and flowers share the one for dots.
 * Trees and bamboo take numbers from the picture's one random source, so adding or moving a draw
 * changes whatever is drawn after it.
 */
import { darker, lighter, mix } from './colour'
import { oval, type Picture, type Point, route, step, trail } from './picture'
import { shadow, type Stage } from './stage'

/** Where a plant stands on the picture, and how large a metre is there. */
export interface Spot {
  x: number
  y: number
  metre: number
}

/**
 * `wide` and `high` reach from the centre to the edge, so the clump spans twice as much.
 */
type Clump = readonly [x: number, y: number, wide: number, high?: number]

export const greens = ['#6f9a52', '#5f8f5a', '#83a453', '#4f8460', '#93a85a'] as const
export const sunlit = (leaves: string) => lighter(mix(leaves, '#e9e27a', 0.28), 0.1)

/** Clumps of leaves as one shape; a dotted edge makes them leafy. */
export function foliage(picture: Picture, clumps: readonly Clump[], colour: string, leaf: number) {
  // Dashes of length 0 show as dots only where line caps are round or square. The gap is about 0.8
  // of the width, so the dots overlap: a leaf of 10 gives dots 10 wide, 8 apart. The minimum of 2
  // keeps the edge from vanishing on distant plants.
  const width = Math.max(2, Math.round(leaf))
  const edge = `stroke="${colour}" stroke-width="${width}" stroke-dasharray="0 ${Math.round(width * 0.8)}"`
  // Only clumps wholly left or right of the picture are dropped; height isn't checked.
  const seen = clumps.filter(([x, , wide]) => x + wide > 0 && x - wide < picture.width)
  picture.path(seen.map(([x, y, wide, high]) => oval(x, y, wide, high)).join(''), colour, edge)
}

/** Dots spread over an oval: fruit, blossoms, pebbles. */
export function dots(
  picture: Picture,
  [x, y, wide, high = wide]: Clump,
  radius: number,
  colour: string,
  count: number,
) {
  // Turning 2.4 radians a step, near the golden angle, keeps dots from lining up in spokes, and
  // the square root spreads them evenly by area. With 22 dots the reach runs from 0.15 to 0.99, so
  // the centres stay inside the oval though the outer dots may stick out. Nothing here is random.
  const line = Array.from({ length: count }, (_, index) => {
    const [angle, reach] = [index * 2.4, Math.sqrt((index + 0.5) / count)]
    return step('M', x + Math.cos(angle) * wide * reach, y + Math.sin(angle) * high * reach) + 'h0'
  })
  picture.stroke(line.join(''), colour, radius * 2)
}

/**
 * The radius is in metres. The oval is shifted right, away from the sun, and has to be painted
 * before the plant that stands on it.
 */
export function footShadow({ picture }: Stage, { x, y, metre }: Spot, radius: number) {
  picture.path(
    oval(x + radius * metre * 0.3, y, radius * metre, radius * metre * 0.17),
    shadow,
    'opacity=".2"',
  )
}

interface TreeStyle {
  height: number
  leaves?: string
  fruit?: string
}

/** A tree with a round crown: dark below, bright where the sun is. */
export function tree(stage: Stage, spot: Spot, { height, leaves = greens[0], fruit }: TreeStyle) {
  const { picture } = stage
  const { random } = picture
  const { x, y, metre } = spot
  // With a height of 5 and a metre of 20, size is 100: the crown's centre is 64 above the foot,
  // and the crown reaches 33 sideways and 30 up and down.
  const size = height * metre
  const [crownX, crownY, wide, high] = [x, y - size * 0.64, size * 0.33, size * 0.3]
  footShadow(stage, spot, height * 0.28)

  const stem = size * 0.026
  const fork = crownY + high * 0.45
  // Half of the trunk as pairs of distance from the middle line and picture y, from the foot up to
  // the tip of a branch. The left side runs up, the notch above the fork joins the two branches,
  // and the reversed right side runs down again.
  const half = trail([stem * 1.5, y], [stem * 0.8, fork], [wide * 0.45, crownY], [wide * 0.38, crownY - stem])
  const trunk = [
    ...half.map(([reach, down]): Point => [x - reach, down]),
    [x, fork - high * 0.3] as Point,
    ...half.reverse().map(([reach, down]): Point => [x + reach, down]),
  ]
  picture.path(route([trunk]), stage.tone('#7d6650', 0.5))

  // Shares of the crown's half-width and half-height, jittered once. All three layers reuse the
  // same clumps, so the light parts sit on the dark ones.
  const clumps = [
    [0, -0.5, 0.6],
    [-0.52, -0.1, 0.5],
    [0.54, -0.12, 0.48],
    [-0.25, 0.32, 0.46],
    [0.34, 0.34, 0.44],
  ].map(([right, down, share]): Required<Clump> => [
    crownX + (right + random.between(-0.1, 0.1)) * wide,
    crownY + (down + random.between(-0.08, 0.08)) * high,
    share * wide * random.between(0.95, 1.15),
    share * high * random.between(1, 1.15),
  ])
  // Moves each clump left and up by a share of its own size, then shrinks it. The brighter the
  // layer, the smaller and the further towards the sun, which leaves a dark rim at the lower
  // right.
  const layer = (right: number, up: number, share: number) =>
    clumps.map(([clumpX, clumpY, across, tall]): Clump => [
      clumpX - right * across,
      clumpY - up * tall,
      across * share,
      tall * share,
    ])
  const leaf = size * 0.055
  foliage(picture, layer(-0.05, -0.1, 0.97), stage.tone(darker(leaves, 0.22), 0.3), leaf)
  foliage(picture, layer(0.12, 0.14, 0.74), stage.tone(leaves, 0.7), leaf)
  foliage(picture, layer(0.3, 0.36, 0.38), stage.tone(sunlit(leaves), 1), leaf * 0.8)
  if (fruit) dots(picture, [crownX, crownY, wide * 0.85, high * 0.85], size * 0.013, stage.tone(fruit), 22)
}

/** A slender tree that narrows upwards. */
export function conifer(stage: Stage, spot: Spot, height: number, leaves = '#4c7a5c') {
  const { x, y, metre } = spot
  const size = height * metre
  footShadow(stage, spot, height * 0.14)
  stage.picture.path(
    route([trail([x - size * 0.015, y], [x + size * 0.015, y], [x, y - size * 0.2])]),
    stage.tone('#7d6650', 0.4),
  )
  // `side` runs from the tip down to 0.09 of the height above the foot. The reach falls back after
  // each wider point (0.09, then 0.06, then 0.13), which makes the tiers. The second, brighter
  // call is narrower and shifted left to the sunny side.
  const shape = (share: number, shift: number) => {
    const side = [0, 0.09, 0.06, 0.13, 0.09, 0.165, 0.12, 0.18].map((reach, index): Point => [
      reach * share * size,
      y - size * (1 - index * 0.13),
    ])
    const left = side.map(([reach, down]): Point => [x - reach + shift, down])
    return route([[...side.map(([reach, down]): Point => [x + reach + shift, down]), ...left.reverse()]])
  }
  stage.picture.path(shape(1, 0), stage.tone(darker(leaves, 0.2), 0.35))
  stage.picture.path(shape(0.58, size * -0.035), stage.tone(leaves, 0.9))
}

/** Round bushes of one kind, in flower if they have a flower's colour. */
export function bushes(
  stage: Stage,
  spots: readonly Spot[],
  radius: number,
  leaves: string = greens[0],
  flowers?: string,
) {
  const { picture } = stage
  const clumps = (...list: (readonly [right: number, up: number, share: number])[]) =>
    spots.flatMap(({ x, y, metre }) => {
      const size = radius * metre
      return list.map(([right, up, share]): Clump => [
        x + right * size,
        y - up * size,
        size * share,
        size * share * 0.8,
      ])
    })
  // Needs at least one spot. The first one sets the leaf size for all bushes, as each layer is a
  // single path with one edge width; spots at very different distances belong in separate calls.
  const leaf = radius * spots[0].metre * 0.26
  const [dark, middle, bright] = [darker(leaves, 0.22), leaves, sunlit(leaves)]
  // Each layer covers all bushes before the next begins, so where neighbours overlap they merge
  // into one hedge instead of hiding each other's light parts.
  foliage(picture, clumps([-0.3, 0.5, 0.6], [0.4, 0.42, 0.5], [0, 0.72, 0.55]), stage.tone(dark, 0.3), leaf)
  foliage(
    picture,
    clumps([-0.34, 0.62, 0.44], [0.32, 0.56, 0.32], [0, 0.84, 0.4]),
    stage.tone(middle, 0.75),
    leaf,
  )
  foliage(picture, clumps([-0.4, 0.84, 0.22], [-0.1, 1.04, 0.22]), stage.tone(bright, 1), leaf * 0.8)
  if (!flowers) return
  for (const [x, y, wide, high] of clumps([0, 0.7, 0.8]))
    dots(picture, [x, y, wide, high], wide * 0.1, stage.tone(flowers), 11)
}

/** Bamboo: stems in a row with bunches of narrow leaves. */
export function bamboo(stage: Stage, { x, y, metre }: Spot, height: number, stems: number) {
  const { picture } = stage
  const { random } = picture
  const size = height * metre
  const canes = Array.from({ length: stems }, (_, index) => {
    // Centres the row on x: four stems stand at -0.45, -0.15, 0.15 and 0.45 metres.
    const foot = x + (index - (stems - 1) / 2) * metre * 0.3
    return { foot, lean: random.between(-0.05, 0.09) * size, high: size * random.between(0.8, 1) }
  })
  const lines = canes.map(({ foot, lean, high }) => trail([foot, y], [foot + lean, y - high]))
  const tufts = canes.map(({ foot }) => [foot, y - size * 0.012, size * 0.035, size * 0.025] as const)
  foliage(picture, tufts, stage.tone('#5c8350', 0.4), size * 0.02)
  picture.stroke(route(lines, false), stage.tone('#86a25b', 0.6), size * 0.014)
  // Both calls draw new random places, so the bright leaves fall between the dark ones rather than
  // on top of them.
  const leaves = (colour: string, bunches: number) => {
    const shapes = canes.flatMap(({ foot, lean, high }) =>
      Array.from({ length: bunches }, (_, index): Point[] => {
        // Splits the upper 0.7 of the cane into equal parts with one leaf somewhere in each. With
        // 5 bunches, the first lies between 0.3 and 0.44 of the way up.
        const up = 0.3 + (0.7 * (index + random.next())) / bunches
        const [fromX, fromY] = [foot + lean * up, y - high * up]
        const [right, down] = [
          random.pick([-1, 1]) * random.between(0.09, 0.15) * size,
          random.between(0.02, 0.07) * size,
        ]
        return trail(
          [fromX, fromY],
          [fromX + right * 0.5, fromY - down * 0.1],
          [fromX + right, fromY + down],
          [fromX + right * 0.35, fromY + down * 0.7],
        )
      }),
    )
    // Leaves are dropped only after their random numbers are drawn, so a cane beside the picture
    // doesn't change the others.
    picture.path(route(shapes.filter(([[from]]) => from > 0 && from < picture.width)), colour)
  }
  leaves(stage.tone('#4f7a4c', 0.4), 6)
  leaves(stage.tone('#86ab5b', 0.9), 5)
}
