/*
 * Draws a bathroom by asking room() for the shell, tiling its walls, and then placing fittings in
 * one of two layouts: window and tub, or glazed shower. Each fitting takes the Room and its left
 * edge in metres. The back wall lies at z 0 and z falls towards the viewer, so a box's z is its
 * front edge. Wall finishes come first because the fittings are drawn over them.
 */
import { level, trace } from '../draw/camera'
import { darker, lighter } from '../draw/colour'
import type { Picture } from '../draw/picture'
import { type Box, shadow } from '../draw/stage'
import { profile, shadowUnder, turned } from '../draw/turned'
import { decors } from './decor'
import { roundel, wallTiles } from './finishes'
import { cabinet, rug, stool } from './furniture'
import { glazing } from './glazing'
import { housePlant, smallPlant } from './plants'
import { type Room, room, shadeFloor } from './room'

const WHITE = '#f7f7f3'

/** A washbasin on a cabinet under a round mirror. */
function basin({ stage, decor, back }: Room, x: number, wide: number) {
  const middle = x + wide / 2
  // The second fill is drawn 0.035 smaller by roundel, which leaves the first one as a rim around
  // the glass.
  roundel(stage, back, middle, 1.62, 0.42, [
    stage.tone('#c9a15f', 0.9),
    stage.picture.gradient(['#dfeaec', '#b9cdd3']),
  ])
  // With its foot at 0.32 the cabinet hangs on the wall, and cabinet() gives it no shade on the
  // floor. Its top at 0.76 carries the slab, whose top at 0.8 is where bowl, tap and plant stand.
  cabinet(stage, { x, y: 0.32, z: -0.5, width: wide, height: 0.44, depth: 0.48 }, decor.wood, 2)
  stage.box({ x: x - 0.02, y: 0.76, z: -0.52, width: wide + 0.04, height: 0.04, depth: 0.5 }, '#e9e4da')
  turned(stage, [middle, 0.8, -0.26], profile([0.13, 0], [0.21, 0.12]), WHITE, '#dfe6e6')
  // The tap rises behind the bowl's rim and reaches forward to z -0.18. The bowl spans -0.47 to
  // -0.05, so the spout ends over it.
  stage.lines([trace([middle, 0.8, -0.05], [middle, 1.08, -0.05], [middle, 1.08, -0.18])], '#b98f4f', 0.022)
  smallPlant(stage, [x + wide - 0.1, 0.8, -0.2], decor.accent)
  turned(stage, [x + 0.1, 0.8, -0.2], profile([0.03, 0], [0.03, 0.12], [0.012, 0.16]), decor.accent)
}

function toilet({ stage }: Room, x: number) {
  const soft = (box: Box) => stage.box(box, WHITE, { round: 0.03 })
  shadowUnder(stage, [x + 0.2, 0, -0.45], 0.26)
  // The tank is drawn before the bowl because it stands behind it, from z -0.2 back to -0.05.
  soft({ x: x + 0.02, y: 0.42, z: -0.2, width: 0.36, height: 0.36, depth: 0.15 })
  turned(stage, [x + 0.2, 0, -0.42], profile([0.13, 0], [0.14, 0.2], [0.2, 0.4]), WHITE)
  // Starts at 0.4, where the bowl's profile ends, and is 0.01 wider so that it covers the edge.
  turned(stage, [x + 0.2, 0.4, -0.42], profile([0.21, 0], [0.21, 0.045]), WHITE, '#ffffff')
}

/** A tub that stands free, with a towel over its rim. */
function tub({ stage, decor }: Room, x: number, z: number) {
  const wide = 1.6
  shadeFloor(stage, { x: x + 0.1, z: z + 0.05, width: wide - 0.2, depth: 0.6 })
  stage.box({ x: x + 0.1, y: 0.05, z: z + 0.08, width: wide - 0.2, height: 0.46, depth: 0.55 }, WHITE, {
    round: 0.08,
  })
  stage.box({ x, y: 0.52, z, width: wide, height: 0.05, depth: 0.72 }, '#ffffff', { round: 0.04 })
  // The rim is a closed slab that ends at 0.57. The water is a flat sheet laid 0.005 above it,
  // since it would be hidden at any lower level.
  const water = level(x + 0.1, 0.575, z + 0.1, wide - 0.2, 0.52)
  stage.paint([water], stage.picture.gradient(['#9fc6cc', '#cfe4e4']), 0.04)
  // Hangs 0.05 before the rim's front edge and reaches from 0.2 to 0.6, just above the rim.
  stage.box({ x: x + 1.1, y: 0.2, z: z - 0.05, width: 0.26, height: 0.4, depth: 0.02 }, decor.accent, {
    round: 0.01,
  })
  stage.lines(
    [trace([x + 0.16, 0, z + 0.8], [x + 0.16, 0.9, z + 0.8], [x + 0.16, 0.92, z + 0.5])],
    '#b98f4f',
    0.03,
  )
}

