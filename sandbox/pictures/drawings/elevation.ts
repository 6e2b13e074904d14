/*
 * Draws scaled views of one house on a bordered sheet. `elevation` chooses storeys, bays and roof
 * once, so its views share them, and `front` fits the house with its margins into one frame. From
 * there on lengths are millimetres, x from the left end of the wall and y from the ground, and a
 * `Draft` turns them into picture points. Later shapes cover earlier ones, so `front` has to work
 * from back to front: surroundings, wall, roof, windows, porch, then measures and title.
 */
import { type Frame, type Picture, route, step } from '../draw/picture'
import { addBorder, addTitle, arrange } from './border'
import { Draft, marksOf, type Paper, papers } from './sheet'

/**
 * The ground floor lies 450 above the ground and each storey adds 3300, so two floors put the top
 * of the wall at 7050.
 */
const [PLINTH, STOREY] = [450, 3300]
const MARGIN = { left: 2300, right: 4500, below: 2900, above: 700 }

interface House {
  bays: readonly number[]
  floors: number
  /** Height of the roof, and how far its ridge stays from the ends of the eaves. */
  rise: number
  hip: number
}

type Hole = readonly [x: number, y: number, width: number, height: number]

/** Windows with frames, sills and bars. */
function windows(draft: Draft, holes: readonly Hole[]) {
  const { picture, paper } = draft
  // The inner box is inset by 80 on each side, hence 160 less both ways: a hole of 2100 by 1600
  // leaves 1940 by 1440.
  const inner = ([x, y, width, height]: Hole) => draft.box(x + 80, y + 80, width - 160, height - 160)
  const bars = ([x, y, width, height]: Hole) =>
    draft.line([x + width / 2, y + 80], [x + width / 2, y + height - 80]) +
    draft.line([x + 80, y + height * 0.7], [x + width - 80, y + height * 0.7])
  picture.path(
    holes.map((hole) => draft.box(...hole)).join(''),
    paper.hall,
    `stroke="${paper.ink}" stroke-width="3"`,
  )
  picture.path(holes.map(inner).join(''), paper.wet, `stroke="${paper.thin}" stroke-width="2"`)
  picture.stroke(
    holes.map(bars).join('') +
      holes.map(([x, y, width]) => draft.box(x - 90, y - 110, width + 180, 110)).join(''),
    paper.ink,
    2,
  )
}

function roof(draft: Draft, width: number, wall: number, { rise, hip }: House) {
  const { picture, paper } = draft
  const [from, to] = [-750, width + 750]
  const shape = [
    [from, wall - 120],
    [from + hip, wall + rise],
    [to - hip, wall + rise],
    [to, wall - 120],
  ].map(([x, y]) => draft.at(x, y))
  picture.path(route([shape]), paper.dry, `stroke="${paper.ink}" stroke-width="4"`)
  // Rounding gives whole strips of nearly 330: a house 12000 wide has a roof of 13500, which makes
  // 41 strips with 40 lines between them.
  const rows = Math.round((to - from) / 330)
  const tiles = Array.from({ length: rows - 1 }, (_, index) => {
    const x = from + ((index + 1) * (to - from)) / rows
    const up = Math.min(1, (x - from) / Math.max(hip, 1), (to - x) / Math.max(hip, 1))
    return draft.line([x, wall - 120], [x, wall - 120 + (rise + 120) * up])
  })
  picture.stroke(tiles.join(''), paper.thin, 1.6)
  // Painted after the tiles, so that the two bands hide the ends of their lines at the eaves and
  // the ridge.
  picture.path(
    draft.box(from, wall - 260, to - from, 150) +
      draft.box(from + hip - 150, wall + rise - 40, to - from - hip * 2 + 300, 160),
    paper.open,
    `stroke="${paper.ink}" stroke-width="3"`,
  )
}

