/*
 * Paints one floor plan in layers, and the order of the layers does the work. Rooms are filled and
 * furnished first, then thick wall lines are laid over their edges, and each opening cuts its gap
 * by painting over the wall. Window lines and door leaves go into those gaps, and the names come
 * last, on plates that keep them readable. `along` lets the same code serve walls in both
 * directions.
 */
import { route, step } from '../draw/picture'
import type { Room } from './houses'
import type { Opening } from './openings'
import type { Draft } from './sheet'
import { signs } from './signs'

const WALL = 220

const fillOf = ({ paper }: Draft, { name }: Room) => {
  if (name === '露台') return paper.open
  if (['卫生间', '厨房', '洗衣房'].includes(name)) return paper.wet
  return ['过道', '客厅', '起居室', '餐厅', '楼梯间', '活动室'].includes(name) ? paper.hall : paper.dry
}

/** The strip of wall that an opening takes away. */
function hole(draft: Draft, { level, wall, from, to }: Opening) {
  // Half the wall plus 12 on either side, 122 in all, so that no rim of the wall line stays
  // visible beside the gap.
  const half = WALL / 2 + 12
  return level
    ? draft.box(from, wall - half, to - from, half * 2)
    : draft.box(wall - half, from, half * 2, to - from)
}

const along = (draft: Draft, { level, wall }: Opening, way: number, off: number) =>
  level ? draft.at(way, wall + off) : draft.at(wall + off, way)

function windowLines(draft: Draft, opening: Opening) {
  const { from, to } = opening
  return [-WALL / 2, -WALL / 6, WALL / 6, WALL / 2].map((off) => [
    along(draft, opening, from, off),
    along(draft, opening, to, off),
  ])
}

/** A door leaf that stands open, with the arc of its way. */
function leaf(draft: Draft, opening: Opening, hinge: number, end: number) {
  const width = Math.abs(end - hinge)
  const [fromX, fromY] = along(draft, opening, hinge, 0)
  const [tipX, tipY] = along(draft, opening, hinge, width * opening.way)
  const [endX, endY] = along(draft, opening, end, 0)
  const radius = width * draft.scale
  // The sign of the cross product tells on which side of the leaf the closed end lies, and so the
  // sweep of the arc. At scale 0.1, a 900 door hinged at 0,0 and opening north has its tip at
  // 0,-90 and its end at 90,0: 8100, so 1.
  const turn = (tipX - fromX) * (endY - fromY) - (tipY - fromY) * (endX - fromX) > 0 ? 1 : 0
  return step('M', fromX, fromY) + step('L', tipX, tipY) + step('A', radius, radius, 0, 0, turn, endX, endY)
}

/** The rooms of a floor with their walls, doors, windows, furniture and names. */
export function drawFloor(draft: Draft, rooms: readonly Room[], openings: readonly Opening[]) {
  const { picture, paper, scale } = draft
  // One path for each colour, not for each kind of room: where a paper gives two kinds the same
  // colour, they share a path.
  for (const fill of new Set(rooms.map((room) => fillOf(draft, room)))) {
    const same = rooms.filter((room) => fillOf(draft, room) === fill)
    picture.path(same.map(({ x, y, width, height }) => draft.box(x, y, width, height)).join(''), fill)
  }
  const furniture = rooms.map((room) => signs[room.name]?.(draft, room) ?? '').join('')
  picture.stroke(furniture, paper.thin, 2)

  const terraces = rooms.filter(({ name }) => name === '露台')
  const outline = (list: readonly Room[]) =>
    list.map(({ x, y, width, height }) => draft.box(x, y, width, height)).join('')
  picture.stroke(outline(terraces), paper.ink, 3)
  // The line is centred on the room's edge, half of it inside, so neighbours draw their common
  // wall in the same place. Coming after the terraces, it also covers their thin outline where
  // they touch the house.
  picture.stroke(
    outline(rooms.filter(({ name }) => name !== '露台')),
    paper.ink,
    WALL * scale,
    'stroke-linejoin="miter"',
  )

  picture.path(openings.map((opening) => hole(draft, opening)).join(''), paper.hall)
  const windows = openings.filter(({ kind }) => kind === 'window')
  picture.stroke(
    route(
      windows.flatMap((opening) => windowLines(draft, opening)),
      false,
    ),
    paper.ink,
    2,
  )
  const leaves = openings.flatMap((opening) => {
    const { kind, from, to } = opening
    if (kind === 'door') return [leaf(draft, opening, from, to)]
    const middle = (from + to) / 2
    // An entrance of 1800 gets two leaves of 900 that meet in the middle; a garage of 2600 is over
    // the limit and stays an open gap, as passages do.
    return kind === 'entrance' && to - from < 2000
      ? [leaf(draft, opening, from, middle), leaf(draft, opening, to, middle)]
      : []
  })
  picture.stroke(leaves.join(''), paper.ink, 2.5)
  nameRooms(draft, rooms)
}

function nameRooms(draft: Draft, rooms: readonly Room[]) {
  const size = Math.max(20, Math.min(40, 340 * draft.scale))
  for (const { name, x, y, width, height } of rooms) {
    // Too low for two lines of text: at scale 0.04 the size is held at 20 and the limit is 68, so
    // a room 1500 deep, 60 on the picture, shows its name without the area.
    const flat = height * draft.scale < size * 3.4
    const middle = x + width / 2
    const up = y + height * (flat || name === '过道' ? 0.5 : 0.3)
    // Half the width of the plate, which allows 1.24 sizes for each character.
    const tag = size * name.length * 0.62
    const [left, top] = draft.at(middle, up)
    draft.picture.rect(
      { x: left - tag, y: top - size * 0.75, width: tag * 2, height: size * (flat ? 1.5 : 2.3) },
      fillOf(draft, { name, x, y, width, height }),
      6,
      'opacity=".86"',
    )
    draft.words(middle, up, size, name, draft.paper.ink, 600)
    if (!flat)
      draft.picture.text(left, top + size * 1.28, size * 0.62, `${((width * height) / 1e6).toFixed(1)}㎡`, {
        fill: draft.paper.measure,
        anchor: 'middle',
      })
  }
}
