import { Picture } from './draw/picture'
import { Random } from './draw/random'
import { courtyard } from './outdoors/courtyard'
import { facade } from './outdoors/facade'
import { village } from './outdoors/village'

const scenes = new Map<string, (picture: Picture) => void>([
  ['facade', facade],
  ['courtyard', courtyard],
])

/** Draws the picture of a file name such as "courtyard-7-1200x900.svg"; undefined for an unknown scene. */
export function drawPicture(name: string): string | undefined {
  const [, scene = '', seed = '', width, height] =
    /^([a-z]+)-(\w+)-(\d{1,5})x(\d{1,5})\.svg$/.exec(name) ?? []
  const draw = scenes.get(scene)
  if (!draw || !Number(width) || !Number(height)) return undefined
  const picture = new Picture(Number(width), Number(height), new Random(scene, seed))
  draw(picture)
  return picture.toString()
}
