import { step, type Picture } from '../draw/picture'
import { brands, fitting, type Brand } from './type'
import { courses, type Message } from './words'

/** Breaks a title into lines of about the same length. */
function linesOf(title: string, most: number) {
  const count = Math.ceil(title.length / most)
  const size = Math.ceil(title.length / count)
  return Array.from({ length: count }, (_, index) => title.slice(index * size, (index + 1) * size))
}

function tag(
  picture: Picture,
  x: number,
  y: number,
  size: number,
  word: string,
  { button, onButton }: Brand,
) {
  picture.rect({ x, y, width: size * (word.length + 1), height: size * 1.6 }, button, size * 0.3)
  picture.text(x + size * 0.5, y + size * 1.16, size, word, { fill: onButton, weight: 600 })
}

/** The scene above, the title on a panel below. */
function stacked(picture: Picture, { title, line, scene }: Message, brand: Brand) {
  const { width, height } = picture
  const edge = height * 0.58
  picture.inset({ x: 0, y: 0, width, height: edge + height * 0.08 }, scene)
  const wave =
    step('M', 0, edge + height * 0.03) +
    step('Q', width * 0.5, edge - height * 0.05, width, edge + height * 0.04)
  picture.path(`${wave}V${height}H0z`, picture.gradient(brand.panel))
  const left = width * 0.08
  const lines = linesOf(title, width > height ? 10 : 6)
  const size = Math.min(fitting(lines[0], width * 0.84, width * 0.13), (height * 0.2) / lines.length)
  const top = edge + height * 0.15
  lines.forEach((words, index) =>
    picture.text(left, top + size * (0.35 + index * 1.25), size, words, { fill: brand.title, weight: 800 }),
  )
  const small = size * 0.5
  const low = top + size * (lines.length * 1.25 - 0.35)
  tag(picture, left, low, small, '专栏', brand)
  picture.text(left + small * 3.6, low + small * 1.16, small, line, { fill: brand.line, weight: 500 })
}

/** The scene fills the cover; the title stands on a card. */
function carded(picture: Picture, { title, line, scene }: Message, brand: Brand) {
  const { width, height } = picture
  picture.inset({ x: 0, y: 0, width, height }, scene)
  picture.rect({ x: 0, y: 0, width, height }, picture.gradient(['#16233d00', '#16233d33', '#16233dcc']))
  const left = width * 0.07
  const lines = linesOf(title, width > height ? 10 : 6)
  const size = fitting(lines[0], width * 0.8, width > height ? width * 0.085 : width * 0.13)
  const small = size * 0.46
  const low = height * 0.93
  lines.forEach((words, index) =>
    picture.text(left, low - small * 2.6 - size * (lines.length - 1 - index) * 1.22, size, words, {
      fill: '#ffffff',
      weight: 800,
    }),
  )
  tag(picture, left, low - small * 1.5, small, '课程', brand)
  picture.text(left + small * 3.6, low - small * 0.34, small, line, { fill: '#e9eef6', weight: 500 })
}

/** The cover of a course or a column. */
export function cover(picture: Picture) {
  const { random } = picture
  const draw = random.cycle([stacked, carded])
  draw(picture, random.cycle(courses), random.cycle(brands))
}
