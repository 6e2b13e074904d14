import type { Place } from '../draw/camera'
import { darker, lighter, mix } from '../draw/colour'
import { oval, type Picture } from '../draw/picture'
import { foliage, greens, sunlit, tree } from '../draw/plants'
import { gableRoof } from '../draw/roof'
import { shadow, type Stage } from '../draw/stage'
import { sidesOf } from './house'
import { outdoors } from './setting'
import { fromBack, type Thing } from './yard'

const roofs = ['#56606b', '#a9583f', '#4f5962', '#7b6a5c', '#5a6d7c'] as const
const plasters = ['#f6f2ea', '#f2e0c0', '#e9e7e0', '#e6c9ad'] as const

/** A house seen from afar: walls, a few windows and its roof. */
function cottage(stage: Stage, [x, , z]: Place) {
  const { random } = stage.picture
  const floors = random.whole(1, 3)
  const [width, depth, height] = [random.between(8, 12), 7, floors * 3 + 0.4]
  const body = { x: x - width / 2, y: 0, z, width, height, depth }
  const [wall, roof] = [random.pick(plasters), random.pick(roofs)]
  stage.groundShadow(body)
  stage.box(body, wall)
  const { front, left, right } = sidesOf(body)
  const panes = Array.from({ length: floors }, (_, floor) =>
    [0.12, 0.42, 0.72].map((share) => [width * share, floor * 3 + 1.1, width * 0.16, 1.5] as const),
  )
  const glass = stage.light.evening ? '#ffd58a' : stage.tone('#5f7f90', 0.7)
  stage.panels(front, panes.flat(), glass)
  const end = stage.camera.eye[0] > x ? right : left
  stage.panels(end, panes.map(([[, up]]) => [depth * 0.4, up, 1.3, 1.5] as const), glass, 'opacity=".8"')
  stage.panels(front, [[0, height - 0.7, width, 0.7]], shadow, 'opacity=".2"')
  gableRoof(stage, { ...body, y: height, rise: 2.3, eaves: 0.7, colour: roof, wall, tile: 0.9 })
}

const crops = {
  rape: ['#e9c53f', '#c9a92f'],
  rice: ['#8dba55', '#6f9f45'],
  wheat: ['#d9b968', '#bd9a4c'],
  tea: ['#5f9455', '#467a49'],
  water: ['#a9c9cf', '#8fb3bd'],
} as const

/** Terraces that follow the land in curves; the nearest lies lowest. */
function fields(stage: Stage, from: number, to: number) {
  const { random, width } = stage.picture
  const kinds = random.shuffle(Object.keys(crops) as (keyof typeof crops)[])
  const phase = random.between(0, 6)
  const edge = (z: number) =>
    Array.from({ length: 15 }, (_, index): Place => {
      const x = -60 + index * 9.5
      return [x, 0, z + Math.sin(x / 14 + phase) * 2.6 + Math.sin(x / 6) * 0.6]
    })
  const bands = 6
  const deep = (to - from) / bands
  void width
  for (let band = bands - 1; band >= 0; band--) {
    const [near, far] = [from + band * deep, from + (band + 1) * deep]
    const [colour, line] = crops[kinds[band % kinds.length]]
    stage.paint([[...edge(far), ...edge(near).reverse()]], stage.tone(colour, 0.85))
    const rows = [0.2, 0.4, 0.6, 0.8].map((share) => edge(near + deep * share))
    stage.lines(rows, stage.tone(line, 0.7), 0.3, 'opacity=".7"')
    stage.lines([edge(near)], stage.tone(darker('#7f9c57', 0.15), 0.4), 0.55)
  }
}

/** A lane that winds from the foreground to the houses. */
function lane(stage: Stage, from: number, to: number, middle: number) {
  const at = (share: number) => middle + Math.sin(share * 4.2) * 9 * (1 - share)
  const side = (way: number) =>
    Array.from({ length: 12 }, (_, index): Place => {
      const share = index / 11
      return [at(share) + way * 1.5, 0, from + (to - from) * share]
    })
  stage.paint([[...side(-1), ...side(1).reverse()]], stage.tone('#e2d8c3', 0.9))
}

/** A village between hills and fields, seen from the slope across. */
export function village(picture: Picture) {
  const { random } = picture
  const stage = outdoors(
    picture,
    {
      middle: 0, distance: 62, height: random.between(15, 20), turn: random.pick([-1, 1]) * random.between(0.15, 0.35),
      show: picture.portrait ? [[-15, 0, -26], [15, 0, -26], [0, 9, 24]] : [[-24, 0, -24], [24, 0, -24], [0, 9, 24]],
      frame: [0, 0.3, 1, picture.portrait ? 0.62 : 0.68],
    },
    { grass: random.pick(['#8fae6c', '#9bb06a']) },
  )
  fields(stage, -44, -5)
  lane(stage, -46, 4, random.between(-6, 6))
  const plots = [[-27, 22], [-12, 24], [4, 21], [20, 23], [-20, 7], [-4, 9], [12, 6], [27, 8]]
  const houses = random.shuffle(plots).slice(0, 7).map(([x, z]): Thing => ({ at: [x + random.between(-1.5, 1.5), 0, z], draw: (at) => cottage(stage, at) }))
  const trees = Array.from({ length: 9 }, (_, index): Thing => ({
    at: [-34 + index * 8.5 + random.between(-2, 2), 0, random.pick([0, 16, 31])],
    draw: (at) => tree(stage, stage.stand(at), { height: random.between(5, 8), leaves: random.pick(greens) }),
  }))
  fromBack(stage, [...houses, ...trees])
  foreground(stage)
}

/** Leaves close to the viewer, in the lower corners. */
export function foreground(stage: Stage) {
  const { picture } = stage
  const { width, height, random } = picture
  const leaves = random.pick(greens)
  const side = random.pick([0, 1])
  const size = Math.min(width, height) * 0.13
  const clumps = [[0, 0, 1], [0.9, 0.35, 0.75], [1.7, 0.62, 0.5]].map(([along, down, share]) => [
    side ? width - along * size : along * size,
    height + down * size * 0.5 - size * 0.1,
    size * share,
  ] as const)
  foliage(picture, clumps, stage.tone(darker(leaves, 0.35), 0.2), size * 0.16)
  const light = clumps.map(([x, y, radius]) => [x - radius * 0.15, y + radius * 0.12, radius * 0.8] as const)
  foliage(picture, light, stage.tone(mix(leaves, sunlit(leaves), 0.2), 0.5), size * 0.14)
  void [oval, lighter]
}
