/*
 * Works out the holes in the walls of a floor from nothing but its rectangles and room names.
 * Inside, halls are joined to each other by passages and other rooms get one opening to a hall;
 * outside, rooms on the edge of the house get windows or an entrance. `between` finds the common
 * wall for the inner part, and its result is spread into the finished opening.
 */
import type { Room } from './houses'

/** A hole in a wall: along x if it is `level`, else along y. */
export interface Opening {
  kind: 'door' | 'passage' | 'window' | 'entrance'
  level: boolean
  /** Where the wall stands, and the ends of the hole along it. */
  wall: number
  from: number
  to: number
  /** The side to which a door opens: 1 is north or east. */
  way: 1 | -1
}

const HALLS = ['过道', '客厅', '起居室', '餐厅', '活动室']
const isHall = ({ name }: Room) => HALLS.includes(name)
const isWet = ({ name }: Room) => name === '卫生间'

type Shared = Pick<Opening, 'level' | 'wall' | 'from' | 'to' | 'way'>

/** The wall between two rooms; `way` leads from the first into the second. */
function between(one: Room, other: Room): Shared | undefined {
  // An overlap may come out negative or zero, which means no common stretch; rooms that meet only
  // at a corner are excluded this way.
  const overlap = (axis: 'x' | 'y', size: 'width' | 'height') => ({
    from: Math.max(one[axis], other[axis]),
    to: Math.min(one[axis] + one[size], other[axis] + other[size]),
  })
  const across = overlap('x', 'width')
  const up = overlap('y', 'height')
  // A room from x 3900 to 8400 that ends at y 5100, below a hall from 3900 to 12000 that starts
  // there, gives a wall at 5100 from 3900 to 8400, way 1. The larger y is the shared edge
  // whichever room comes first.
  if (across.to > across.from && (one.y + one.height === other.y || other.y + other.height === one.y))
    return { ...across, level: true, wall: Math.max(one.y, other.y), way: other.y > one.y ? 1 : -1 }
  if (up.to > up.from && (one.x + one.width === other.x || other.x + other.width === one.x))
    return { ...up, level: false, wall: Math.max(one.x, other.x), way: other.x > one.x ? 1 : -1 }
  return undefined
}

const length = ({ from, to }: Shared) => to - from

function insideOpenings(rooms: readonly Room[]): Opening[] {
  const openings: Opening[] = []
  rooms.forEach((room, index) => {
    if (isHall(room)) {
      // Looking only at later rooms handles each pair of halls once.
      for (const next of rooms.slice(index + 1)) {
        const wall = isHall(next) && between(room, next)
        // With 500 of wall kept at both ends, the limit of 1500 leaves more than 500 to walk
        // through.
        if (wall && length(wall) > 1500)
          openings.push({ ...wall, kind: 'passage', from: wall.from + 500, to: wall.to - 500 })
      }
      return
    }
    const walls = rooms.filter(isHall).flatMap((hall) => between(room, hall) ?? [])
    // The longest common wall wins; a room that touches no hall gets no door.
    const [best] = walls.sort((one, other) => length(other) - length(one))
    if (!best) return
    if (room.name === '楼梯间')
      return void openings.push({
        ...best,
        kind: 'passage',
        from: best.from + 250,
        to: Math.min(best.to - 250, best.from + 1700),
      })
    const width = isWet(room) ? 800 : 900
    // The door stands 300 from the western end of a level wall, or 300 from the northern end of an
    // upright one: a wall from 0 to 5100 gives 3900 to 4800.
    const from = best.level ? best.from + 300 : best.to - 300 - width
    // `best.way` points from the room into the hall, so it is turned round to let the door open
    // into the room.
    openings.push({ ...best, kind: 'door', from, to: from + width, way: best.way === 1 ? -1 : 1 })
  })
  return openings
}

function outsideOpenings(rooms: readonly Room[], width: number, height: number, ground: boolean): Opening[] {
  return rooms.flatMap((room) => {
    if (room.name === '露台') return []
    const { x, y } = room
    const hole = (level: boolean, wall: number, start: number, size: number, way: 1 | -1): Opening => {
      const south = level && wall === 0
      const wide = isWet(room) ? 700 : Math.min(size * 0.55, 2400)
      const middle = start + size / 2
      // South is y 0. The 客厅 has the entrance only on the ground floor, while a 车库 has one
      // wherever it meets the southern wall.
      const entrance = south && (room.name === '车库' || (ground && room.name === '客厅'))
      const half = (room.name === '车库' ? 2600 : entrance ? 1800 : wide) / 2
      return {
        kind: entrance ? 'entrance' : 'window',
        level,
        wall,
        from: middle - half,
        to: middle + half,
        way,
      }
    }
    // Rooms at a corner of the house get openings to the south or north only; the side walls are
    // used by rooms that touch neither.
    return [
      ...(y === 0 ? [hole(true, 0, x, room.width, 1)] : []),
      ...(y + room.height === height ? [hole(true, height, x, room.width, -1)] : []),
      ...(x === 0 && y > 0 && y + room.height < height ? [hole(false, 0, y, room.height, 1)] : []),
      ...(x + room.width === width && y > 0 && y + room.height < height
        ? [hole(false, width, y, room.height, -1)]
        : []),
    ]
  })
}

/** Doors from every room to a hall, passages between halls, windows and the entrance. */
export const openingsOf = (rooms: readonly Room[], width: number, height: number, ground: boolean) => [
  ...insideOpenings(rooms),
  ...outsideOpenings(rooms, width, height, ground),
]