/** A corner behind glass with a rain shower. */
function shower({ stage, decor, height, back }: Room, x: number, wide: number) {
  wallTiles(stage, back, [x, 0.05, wide, height - 0.1], lighter(decor.feature, 0.1), 0.3)
  stage.lines(
    [trace([x + wide / 2, 0.9, -0.05], [x + wide / 2, 2.15, -0.05], [x + wide / 2, 2.2, -0.4])],
    '#b98f4f',
    0.03,
  )
  turned(stage, [x + wide / 2, 2.13, -0.42], profile([0.16, 0], [0.16, 0.03]), '#c9a15f')
  stage.box({ x, y: 0, z: -0.95, width: wide, height: 0.06, depth: 0.95 }, '#e9e4da')
  // Corners go up one side and down the other, from the tray's top at 0.06 to 2.1, so they can be
  // filled as an area and, with the first corner repeated, drawn as a closed outline.
  const pane = (from: readonly [number, number], to: readonly [number, number]) =>
    [
      [from[0], 0.06, from[1]],
      [from[0], 2.1, from[1]],
      [to[0], 2.1, to[1]],
      [to[0], 0.06, to[1]],
    ] as const
  // Just the left and front sides get glass: the caller sets the shower against the right wall,
  // where x + wide equals the room's width.
  const panes = [pane([x, 0], [x, -0.95]), pane([x, -0.95], [x + wide, -0.95])]
  stage.paint(panes, '#dcecee', 0, 'opacity=".32"')
  stage.lines(
    panes.map((corners) => [...corners, corners[0]]),
    stage.tone('#4a4f54', 0.8),
    0.02,
  )
}

/** A tiled bathroom with basin, toilet, and a tub or a shower. */
export function bathroom(picture: Picture) {
  const { random } = picture
  const area = room(picture, {
    decor: random.cycle(decors, 3),
    floor: 'tiles',
    size: 0.8,
    ceiling: random.pick(['plain', 'cove']),
  })
  const { stage, decor, width, back, left, right, height } = area
  const tile = random.pick([
    lighter(decor.feature, 0.35),
    lighter(decor.wall, 0.2),
    lighter(decor.feature, 0.6),
  ])
  const high = random.pick([1.25, height - 0.06])
  // The side wall that counts as dim swaps when the camera is mirrored, and gets a tone of 0.45 in
  // place of 0.75.
  const dim = stage.camera.mirrored ? right : left
  for (const side of [left, right])
    stage.panels(side, [[0, 0, side.width, high]], stage.tone(tile, side === dim ? 0.45 : 0.75))
  wallTiles(stage, back, [0, 0, width, high], tile, 0.3)
  stage.panels(back, [[0, high, width, 0.03, 0.01]], stage.tone(darker(decor.wood, 0.05), 0.9))
  stage.panels(back, [[0, 0, width, 0.05]], shadow, 'opacity=".12"')
  const roomy = width > 3.9
  const wide = roomy ? 1.15 : 0.95
  // In a roomy room the basin ends at 1.45 and the toilet takes 1.6 to 2.0, while the tub starts
  // beyond 2.15, as width is over 3.9. A narrower room drops the toilet and moves the tub forward
  // to z -1.6, so its back at -0.88 stays clear of the basin's front at -0.52.
  if (random.cycle([true, false])) {
    const along = roomy ? width - 2.15 : width - 1.5
    glazing(stage, back, [along, 1.15, roomy ? 1.5 : 1, 1.05], { frame: '#f8f4ea', sunny: false })
    basin(area, 0.3, wide)
    if (roomy) toilet(area, wide + 0.45)
    rug(stage, width / 2 - 0.6, -2.15, 1.1, 0.6, decor.accent)
    tub(area, width - 1.75, roomy ? -0.95 : -1.6)
    stool(stage, [roomy ? 0.5 : 0.4, 0, -1.5], 0.16, 0.42, decor.wood)
  } else {
    const glass = roomy ? 1.5 : 1.15
    shower(area, width - glass, glass)
    basin(area, 0.35, wide)
    // Roomy, this gives 0.35 + 1.15 + 0.35 = 1.85, so the toilet ends at 2.25 and the shower
    // begins beyond 2.4.
    toilet(area, 0.35 + wide + (roomy ? 0.35 : 0.12))
    rug(stage, 0.45, -1.75, 1, 0.6, decor.accent)
    if (roomy) housePlant(stage, [0.35, 0, -1.9], 1.1, decor.accent)
  }
}
