import { type Picture, type Point, route, step, trail } from '../draw/picture'

/** How a drawing looks: ink on paper, tinted rooms, or white lines on blue. */
export interface Paper {
  ground: readonly [string, string]
  /** Walls and names, thin lines, and dimensions. */
  ink: string
  thin: string
  measure: string
  /** Floor colours by kind of room. */
  dry: string
  wet: string
  hall: string
  open: string
}

export const papers: readonly Paper[] = [
  {
    ground: ['#fdfcf9', '#f6f4ee'],
    ink: '#2b333d',
    thin: '#8b95a0',
    measure: '#5c6977',
    dry: '#f3e3c8',
    wet: '#d5e6ea',
    hall: '#f8f1e2',
    open: '#dde8d0',
  },
  {
    ground: ['#fefefd', '#f7f8f8'],
    ink: '#262c34',
    thin: '#98a1ab',
    measure: '#c0553f',
    dry: '#ffffff',
    wet: '#f1f5f7',
    hall: '#ffffff',
    open: '#f6f8f2',
  },
  {
    ground: ['#2f5f92', '#264f7d'],
    ink: '#f4f8fc',
    thin: '#a8c5e2',
    measure: '#cfe0f0',
    dry: '#3a6a9c',
    wet: '#3f78a8',
    hall: '#35659a',
    open: '#3d7090',
  },
  {
    ground: ['#fbf8f2', '#f3eee4'],
    ink: '#3b332c',
    thin: '#a2978a',
    measure: '#7a6a58',
    dry: '#ecd3b4',
    wet: '#cfdcd8',
    hall: '#f4e8d5',
    open: '#d7e0c0',
  },
]

/** The ends of all sizes laid end to end, from 0 on. */
export const marksOf = (sizes: readonly number[]) =>
  sizes.reduce((marks, size) => [...marks, marks[marks.length - 1] + size], [0])

/** Turns millimetres, measured to the east and to the north, into points on the picture. */
export class Draft {
  constructor(
    readonly picture: Picture,
    readonly paper: Paper,
    private readonly left: number,
    private readonly bottom: number,
    readonly scale: number,
  ) {}

  at = (x: number, y: number): Point => [this.left + x * this.scale, this.bottom - y * this.scale]

  box(x: number, y: number, width: number, height: number) {
    return route([
      [this.at(x, y), this.at(x, y + height), this.at(x + width, y + height), this.at(x + width, y)],
    ])
  }

  line(...points: (readonly [number, number])[]) {
    return route([points.map(([x, y]) => this.at(x, y))], false)
  }

  round(x: number, y: number, radius: number, flat = radius) {
    const [left, top] = this.at(x, y + flat)
    return step('M', left, top) + step('a', radius * this.scale, flat * this.scale, 0, 1, 0, 1, 0) + 'z'
  }

  words(x: number, y: number, size: number, text: string, fill = this.paper.ink, weight = 400) {
    const [left, top] = this.at(x, y)
    this.picture.text(left, top + size * 0.36, size, text, { fill, weight, anchor: 'middle' })
  }

  /** A chain of measures between marks, at a distance from the drawing. */
  measures(marks: readonly number[], level: boolean, away: number, size: number) {
    const { picture, paper } = this
    const place = (along: number, off: number): Point => (level ? this.at(along, off) : this.at(off, along))
    const tick = size * 0.32
    const lines = [[place(marks[0], away), place(marks[marks.length - 1], away)]]
    for (const mark of marks) {
      const [x, y] = place(mark, away)
      lines.push(
        trail([x - tick, y + tick], [x + tick, y - tick]),
        level
          ? trail([x, y - tick * 1.6], [x, y + tick * 1.6])
          : trail([x - tick * 1.6, y], [x + tick * 1.6, y]),
      )
    }
    picture.stroke(route(lines, false), paper.measure, 2)
    marks.slice(1).forEach((mark, index) => {
      if ((mark - marks[index]) * this.scale < size * 1.6) return // too short to be written on
      const [x, y] = place((mark + marks[index]) / 2, away)
      const turn = level ? '' : `transform="rotate(-90 ${Math.round(x)} ${Math.round(y)})"`
      picture.text(x, y - size * 0.35, size, String(mark - marks[index]), {
        fill: paper.measure,
        anchor: 'middle',
        extra: turn,
      })
    })
  }
}
