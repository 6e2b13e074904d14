import { type Picture, step } from '../draw/picture'
import { brands, button, fitting } from './type'
import { campaigns } from './words'

/** A wide advert: a scene on the right, words on a coloured panel on the left. */
export function banner(picture: Picture) {
  const { random, width, height } = picture
  const { title, line, scene } = random.cycle(campaigns)
  const brand = random.cycle(brands)
  const edge = width * (width > height * 1.8 ? 0.46 : 0.52)
  const from = edge - height * 0.16
  picture.inset({ x: from, y: 0, width: width - from, height }, scene)

  const side = (shift: number) =>
    step('M', 0, 0) +
    step('H', edge + shift) +
    step('Q', edge - height * 0.16 + shift, height * 0.5, edge + height * 0.02 + shift, height) +
    'H0z'
  picture.path(side(height * 0.035), '#ffffff', 'opacity=".45"')
  picture.path(side(0), picture.gradient(brand.panel))
  picture.path(
    step('M', 0, height) +
      step('V', height * 0.72) +
      step('Q', edge * 0.3, height * 0.62, edge * 0.5, height) +
      'z',
    '#ffffff',
    'opacity=".08"',
  )

  const left = width * 0.05
  const room = edge - height * 0.12 - left
  const size = fitting(title, room, height * 0.2)
  const small = fitting(line, room, size * 0.52)
  const top = height * 0.5 - size * 0.55
  picture.text(left, top, size, title, { fill: brand.title, weight: 800 })
  picture.text(left, top + small * 1.75, small, line, { fill: brand.line, weight: 500 })
  button(picture, left, top + small * 2.75, small * 0.82, '立即查看', brand)
}
