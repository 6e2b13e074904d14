import type { Random } from './random'

export type Point = readonly [x: number, y: number]

/** A line or an outline through points. */
export const trail = (...points: Point[]) => points

export interface Frame {
  x: number
  y: number
  width: number
  height: number
}

interface TextStyle {
  fill?: string
  weight?: number
  anchor?: 'start' | 'middle' | 'end'
  spacing?: number
  extra?: string
}

/** The side of the square that has a picture's area: whole units are finer than its pixels. */
const SIDE = 2000

const tenth = (value: number) => String(Math.round(value * 10) / 10)
const hundredth = (value: number) => String(Math.round(value * 100) / 100)

/** A command of a path with its numbers, as short as it can be written. */
export const step = (command: string, ...numbers: number[]) =>
  command +
  numbers
    .map((number, index) => {
      const text = String(Math.round(number))
      return index && !text.startsWith('-') ? ` ${text}` : text
    })
    .join('')

/** Lines through points, all in one path; each point is written as its distance from the last. */
export function route(shapes: readonly (readonly Point[])[], closed = true) {
  let last: Point = [0, 0]
  return shapes
    .map((points, index) => {
      const [start, ...rest] = points.map(([x, y]): Point => [Math.round(x), Math.round(y)])
      let from = start
      const distances = rest.flatMap((to) => {
        const distance = [to[0] - from[0], to[1] - from[1]]
        from = to
        return distance
      })
      const move = index ? step('m', start[0] - last[0], start[1] - last[1]) : step('M', ...start)
      last = closed ? start : from
      return move + step('l', ...distances) + (closed ? 'z' : '')
    })
    .join('')
}

/** A smooth line that bends towards each point in turn; it starts and ends half-way between two of them. */
export function curve(points: readonly Point[]) {
  const halves = points
    .slice(1)
    .map(([x, y], index): Point => [(x + points[index][0]) / 2, (y + points[index][1]) / 2])
  const [start, first, ...rest] = halves.map(([x, y]) => [Math.round(x), Math.round(y)] as const)
  let last = first
  const bends = rest.map((half) => {
    const bend = step('t', half[0] - last[0], half[1] - last[1])
    last = half
    return bend
  })
  return step('M', ...start) + step('Q', ...points[1], ...first) + bends.join('')
}

export const closedCurve = (points: readonly Point[]) => `${curve([...points, ...points.slice(0, 2)])}z`

/** An oval as one arc that ends beside its start. */
export const oval = (x: number, y: number, wide: number, high = wide) =>
  step('M', x, y - high) + step('a', Math.max(1, wide), Math.max(1, high), 0, 1, 0, 1, 0) + 'z'

/** Collects the shapes of one picture. Its area is the same for every size, its sides follow the ratio. */
export class Picture {
  readonly width: number
  readonly height: number
  private readonly parts: string[] = []
  private readonly gradients = new Map<string, { id: string; svg: string }>()

  constructor(
    private readonly pixelWidth: number,
    private readonly pixelHeight: number,
    readonly random: Random,
    /** Keeps the gradients of a picture inside another one apart from those around it. */
    private readonly prefix = 'g',
  ) {
    const unit = SIDE / Math.sqrt(pixelWidth * pixelHeight)
    this.width = Math.round(pixelWidth * unit)
    this.height = Math.round(pixelHeight * unit)
  }

  get portrait() {
    return this.height > this.width * 1.1
  }

  add(svg: string) {
    this.parts.push(svg)
  }

  path(line: string, fill: string, extra = '') {
    if (line) this.add(`<path d="${line}" fill="${fill}"${extra && ' ' + extra}/>`)
  }

  stroke(line: string, colour: string, width: number, extra = '') {
    if (!line) return
    const thick = tenth(Math.max(width, 0.6))
    this.add(
      `<path d="${line}" fill="none" stroke="${colour}" stroke-width="${thick}"${extra && ' ' + extra}/>`,
    )
  }

  rect({ x, y, width, height }: Frame, fill: string, round = 0, extra = '') {
    const corner = round ? ` rx="${tenth(round)}"` : ''
    const [left, top, wide, high] = [x, y, width, height].map(tenth)
    this.add(
      `<rect x="${left}" y="${top}" width="${wide}" height="${high}" fill="${fill}"${corner}${extra && ' ' + extra}/>`,
    )
  }

  text(x: number, y: number, size: number, words: string, style: TextStyle = {}) {
    const { fill = '#26303c', weight = 400, anchor = 'start', spacing = 0, extra = '' } = style
    this.add(
      `<text x="${tenth(x)}" y="${tenth(y)}" font-size="${tenth(size)}" fill="${fill}"` +
        (weight === 400 ? '' : ` font-weight="${weight}"`) +
        (anchor === 'start' ? '' : ` text-anchor="${anchor}"`) +
        (spacing ? ` letter-spacing="${tenth(spacing)}"` : '') +
        `${extra && ' ' + extra}>${words}</text>`,
    )
  }

  /**
   * A fill that runs through colours: downwards, to the right, or from the middle outwards.
   * A colour may carry its opacity, as "#ffffff00" does.
   */
  gradient(colours: readonly string[], direction: 'down' | 'right' | 'out' = 'down') {
    const key = direction + colours.join()
    const { id } = this.gradients.get(key) ?? this.addGradient(key, colours, direction)
    return `url(#${id})`
  }

  private addGradient(key: string, colours: readonly string[], direction: string) {
    const stops = colours.map((colour, index) => {
      const offset = hundredth(index / (colours.length - 1))
      const opacity =
        colour.length > 7 ? ` stop-opacity="${hundredth(parseInt(colour.slice(7), 16) / 255)}"` : ''
      return `<stop offset="${offset}" stop-color="${colour.slice(0, 7)}"${opacity}/>`
    })
    const id = `${this.prefix}${this.gradients.size}`
    const kind = direction === 'out' ? 'radialGradient' : 'linearGradient'
    const way = direction === 'down' ? ' x2="0" y2="1"' : ''
    const gradient = { id, svg: `<${kind} id="${id}"${way}>${stops.join('')}</${kind}>` }
    this.gradients.set(key, gradient)
    return gradient
  }

  /** A whole picture of its own within this one. */
  inset({ x, y, width, height }: Frame, draw: (picture: Picture) => void) {
    const inner = new Picture(width, height, this.random, `${this.prefix}i`)
    draw(inner)
    const place = [x, y, width, height].map(Math.round)
    this.add(
      `<svg x="${place[0]}" y="${place[1]}" width="${place[2]}" height="${place[3]}" viewBox="0 0 ${inner.width} ${inner.height}">` +
        `${inner.content()}</svg>`,
    )
  }

  private content() {
    const gradients = [...this.gradients.values()].map(({ svg }) => svg).join('')
    return `<defs>${gradients}</defs>${this.parts.join('')}`
  }

  toString() {
    return (
      `<svg xmlns="http://www.w3.org/2000/svg" width="${this.pixelWidth}" height="${this.pixelHeight}" ` +
      `viewBox="0 0 ${this.width} ${this.height}" stroke-linecap="round" stroke-linejoin="round" ` +
      `font-family="'PingFang SC','Noto Sans CJK SC','Noto Sans SC','Microsoft YaHei',sans-serif">` +
      `${this.content()}</svg>`
    )
  }
}
