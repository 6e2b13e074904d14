interface Shape {
  /** a CSS length */
  width: string
  /** in pixels; 16 when absent */
  height?: number
  radius?: number
}

/** Shapes side by side. */
interface Line {
  shapes: Shape[]
  /** pixels between this line and the one before */
  above: number
  align?: 'space-between' | 'center' | 'flex-end' | 'space-around'
  /** pixels between the shapes */
  gap?: number
  indent?: string
  /** of the whole line, which then stands in the middle */
  width?: string
}

const bar = (width: string, above = 20, more: Partial<Line> = {}): Line => ({
  shapes: [{ width }],
  above,
  ...more,
})
const block = (width: string, height: number, above = 20, radius = 0): Line => ({
  shapes: [{ width, height, radius }],
  above,
})
const pair = (left: string, right: string, above = 20): Line => ({
  shapes: [{ width: left }, { width: right }],
  above,
  align: 'space-between',
})
const divider = block('100%', 1)

const paragraph = bar('100%', 20, { indent: '10%' })
const picture = block('100%', 116, 20, 10)

/** An article's head depends on the screen: the component draws it. */
const article: Line[] = [
  bar('100%'),
  { shapes: [{ width: '15%' }, { width: '15%' }], above: 20, gap: 20 },
  ...[paragraph, bar('100%'), picture],
  ...[paragraph, bar('100%'), bar('100%'), picture],
  ...[paragraph, bar('100%'), bar('100%'), picture],
]

const goods: Line[] = [
  block('100%', 230, 0),
  bar('60%'),
  bar('20%'),
  { shapes: [{ width: '15%' }, { width: '15%' }, { width: '15%' }], above: 12, align: 'space-between' },
  divider,
  pair('20%', '45%'),
  pair('20%', '30%'),
  pair('25%', '60%'),
  divider,
  bar('85%', 20, { align: 'flex-end' }),
  bar('100%'),
  block('100%', 100),
  bar('85%', 20, { align: 'flex-end' }),
  bar('100%'),
  bar('100%'),
  bar('100%'),
]

const circle = { width: '50px', height: 50, radius: 25 }
const groupOrder: Line[] = [
  block('75px', 75, 45),
  // Beside the square, not below it.
  bar('55px', -65, { indent: '102px' }),
  bar('110px', 26, { indent: '102px' }),
  { ...divider, above: 32 },
  { shapes: [{ width: '50%', height: 21 }], above: 19, align: 'center' },
  { shapes: [{ width: '50%', height: 19 }], above: 10, align: 'center' },
  { shapes: [circle, circle, circle], above: 18, align: 'space-between', width: '205px' },
  { shapes: [{ width: '215px', height: 30, radius: 15 }], above: 29, align: 'center' },
  divider,
  {
    shapes: [
      { width: '25%', height: 19 },
      { width: '25%', height: 19 },
    ],
    above: 10,
    align: 'space-between',
  },
  divider,
  block('90px', 90, 10),
  bar('15%', 5),
  bar('20%', 5),
]

export enum Layout {
  article = 1,
  goods = 2,
  groupOrder = 3,
}
export const layouts: Record<Layout, Line[]> = {
  [Layout.article]: article,
  [Layout.goods]: goods,
  [Layout.groupOrder]: groupOrder,
}
