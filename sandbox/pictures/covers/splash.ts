import type { Picture } from '../draw/picture'
import { brands, button, fitting } from './type'
import { campaigns } from './words'

/** A full-screen advert: the headline stands in the upper part, the scene fills the rest. */
export function splash(picture: Picture) {
  const { random, width, height } = picture
  const { title, line, scene } = random.cycle(campaigns)
  const brand = random.cycle(brands)
  const top = height * 0.3
  picture.inset({ x: 0, y: top * 0.72, width, height: height - top * 0.72 }, scene)
  const [upper, lower] = brand.panel
  picture.rect({ x: 0, y: 0, width, height: top * 0.74 }, upper)
  picture.rect(
    { x: 0, y: top * 0.73, width, height: top * 0.75 },
    picture.gradient([upper, `${upper}d9`, `${upper}00`]),
  )
  picture.rect(
    { x: 0, y: height * 0.82, width, height: height * 0.18 + 2 },
    picture.gradient([`${lower}00`, `${lower}99`]),
  )

  const size = fitting(title, width * 0.8, width * 0.15)
  const small = fitting(line, width * 0.7, size * 0.42)
  const middle = width / 2
  picture.text(middle, height * 0.165, size, title, { fill: brand.title, weight: 800, anchor: 'middle' })
  picture.text(middle, height * 0.165 + small * 2, small, line, {
    fill: brand.line,
    weight: 500,
    anchor: 'middle',
    spacing: small * 0.12,
  })
  const word = '查看详情'
  const small2 = width * 0.042
  button(picture, middle - (small2 * (word.length + 2)) / 2, height * 0.9, small2, word, brand)
}
