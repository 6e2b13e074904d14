import { type Picture, step } from '../draw/picture'
import { brands, button, fitting } from './type'
import { campaigns } from './words'

/** A full-screen advert: the headline on a coloured panel above, the scene below it. */
export function splash(picture: Picture) {
  const { random, width, height } = picture
  const { title, line, scene } = random.cycle(campaigns)
  const brand = random.cycle(brands)
  const edge = height * 0.29
  picture.inset({ x: 0, y: edge, width, height: height - edge }, scene)

  const panel = (shift: number) =>
    step('M', 0, 0) +
    step('H', width) +
    step('V', edge + shift) +
    step('Q', width / 2, edge + height * 0.07 + shift, 0, edge + shift) +
    'z'
  picture.path(panel(height * 0.012), '#ffffff', 'opacity=".45"')
  picture.path(panel(0), picture.gradient(brand.panel))

  const size = fitting(title, width * 0.8, width * 0.15)
  const small = fitting(line, width * 0.7, size * 0.42)
  const middle = width / 2
  picture.text(middle, height * 0.175, size, title, { fill: brand.title, weight: 800, anchor: 'middle' })
  picture.text(middle, height * 0.175 + small * 2, small, line, {
    fill: brand.line,
    weight: 500,
    anchor: 'middle',
    spacing: small * 0.12,
  })
  const word = '查看详情'
  const letter = width * 0.042
  button(picture, middle - (letter * (word.length + 2)) / 2, height * 0.9, letter, word, brand)
}
