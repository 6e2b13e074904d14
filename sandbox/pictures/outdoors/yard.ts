/*
 * Draws the yard in front of a house and picks at random which of three layouts it gets. A layout
 * paints its ground straight away and returns the standing things as a list, so the ground is down
 * before anything is drawn on it. The list is then sorted by distance from the camera and drawn
 * from the back, so nearer things cover further ones. Places are x, height and z, and z falls
 * towards the viewer.
 */
import { hen } from '../draw/animals'
import { level, type Place, trace } from '../draw/camera'
import { darker } from '../draw/colour'
import { dressed, person } from '../draw/people'
import { bushes, greens, tree } from '../draw/plants'
import type { Stage } from '../draw/stage'
import type { House } from './house'
import { fence, pottedPlant, teaTable, waterJar } from './props'

/**
 * A flat rectangle on the ground: x and z are its lowest corner, and it reaches to x + width and z
 * + depth.
 */
export interface Area {
  x: number
  z: number
  width: number
  depth: number
}

/** Paved ground with the joints of its slabs. */
export function paving(stage: Stage, area: Area, colour: string, slab = 1) {
  const { x, z, width, depth } = area
  stage.paint([level(x, 0, z, width, depth)], stage.tone(colour, 0.85))
  // These joints start on the near edge itself, while those the other way start one slab in: a
  // width of 3.5 with slabs of 1 gets them at x + 1, x + 2 and x + 3.
  const across = Array.from({ length: Math.floor(depth / slab) }, (_, row) =>
    trace([x, 0, z + row * slab], [x + width, 0, z + row * slab]),
  )
  const along = Array.from({ length: Math.floor(width / slab) }, (_, row) =>
    trace([x + (row + 1) * slab, 0, z], [x + (row + 1) * slab, 0, z + depth]),
  )
  stage.lines([...across, ...along], stage.tone(darker(colour, 0.3), 0.5), slab * 0.022, 'opacity=".45"')
}

/** Stepping stones from the door towards the viewer. */
export function steppingStones(stage: Stage, x: number, front: number, count: number) {
  const stones = Array.from({ length: count }, (_, index): Place[] => {
    // Stones swing 0.15 to either side in turn. With a step of 1.15 and a depth of 0.75, a gap of
    // 0.4 stays between them.
    const [shift, z] = [index % 2 ? 0.15 : -0.15, front - 0.9 - index * 1.15]
    return level(x - 0.75 + shift, 0, z, 1.5, 0.75)
  })
  // The shadows are the same stones moved 0.06 right and nearer. They must come first, so that
  // only their rims show.
  stage.paint(
    stones.map((stone) => stone.map(([right, , away]): Place => [right + 0.06, 0, away - 0.06])),
    darker('#8a9a70', 0.35),
    0.08,
    'opacity=".35"',
  )
  stage.paint(stones, stage.tone('#d8d2c4', 0.9), 0.08)
}

/** Something that stands in the open. */
export interface Thing {
  at: Place
  draw: (at: Place) => void
}

/** Draws the furthest thing first. */
export function fromBack(stage: Stage, things: readonly Thing[]) {
  // Sorts a copy, as the list is readonly; equally distant things keep their order.
  const sorted = [...things].sort(
    (one, other) => stage.camera.distance(other.at) - stage.camera.distance(one.at),
  )
  for (const { at, draw } of sorted) draw(at)
}

const flowerColours = ['#e8798a', '#f2c14e', '#f4f0e6', '#c96bb0', '#e2613e'] as const

