/** A room in millimetres, from the south-western corner of the house. */
export interface Room {
  name: string
  x: number
  y: number
  width: number
  height: number
}

/**
 * The numbers are grid lines, not counts, and the end is exclusive: columns 1 to 2 of 3900, 4500,
 * 3600 run from 3900 to 8400. Row 0 is the southern edge.
 */
type Cell = readonly [name: string, column: number, toColumn: number, row: number, toRow: number]

/**
 * The cells of a floor should fill the grid without overlap, since walls and doors are found from
 * rooms that touch. Names must match exactly, because colours, doors and furniture are looked up
 * by them.
 */
export interface HousePlan {
  /** Widths from west to east and depths from south to north. */
  columns: readonly number[]
  rows: readonly number[]
  floors: readonly (readonly Cell[])[]
}

/**
 * Indexed by floor like `floors`, so a plan with a fourth floor would need a fourth title.
 */
export const floorNames = ['一层平面图', '二层平面图', '三层平面图'] as const

/**
 * In each plan the stairs and the bathroom keep their cell on all three floors, and the ground
 * floor has its 客厅 on the southern edge, where the main entrance is placed.
 */
export const housePlans: readonly HousePlan[] = [
  {
    columns: [3900, 4500, 3600],
    rows: [5100, 2100, 4200],
    floors: [
      [
        ['老人房', 0, 1, 0, 1],
        ['客厅', 1, 2, 0, 1],
        ['茶室', 2, 3, 0, 1],
        ['卫生间', 0, 1, 1, 2],
        ['过道', 1, 3, 1, 2],
        ['楼梯间', 0, 1, 2, 3],
        ['餐厅', 1, 2, 2, 3],
        ['厨房', 2, 3, 2, 3],
      ],
      [
        ['主卧', 0, 1, 0, 1],
        ['起居室', 1, 2, 0, 1],
        ['次卧', 2, 3, 0, 1],
        ['卫生间', 0, 1, 1, 2],
        ['过道', 1, 3, 1, 2],
        ['楼梯间', 0, 1, 2, 3],
        ['书房', 1, 2, 2, 3],
        ['儿童房', 2, 3, 2, 3],
      ],
      [
        ['客房', 0, 1, 0, 1],
        ['活动室', 1, 2, 0, 1],
        ['露台', 2, 3, 0, 1],
        ['卫生间', 0, 1, 1, 2],
        ['过道', 1, 3, 1, 2],
        ['楼梯间', 0, 1, 2, 3],
        ['储藏间', 1, 2, 2, 3],
        ['洗衣房', 2, 3, 2, 3],
      ],
    ],
  },
  {
    columns: [4200, 3000, 3000, 2100, 2400],
    rows: [4800, 1500, 3900],
    floors: [
      [
        ['老人房', 0, 1, 0, 1],
        ['客厅', 1, 3, 0, 1],
        ['茶室', 3, 5, 0, 1],
        ['过道', 0, 5, 1, 2],
        ['厨房', 0, 1, 2, 3],
        ['餐厅', 1, 2, 2, 3],
        ['楼梯间', 2, 3, 2, 3],
        ['卫生间', 3, 4, 2, 3],
        ['储藏间', 4, 5, 2, 3],
      ],
      [
        ['主卧', 0, 1, 0, 1],
        ['起居室', 1, 3, 0, 1],
        ['次卧', 3, 5, 0, 1],
        ['过道', 0, 5, 1, 2],
        ['书房', 0, 1, 2, 3],
        ['儿童房', 1, 2, 2, 3],
        ['楼梯间', 2, 3, 2, 3],
        ['卫生间', 3, 4, 2, 3],
        ['洗衣房', 4, 5, 2, 3],
      ],
      [
        ['露台', 0, 1, 0, 1],
        ['活动室', 1, 3, 0, 1],
        ['客房', 3, 5, 0, 1],
        ['过道', 0, 5, 1, 2],
        ['露台', 0, 1, 2, 3],
        ['茶室', 1, 2, 2, 3],
        ['楼梯间', 2, 3, 2, 3],
        ['卫生间', 3, 4, 2, 3],
        ['储藏间', 4, 5, 2, 3],
      ],
    ],
  },
  {
    columns: [3600, 2400, 3600],
    rows: [5100, 3000, 1800, 3900],
    floors: [
      [
        ['客厅', 0, 2, 0, 1],
        ['车库', 2, 3, 0, 1],
        ['餐厅', 0, 2, 1, 2],
        ['楼梯间', 2, 3, 1, 2],
        ['过道', 0, 2, 2, 3],
        ['卫生间', 2, 3, 2, 3],
        ['厨房', 0, 1, 3, 4],
        ['老人房', 1, 3, 3, 4],
      ],
      [
        ['起居室', 0, 2, 0, 1],
        ['次卧', 2, 3, 0, 1],
        ['书房', 0, 1, 1, 2],
        ['过道', 1, 2, 1, 2],
        ['楼梯间', 2, 3, 1, 2],
        ['过道', 0, 2, 2, 3],
        ['卫生间', 2, 3, 2, 3],
        ['儿童房', 0, 1, 3, 4],
        ['主卧', 1, 3, 3, 4],
      ],
      [
        ['露台', 0, 2, 0, 1],
        ['客房', 2, 3, 0, 1],
        ['活动室', 0, 2, 1, 2],
        ['楼梯间', 2, 3, 1, 2],
        ['过道', 0, 2, 2, 3],
        ['卫生间', 2, 3, 2, 3],
        ['洗衣房', 0, 1, 3, 4],
        ['储藏间', 1, 3, 3, 4],
      ],
    ],
  },
]

/**
 * With a count it gives the position of a grid line: count 2 of 3900, 4500, 3600 is 8400, and
 * count 0 is 0.
 */
const sum = (sizes: readonly number[], count = sizes.length) =>
  sizes.slice(0, count).reduce((total, size) => total + size, 0)

export const outline = ({ columns, rows }: HousePlan) => ({ width: sum(columns), height: sum(rows) })

/** The rooms of one floor; `mirrored` swaps west and east. */
export function roomsOf(plan: HousePlan, floor: number, mirrored: boolean): Room[] {
  const total = sum(plan.columns)
  return plan.floors[floor].map(([name, column, toColumn, row, toRow]) => {
    // Both edges come from the same sums as those of the neighbours, in whole millimetres, so
    // rooms that touch have exactly equal coordinates; the search for shared walls compares them
    // with ===.
    const [from, to] = [sum(plan.columns, column), sum(plan.columns, toColumn)]
    const y = sum(plan.rows, row)
    // Mirrored, the old eastern edge becomes the western one: in a house 12000 wide, a room from
    // 3900 to 8400 starts at 12000 - 8400 = 3600 and keeps its width of 4500.
    return { name, x: mirrored ? total - to : from, y, width: to - from, height: sum(plan.rows, toRow) - y }
  })
}
