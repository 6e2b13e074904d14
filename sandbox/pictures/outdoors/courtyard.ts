/*
 * Draws a walled yard in front of a farmhouse. The house is measured first, because its body,
 * entrance and front decide where the walls, camera, floor and furnishings go. Two different
 * corner recipes are then chosen, one for each side of the entrance, and turned into things with
 * places and delayed draws. House, floor and walls are painted before these things, which go to
 * fromBack together.
 */
import { level, type Place } from '../draw/camera'
import { darker } from '../draw/colour'
import { dressed, person } from '../draw/people'
import type { Picture } from '../draw/picture'
import { bamboo, bushes, greens, tree } from '../draw/plants'
import { type Box, shadow, type Stage } from '../draw/stage'
import { cornersOf, sidesOf } from './house'
import { modernHouse } from './modern-house'
import { northernHouse } from './northern-house'
import { pergola, pond } from './pond'
import { pottedPlant, teaTable, waterJar } from './props'
import { foreground, grove, outdoors } from './setting'
import { southernHouse } from './southern-house'
import { fromBack, paving, steppingStones, type Thing } from './yard'

const DEPTH = 11

/** A yard wall under a narrow tiled cap, with openings to look through. */
function yardWall(stage: Stage, x: number, colour: string) {
  // Runs from z -11 in front to z 4, past the house front, so no gap shows where wall and house
  // meet.
  const wall: Box = { x, y: 0, z: -DEPTH, width: 0.3, height: 2.3, depth: DEPTH + 4 }
  stage.box(wall, colour)
  // The sign of x tells the two walls apart, so the left one has to stand at a negative x and the
  // right one at zero or more.
  const inner = x < 0 ? sidesOf(wall).right : sidesOf(wall).left
  // When the inner face is turned away from the camera, the plain box is enough.
  if (!stage.camera.facing([inner.at(0, 0), inner.at(0, 1), inner.at(1, 1)])) return
  // The right wall measures from its other end, which mirrors the openings: with a wall 15 long,
  // the one at 2.5 starts at 15 - 2.5 - 1.1 = 11.4.
  const openings = [2.5, 6.5].map(
    (along) => [x < 0 ? along : inner.width - along - 1.1, 0.95, 1.1, 0.85] as const,
  )
  stage.panels(inner, [[0, 0, inner.width, 0.35]], stage.tone('#9a9c9a', 0.5))
  stage.panels(inner, openings, stage.tone('#5d7a68', 0.5))
  // Subtracting 0.04, half a bar, centres the bar on its share of the opening.
  const bars = openings.flatMap(([along, up]) =>
    [0.2, 0.5, 0.8].map((share) => [along + share * 1.1 - 0.04, up, 0.08, 0.85] as const),
  )
  stage.panels(inner, bars, stage.tone('#d9d6cd', 0.7))
  // The cap is 0.7 wide on a wall of 0.3 and overhangs by 0.2 on both sides. The ridge piece rests
  // on it at 2.3 + 0.14 = 2.44.
  const cap = { ...wall, x: x - 0.2, y: 2.3, width: 0.7, height: 0.14 }
  stage.box(cap, '#4f5962')
  stage.box({ ...cap, x: x + 0.02, y: 2.44, width: 0.26, height: 0.14 }, darker('#4f5962', 0.2))
}

/** Half of the yard, left or right of the way to the door; `at` turns metres from the way and from the house into a place. */
type Corner = (stage: Stage, at: (aside: number, ahead: number) => Place) => Thing[]

/**
 * Places are worked out when a recipe runs, but nothing is painted until draw is called with that
 * place. An aside of 7 would reach the yard wall, so recipes stay below it.
 */
