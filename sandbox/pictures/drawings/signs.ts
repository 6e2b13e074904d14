/*
 * Turns a room's rectangle into one string of plan marks built from boxes, lines and rounds. A
 * caller looks up the room's name in the exported table and calls the sign found there with a
 * draft and the room. The table is partial, so a name without an entry yields undefined, which the
 * caller has to handle. The signs share no state besides the wall inset, and several names may
 * point to the same sign. Main pieces often take a fixed size capped by a share of the room, so
 * they shrink in small rooms and stop growing in large ones.
 */
import type { Room } from './houses'
import type { Draft } from './sheet'

type Sign = (draft: Draft, room: Room) => string

/**
 * Inset from the room's edges: the rectangle passed in includes this strip, so pieces standing
 * against a wall start at x + WALL or y + WALL.
 */
const WALL = 200

/** A bed with its head at the outer side wall, and a wardrobe. */
const bed: Sign = (draft, { x, y, width, height }) => {
  const wide = Math.min(1800, height * 0.42)
  const long = Math.min(2050, width * 0.55)
  // For height 4000 the bed is 1680 wide and starts at y + 920, a little off centre. At height
  // 3500, where the wardrobe begins to appear, it starts at y + 805 and the wardrobe ends at y +
  // 760, so the two do not collide.
  const low = y + height * 0.5 - wide / 2 - height * 0.06
  const pillow = (up: number) => draft.box(x + WALL + 90, up, 380, wide * 0.4)
  return [
    draft.box(x + WALL, low, long, wide),
    pillow(low + wide * 0.06),
    pillow(low + wide * 0.54),
    draft.line([x + WALL + 620, low], [x + WALL + 620, low + wide]),
    draft.box(x + WALL, low - 480, 420, 420),
    draft.box(x + WALL, low + wide + 60, 420, 420),
    height > 3500
      ? draft.box(x + width * 0.42, y + WALL, width * 0.5 - WALL, 560) +
        draft.line([x + width * 0.42, y + WALL + 280], [x + width * 0.92 - WALL, y + WALL + 280])
      : '',
  ].join('')
}

const sofa: Sign = (draft, { x, y, width, height }) => {
  const long = Math.min(2300, height * 0.48)
  const low = y + height * 0.42 - long / 2
  const side = x + WALL + 60
  // The seat is split in thirds behind a 220 deep back. The table takes the middle half of the
  // sofa's length, 350 in front of it, and the last box stands 60 off the opposite wall, as the
  // sofa does off its own.
  return [
    draft.box(side, low, 850, long),
    draft.box(side, low, 220, long),
    draft.line([side + 220, low + long / 3], [side + 850, low + long / 3]),
    draft.line([side + 220, low + (long * 2) / 3], [side + 850, low + (long * 2) / 3]),
    draft.box(side + 1200, low + long * 0.25, 620, long * 0.5),
    draft.box(x + width - WALL - 420, low + 150, 360, long - 300),
  ].join('')
}

const dining: Sign = (draft, { x, y, width, height }) => {
  const [middle, up] = [x + width / 2, y + height * 0.56]
  // Chairs reach out to 1.55 + 0.33 = 1.88 radii, which is 0.32 of the shorter side, so they stay
  // inside the room although the table sits at 0.56 of the height.
  const radius = Math.min(width, height) * 0.17
  const chairs = Array.from({ length: 6 }, (_, index) => {
    const angle = (index * Math.PI) / 3
    return draft.round(
      middle + Math.cos(angle) * radius * 1.55,
      up + Math.sin(angle) * radius * 1.55,
      radius * 0.33,
    )
  })
  return draft.round(middle, up, radius) + draft.round(middle, up, radius * 0.55) + chairs.join('')
}

const kitchen: Sign = (draft, { x, y, width, height }) => {
  const top = y + height - WALL
  const hob = x + width * 0.62
  // The open line is the front edge of a counter 600 deep along two walls. The hob is 400 deep and
  // the sink 380 wide, so each sits centred in that depth.
  return [
    draft.line(
      [x + WALL, y + WALL + 900],
      [x + WALL + 600, y + WALL + 900],
      [x + WALL + 600, top - 600],
      [x + width - WALL, top - 600],
    ),
    draft.box(hob, top - 500, 720, 400),
    draft.round(hob + 200, top - 300, 110),
    draft.round(hob + 520, top - 300, 110),
    draft.box(x + WALL + 110, y + height * 0.45, 380, 640),
    draft.round(x + WALL + 300, y + height * 0.45 + 320, 60),
  ].join('')
}

