/*
 * Draws material patterns as strokes and paths over a rectangle that starts at 0, 0. The exported
 * list pairs a name and a base colour with a drawing routine, and the routine gets the colour as
 * an argument, so one routine can serve two samples. The routines work from the base colour and
 * leave parts of the area unpainted, so the plain ground has to be laid before they run. Many
 * marks run past the edges, so a trimmed border depends on clipping done outside the routines.
 * Within a routine, later calls paint over earlier ones.
 */
import { darker, lighter, mix } from '../draw/colour'
import { curve, oval, type Picture, type Point, step } from '../draw/picture'

export interface Sample {
  name: string
  colour: string
  /** Fills an area from 0, 0 on. */
  draw: (picture: Picture, width: number, height: number, colour: string) => void
}

/**
 * Multiples of the gap from 0 to just below the size. Rounding up lets the last cell cover the
 * remainder: 400 by 150 gives 0, 150 and 300, so that cell may overrun the edge.
 */
const across = (size: number, gap: number) =>
  Array.from({ length: Math.ceil(size / gap) }, (_, index) => index * gap)

const wood: Sample['draw'] = (picture, width, height, colour) => {
  const { random } = picture
  const plank = 150
  const planks = across(width, plank)
  planks.forEach((x, index) => {
    const shade = index % 3 === 1 ? lighter(colour, 0.1) : darker(colour, 0.07)
    // Every third plank, starting with the first, gets no rectangle and shows the ground, which
    // makes three tones out of two shades.
    if (index % 3) picture.rect({ x, y: 0, width: plank, height }, shade)
  })
  // Three lines per plank at 33, 75 and 114 of its 150, each wavering by 12 at most, so their
  // points never trade places or leave the plank. They run from -0.125 to 1.125 of the height,
  // which hides their ends.
  const grain = planks.flatMap((x) =>
    [0.22, 0.5, 0.76].map((share) => {
      const points = Array.from({ length: 6 }, (_, index): Point => [
        x + plank * share + random.between(-12, 12),
        (height * (index - 0.5)) / 4,
      ])
      return curve(points)
    }),
  )
  picture.stroke(grain.join(''), darker(colour, 0.22), 3, 'opacity=".55"')
  // The cross joint moves by 0.37 of the height per plank and wraps round: 0.2, 0.57, 0.94, 0.31.
  // Neighbouring planks therefore never end at the same level.
  const joints = planks.map(
    (x, index) =>
      step('M', x, 0) +
      step('v', height) +
      step('M', x, height * ((index * 0.37 + 0.2) % 1)) +
      step('h', plank),
  )
  picture.stroke(joints.join(''), darker(colour, 0.4), 3, 'opacity=".6"')
}

const marble: Sample['draw'] = (picture, width, height, colour) => {
  const { random } = picture
  // Seven points drift right by 0.16 of the width each while going down from -0.12 to 1.08 of the
  // height, before the jitter. Starting values left of 0 let a vein enter the area further down.
  const vein = (from: number) => {
    const points = Array.from({ length: 7 }, (_, index): Point => [
      from + index * width * 0.16 + random.between(-30, 30),
      (height * (index - 0.6)) / 5 + random.between(-40, 40),
    ])
    return curve(points)
  }
  picture.stroke(vein(-width * 0.3) + vein(width * 0.25), darker(colour, 0.12), 16, 'opacity=".4"')
  picture.stroke(
    vein(-width * 0.25) + vein(width * 0.1) + vein(width * 0.45),
    darker(colour, 0.34),
    3.5,
    'opacity=".55"',
  )
}

