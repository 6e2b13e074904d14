/*
 * Paints a backdrop in layers that share one horizon, given in units of the picture. Sky goes
 * first and ground last: sky, hills and trees all reach a little below the horizon, and the
 * ground's upper edge covers that. Distance is shown by mixing colours with the light's haze, more
 * for what is further away.
 */
import { lighter, mix } from './colour'
import { oval, type Picture, step } from './picture'
import { foliage } from './plants'
import type { Stage } from './stage'

/** The sky down to the horizon, with a few soft clouds or the moon. */
export function sky({ picture, light }: Stage, horizon: number) {
  const { width, height, random } = picture
  // Even with a horizon near or above the upper edge, a tenth of the height gets sky.
  const low = Math.max(horizon, height * 0.1)
  picture.rect({ x: 0, y: 0, width, height: low + 4 }, picture.gradient(light.sky))
  if (light.evening) {
    // At 100 or lower the moon, with its radius of 34, is never cut by the upper edge.
    const [x, y] = [width * random.between(0.72, 0.9), Math.max(100, horizon * 0.2)]
    picture.path(oval(x, y, 130), picture.gradient(['#fdf3d855', '#fdf3d800'], 'out'))
    picture.path(oval(x, y, 34), '#fdf3d8', 'opacity=".9"')
    return
  }
  const clouds = horizon > 520 ? 4 : 2
  for (let index = 0; index < clouds; index++) {
    // Each cloud gets its own slice of the width. With four clouds on 2000 units the first centre
    // falls between 50 and 350, the second between 550 and 850.
    const x = width * ((index + random.between(0.1, 0.7)) / clouds)
    cloud(picture, x, horizon * random.between(0.1, 0.55), random.between(90, 210))
  }
}

function cloud(picture: Picture, x: number, y: number, size: number) {
  // Half an oval standing on `y`: the arc's ends are exactly two radii apart, so all puffs share a
  // flat underside.
  const puff = (right: number, up: number, radius: number) =>
    step('M', x + (right - radius) * size, y) +
    step('a', radius * size, up * size, 0, 0, 1, radius * 2 * size, 0) +
    'z'
  const puffs =
    puff(-0.75, 0.16, 0.5) + puff(-0.15, 0.34, 0.45) + puff(0.35, 0.24, 0.42) + puff(0.85, 0.13, 0.5)
  // One path for all puffs, as the fill is translucent and separate shapes would show where they
  // overlap.
  picture.path(puffs, picture.gradient(['#ffffffd9', '#ffffff1a']))
}

/** A smooth line of hilltops from side to side. */
function hilltops({ width, random }: Picture, base: number, rise: number, waves: number) {
  const wave = width / waves
  const tops = Array.from({ length: waves }, (_, index) => {
    // Tall and low tops take turns. With base 500 and rise 100, even ones pull the line to between
    // 400 and 440, odd ones to between 455 and 485.
    const top = base - rise * (index % 2 ? random.between(0.15, 0.45) : random.between(0.6, 1))
    return step('S', wave * (index + 0.55), top, wave * (index + 1) + 10, top + rise * 0.08)
  })
  // The line starts 10 units left of the picture and its last wave ends 10 units right of it, so
  // no side edge shows.
  return step('M', -10, base - rise * random.between(0.2, 0.8)) + tops.join('')
}

/** Hills one behind the other, paler the further away. */
export function hills(stage: Stage, horizon: number, rise: number, colour = '#6f9683') {
  const { picture, light } = stage
  for (const [height, waves, share] of [
    [1, 3, 0.28],
    [0.7, 5, 0.48],
    [0.42, 7, 0.7],
  ]) {
    // `share` is how much of the hill's own colour is left: 0.28 for the furthest and highest
    // range, 0.7 for the nearest and lowest.
    const top = mix(light.haze, stage.tone(colour, 0.6), share)
    const foot = mix(top, lighter(light.haze, 0.2), 0.7)
    const line = hilltops(picture, horizon, rise * height, waves)
    picture.path(`${line}V${Math.round(horizon + 6)}H-10z`, picture.gradient([top, foot]))
  }
}

/** A belt of distant trees along the horizon. */
export function woods(stage: Stage, horizon: number, high: number, colour = '#5f8a62') {
  const { picture, light } = stage
  const { width, random } = picture
  for (const [share, size] of [
    [0.35, 1],
    [0.6, 0.7],
  ]) {
    // One crown more than the width needs. For 2000 units and `high` 40 the first row has 35
    // crowns 60 apart, the last centred at 2040. `high` must be above 0, as it divides here.
    const count = Math.ceil(width / (high * size * 1.5)) + 1
    const crowns = Array.from({ length: count }, (_, index) => {
      const radius = high * size * random.between(0.7, 1.2)
      return [index * high * size * 1.5, horizon - radius * 0.2, radius, radius * 0.85] as const
    })
    foliage(picture, crowns, mix(light.haze, stage.tone(colour, 0.5), share), high * 0.3)
  }
}

/** The ground from the horizon to the lower edge: soft swells and tufts of grass. */
export function ground(stage: Stage, horizon: number, colour: string) {
  const { picture, light } = stage
  const { width, height, random } = picture
  const near = stage.tone(colour, 0.75)
  const far = mix(stage.tone(colour, 1), light.haze, 0.55)
  const deep = height - horizon
  // Naming `near` twice ends the fade half-way down; below that the colour is even.
  picture.rect({ x: 0, y: horizon, width, height: deep + 2 }, picture.gradient([far, near, near]))
  for (const [share, bright] of [
    [0.35, true],
    [0.62, false],
    [0.85, true],
  ] as const) {
    const swell = oval(width * random.next(), horizon + deep * share, width * 0.45, deep * 0.09)
    picture.path(swell, bright ? '#fdf6b0' : '#1f4a3a', `opacity="${bright ? 0.1 : 0.08}"`)
  }
  const places = Array.from({ length: 22 }, () => {
    const share = random.between(0.15, 1)
    // Tufts grow towards the viewer, from 7.4 units at share 0.15 to 21 at the lower edge.
    return { x: width * random.next(), y: horizon + deep * share, size: 5 + 16 * share }
  })
  // Three blades without lifting the pen: down to the root, up and back along the middle one, then
  // out to the right.
  const blade = ({ x, y, size }: (typeof places)[number]) =>
    step('M', x - size * 0.5, y - size * 0.8) +
    step('l', size * 0.4, size * 0.8, 0, -size, 0, size, size * 0.5, -size * 0.7)
  picture.stroke(places.map(blade).join(''), mix(near, '#24503a', 0.3), 3, 'opacity=".7"')
}
