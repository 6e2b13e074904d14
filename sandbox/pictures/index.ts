/*
 * Turns a file name into a drawing: the name is split into scene, seed and size, the scene picks a
 * function from the table, and that function draws on a fresh Picture whose text is returned. The
 * Random is built from scene and seed, so the size takes no part in seeding it.
 */
import { banner } from './covers/banner'
import { cover } from './covers/cover'
import { splash } from './covers/splash'
import { Picture } from './draw/picture'
import { Random } from './draw/random'
import { elevation } from './drawings/elevation'
import { materials } from './drawings/materials'
import { plan } from './drawings/plan'
import { avatar } from './emblems/avatar'
import { logo } from './emblems/logo'
import { bathroom } from './indoors/bathroom'
import { bedroom } from './indoors/bedroom'
import { kitchen } from './indoors/kitchen'
import { living } from './indoors/living'
import { stairs } from './indoors/stairs'
import { stove } from './indoors/stove'
import { study } from './indoors/study'
import { construction } from './outdoors/construction'
import { courtyard } from './outdoors/courtyard'
import { facade } from './outdoors/facade'
import { garden } from './outdoors/garden'
import { roof } from './outdoors/roof'
import { village } from './outdoors/village'

const scenes: Record<string, (picture: Picture) => void> = {
  facade,
  courtyard,
  village,
  garden,
  roof,
  construction,
  living,
  kitchen,
  bedroom,
  bathroom,
  study,
  stove,
  stairs,
  plan,
  elevation,
  materials,
  avatar,
  logo,
  banner,
  splash,
  cover,
}

/** Draws the picture of a file name such as "courtyard-7-1200x900.svg"; undefined for an unknown scene. */
export function drawPicture(name: string): string | undefined {
  const [, scene = '', seed = '', width, height] =
    /^([a-z]+)-(\w+)-(\d{1,5})x(\d{1,5})\.svg$/.exec(name) ?? []
  // A name that doesn't match leaves scene as '' and the sizes undefined, so it ends here, as does
  // a size of 0. hasOwn keeps inherited keys such as "constructor" from passing as scenes.
  if (!Object.hasOwn(scenes, scene) || !Number(width) || !Number(height)) return undefined
  const picture = new Picture(Number(width), Number(height), new Random(scene, seed))
  scenes[scene](picture)
  return picture.toString()
}
