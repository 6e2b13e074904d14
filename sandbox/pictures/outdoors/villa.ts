/*
 * Builds a plastered house with a projecting bay and returns its outline, its entrance and a
 * function that paints it. Colours, width, the place of the bay and the kind of roof are chosen
 * once, before any painting, and the painter only reads them. The main body and its roof come
 * first, then the bay with its own gable, and the porch last, because each of these stands in
 * front of the one before.
 */
import { windows } from '../draw/openings'
import type { Random } from '../draw/random'
import { frontGable, gableRoof, hipRoof } from '../draw/roof'
import type { Panel } from '../draw/stage'
import {
  eavesShadow,
  FLOOR,
  type House,
  type HouseLook,
  PLINTH,
  porch,
  sidesOf,
  walls,
  wallShadow,
  windowRow,
} from './house'

const looks: HouseLook[] = [
  {
    wall: '#f6f2ea',
    base: '#b4aea4',
    trim: '#e6dfd3',
    roof: '#56606b',
    door: '#7a4a30',
    windows: { frame: '#4a4440', bars: 'cross', sill: '#e4ddd0' },
    curled: true,
  },
  {
    wall: '#f2e0c0',
    base: '#c3a27f',
    trim: '#fbf5e8',
    roof: '#a9583f',
    door: '#6f4630',
    windows: { frame: '#f8f3e7', bars: 'cross', sill: '#fbf6ea' },
  },
  {
    wall: '#ecebe6',
    base: '#8d9196',
    trim: '#dddedd',
    roof: '#47515c',
    door: '#4c4038',
    windows: { frame: '#3a3f45', bars: 'plain' },
  },
  {
    wall: '#e9cfb4',
    base: '#a98468',
    trim: '#f6ecdc',
    roof: '#5a6d7c',
    door: '#5c3b2a',
    windows: { frame: '#6d4c38', bars: 'plain', sill: '#f6ecdc' },
  },
]

/** A plastered house of two or three floors with a gabled part and a porch that carries a balcony. */
export function villa(random: Random, floors: number): House {
  const look = random.pick(looks)
  const width = floors === 3 ? random.between(11, 13) : random.between(13, 15.5)
  const depth = 9
  const height = PLINTH + floors * FLOOR
  const body = { x: 0, y: 0, z: 0, width, height, depth }
  const bayWidth = 4.3
  // The bay sits near the left end, in the centre or near the right end: with a width of 14 it
  // starts at 1.2, 4.85 or 8.5. It ends 0.1 below the top of the body, and its back touches the
  // front wall.
  const bay = {
    x: random.pick([1.2, (width - bayWidth) / 2, width - bayWidth - 1.2]),
    y: 0,
    z: -1.5,
    width: bayWidth,
    height: height - 0.1,
    depth: 1.5,
  }
  const storeys = Array.from({ length: floors }, (_, floor) => floor)
  const { front, left, right } = sidesOf(body)
  const addRoof = random.pick([gableRoof, hipRoof])
  const festive = random.chance(0.6)

  const draw: House['draw'] = (stage) => {
    stage.groundShadow(body)
    // Reaches out to z -3.4 but is only one floor high, for the porch rather than for the whole
    // bay.
    stage.groundShadow({ ...bay, height: FLOOR, z: -3.4, depth: 3.4 })
    walls(stage, body, look)
    eavesShadow(stage, front, 0.85)
    for (const side of [left, right])
      windows(
        stage,
        side,
        storeys.flatMap((floor) => windowRow(side, floor, 2, 1.2)),
        look.windows,
      )
    // The front is split into the stretches on both sides of the bay, so that no window lands
    // behind it.
    for (const [from, wide] of [
      [0, bay.x],
      [bay.x + bayWidth, width - bay.x - bayWidth],
    ]) {
      // A bay near an end leaves just 1.2 there, too narrow for a window.
      if (wide < 2) continue
      const part = sidesOf({ ...body, x: from, width: wide }).front
      // About one window for every 3.2 metres, but at least one. With a width of 14 and the bay at
      // the left, 8.5 remain and get 3.
      const count = Math.max(1, Math.round(wide / 3.2))
      windows(
        stage,
        part,
        storeys.flatMap((floor) => windowRow(part, floor, count, Math.min(1.9, wide * 0.5))),
        look.windows,
      )
    }
    const bands = storeys.slice(1).map((floor): Panel => [0, PLINTH + floor * FLOOR - 0.1, width, 0.18, 0.05])
    stage.panels(front, bands, stage.tone(look.trim, 0.9))
    wallShadow(stage, front, bay.x + bayWidth, bay.depth, height - 0.85)

    const roof = {
      ...body,
      y: height,
      rise: depth * 0.28,
      eaves: 0.9,
      colour: look.roof,
      wall: look.wall,
      curled: look.curled,
    }
    addRoof(stage, roof)
    walls(stage, bay, look)
    // The ground floor is left out because the porch stands before it. These openings are 2.4
    // wide, centred in the bay, and lose their sill.
    const tall = storeys
      .slice(1)
      .map((floor): Panel => [bayWidth / 2 - 1.2, PLINTH + floor * FLOOR + 0.1, 2.4, 2.45])
    windows(stage, sidesOf(bay).front, tall, { ...look.windows, sill: undefined })
    // The bay's values replace those of the main roof, while eaves and colours carry over. The
    // last argument is the slope of the main roof, its rise over half the depth: 2.52 / 4.5 =
    // 0.56.
    frontGable(stage, { ...roof, ...bay, y: bay.height, rise: bayWidth * 0.3 }, roof.rise / (depth / 2))
    porch(stage, look, bay.x, bay.z, bayWidth, festive)
  }
  return {
    body: { ...body, height: height + depth * 0.28 },
    entrance: bay.x + bayWidth / 2,
    front: -4.2,
    draw,
  }
}
