/*
 * Draws what decorates a room: framed pictures on a wall, a standing lamp and hanging lamps.
 * Pictures are built up in layers on a Side, from shadow to motif, with positions in metres along
 * and up the wall. Lamps are placed by points in the room and share one glow, which depends on the
 * evening flag of the stage's light.
 */
import { type Place, trace } from '../draw/camera'
import { darker, lighter } from '../draw/colour'
import { oval } from '../draw/picture'
import type { Panel, Side, Stage } from '../draw/stage'
import { profile, type Ring, shadowUnder, turned } from '../draw/turned'

/** Framed pictures or a scroll on a wall. */
export function frames(
  stage: Stage,
  side: Side,
  panels: readonly Panel[],
  colours: readonly string[],
  frame = '#6f4a35',
) {
  // The shadow is the same set of panels moved 0.03 right and down, and has to be drawn first so
  // that the frames leave just its edge in sight.
  stage.panels(
    side,
    panels.map(([along, up, width, height]): Panel => [along + 0.03, up - 0.03, width, height]),
    '#23304e',
    'opacity=".18"',
  )
  stage.panels(side, panels, stage.tone(frame, 0.8))
  // Taking 0.025 off at each side leaves the frame's colour showing as a rim around the mat.
  const mats = panels.map(([along, up, width, height]): Panel => [
    along + 0.025,
    up + 0.025,
    width - 0.05,
    height - 0.05,
  ])
  stage.panels(side, mats, stage.tone('#f8f4ea', 0.95))
  mats.forEach(([along, up, width, height], index) => {
    const sheet: Panel = [along + width * 0.14, up + height * 0.14, width * 0.72, height * 0.72]
    // The random shift is drawn anew for each picture, so neighbours may show the same motif.
    // Colours go round by index and need at least one entry, since index % 0 is NaN.
    motifs[(index + stage.picture.random.whole(0, 2)) % 3](
      stage,
      side,
      sheet,
      colours[index % colours.length],
    )
  })
}

/**
 * A motif fills its whole panel with paper first, then draws in shares of the panel's size, so it
 * fits any format.
 */
type Motif = (stage: Stage, side: Side, panel: Panel, colour: string) => void

const paper: Motif = (stage, side, panel, colour) =>
  stage.panels(side, [panel], stage.tone(lighter(colour, 0.55), 0.95))

/** What the pictures show: hills, the sun over water, or a branch. */
const motifs: readonly Motif[] = [
  (stage, side, panel, colour) => {
    const [left, low, wide, high] = panel
    const hill = (from: number, top: number, to: number, shade: string) => {
      const tips = [
        side.at(left + wide * from, low),
        side.at(left + wide * top, low + high * 0.62),
        side.at(left + wide * to, low),
      ]
      stage.paint([tips], stage.tone(shade, 0.9))
    }
    paper(stage, side, panel, colour)
    hill(0, 0.34, 0.8, lighter(colour, 0.2))
    hill(0.36, 0.7, 1, colour)
  },
  (stage, side, panel, colour) => {
    const [left, low, wide, high] = panel
    const { x, y, metre } = stage.stand(side.at(left + wide * 0.5, low + high * 0.58))
    paper(stage, side, panel, colour)
    stage.picture.path(oval(x, y, metre * Math.min(wide, high) * 0.26), stage.tone(colour, 0.9))
    // On a landscape sheet the sun reaches from 0.32 to 0.84 of the height. The top wave spans
    // 0.28 to 0.35 and is drawn later, so the sun seems to dip into the water.
    const waves = [0, 0.14, 0.28].map((share): Panel => [left, low + high * share, wide, high * 0.07])
    stage.panels(side, waves, stage.tone(lighter(colour, 0.15), 0.9))
  },
  (stage, side, panel, colour) => {
    const [left, low, wide, high] = panel
    const at = (along: number, up: number) => side.at(left + wide * along, low + high * up)
    paper(stage, side, panel, colour)
    stage.lines([[at(0.2, 0.05), at(0.45, 0.5), at(0.8, 0.92)]], stage.tone(darker(colour, 0.35), 0.7), 0.014)
    const leaves = [
      [0.3, 0.35],
      [0.5, 0.42],
      [0.38, 0.62],
      [0.66, 0.62],
      [0.58, 0.82],
    ].map(([along, up]) => [at(along, up), at(along + 0.1, up + 0.08)])
    stage.lines(leaves, stage.tone(colour, 0.9), Math.min(wide, high) * 0.13)
  },
]

/**
 * Callers needn't ask for the time of day: without evening nothing is drawn. Both stops have the
 * same colour and the outer one is fully transparent, so the halo has no visible rim.
 */
function glow(stage: Stage, place: Place, radius: number) {
  if (!stage.light.evening) return
  const { x, y, metre } = stage.stand(place)
  stage.picture.path(oval(x, y, radius * metre), stage.picture.gradient(['#ffe0a077', '#ffe0a000'], 'out'))
}

export function floorLamp(stage: Stage, [x, y, z]: Place, shade = '#f3e6cc') {
  shadowUnder(stage, [x, y, z], 0.14, 0.16)
  turned(stage, [x, y, z], profile([0.14, 0], [0.14, 0.03]), '#4a4440')
  stage.lines([trace([x, y + 0.03, z], [x, y + 1.35, z])], stage.tone('#4a4440', 0.7), 0.025)
  // The shade starts at 1.3 while the pole ends at 1.35, which hides the pole's tip. It is 0.3
  // high, so the glow at 1.45 sits in its middle.
  turned(stage, [x, y + 1.3, z], profile([0.23, 0], [0.15, 0.3]), stage.light.evening ? '#ffe2a6' : shade)
  glow(stage, [x, y + 1.45, z], 1)
}

/** Lamps that hang from the ceiling. */
export function pendants(
  stage: Stage,
  places: readonly Place[],
  ceiling: number,
  colour: string,
  radius = 0.2,
) {
  // Drawn once before the loop, so the lamps of one call share a shape.
  const round = stage.picture.random.chance(0.4)
  const globe = Array.from({ length: 9 }, (_, index): Ring => {
    // The angle runs from about 13 to 167 degrees, so the end rings keep a radius of 0.23 of the
    // full one. With radius 0.2 the globe spans -0.085 to 0.245 around y, and the cord's end at
    // 0.2 lies inside it.
    const angle = ((index + 0.7) / 9.4) * Math.PI
    return [Math.sin(angle) * radius, (0.4 - Math.cos(angle) * 0.85) * radius]
  })
  const shade = round ? globe : profile([radius, 0], [radius * 0.85, radius * 0.55], [radius * 0.25, radius])
  for (const [x, y, z] of places) {
    stage.lines([trace([x, ceiling, z], [x, y + radius, z])], stage.tone('#4a4440', 0.7), 0.015)
    glow(stage, [x, y, z], 0.9)
    turned(stage, [x, y, z], shade, round ? lighter(colour, 0.45) : colour, '#fff1cf')
    if (round) continue
    const { x: left, y: low, metre } = stage.stand([x, y, z])
    stage.picture.path(oval(left, low, radius * metre * 0.9, radius * metre * 0.16), '#fff1cf')
  }
}
