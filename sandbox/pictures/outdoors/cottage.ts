/*
 * Draws one simple house at a given place, with colours taken from a village look so that
 * neighbours match without being equal. The size is drawn at random, and the walls, openings and
 * roof are all measured from the resulting body. Painting starts with the shadow and walls and
 * ends with the roof, since later layers cover earlier ones. The tile size also acts as a level of
 * detail: below 1, the windows get frames and bars.
 */
import type { Place } from '../draw/camera'
import { gableRoof } from '../draw/roof'
import { type Panel, shadow, type Stage } from '../draw/stage'
import { sidesOf } from './house'

interface VillageLook {
  walls: readonly string[]
  roofs: readonly string[]
}

/** The houses of one village resemble each other. */
export const villageLooks: readonly VillageLook[] = [
  { walls: ['#f7f5ef', '#efece4'], roofs: ['#4f5962', '#5a646d'] },
  { walls: ['#f2e0c0', '#f6f2ea', '#e9cfb4'], roofs: ['#a9583f', '#b5694a', '#56606b'] },
  { walls: ['#e0bd8f', '#d6ab7c', '#efe2cb'], roofs: ['#6d6259', '#7b6a5c'] },
]

/** A house seen from afar: walls, windows, a door and its roof. Narrow tiles suit one that stands nearer. */
export function cottage(stage: Stage, [x, y, z]: Place, look: VillageLook, tile = 1.1) {
  const { random } = stage.picture
  const floors = random.pick([1, 2, 2, 3])
  const [width, depth, height] = [random.between(8.5, 12), 7, floors * 3 + 0.4]
  // The place marks the middle of the front at ground level, whereas a box starts at its left
  // edge, hence the half width.
  const body = { x: x - width / 2, y, z, width, height, depth }
  const [wall, colour] = [random.pick(look.walls), random.pick(look.roofs)]
  stage.groundShadow(body, 0.25, y)
  stage.box(body, wall, { underside: false })
  const { front, left, right } = sidesOf(body)
  // One gable end can be seen from the eye: the right one when the eye stands further right than
  // the house.
  const end = stage.camera.eye[0] > x ? right : left
  const storeys = Array.from({ length: floors }, (_, floor) => floor * 3 + 1.1)
  // The ground floor, where floor is 0, drops the middle window because the door takes that spot.
  // Two floors give 2 + 3 = 5 windows.
  const panes = storeys.flatMap((up, floor) =>
    [0.12, 0.42, 0.72]
      .filter((share) => floor || share !== 0.42)
      .map((share): Panel => [width * share, up, width * 0.16, 1.5]),
  )
  const endPanes = storeys.map((up): Panel => [depth * 0.4, up, 1.3, 1.5])
  const glass = stage.light.evening ? '#ffd58a' : stage.tone('#5f7f90', 0.7)
  // Frames are 0.14 larger on each side and have to lie under the glass, while the bars further
  // down lie over it; hence two separate tests.
  if (tile < 1) {
    const frame = ([along, up, wide, high]: Panel): Panel => [
      along - 0.14,
      up - 0.14,
      wide + 0.28,
      high + 0.28,
    ]
    stage.panels(front, panes.map(frame), stage.tone('#fbf7ec', 0.95))
  }
  stage.panels(front, panes, glass)
  stage.panels(end, endPanes, glass, 'opacity=".8"')
  if (tile < 1) {
    const bars = panes.map(([along, up, wide, high]): Panel => [along + wide / 2 - 0.05, up, 0.1, high])
    stage.panels(front, bars, stage.tone('#fbf7ec', 0.95))
  }
  stage.panels(front, [[width * 0.43, 0, width * 0.14, 2.4]], stage.tone('#7a4a30', 0.7))
  // A band of shade under the eaves, painted before the roof.
  stage.panels(front, [[0, height - 0.7, width, 0.7]], shadow, 'opacity=".2"')
  gableRoof(stage, { ...body, y: y + height, rise: 2.3, eaves: 0.7, colour, wall, tile })
}
