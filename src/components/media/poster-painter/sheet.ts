// What a poster is made of. Lengths are design units, counted from its top left corner.

interface Place {
  x: number
  y: number
  width: number
  height: number
  /** of the corners */
  radius?: number
}

export type PosterPart =
  /** one colour, or several from top to bottom */
  | ({ kind: 'box'; colours: string[] } & Place)
  /** fills its place, cut at the edges; the ground shows where it doesn't arrive */
  | ({ kind: 'picture'; src: string; ground?: string } & Place)
  /** a text as a code that phones read */
  | ({ kind: 'code'; text: string } & Place)
  /** a triangle that points to the right */
  | ({ kind: 'play'; colour: string } & Place)
  /** one line; `y` is its middle */
  | {
      kind: 'text'
      text: string
      x: number
      y: number
      size: number
      colour: string
      bold?: boolean
      centred?: boolean
    }

export interface PosterSheet {
  width: number
  height: number
  parts: PosterPart[]
}

/** How wide a text is drawn. */
export type Measure = (text: string, size: number, bold?: boolean) => number

interface Lines {
  text: string
  x: number
  /** upper edge */
  y: number
  width: number
  size: number
  colour: string
  /** more end with an ellipsis */
  most?: number
  /** in design units */
  lineHeight?: number
  bold?: boolean
  centred?: boolean
}

/** Latin words and numbers stay whole, and no line begins with a comma. */
const pieces = /[\w.,:;%'"-]+\s*|[^][，。！？、；：”’）》】…—]*/gu

/** Blanks count as one, however many there are. */
const paragraphs = (text: string) =>
  text
    .replace(/[^\S\n]+/g, ' ')
    .split('\n')
    .map((line) => line.trim())
    .filter(Boolean)

/** Breaks a text where it reaches the width. */
export function breakLines(text: string, width: number, most: number, measure: (text: string) => number) {
  const lines: string[] = []
  for (const paragraph of paragraphs(text)) {
    let line = ''
    for (const whole of paragraph.match(pieces) ?? []) {
      for (const piece of measure(whole) > width ? [...whole] : [whole]) {
        if (line && measure((line + piece).trimEnd()) > width) {
          lines.push(line.trimEnd())
          line = ''
        }
        line += line ? piece : piece.trimStart()
      }
      if (lines.length > most) break
    }
    if (line) lines.push(line.trimEnd())
    if (lines.length > most) break
  }
  if (lines.length <= most) return lines

  let last = [...lines[most - 1]]
  while (last.length && measure(`${last.join('')}…`) > width) last = last.slice(0, -1)
  return [...lines.slice(0, most - 1), `${last.join('')}…`]
}

/** A text as so many lines, and the height that they take. */
export function writeText(
  { text, x, y, width, size, most = 1, lineHeight = size * 1.4, ...look }: Lines,
  measure: Measure,
): { parts: PosterPart[]; height: number } {
  const lines = breakLines(text, width, most, (part) => measure(part, size, look.bold))
  return {
    parts: lines.map((line, index) => ({
      kind: 'text',
      text: line,
      x: look.centred ? x + width / 2 : x,
      y: y + (index + 0.5) * lineHeight,
      size,
      ...look,
    })),
    height: lines.length * lineHeight,
  }
}

/** The picture of a code that leads to what the poster shows, and what to do with it; 120 high. */
export function codeFoot(code: string, top: number): PosterPart[] {
  const side = 132
  const line = { kind: 'text', x: side + 120 + 32 + 100, size: 24, colour: '#999999', centred: true } as const
  return [
    { kind: 'picture', src: code, ground: '#ffffff', x: side, y: top, width: 120, height: 120 },
    { ...line, text: '长按识别小程序码', y: top + 24 + 17 },
    { ...line, text: '查看详情', y: top + 24 + 34 + 4 + 17 },
  ]
}