/** Flowering bushes along the wall, with a gap at the door. */
function flowerBed(stage: Stage, { body, entrance, front }: House): Thing {
  const { random } = stage.picture
  const z = Math.min(-0.9, front * 0.4)
  // Leaves and blossom are picked only when the bed is drawn, so the order of drawing decides
  // which random values they get.
  const draw = () => {
    const spots = Array.from(
      { length: Math.floor(body.width / 0.95) },
      (_, index) => body.x + 0.6 + index * 0.95,
    )
      .filter((x) => Math.abs(x - entrance) > 2.6)
      .map((x) => stage.stand([x, 0, z]))
    const leaves = random.pick(greens)
    // Counts after the door's gap is cut out: the second, fifth and eighth remaining bush flower,
    // painted again over the plain ones.
    const flowering = spots.filter((_, index) => index % 3 === 1)
    bushes(stage, spots, 0.5, leaves)
    if (flowering.length) bushes(stage, flowering, 0.56, leaves, random.pick(flowerColours))
  }
  return { at: [entrance, 0, z], draw }
}

const people = (stage: Stage, places: Place[]): Thing[] =>
  places.map((at, index) => ({ at, draw: () => person(stage, stage.stand(at), dressed(stage, index)) }))

/**
 * A new layout must also be named in the pick in furnishYard, or it is not chosen.
 */
const yards = {
  lawn(stage: Stage, house: House): Thing[] {
    const { entrance, front, body } = house
    steppingStones(stage, entrance, front, 9)
    // Points to the roomier side of the door: at a width of 10 and an entrance of 7 it is -1,
    // which puts the tree at x = 1.
    const side = entrance > body.width / 2 ? -1 : 1
    return [
      flowerBed(stage, house),
      ...people(
        stage,
        trace([entrance + side * 2.1, 0, front - 1.6], [entrance + side * 2.8, 0, front - 1.8]),
      ),
      {
        at: [entrance + side * 6, 0, front - 3.2],
        draw: (at) => tree(stage, stage.stand(at), { height: 2.6, leaves: greens[2], fruit: '#e8793e' }),
      },
    ]
  },
  paved(stage: Stage, { entrance, front, body }: House): Thing[] {
    // The depth of 5 - front makes the paving end at z = 0, whatever front is.
    paving(stage, { x: -1, z: front - 5, width: body.width + 2, depth: 5 - front }, '#cfc8ba')
    const side = entrance > body.width / 2 ? -1 : 1
    return [
      ...[-1.9, 1.9].map((shift): Thing => ({
        at: [entrance + shift, 0, front - 0.4],
        draw: (at) => pottedPlant(stage, at, 1.1, '#54707c', '#e8798a'),
      })),
      { at: [entrance + side * 4.6, 0, front - 2], draw: (at) => teaTable(stage, at) },
      ...people(stage, [[entrance + side * 6.3, 0, front - 1.5]]),
      { at: [entrance - side * 3.6, 0, front - 1.2], draw: (at) => waterJar(stage, at) },
    ]
  },
  farm(stage: Stage, { entrance, front, body }: House): Thing[] {
    paving(stage, { x: entrance - 1.2, z: front - 9, width: 2.4, depth: 9 }, '#cdbfa6', 0.8)
    const side = entrance > body.width / 2 ? -1 : 1
    return [
      {
        at: [entrance, 0, front - 4.6],
        // Both halves are sorted as one thing by the middle of the gap. That gap is 2.6 wide, so
        // the path of 2.4 fits through.
        draw: () => {
          fence(stage, [-2, 0, front - 4.6], [entrance - 1.3, 0, front - 4.6], '#c49a6a')
          fence(stage, [entrance + 1.3, 0, front - 4.6], [body.width + 2, 0, front - 4.6], '#c49a6a')
        },
      },
      { at: [entrance + side * 2.4, 0, front - 2.6], draw: (at) => hen(stage, at, '#c9793f') },
      { at: [entrance + side * 3.4, 0, front - 3], draw: (at) => hen(stage, at, '#f0e7d8', -1) },
      { at: [entrance - side * 3.2, 0, front - 1], draw: (at) => waterJar(stage, at) },
      ...people(stage, [[entrance - side * 1.9, 0, front - 2.4]]),
    ]
  },
}

/** What lives in front of a house: a garden, a paved yard or a farmyard. */
export function furnishYard(stage: Stage, house: House) {
  const { random } = stage.picture
  fromBack(stage, yards[random.pick(['lawn', 'paved', 'farm'] as const)](stage, house))
}
