/*
 * Draws a house from the front at an angle. One of four house makers returns the measures before
 * anything is painted, since the camera is set up from them. The trees come first, then the house,
 * then its yard, so that nearer things cover further ones.
 */
import type { Picture } from '../draw/picture'
import { cornersOf } from './house'
import { modernHouse } from './modern-house'
import { northernHouse } from './northern-house'
import { foreground, grove, outdoors } from './setting'
import { southernHouse } from './southern-house'
import { villa } from './villa'
import { furnishYard } from './yard'

/** The front of a house, as in an architect's rendering. */
export function facade(picture: Picture) {
  const { random } = picture
  const floors = picture.portrait ? 3 : random.whole(2, 3)
  const house = random.cycle([villa, southernHouse, modernHouse, northernHouse])(random, floors)
  const { body, front } = house
  const stage = outdoors(picture, {
    middle: body.x + body.width / 2,
    distance: 27,
    height: random.between(2, 7),
    turn: random.pick([-1, 1]) * random.between(0.25, 0.5),
    show: [...cornersOf(body), [0, 0, front], [body.width, 0, front]],
    frame: [0.08, 0.13, 0.84, 0.71],
  })
  // Pictures wider than 3 to 2 show more land beside the house, which these outer, deeper trees
  // fill.
  if (picture.width > picture.height * 1.5) grove(stage, [-19, -13, body.width + 13, body.width + 18], 12, 20)
  grove(stage, [-8, -4.5, body.width + 4, body.width + 8])
  house.draw(stage)
  furnishYard(stage, house)
  if (picture.portrait) foreground(stage)
}