const corners: Corner[] = [
  (stage, at) => [
    { at: at(3.3, 5.8), draw: (place) => pond(stage, place, 2.5, 2.2) },
    { at: at(5.2, 3), draw: (place) => bamboo(stage, stage.stand(place), 4.2, 6) },
  ],
  (stage, at) => [
    { at: at(3.4, 6), draw: (place) => teaTable(stage, place) },
    {
      at: at(4.8, 2.6),
      draw: (place) => tree(stage, stage.stand(place), { height: 4.6, leaves: '#b5523f' }),
    },
    { at: at(5, 6.6), draw: (place) => person(stage, stage.stand(place), dressed(stage, 1)) },
  ],
  (stage, at) => [
    { at: at(3.7, 4.6), draw: (place) => pergola(stage, place) },
    { at: at(2, 2), draw: (place) => pottedPlant(stage, place, 1.2, '#54707c', '#e8798a') },
  ],
  (stage, at) => [
    { at: at(3.6, 5.4), draw: (place) => treeBed(stage, place) },
    { at: at(1.9, 1.8), draw: (place) => waterJar(stage, place) },
  ],
]

/** A tree in a square bed with a stone edge to sit on. */
function treeBed(stage: Stage, [x, , z]: Place) {
  const bed = { x: x - 1.5, y: 0, z: z - 1.5, width: 3, height: 0.45, depth: 3 }
  stage.groundShadow(bed)
  stage.box(bed, '#cfc8ba')
  // The soil is set in by 0.3 all round, which leaves the stone rim visible at the same height.
  const soil = level(x - 1.2, 0.45, z - 1.2, 2.4, 2.4)
  stage.paint([soil], stage.tone('#7b6a4f', 0.8))
  // The flowers stand 0.8 behind the trunk and are therefore painted before the tree.
  bushes(
    stage,
    [-0.9, 0, 0.9].map((aside) => stage.stand([x + aside, 0.45, z + 0.8])),
    0.4,
    greens[1],
    '#f2c14e',
  )
  tree(stage, stage.stand([x, 0.45, z]), {
    height: 5.2,
    leaves: stage.picture.random.pick(greens),
    fruit: '#e8793e',
  })
}

/** The yard between the walls of a farmstead, seen from a little above. */
export function courtyard(picture: Picture) {
  const { random } = picture
  const house = random.cycle([northernHouse, southernHouse, modernHouse])(random, 2)
  const { body, entrance, front } = house
  const [left, right] = [body.x - 1.6, body.x + body.width + 1.3]
  // A portrait picture asks for less of the foreground, down to z -4.5 instead of -9.5.
  const near = picture.portrait ? -4.5 : -DEPTH + 1.5
  const stage = outdoors(picture, {
    middle: (left + right) / 2,
    distance: 25,
    height: random.between(5.5, 8),
    turn: random.pick([-1, 1]) * random.between(0.06, 0.2),
    show: [...cornersOf(body), [left + 1.5, 0, near], [right - 1.5, 0, near]],
    frame: [0.03, 0.1, 0.94, 0.84],
  })
  grove(stage, [left - 5, left - 2, right + 2, right + 6], 5, 11)
  house.draw(stage)
  // Reaches 6 further forward than the yard walls.
  const floor = { x: left, z: -DEPTH - 6, width: right - left, depth: DEPTH + 6 }
  if (random.chance(0.65)) paving(stage, floor, random.pick(['#cfc8ba', '#c3c5c2', '#d5c2a5']), 1.2)
  else steppingStones(stage, entrance, front, 10)
  stage.paint([level(left, 0, -0.9, right - left, 0.9)], shadow, 0, 'opacity=".15"')
  for (const x of [left - 0.3, right]) yardWall(stage, x, '#f3f0e8')

  const sides = random.shuffle(corners)
  const things = [-1, 1].flatMap((way, index) => {
    const room = way < 0 ? entrance - left : right - entrance
    // The aside value is scaled to the space on that side, while ahead stays in plain metres. With
    // a room of 5, an aside of 3.3 lands 2.36 from the entrance. The factor way is -1 on the left
    // and mirrors the recipe.
    const at = (aside: number, ahead: number): Place => [
      entrance + (way * aside * room) / 7,
      0,
      front - ahead + 1,
    ]
    // A side of 4 or less would squeeze the things together, so it stays empty.
    return room > 4 ? sides[index](stage, at) : []
  })
  fromBack(stage, things)
  if (picture.portrait) foreground(stage)
}
