/*
 * Puts floors of one house plan on a bordered sheet. `plan` chooses paper, house and mirroring
 * once, so that the floors on a sheet match, and hands each frame to `floorInFrame`. That derives
 * rooms, then openings from the rooms, and draws both through a `Draft` before adding measures,
 * title and north arrow.
 */
import type { Frame, Picture } from '../draw/picture'
import { addBorder, addTitle, arrange, northArrow } from './border'
import { drawFloor } from './floor'
import { floorNames, type HousePlan, housePlans, outline, roomsOf } from './houses'
import { openingsOf } from './openings'
import { Draft, marksOf, type Paper, papers } from './sheet'

/** Room for dimensions and titles around a floor, in millimetres. */
const MARGIN = { left: 2000, right: 900, below: 2700, above: 600 }

interface Sheet {
  paper: Paper
  plan: HousePlan
  mirrored: boolean
}

/** One floor with its dimensions and its title, as large as the frame allows. */
function floorInFrame(picture: Picture, { paper, plan, mirrored }: Sheet, floor: number, frame: Frame) {
  const { width, height } = outline(plan)
  const [wide, high] = [width + MARGIN.left + MARGIN.right, height + MARGIN.below + MARGIN.above]
  // The tighter direction decides. A house of 12000 by 11400 needs 14900 by 14700 with margins, so
  // a frame of 1490 by 1470 gives 0.1, with the house's corner 200 from the left and 270 from the
  // bottom.
  const scale = Math.min(frame.width / wide, frame.height / high)
  const left = frame.x + (frame.width - wide * scale) / 2 + MARGIN.left * scale
  const bottom = frame.y + (frame.height + high * scale) / 2 - MARGIN.below * scale
  const draft = new Draft(picture, paper, left, bottom, scale)
  const rooms = roomsOf(plan, floor, mirrored)
  drawFloor(draft, rooms, openingsOf(rooms, width, height, floor === 0))

  const size = Math.max(17, Math.min(30, 270 * scale))
  // The measures must follow the mirrored rooms. The columns are copied first because `reverse`
  // works in place and would change the shared plan. Rows stay as they are, since only west and
  // east are swapped.
  draft.measures(marksOf(mirrored ? [...plan.columns].reverse() : plan.columns), true, -750, size)
  draft.measures([0, width], true, -1350, size)
  draft.measures(marksOf(plan.rows), false, -700, size)
  draft.measures([0, height], false, -1300, size)
  addTitle(draft, width / 2, -2100, size * 1.45, floorNames[floor])
  northArrow(draft, width - 300, -2150, size * 1.3)
}

/** An architect's sheet with as many floors as its shape has room for. */
export function plan(picture: Picture) {
  const { random } = picture
  const sheet = { paper: random.cycle(papers), plan: random.cycle(housePlans), mirrored: random.chance(0.5) }
  const { width, height } = outline(sheet.plan)
  const area = (width * height) / 1e6
  const frame = addBorder(picture, sheet.paper, [
    ['项目', random.pick(['乡村自建房', '新中式小院', '农村别墅', '田园民居'])],
    ['占地', `${area.toFixed(1)}㎡`],
    ['建筑面积', `${(area * 3).toFixed(0)}㎡`],
    ['图号', `建施-0${random.whole(1, 9)}`],
  ])
  const size = { width: width + MARGIN.left + MARGIN.right, height: height + MARGIN.below + MARGIN.above }
  const frames = arrange(frame, size, 3)
  // Several frames start at the ground floor and go up; a single one shows either the ground floor
  // or the one above.
  const first = frames.length > 1 ? 0 : random.whole(0, 1)
  frames.forEach((place, index) => floorInFrame(picture, sheet, first + index, place))
}