/** The entrance with steps and columns; upstairs a balcony stands on them. */
function porch(draft: Draft, x: number, width: number) {
  const { picture, paper } = draft
  const [from, to] = [x + 150, x + width - 150]
  const solid = (line: string, fill: string) =>
    picture.path(line, fill, `stroke="${paper.ink}" stroke-width="3"`)
  // Three steps of 150 add up to PLINTH, so the top one ends level with the foot of the door; each
  // is 150 narrower at both ends than the one below.
  solid(
    draft.box(from - 300, 0, to - from + 600, 150) +
      draft.box(from - 150, 150, to - from + 300, 150) +
      draft.box(from, 300, to - from, 150),
    paper.open,
  )
  const door = x + width / 2
  solid(draft.box(door - 900, PLINTH, 900, 2400) + draft.box(door, PLINTH, 900, 2400), paper.dry)
  const panels = [-780, 120].flatMap((left) => [
    draft.box(door + left, PLINTH + 200, 660, 900),
    draft.box(door + left, PLINTH + 1300, 660, 900),
  ])
  picture.stroke(panels.join(''), paper.thin, 2)
  // The columns end 350 below the upper floor, exactly where the slab of the balcony begins, so
  // the 350 here and in the slab must change together.
  solid(
    draft.box(from, PLINTH, 320, STOREY - 350) + draft.box(to - 320, PLINTH, 320, STOREY - 350),
    paper.hall,
  )
  const floor = PLINTH + STOREY
  const count = Math.round((to - from) / 190)
  const posts = Array.from({ length: count }, (_, index) =>
    draft.line(
      [from + (index * (to - from)) / count, floor],
      [from + (index * (to - from)) / count, floor + 1050],
    ),
  )
  solid(draft.box(from - 150, floor - 350, to - from + 300, 350), paper.hall)
  picture.stroke(posts.join(''), paper.ink, 2)
  // The posts reach 1050 above the floor and the rail covers 1000 to 1100, so it must come after
  // them to hide their tops.
  solid(draft.box(from - 100, floor + 1000, to - from + 200, 100), paper.hall)
}

/** Heights above the ground floor, beside a small triangle. */
function levels(draft: Draft, x: number, heights: readonly number[], size: number) {
  const { picture, paper } = draft
  const marks = heights.map((height) => {
    const [left, top] = draft.at(x, height)
    // Counted from the ground floor, not from the ground: 450 becomes ±0.000 and 3750 becomes
    // +3.300. Below zero, toFixed brings the minus sign itself.
    const metres = (height - PLINTH) / 1000
    const text = metres === 0 ? '±0.000' : `${metres > 0 ? '+' : ''}${metres.toFixed(3)}`
    picture.text(left + size * 0.9, top - size * 0.75, size, text, { fill: paper.measure })
    return (
      step('M', left - size, top) +
      step('h', size * 5) +
      step('M', left, top) +
      step('l', -size * 0.4, -size * 0.6, size * 0.8, 0) +
      'z'
    )
  })
  picture.stroke(marks.join(''), paper.measure, 2)
}

/** A tree and a person in thin lines show how large the house is. */
function surroundings(draft: Draft, width: number) {
  const { picture, paper } = draft
  // The left part of the crown reaches to width - 50, a little behind the house, which is why the
  // wall is painted later.
  const crown = [
    [0, 3600, 1100],
    [-700, 2900, 850],
    [750, 2800, 900],
  ]
    .map(([x, y, radius]) => draft.round(width + 1500 + x, y, radius))
    .join('')
  picture.path(crown, paper.open, 'opacity=".7"')
  picture.stroke(crown + draft.line([width + 1500, 0], [width + 1500, 2900]), paper.thin, 2)
  const person =
    draft.round(-1100, 1590, 115, 130) +
    draft.line([-1100, 1450], [-1100, 800], [-1230, 0]) +
    draft.line([-1100, 800], [-970, 0]) +
    draft.line([-1300, 900], [-1100, 1350], [-900, 900])
  picture.stroke(person, paper.thin, 6)
}

