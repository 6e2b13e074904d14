import { darker } from '../draw/colour'
import type { Picture } from '../draw/picture'
import type { Panel } from '../draw/stage'
import { turned } from '../draw/turned'
import { floorLamp, frames, housePlant, pendants, rug, sofa, table } from './furniture'
import { decors, glazing, room } from './room'

/** A living room: sofa, low table and a window to the fields. */
export function living(picture: Picture) {
  const { random, portrait } = picture
  const decor = random.cycle(decors)
  const width = portrait ? 3.9 : 5.8
  const { stage, back, height } = room(picture, { width, decor, floor: random.pick(['planks', 'tiles']) })
  const wide = portrait ? 2 : 2.5
  const left = portrait ? 0.95 : random.pick([0.9, 1.6])
  const windowAt: Panel = portrait ? [0.9, 0.95, 2.1, 1.45] : [left + 0.1, 0.95, wide - 0.2, 1.45]
  glazing(stage, back, windowAt, { frame: '#f8f4ea', panes: 3, curtains: decor.feature })
  if (!portrait)
    frames(
      stage,
      back,
      [
        [left + wide + 0.7, 1.3, 0.5, 0.7],
        [left + wide + 1.3, 1.45, 0.4, 0.5],
      ],
      [decor.accent, decor.feature],
      decor.wood,
    )
  rug(stage, left - 0.3, -2.9, wide + 0.6, 1.9, decor.feature)
  sofa(stage, left, -1.15, wide, decor.fabric, [decor.accent, decor.feature, darker(decor.fabric, 0.25)])
  floorLamp(stage, [left - 0.35, 0, -0.5])
  housePlant(stage, [left + wide + 0.45, 0, -0.6], 1.5, decor.accent)
  table(stage, left + wide / 2 - 0.6, -2.4, 1.2, 0.65, 0.4, decor.wood)
  turned(
    stage,
    [left + wide / 2 + 0.1, 0.4, -2.1],
    [
      [0.07, 0],
      [0.1, 0.08],
      [0.05, 0.15],
    ],
    decor.accent,
  )
  pendants(stage, [[width / 2, height - 0.75, -1.9]], height, decor.wood, 0.28)
}
