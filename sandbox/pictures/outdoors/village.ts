/*
 * Paints a whole village scene, from the far hills down to the leaves before the viewer. The stage
 * and its camera come first, then the land in bands from far to near, then the river or lane, the
 * wood, the houses with their trees, and the foreground. The bands rely on this order, because
 * each is filled down to the bottom of the picture and the next one covers the surplus. One random
 * position for the river or lane also decides which building plots stay free.
 */
import { type Place, trace } from '../draw/camera'
import { darker } from '../draw/colour'
import { curve, type Picture } from '../draw/picture'
import { foliage, greens, tree } from '../draw/plants'
import type { Stage } from '../draw/stage'
import { cottage, villageLooks } from './cottage'
import { lane, river } from './lane'
import { foreground, outdoors } from './setting'
import { fromBack, type Thing } from './yard'

/**
 * For each crop the colour of the field, then that of its furrows. The keys form the type Crop, so
 * a new crop needs both colours.
 */
const crops = {
  rape: ['#e9c53f', '#cfae33'],
  rice: ['#9cc25e', '#7fab4e'],
  wheat: ['#dcc07a', '#c2a25a'],
  tea: ['#6a9c5b', '#4f8250'],
  water: ['#b3d0d4', '#9bbec6'],
} as const
type Crop = keyof typeof crops

/** The edge of a field: a line across the picture that follows the land. */
function edge(stage: Stage, z: number, phase: number) {
  const { camera, picture } = stage
  // Points every 7 metres from x -154 to 154. The two waves depend on x and phase alone, so edges
  // with the same phase run parallel and don't cross.
  const places = Array.from({ length: 45 }, (_, index): Place => {
    const x = -154 + index * 7
    return [x, 0, z + Math.sin(x / 15 + phase) * 2.4 + Math.sin(x / 7 + phase) * 0.7]
  })
  const margin = 60 * camera.scaleAt([0, 0, z])
  const seen = places.map((place) => camera.see(place))
  // Keeps points up to 21 metres (60 * 0.35) outside the picture on both sides, so that the curve
  // starts and ends out of sight.
  return curve(seen.filter(([x]) => x > -margin * 0.35 && x < picture.width + margin * 0.35))
}

/** Fields one before the other; the nearest is painted last. */
function fields(stage: Stage, near: number, far: number, kinds: readonly Crop[], rows: number) {
  const { picture } = stage
  const phase = picture.random.between(0, 6)
  // The first kind lies furthest away. Five kinds between -44 and -8 are 7.2 deep each, with their
  // far edges at -8, -15.2, -22.4, -29.6 and -36.8.
  const deep = (far - near) / kinds.length
  kinds.forEach((kind, index) => {
    const z = far - index * deep
    const [colour, line] = crops[kind]
    const top = edge(stage, z, phase)
    picture.path(`${top}V${picture.height}H0z`, stage.tone(colour, 0.85))
    const metre = stage.camera.scaleAt([0, 0, z])
    // Ends only this field; the next kind still follows. Distant fields pass 0 and get neither a
    // border nor furrows.
    if (!rows) return
    picture.stroke(top, stage.tone(darker('#7f9c57', 0.15), 0.4), metre * 0.5)
    const furrows = Array.from({ length: rows }, (_, row) =>
      edge(stage, z - (deep * (row + 1)) / (rows + 1), phase),
    )
    picture.stroke(furrows.join(''), stage.tone(line, 0.7), metre * 0.35)
  })
}

/** The wooded slope behind the houses. */
function wood(stage: Stage, z: number, high: number) {
  const { picture, camera } = stage
  const { random } = picture
  const metre = camera.scaleAt([0, 0, z])
  const crowns = Array.from({ length: 16 }, (_, index) => {
    // Sixteen crowns over fifteen gaps, so the first and last stand about at the edges of the
    // picture and no end of the wood shows.
    const x = (picture.width * (index + random.between(-0.2, 0.2))) / 15
    const radius = metre * high * random.between(0.4, 0.62)
    return [x, camera.see([0, 0, z])[1] - radius * random.between(0.2, 0.9), radius, radius * 0.9] as const
  })
  const leaves = random.pick(greens)
  const upper = crowns.map(
    ([x, y, wide, tall]) => [x - wide * 0.14, y - tall * 0.2, wide * 0.72, tall * 0.68] as const,
  )
  foliage(picture, crowns, stage.tone(darker(leaves, 0.2), 0.4), metre * 0.9)
  foliage(picture, upper, stage.tone(leaves, 0.7), metre * 0.9)
}

/** A village between hills and fields, seen from the slope across. */
export function village(picture: Picture) {
  const { random, portrait } = picture
  const half = portrait ? 15 : 23
  const stage = outdoors(
    picture,
    {
      middle: 0,
      distance: 58,
      height: random.between(13, 20),
      turn: random.pick([-1, 1]) * random.between(0.12, 0.38),
      show: trace([-half, 0, -20], [half, 0, -20], [0, 9, 24]),
      frame: [0, 0.3, 1, 0.66],
    },
    { rise: random.between(420, 640) },
  )
  // Shuffled once for both uses: the first two also appear among the distant fields.
  const kinds = random.shuffle<Crop>(['rape', 'rice', 'wheat', 'tea', 'water'])
  fields(stage, 42, 120, ['rice', kinds[0], 'tea', kinds[1]], 0)
  fields(stage, -9, 35, ['rice'], 0)
  fields(stage, -44, -8, kinds, 3)
  const middle = random.between(-7, 7)
  if (random.cycle([true, false])) river(stage, -48, 41, middle)
  else lane(stage, -46, 8, middle)
  wood(stage, 36, random.between(7, 11))

  const look = random.cycle(villageLooks)
  // Two staggered rows of five plots, the rear at z 21 or 23 and the front at 4 or 7, with the
  // front ones set 7 to the right so that they stand in the gaps.
  const plots = [-32, -18, -4, 10, 24].flatMap((x, index) => [
    [x, 21 + (index % 2) * 2],
    [x + 7, 4 + (index % 2) * 3],
  ])
  // Front plots need more room around the river or lane than rear ones. With middle at 0 the plots
  // at x -4 and 3 drop out and eight remain, of which six are used.
  const free = plots.filter(([x, z]) => Math.abs(x - middle) > (z < 15 ? 9 : 7))
  const houses = random
    .shuffle(free)
    .slice(0, 6)
    .map(([x, z]): Thing => ({
      at: [x + random.between(-1.5, 1.5), 0, z],
      draw: (at) => cottage(stage, at, look),
    }))
  const trees = [-38, -25, -11, 17, 31].map((x): Thing => ({
    at: [x + random.between(-2, 2), 0, random.pick([-2, 15])],
    // Height and leaves are picked when the tree is painted, so they depend on the order in which
    // fromBack calls draw.
    draw: (at) => tree(stage, stage.stand(at), { height: random.between(5, 8), leaves: random.pick(greens) }),
  }))
  fromBack(stage, [...houses, ...trees])
  foreground(stage)
}