const terrazzo: Sample['draw'] = (picture, width, height, colour) => {
  const { random } = picture
  for (const [chip, size] of [
    ['#c9795a', 26],
    ['#5f7f78', 20],
    ['#f7f3ea', 30],
    ['#6d6a66', 14],
  ] as const) {
    // A chip is a very short line with a stroke of 0.75 of its size, so it looks like a lump. The
    // count is fixed at 26 per colour whatever the area, so a larger area looks sparser.
    const chips = Array.from({ length: 26 }, () => {
      const [right, down] = [random.between(-0.7, 0.7) * size, random.between(-0.7, 0.7) * size]
      return step('M', random.next() * width, random.next() * height) + step('l', right, down)
    })
    picture.stroke(chips.join(''), mix(chip, colour, 0.15), size * 0.75)
  }
}

const bricks: Sample['draw'] = (picture, width, height, colour) => {
  const [long, high] = [190, 66]
  const rows = across(height, high)
  // One tinted brick per row. Row 1 starts at 3 * 190 + 95 + 19 = 684, which is 19 inside the
  // joint at 665; the half brick added in odd rows must match the shift of the joints below.
  const tinted = rows.flatMap((y, row) => [
    step('M', ((row * 3) % 5) * long + (row % 2) * long * 0.5 + long * 0.1, y + high / 2) +
      step('h', long * 0.8),
  ])
  // A thick stroke stands in for a filled brick. The butt caps keep it from reaching over the
  // joints at both ends.
  picture.stroke(tinted.join(''), lighter(colour, 0.14), high * 0.8, 'stroke-linecap="butt"')
  const joints = rows.map((y, row) => {
    // Odd rows shift left by half a brick, so one extra length is needed to reach the right edge.
    const ends = across(width + long, long).map(
      (x) => step('M', x - (row % 2) * long * 0.5, y) + step('v', high),
    )
    return step('M', 0, y) + step('h', width) + ends.join('')
  })
  picture.stroke(joints.join(''), mix(colour, '#f2ece0', 0.65), 7)
}

const linen: Sample['draw'] = (picture, width, height, colour) => {
  const threads = (gap: number) => [
    ...across(width, gap).map((x) => step('M', x, 0) + step('v', height)),
    ...across(height, gap).map((y) => step('M', 0, y) + step('h', width)),
  ]
  picture.stroke(threads(17).join(''), lighter(colour, 0.3), 3, 'opacity=".6"')
  // 51 is three times 17, so each dark thread falls exactly on every third light one and has to be
  // drawn after it.
  picture.stroke(threads(51).join(''), darker(colour, 0.2), 3, 'opacity=".4"')
}

const roofTiles: Sample['draw'] = (picture, width, height, colour) => {
  const size = 96
  // Reversed so that the lowest row is painted first and each row above overlaps the one below it:
  // a scale ends 19 below its y, while the next row starts 10 above that same y line plus nothing
  // lower.
  const rows = across(height + size, size * 0.6).reverse()
  rows.forEach((y, row) => {
    // Odd rows, counted from the bottom, shift left by half a scale, and the extra scale fills the
    // gap this leaves at the right.
    const scales = across(width + size, size).map(
      (x) =>
        step('M', x - (row % 2 ? size / 2 : 0), y - size * 0.7) +
        step('v', size * 0.4) +
        step('a', size / 2, size / 2, 0, 0, 0, size, 0) +
        step('v', -size * 0.4) +
        'z',
    )
    picture.path(
      scales.join(''),
      row % 2 ? colour : lighter(colour, 0.08),
      `stroke="${darker(colour, 0.35)}" stroke-width="4"`,
    )
  })
}

