import { type Place, trace } from '../draw/camera'
import { lighter } from '../draw/colour'
import { oval } from '../draw/picture'
import { bushes, greens } from '../draw/plants'
import type { Panel, Side, Stage } from '../draw/stage'
import { profile, shadowUnder, turned } from '../draw/turned'

/** Framed pictures or a scroll on a wall. */
export function frames(
  stage: Stage,
  side: Side,
  panels: readonly Panel[],
  colours: readonly string[],
  frame = '#6f4a35',
) {
  stage.panels(
    side,
    panels.map(([along, up, width, height]): Panel => [along + 0.03, up - 0.03, width, height]),
    '#23304e',
    'opacity=".18"',
  )
  stage.panels(side, panels, stage.tone(frame, 0.8))
  const mats = panels.map(([along, up, width, height]): Panel => [
    along + 0.025,
    up + 0.025,
    width - 0.05,
    height - 0.05,
  ])
  stage.panels(side, mats, stage.tone('#f8f4ea', 0.95))
  mats.forEach(([along, up, width, height], index) => {
    const [left, low, wide, high] = [along + width * 0.14, up + height * 0.14, width * 0.72, height * 0.72]
    const colour = colours[index % colours.length]
    stage.panels(side, [[left, low, wide, high]], stage.tone(lighter(colour, 0.55), 0.95))
    const hill = (from: number, top: number, to: number, shade: string) =>
      stage.paint(
        [
          [
            side.at(left + wide * from, low),
            side.at(left + wide * top, low + high * 0.62),
            side.at(left + wide * to, low),
          ],
        ],
        stage.tone(shade, 0.9),
      )
    hill(0, 0.34, 0.8, lighter(colour, 0.2))
    hill(0.36, 0.7, 1, colour)
  })
}

/** A plant on the floor: a pot and large leaves. */
export function housePlant(stage: Stage, [x, y, z]: Place, height: number, pot: string) {
  shadowUnder(stage, [x, y, z], 0.2, 0.16)
  turned(stage, [x, y, z], profile([0.12, 0], [0.19, height * 0.24], [0.19, height * 0.28]), pot, '#5b4637')
  const { x: left, y: foot, metre } = stage.stand([x, y + height * 0.27, z])
  const size = height * 0.72 * metre
  const leaves = (from: number, colour: string) => {
    const line = Array.from({ length: 6 }, (_, index) => {
      const angle = -Math.PI / 2 + (index - 2.5) * 0.42 + from
      const reach = size * (0.92 - Math.abs(index - 2.5) * 0.1)
      const [tipX, tipY] = [Math.cos(angle) * reach, Math.sin(angle) * reach]
      const [sideX, sideY] = [-tipY * 0.2, tipX * 0.2]
      const [middleX, middleY] = [tipX * 0.62, tipY * 0.62]
      const round = (value: number) => Math.round(value)
      return `M${round(left)} ${round(foot)}q${round(middleX + sideX)} ${round(middleY + sideY)} ${round(tipX)} ${round(tipY)}q${round(middleX - tipX - sideX)} ${round(middleY - tipY - sideY)} ${round(-tipX)} ${round(-tipY)}`
    })
    stage.picture.path(line.join(''), colour)
  }
  leaves(0.2, stage.tone('#3f7355', 0.4))
  leaves(-0.06, stage.tone('#63985f', 0.9))
}

export function smallPlant(stage: Stage, [x, y, z]: Place, pot: string) {
  turned(stage, [x, y, z], profile([0.05, 0], [0.075, 0.12]), pot, '#5b4637')
  bushes(stage, [stage.stand([x, y + 0.13, z])], 0.12, stage.picture.random.pick(greens))
}

function glow(stage: Stage, place: Place, radius: number) {
  if (!stage.light.evening) return
  const { x, y, metre } = stage.stand(place)
  stage.picture.path(oval(x, y, radius * metre), stage.picture.gradient(['#ffe0a077', '#ffe0a000'], 'out'))
}

export function floorLamp(stage: Stage, [x, y, z]: Place, shade = '#f3e6cc') {
  shadowUnder(stage, [x, y, z], 0.14, 0.16)
  turned(stage, [x, y, z], profile([0.14, 0], [0.14, 0.03]), '#4a4440')
  stage.lines([trace([x, y + 0.03, z], [x, y + 1.35, z])], stage.tone('#4a4440', 0.7), 0.025)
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
  for (const [x, y, z] of places) {
    stage.lines([trace([x, ceiling, z], [x, y + radius, z])], stage.tone('#4a4440', 0.7), 0.015)
    glow(stage, [x, y, z], 0.9)
    turned(
      stage,
      [x, y, z],
      profile([radius, 0], [radius * 0.85, radius * 0.55], [radius * 0.25, radius]),
      colour,
      '#fff1cf',
    )
    const { x: left, y: low, metre } = stage.stand([x, y, z])
    stage.picture.path(oval(left, low, radius * metre * 0.9, radius * metre * 0.16), '#fff1cf')
  }
}