const bathroom: Sign = (draft, { x, y, width, height }) => {
  const tall = height > width
  // In a wide room the box behind the bowl ends at 620 - 220 - 170 = 230 from the room's edge,
  // just clear of the wall strip.
  const toilet = tall ? [x + width - 650, y + height * 0.5] : [x + width * 0.52, y + height - 620]
  const shower = Math.min(950, Math.min(width, height) * 0.5)
  return [
    draft.round(toilet[0], toilet[1], 190, 250),
    draft.box(toilet[0] - 210, toilet[1] + 220, 420, 170),
    draft.box(x + WALL, y + height - WALL - shower, shower, shower),
    draft.line([x + WALL, y + height - WALL - shower], [x + WALL + shower, y + height - WALL]),
    draft.box(x + WALL, y + WALL, 480, 620),
    draft.round(x + WALL + 240, y + WALL + 310, 150),
  ].join('')
}

/** Two flights with their steps and the arrow of the way up. */
const stairs: Sign = (draft, { x, y, width, height }) => {
  const along = height >= width
  const [long, wide] = along ? [height, width] : [width, height]
  // Maps a position along the longer side and one across it to x and y, so the rest of the sign is
  // written once for both directions.
  const place = (forth: number, aside: number) =>
    along ? ([x + aside, y + forth] as const) : ([x + forth, y + aside] as const)
  const from = long * 0.3
  const count = 9
  // Ten lines bound nine steps. For a length of 5000 they run from 1500 to 4400, each broken by a
  // gap of 100 that parts the two flights.
  const steps = Array.from({ length: count + 1 }, (_, index) => {
    const forth = from + (index * (long * 0.92 - from - WALL)) / count
    return (
      draft.line(place(forth, WALL / 2), place(forth, wide / 2 - 50)) +
      draft.line(place(forth, wide / 2 + 50), place(forth, wide - WALL / 2))
    )
  })
  const end = long * 0.86
  // One line runs from the tail to the tip and back along one barb; the other barb needs its own
  // line below.
  const arrow = [place(from - 250, wide / 4), place(end, wide / 4), place(end - 260, wide / 4 - 110)] as const
  return (
    steps.join('') + draft.line(...arrow) + draft.line(place(end, wide / 4), place(end - 260, wide / 4 + 110))
  )
}

const desk: Sign = (draft, { x, y, width, height }) => {
  const [middle, up] = [x + width / 2, y + height * 0.6]
  return [
    draft.box(middle - 750, up, 1500, 650),
    draft.round(middle, up - 260, 210),
    draft.box(x + WALL, y + WALL + 300, 330, height * 0.42),
    draft.line([x + WALL, y + WALL + 300 + height * 0.14], [x + WALL + 330, y + WALL + 300 + height * 0.14]),
    draft.line([x + WALL, y + WALL + 300 + height * 0.28], [x + WALL + 330, y + WALL + 300 + height * 0.28]),
  ].join('')
}

const car: Sign = (draft, { x, y, width, height }) => {
  // Up to a height of 5375 the length is 0.8 of it, which leaves a tenth free at both ends; beyond
  // that it stays 4300.
  const [left, low, wide, long] = [x + width / 2 - 850, y + height * 0.1, 1700, Math.min(4300, height * 0.8)]
  return (
    draft.box(left, low, wide, long) +
    draft.box(left + 160, low + long * 0.16, wide - 320, long * 0.14) +
    draft.box(left + 160, low + long * 0.52, wide - 320, long * 0.2)
  )
}

const shelves: Sign = (draft, { x, y, width, height }) =>
  draft.box(x + WALL, y + height - WALL - 420, width - WALL * 2, 420) +
  draft.line([x + WALL, y + height - WALL - 210], [x + width - WALL, y + height - WALL - 210])

/** Furniture in plan, by the name of the room. */
export const signs: Partial<Record<string, Sign>> = {
  主卧: bed,
  次卧: bed,
  老人房: bed,
  儿童房: bed,
  客房: bed,
  客厅: sofa,
  起居室: sofa,
  活动室: dining,
  餐厅: dining,
  厨房: kitchen,
  卫生间: bathroom,
  楼梯间: stairs,
  书房: desk,
  茶室: desk,
  车库: car,
  储藏间: shelves,
  洗衣房: shelves,
}
