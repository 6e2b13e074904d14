/*
 * Draws a kitchen garden with a grid of raised beds between fences and a cottage behind. The grid
 * sets the width and depth, from which the camera, paving and fences are derived. The background
 * is painted straight away, whereas beds, person, hen and pots are collected first and handed to
 * fromBack as one list, because they stand among each other.
 */
import { hen } from '../draw/animals'
import { type Place, trace } from '../draw/camera'
import { dressed, person, STRAW } from '../draw/people'
import type { Picture } from '../draw/picture'
import { greens, tree } from '../draw/plants'
import { cottage, villageLooks } from './cottage'
import { bed, crops } from './crops'
import { fence, pottedPlant, waterJar } from './props'
import { foreground, grove, outdoors } from './setting'
import { fromBack, paving, type Thing } from './yard'

/** A kitchen garden behind the house: raised beds, a fence and somebody at work. */
export function garden(picture: Picture) {
  const { random, portrait } = picture
  const across = portrait ? 2 : 3
  const rows = portrait ? 3 : 2
  const [wide, deep, path] = [3.3, 2.5, 0.9]
  // Six beds in either format, with a path around each: three across and two deep give 3 * 4.2 +
  // 0.9 = 13.5 by 2 * 3.4 + 0.9 = 7.7.
  const [width, depth] = [across * (wide + path) + path, rows * (deep + path) + path]
  const stage = outdoors(picture, {
    middle: width / 2,
    distance: depth + 7,
    height: random.between(4.2, 6),
    turn: random.pick([-1, 1]) * random.between(0.05, 0.3),
    show: trace([0.5, 0, -depth + 0.8], [width - 0.5, 0, -depth + 0.8], [width / 2, 3.4, 3]),
    frame: [0, 0.24, 1, 0.76],
  })
  grove(stage, [-9, width + 6], 12, 17)
  // A tile of 0.6 is below 1 and so brings the window frames and bars that suit a house this near.
  cottage(stage, [random.pick([0.5, width - 0.5]), 0, 11], random.cycle(villageLooks), 0.6)
  paving(
    stage,
    { x: -1, z: -depth, width: width + 2, depth: depth + 0.6 },
    random.pick(['#cdbb98', '#c4bfb0', '#c9b083']),
    0.9,
  )
  const pales = random.pick(['#b98d5c', '#f2ede0', '#9aa36a'])
  fence(stage, [-1, 0, 0.7], [width + 1, 0, 0.7], pales, 1.25)
  fence(stage, [-1, 0, 0.7], [-1, 0, -depth], pales, 1.25)
  fence(stage, [width + 1, 0, 0.7], [width + 1, 0, -depth], pales, 1.25)

  const kinds = random.shuffle(crops)
  const edge = random.pick(['#a9805a', '#b06a4e', '#a3a49d'])
  // Near left corners of the beds, beginning with the row next to the back fence. With three
  // across, index 4 is column 1 of the second row: x 5.1, z -6.8.
  const plots = Array.from({ length: rows * across }, (_, index): Place => [
    path + (index % across) * (wide + path),
    0,
    -(Math.floor(index / across) + 1) * (deep + path),
  ])
  const beds = plots.map((at, index): Thing => ({
    at,
    draw: () => bed(stage, at, wide, deep, kinds[index % kinds.length], edge),
  }))
  // Comes to 4.2, the right edge of the first column, where the path to the next one begins. The
  // person stands 0.2 into that path, between the first two rows.
  const gap = path / 2 + wide + path / 2
  const things: Thing[] = [
    {
      at: [gap + 0.2, 0, -deep - path * 1.4],
      draw: (at) => person(stage, stage.stand(at), { ...dressed(stage, 0), hat: STRAW }),
    },
    { at: [gap, 0, -depth + 1.4], draw: (at) => hen(stage, at, '#c9793f') },
    { at: [0.1, 0, -0.2], draw: (at) => waterJar(stage, at) },
    { at: [width - 0.2, 0, -0.3], draw: (at) => pottedPlant(stage, at, 1.1, '#a9573d', '#e8798a') },
  ]
  if (random.chance(0.6))
    tree(stage, stage.stand([width + 2.6, 0, -1]), {
      height: 5,
      leaves: random.pick(greens),
      fruit: '#e8793e',
    })
  fromBack(stage, [...beds, ...things])
  foreground(stage)
}
