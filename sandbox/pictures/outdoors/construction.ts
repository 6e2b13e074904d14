/*
 * Draws a building site: the plan of a shell is chosen first, then a body box derived from it sets
 * the view, the shadow and the crane's height. Painting runs from far to near: grove, crane,
 * ground, shell, then scaffold or ladder, and finally materials and builders. Those last ones are
 * collected as things with a place and a delayed draw, so that fromBack receives them together.
 * The house front lies at z 0 and the viewer's side has negative z.
 */
import { level, trace } from '../draw/camera'
import { lights } from '../draw/light'
import { dressed, person } from '../draw/people'
import type { Picture } from '../draw/picture'
import { type Box, type Panel, shadow, type Stage } from '../draw/stage'
import { cornersOf, sidesOf } from './house'
import { foreground, grove, outdoors, type View } from './setting'
import { type Shell, shell, STOREY } from './shell'
import { brickPile, cementBags, crane, ladder, mixer, sandHeap } from './site'
import { fromBack, paving, type Thing } from './yard'

/** Poles and planks in front of the shell, partly behind a green net. */
function scaffold(stage: Stage, { width, floors }: Shell, [from, to]: readonly [number, number]) {
  const height = floors * STOREY + 0.6
  // The span is given in shares of the house width and gets 0.4 extra at both ends. For a house 12
  // wide, [0.4, 1] runs from 4.4 to 12.4.
  const side = sidesOf({
    x: from * width - 0.4,
    y: 0,
    z: -1.1,
    width: (to - from) * width + 0.8,
    height,
    depth: 1,
  }).front
  // Counts the bays between poles, not the poles: a side 12.8 wide gives 7 bays and therefore 8
  // uprights.
  const posts = Math.max(2, Math.round(side.width / 1.9))
  const lifts = Math.round(height / 1.7)
  const upright = Array.from({ length: posts + 1 }, (_, index) => (index / posts) * side.width)
  // Heights of the rails, the first at 1.65 since the ground needs none. Within this function the
  // name hides the imported level, which is a function.
  const level = Array.from({ length: lifts }, (_, index) => (index + 1) * 1.65)
  const steel = stage.tone('#6f8496', 0.7)
  // These poles stand 0.9 behind the front row. They are thinner, weaker in tone and painted
  // first, so that planks and front poles cover them.
  stage.lines(
    upright.map((along) => [side.at(along, 0, -0.9), side.at(along, height, -0.9)]),
    stage.tone('#6f8496', 0.3),
    0.06,
  )
  // Planks lie on every second rail: index 1 at 3.3, index 3 at 6.6.
  stage.panels(
    side,
    level.filter((_, index) => index % 2).map((up): Panel => [0, up, side.width, 0.09]),
    stage.tone('#c69a64', 0.9),
  )
  // Rails stick out 0.2 beyond the end poles, and the last entry is a brace from the bottom of one
  // end to the top of the other.
  stage.lines(
    [
      ...upright.map((along) => [side.at(along, 0), side.at(along, height)]),
      ...level.map((up) => [side.at(-0.2, up), side.at(side.width + 0.2, up)]),
      [side.at(0, 0), side.at(side.width, height)],
    ],
    steel,
    0.08,
  )
  // The net starts one storey up and covers 42 percent of the side. A side 7.4 wide gives 3.1 and
  // the short slogan; one 11.8 wide gives 4.96 and the long one.
  const net = side.width * 0.42
  stage.panels(side, [[0, STOREY, net, height - STOREY]], stage.tone('#3f9b6d', 0.8), 'opacity=".55"')
  if (net < 2.5) return
  stage.panels(side, [[0.1, STOREY + 0.6, net - 0.2, 0.7, 0.05]], stage.tone('#cf3f30', 0.95))
  stage.words(side, net / 2, STOREY + 0.95, 0.46, net > 4 ? '百年大计 质量第一' : '安全施工', '#ffe9a8')
}

/** A house being built: shell, scaffold, materials and builders. */
export function construction(picture: Picture) {
  const { random } = picture
  const floors = random.cycle([2, 3, 2])
  const plan: Shell = {
    width: random.between(10.5, 12.5),
    depth: 8,
    floors,
    walled: random.cycle([1, floors, 0, 2]),
    brick: random.pick(['#c3734f', '#b9805f', '#a9aaa5']),
  }
  const { width, depth } = plan
  const body: Box = { x: 0, y: 0, z: 0, width, height: floors * STOREY + 1.6, depth }
  const turn = random.pick([-1, 1]) * random.between(0.25, 0.5)
  const high = body.height + 3.5
  // The cycle stands before the portrait test, so it advances for portrait pictures as well; the
  // other way round, they would skip their turn.
  const craned = random.cycle([true, false]) || picture.portrait
  const view: View = {
    middle: width / 2,
    distance: 25,
    height: random.between(2, 5),
    turn,
    show: [
      ...cornersOf(body),
      [-1.5, 0, -4],
      [width + 1.5, 0, -4],
      [width / 2, craned ? high + 2 : 0, depth + 3],
    ],
    frame: [0.06, 0.08, 0.88, 0.82],
  }
  const light = lights[random.cycle(['noon', 'golden', 'morning', 'mist'] as const)]
  const stage = outdoors(picture, view, { light, grass: '#a3a874' })
  grove(stage, [-9, width + 7], 9, 15)
  // The side follows the sign of turn, and the direction passed along points back over the house.
  // Painting before the shell lets the house cover the foot of the crane.
  if (craned) crane(stage, [turn > 0 ? -2.5 : width + 2.5, 0, depth + 3], turn > 0 ? 1 : -1, high)
  paving(stage, { x: -6, z: -16, width: width + 12, depth: depth + 19 }, '#cbb692', 30)
  stage.groundShadow(body)
  shell(stage, plan)
  const spans: [number, number][] = [
    [0, 1],
    [0, 0.6],
    [0.4, 1],
  ]
  if (random.chance(0.75)) scaffold(stage, plan, random.pick(spans))
  else ladder(stage, [width * 0.7, 0, -1.6], STOREY + 0.6)
  stage.paint([level(-0.3, 0, -1.4, width + 0.6, 1.1)], shadow, 0, 'opacity=".12"')
  fromBack(stage, busy(stage, width))
  if (picture.portrait) foreground(stage)
}

/** Materials and the people who work with them. */
function busy(stage: Stage, width: number): Thing[] {
  const { random } = stage.picture
  // Four kinds for three places: one kind is left out and none appears twice. The helmets work the
  // same way for the three builders.
  const piles = random.shuffle([brickPile, sandHeap, cementBags, mixer])
  const places = trace([0.5, 0, -3.6], [width * 0.36, 0, -4.8], [width * 0.98, 0, -3.4])
  const helmets = random.shuffle(['#f2c230', '#e2563c', '#f4f1ea', '#3f7fc0'])
  const builders = trace([width * 0.16, 0, -2.4], [width * 0.6, 0, -3.1], [width * 0.76, 0, -2.6])
  return [
    ...places.map((at, index): Thing => ({ at, draw: () => piles[index](stage, at) })),
    ...builders.map((at, index): Thing => {
      // The spread has to come first, so that the site's own values replace what dressed returned,
      // including points, which is reset for the builders other than the middle one.
      const look = {
        ...dressed(stage, index),
        long: false,
        hat: helmets[index],
        points: index === 1 ? (1 as const) : undefined,
      }
      return { at, draw: () => person(stage, stage.stand(at), look) }
    }),
  ]
}