const patterned: Sample['draw'] = (picture, width, height, colour) => {
  const size = 170
  const cells = across(width, size).flatMap((x) =>
    across(height, size).map((y): Point => [x + size / 2, y + size / 2]),
  )
  const petals = cells.map(([x, y]) => {
    // Two curves with opposite control points go out to the tip and back, which encloses a leaf
    // shape. The signs of the arguments choose the diagonal.
    const petal = (right: number, down: number) =>
      step('M', x, y) + step('q', right, 0, right, down) + step('q', -right, 0, -right, -down)
    const reach = size * 0.42
    return petal(reach, reach) + petal(-reach, reach) + petal(reach, -reach) + petal(-reach, -reach)
  })
  picture.path(petals.join(''), '#f6f1e5')
  picture.path(cells.map(([x, y]) => oval(x, y, size * 0.1)).join(''), '#d98a4e')
  // Each cell draws only its upper left corner, because its neighbours supply the others. The
  // dot's radius of 22 reaches the petal tips 19 away, so the white shapes join.
  const corners = cells.map(([x, y]) => oval(x - size / 2, y - size / 2, size * 0.13))
  picture.path(corners.join(''), '#f6f1e5')
  const joints = [
    ...across(width, size).map((x) => step('M', x, 0) + step('v', height)),
    ...across(height, size).map((y) => step('M', 0, y) + step('h', width)),
  ]
  picture.stroke(joints.join(''), darker(colour, 0.25), 3)
}

const glazed: Sample['draw'] = (picture, width, height, colour) => {
  const size = 92
  // The remainder moves by 1 from column to column and by 3 from row to row, so tiles that share
  // an edge never have the same shade. Shade 3 has no fill below and shows the ground.
  const cells = across(width, size).flatMap((x, column) =>
    across(height, size).map((y, row) => ({ x, y, shade: (column * 5 + row * 3) % 4 })),
  )
  ;[lighter(colour, 0.16), darker(colour, 0.1), lighter(colour, 0.07)].forEach((fill, shade) => {
    const same = cells.filter((cell) => cell.shade === shade)
    picture.path(
      same
        .map(({ x, y }) => step('M', x, y) + step('h', size) + step('v', size) + step('h', -size) + 'z')
        .join(''),
      fill,
    )
  })
  // Shade 1 is the darkened tile and gets no glint.
  const glints = cells
    .filter(({ shade }) => shade !== 1)
    .map(({ x, y }) => step('M', x + 16, y + 20) + step('h', size * 0.4))
  picture.stroke(glints.join(''), '#ffffff', 7, 'opacity=".4"')
  const joints = [
    ...across(width, size).map((x) => step('M', x, 0) + step('v', height)),
    ...across(height, size).map((y) => step('M', 0, y) + step('h', width)),
  ]
  picture.stroke(joints.join(''), '#f3efe6', 6)
}

const paint: Sample['draw'] = (picture, width, height, colour) => {
  // The strokes start 20 before the left edge and end 20 past the right one, which keeps their
  // ends out of sight.
  const strokes = [0.3, 0.55, 0.8].map(
    (share) => step('M', -20, height * share) + step('q', width * 0.5, -26, width + 40, 8),
  )
  picture.stroke(strokes.join(''), lighter(colour, 0.1), height * 0.09, 'opacity=".5"')
}

export const samples: readonly Sample[] = [
  { name: '白橡木', colour: '#d2ab7c', draw: wood },
  { name: '大理石', colour: '#efede8', draw: marble },
  { name: '乳胶漆', colour: '#8fa596', draw: paint },
  { name: '青砖', colour: '#8b9194', draw: bricks },
  { name: '水磨石', colour: '#e6dfd2', draw: terrazzo },
  { name: '小青瓦', colour: '#5e6a74', draw: roofTiles },
  { name: '亚麻布', colour: '#cdbfa6', draw: linen },
  { name: '花砖', colour: '#4f7f8a', draw: patterned },
  { name: '胡桃木', colour: '#7d5740', draw: wood },
  { name: '红砖', colour: '#b96a4c', draw: bricks },
  { name: '釉面砖', colour: '#5f9488', draw: glazed },
  { name: '暖灰漆', colour: '#c9b9a4', draw: paint },
  { name: '岩板', colour: '#6a6f74', draw: marble },
  { name: '陶土瓦', colour: '#b4613f', draw: roofTiles },
  { name: '奶油砖', colour: '#dcc8a4', draw: glazed },
]
