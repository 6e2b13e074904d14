/*
 * Sets a window into a wall, from the frame and the landscape behind the glass to bars, sill,
 * sunlight on the floor and, at the very end, curtains. Places are given along and up a Side, so
 * the same code serves back and side walls. The stage's light colours the view, and evening
 * darkens the land and turns the sunlight off.
 */
import { darker, lighter, mix } from '../draw/colour'
import { type Panel, patches, shadow, type Side, type Stage } from '../draw/stage'

/** Fields, hills and sky behind a pane. */
function view(stage: Stage, side: Side, [along, up, width, height]: Panel) {
  const { light, picture } = stage
  stage.panels(side, [[along, up, width, height]], picture.gradient(light.sky))
  // Spreads the tops evenly over the width, as shares of the height, and closes the shape along
  // the lower edge. It needs two tops or more, as it divides by their count less one.
  const land = (tops: readonly number[], colour: string) => {
    const line = tops.map((top, index) =>
      side.at(along + (width * index) / (tops.length - 1), up + height * top),
    )
    stage.paint([[side.at(along, up), ...line, side.at(along + width, up)]], colour)
  }
  const dim = light.evening ? 0.1 : 0.8
  // The layers go from far to near and must keep this order, since each covers the foot of the one
  // before. The far ones are mixed with more haze.
  land([0.38, 0.52, 0.6, 0.55, 0.42, 0.46, 0.55, 0.48], mix(light.haze, '#6f9683', light.evening ? 0.3 : 0.5))
  land([0.34, 0.38, 0.34, 0.3, 0.36, 0.42, 0.4, 0.3], mix(stage.tone('#7fa267', dim), light.haze, 0.25))
  land([0.16, 0.2, 0.26, 0.27, 0.22, 0.16, 0.18, 0.24], stage.tone('#6a9455', dim))
}

interface Glazing {
  frame: string
  panes?: number
  curtains?: string
  /** Whether the sun falls through it on the floor. */
  sunny?: boolean
}

/** A window with a view; its light lies on the floor before it. */
export function glazing(
  stage: Stage,
  side: Side,
  panel: Panel,
  { frame, panes = 2, curtains, sunny = true }: Glazing,
) {
  const [along, up, width, height] = panel
  stage.panels(side, [[along - 0.07, up - 0.07, width + 0.14, height + 0.14]], stage.tone(frame, 0.8))
  view(stage, side, panel)
  // Bars are centred on the borders between panes: a width of 1.8 with three panes puts them at
  // 0.6 and 1.2.
  const bars = Array.from({ length: panes - 1 }, (_, index): Panel => [
    along + (width * (index + 1)) / panes - 0.025,
    up,
    0.05,
    height,
  ])
  stage.panels(side, [...bars, [along, up + height * 0.74, width, 0.04]], stage.tone(frame, 0.9))
  stage.panels(
    side,
    patches([along, up + height - 0.06, width, 0.06], [along, up, 0.05, height]),
    shadow,
    'opacity=".22"',
  )
  stage.panels(
    side,
    [[along - 0.12, up - 0.12, width + 0.24, 0.06, 0.08]],
    stage.tone(lighter(frame, 0.3), 1),
  )
  if (sunny && !stage.light.evening) {
    // The light slants: a patch is moved 0.3 along near the wall and 1.0 at its far end, 2.2 into
    // the room.
    const patch = (from: number, to: number) => [
      side.at(from + 0.3, 0, 0.4),
      side.at(to + 0.3, 0, 0.4),
      side.at(to + 1, 0, 2.2),
      side.at(from + 1, 0, 2.2),
    ]
    const share = width / panes
    const lit = Array.from({ length: panes }, (_, index) =>
      patch(along + index * share + 0.04, along + (index + 1) * share - 0.04),
    )
    stage.paint(lit, '#fff6dc', 0, 'opacity=".3"')
  }
  if (curtains) drape(stage, side, panel, curtains)
}

/** Curtains drawn aside, on a rod. */
function drape(stage: Stage, side: Side, [along, up, width, height]: Panel, colour: string) {
  const [foot, top] = [0.04, up + height + 0.16]
  // For a window of 1.8 a curtain is 0.432 wide. Three quarters of it hang beside the opening, so
  // it hides about 0.11 of the glass at each side.
  const wide = Math.min(0.5, width * 0.24)
  for (const left of [along - wide * 0.75, along + width - wide * 0.25]) {
    stage.panels(side, [[left, foot, wide, top - foot, 0.06]], stage.tone(colour, 0.85))
    const folds = [0.12, 0.38, 0.62, 0.86].map((share): Panel => [
      left + wide * share,
      foot,
      wide * 0.1,
      top - foot,
      0.07,
    ])
    stage.panels(side, folds, stage.tone(darker(colour, 0.14), 0.6), 'opacity=".8"')
  }
  // The rod goes on last, over the curtains' tops, and sticks out a quarter of a curtain's width
  // beyond them.
  stage.panels(side, [[along - wide, top, width + wide * 2, 0.045, 0.1]], stage.tone('#8a6a4a', 0.7))
}