function front(picture: Picture, paper: Paper, house: House, title: string, entrance: boolean, frame: Frame) {
  const { bays, floors, rise } = house
  const marks = marksOf(bays)
  const width = marks[marks.length - 1]
  const wall = PLINTH + floors * STOREY
  const [wide, high] = [width + MARGIN.left + MARGIN.right, wall + rise + MARGIN.below + MARGIN.above]
  // The smaller ratio makes the house and its margins fit both ways, and the space left over is
  // split evenly. For 18800 by 12750 millimetres in a frame of 1880 by 1275 the scale is 0.1, and
  // the ground lies 290 above the frame's lower edge.
  const scale = Math.min(frame.width / wide, frame.height / high)
  const left = frame.x + (frame.width - wide * scale) / 2 + MARGIN.left * scale
  const draft = new Draft(
    picture,
    paper,
    left,
    frame.y + (frame.height + high * scale) / 2 - MARGIN.below * scale,
    scale,
  )
  surroundings(draft, width)
  picture.path(draft.box(0, 0, width, wall), paper.hall, `stroke="${paper.ink}" stroke-width="4"`)
  picture.path(draft.box(0, 0, width, PLINTH + 450), paper.open, `stroke="${paper.ink}" stroke-width="2"`)
  const storeys = Array.from({ length: floors }, (_, floor) => PLINTH + floor * STOREY)
  picture.stroke(
    storeys
      .slice(1)
      .map((up) => draft.line([0, up], [width, up]) + draft.line([0, up - 140], [width, up - 140]))
      .join(''),
    paper.thin,
    2,
  )
  roof(draft, width, wall, house)
  const middle = Math.floor(bays.length / 2)
  const holes = storeys.flatMap((up, floor) =>
    bays.flatMap((bay, index): Hole[] => {
      // On the entrance side the middle bay gets no hole on the ground floor, because `porch`
      // draws the door there; the floors above get a tall opening instead of a window.
      if (entrance && index === middle)
        return floor ? [[marks[index] + bay / 2 - 1100, up + 100, 2200, 2350]] : []
      // A window takes 55 percent of its bay, up to 2100: a bay of 3600 gets 1980, while 3900
      // would give 2145 and is cut to 2100.
      const size = Math.min(2100, bay * 0.55)
      return [[marks[index] + (bay - size) / 2, up + 900, size, 1600]]
    }),
  )
  windows(draft, holes)
  if (entrance) porch(draft, marks[middle], bays[middle])
  picture.stroke(draft.line([-1900, 0], [width + 2700, 0]), paper.ink, 7)

  const size = Math.max(17, Math.min(30, 270 * scale))
  draft.measures(marks, true, -800, size)
  draft.measures([0, width], true, -1400, size)
  // Marks must rise, because `measures` writes the difference between neighbours: 0, 450, 3750,
  // 7050 read as 450, 3300, 3300.
  draft.measures([0, ...storeys, wall, wall + rise], false, -1700, size)
  levels(draft, width + 3000, [PLINTH, ...storeys.slice(1), wall, wall + rise], size * 0.9)
  addTitle(draft, width / 2, -2250, size * 1.45, title)
}

/** The sides of a house as an architect draws them. */
export function elevation(picture: Picture) {
  const { random } = picture
  const paper = random.cycle(papers, 1)
  const floors = random.cycle([2, 3])
  const bays = random.cycle([
    [3900, 4500, 3600],
    [3600, 3300, 4500, 3300, 3600],
    [4200, 4200, 4200],
  ])
  const house: House = { bays, floors, rise: random.pick([2100, 2500]), hip: random.pick([650, 3600]) }
  // The height of the eaves repeats STOREY and PLINTH in metres, so two floors read 7.05m; a
  // change to either constant belongs here too.
  const frame = addBorder(picture, paper, [
    ['项目', random.pick(['乡村自建房', '新中式小院', '农村别墅', '田园民居'])],
    ['层数', `${floors}层`],
    ['檐高', `${(floors * 3.3 + 0.45).toFixed(2)}m`],
    ['图号', `建施-1${random.whole(0, 9)}`],
  ])
  const width = bays.reduce((sum, bay) => sum + bay, 0) + MARGIN.left + MARGIN.right
  const height = PLINTH + floors * STOREY + house.rise + MARGIN.below + MARGIN.above
  // Titles go by the index of the frame, so the list must be at least as long as the number of
  // frames that come back.
  arrange(frame, { width, height }, 3).forEach((place, index) => {
    front(picture, paper, house, ['南立面图', '北立面图', '东立面图'][index], index === 0, place)
  })
}
