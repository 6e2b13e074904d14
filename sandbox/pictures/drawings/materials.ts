/*
 * Covers a table with rectangular material samples and puts a fan of colour cards and a twig on
 * top. `cut` divides the table into frames, and each frame is matched by index with an entry of
 * one shuffled list, once for `lay` and again for `label`. Both passes need the same order of
 * frames. Labels wait until the decoration is painted, so that it cannot cover them.
 */
import { darker, lighter } from '../draw/colour'
import { type Frame, oval, type Picture, type Point, route, step } from '../draw/picture'
import { type Sample, samples } from './textures'

/** Cuts an area into pieces until there are as many as wanted; the largest piece is cut next. */
function cut(area: Frame, count: number, random: Picture['random']): Frame[] {
  const pieces = [area]
  // Each round takes one piece out and puts two back, so the number grows by one; a count of 1 or
  // less returns the whole area.
  while (pieces.length < count) {
    pieces.sort((one, other) => other.width * other.height - one.width * one.height)
    const [{ x, y, width, height }] = pieces.splice(0, 1)
    const share = random.pick([0.38, 0.5, 0.62])
    // Cutting across the longer side avoids thin strips: 1000 by 600 with a share of 0.38 becomes
    // 380 and 620 wide, and the second, being larger, is cut next. A square is divided by height.
    if (width > height)
      pieces.push(
        { x, y, width: width * share, height },
        { x: x + width * share, y, width: width * (1 - share), height },
      )
    else
      pieces.push(
        { x, y, width, height: height * share },
        { x, y: y + height * share, width, height: height * (1 - share) },
      )
  }
  return pieces
}

/** One sample with its thickness and shadow. */
function lay(picture: Picture, { x, y, width, height }: Frame, { colour, draw }: Sample) {
  const gap = 13
  // 13 on every side leaves 26 between neighbouring samples.
  const [left, top, wide, high] = [x + gap, y + gap, width - gap * 2, height - gap * 2].map(Math.round)
  picture.rect({ x: left + 5, y: top + 9, width: wide, height: high }, '#23304e', 10, 'opacity=".25"')
  // The darker slab is 5 taller than the face painted over it, and that strip at the bottom shows
  // as the thickness.
  picture.rect({ x: left, y: top, width: wide, height: high + 5 }, darker(colour, 0.3), 10)
  // The nested svg moves the origin to the sample's corner and clips what `draw` paints beyond its
  // edges. It must be closed below, or everything after it would land inside this sample.
  picture.add(`<svg x="${left}" y="${top}" width="${wide}" height="${high}">`)
  picture.rect({ x: 0, y: 0, width: wide, height: high }, colour)
  draw(picture, wide, high, colour)
  picture.rect(
    { x: 0, y: 0, width: wide, height: high },
    picture.gradient(['#ffffff38', '#ffffff00', '#23304e2e']),
  )
  picture.add('</svg>')
}

function label(picture: Picture, { x, y, width, height }: Frame, { name }: Sample) {
  const size = Math.max(30, Math.min(44, width * 0.1))
  // The width adds 1.2 sizes to one size per character, which leaves the 0.6 before the text free
  // after it too.
  const tag = {
    x: x + 13 + size * 0.6,
    y: y + height - 13 - size * 2.4,
    width: size * (name.length + 1.2),
    height: size * 1.75,
  }
  picture.rect(tag, '#ffffff', size * 0.4, 'opacity=".92"')
  picture.text(tag.x + size * 0.6, tag.y + size * 1.22, size, name, { fill: '#3b444e', weight: 500 })
}

/** A fan of colour cards. */
function paintCards(picture: Picture, x: number, y: number, size: number) {
  const { random } = picture
  const base = random.pick(['#8fa596', '#c98f6b', '#7f98aa', '#d3b26a'])
  for (const [index, turn] of [-24, -8, 8, 24].entries()) {
    // Shades run from light to dark across the fan: lighter by 0.5 and 0.28, then darker by 0.16
    // and 0.32.
    const shade = index < 2 ? lighter(base, 0.5 - index * 0.22) : darker(base, (index - 1) * 0.16)
    // Each card is drawn upwards from 0,0, so the turn swings it about the middle of its lower
    // edge.
    picture.add(`<g transform="translate(${Math.round(x)} ${Math.round(y)}) rotate(${turn})">`)
    picture.rect(
      { x: -size * 0.16 + 4, y: -size + 8, width: size * 0.34, height: size },
      '#23304e',
      12,
      'opacity=".22"',
    )
    picture.rect({ x: -size * 0.17, y: -size, width: size * 0.34, height: size }, '#fdfcf8', 12)
    picture.rect({ x: -size * 0.14, y: -size * 0.97, width: size * 0.28, height: size * 0.66 }, shade, 8)
    picture.stroke(step('M', -size * 0.1, -size * 0.22) + step('h', size * 0.16), '#b7bcc0', 6)
    picture.add('</g>')
  }
  picture.path(oval(x, y - size * 0.08, size * 0.035), '#c9a15f')
}

/** A twig with round leaves, as laid on a table. */
function twig(picture: Picture, x: number, y: number, size: number) {
  const at = (share: number): Point => [
    x + size * share,
    y - size * share * 0.55 - size * 0.12 * Math.sin(share * 3),
  ]
  // Called three times with different shifts: for the shadow under the stem, for the leaves, and
  // for a lighter layer on them.
  const leaves = (shift: number, down: number) =>
    [0.15, 0.32, 0.5, 0.68, 0.85]
      .flatMap((share, index) =>
        [-1, 1].map((way) => {
          const [leafX, leafY] = at(share)
          const reach = size * (0.1 - index * 0.008)
          return oval(
            leafX + way * reach * 0.6 + shift,
            leafY + way * reach * 1.1 + down,
            reach * 0.8,
            reach * 0.62,
          )
        }),
      )
      .join('')
  picture.path(leaves(8, 14), '#23304e', 'opacity=".2"')
  picture.stroke(route([[at(0), at(0.35), at(0.7), at(1)]], false), '#6d7a55', 8)
  picture.path(leaves(0, 0), '#7fa084')
  picture.path(leaves(-size * 0.012, -size * 0.012), '#9dbb9b', 'opacity=".55"')
}

/** Samples of tiles, wood and paint, laid side by side on a table. */
export function materials(picture: Picture) {
  const { random, width, height } = picture
  const table = random.cycle(['#e9e2d6', '#d9dcda', '#cfc0ab', '#b9c2bf'])
  picture.rect({ x: 0, y: 0, width, height }, picture.gradient([lighter(table, 0.2), darker(table, 0.08)]))
  const edge = 34
  const area = { x: edge, y: edge, width: width - edge * 2, height: height - edge * 2 }
  const chosen = random.shuffle(samples)
  const pieces = cut(area, random.whole(5, 7), random)
  // `samples` needs at least as many entries as there are pieces; a missing one would make `lay`
  // throw.
  pieces.forEach((piece, index) => lay(picture, piece, chosen[index]))
  const size = Math.min(width, height) * 0.3
  // Decides which half gets the fan; the twig goes to the other one.
  const left = random.chance(0.5)
  paintCards(picture, width * (left ? 0.3 : 0.68), height * random.between(0.52, 0.66), size)
  twig(picture, width * (left ? 0.6 : 0.08), height * (left ? 0.42 : 0.5), size * 1.2)
  pieces.forEach((piece, index) => label(picture, piece, chosen[index]))
}
