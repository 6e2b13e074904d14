import { type Picture, step } from '../draw/picture'
import { type Brand, brands, fitting } from './type'
import { courses, type Message } from './words'

/** One line on a wide cover, two on a tall one. */
const linesOf = ({ width, height }: Picture, title: string) =>
  width > height * 1.1 ? [title.replace(' ', '')] : title.split(' ')

const longest = (lines: readonly string[]) =>
  lines.reduce((one, other) => (other.length > one.length ? other : one))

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
  const lines = linesOf(picture, title)
  const size = fitting(longest(lines), width * 0.84, lines.length > 1 ? width * 0.13 : height * 0.125)
  const small = size * 0.46
  const words = size * lines.length * 1.22 + small * 2.4
  const edge = height - words - height * 0.13
  picture.inset({ x: 0, y: 0, width, height: edge + height * 0.06 }, scene)
  const wave =
    step('M', 0, edge + height * 0.03) +
    step('Q', width * 0.5, edge - height * 0.05, width, edge + height * 0.04)
  picture.path(`${wave}V${height}H0z`, picture.gradient(brand.panel))
  addWords(picture, lines, size, line, '专栏', brand, [brand.title, brand.line])
}

/** The scene fills the cover; the title stands on its darkened foot. */
function filled(picture: Picture, { title, line, scene }: Message, brand: Brand) {
  const { width, height } = picture
  const lines = linesOf(picture, title)
  picture.inset({ x: 0, y: 0, width, height }, scene)
  picture.rect(
    { x: 0, y: height * 0.3, width, height: height * 0.7 + 2 },
    picture.gradient(['#16233d00', '#16233dc4', '#16233df0']),
  )
  const size = fitting(longest(lines), width * 0.8, lines.length > 1 ? width * 0.13 : width * 0.085)
  addWords(picture, lines, size, line, '课程', brand, ['#ffffff', '#e9eef6'])
}

/** Title, tag and number of lessons, from the lower edge up. */
function addWords(
  picture: Picture,
  lines: readonly string[],
  size: number,
  lessons: string,
  kind: string,
  brand: Brand,
  [title, line]: readonly string[],
) {
  const { width, height } = picture
  const left = width * 0.08
  const small = size * 0.46
  const low = height * 0.94
  lines.forEach((words, index) => {
    const y = low - small * 2.7 - size * (lines.length - 1 - index) * 1.22
    picture.text(left, y, size, words, { fill: title, weight: 800 })
  })
  tag(picture, left, low - small * 1.6, small, kind, brand)
  picture.text(left + small * 3.6, low - small * 0.44, small, lessons, { fill: line, weight: 500 })
}

/** The cover of a course or a column. */
export function cover(picture: Picture) {
  const { random } = picture
  const draw = random.cycle([stacked, filled])
  draw(picture, random.cycle(courses), random.cycle(brands))
}
