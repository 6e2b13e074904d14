import type { Picture } from '../draw/picture'

/** Draws in a square of 1000 units, centred on the picture; what matters lies within its circle. */
export function onSquare(picture: Picture, ground: readonly [string, string], draw: () => void) {
  const { width, height } = picture
  const scale = Math.min(width, height) / 1000
  const [left, top] = [(width - scale * 1000) / 2, (height - scale * 1000) / 2]
  picture.rect({ x: 0, y: 0, width, height }, picture.gradient(ground))
  picture.add(`<g transform="translate(${Math.round(left)} ${Math.round(top)}) scale(${scale.toFixed(3)})">`)
  draw()
  picture.add('</g>')
}
