import type { Place } from './camera'
import { lit, mix } from './colour'

/** The light of a time of day. */
export interface Light {
  /** The sky from the top down to the horizon. */
  sky: readonly [string, string, string]
  /** Tints of what the sun reaches and of what lies in shadow. */
  sun: string
  shade: string
  /** What far things fade into. */
  haze: string
  /** Whether windows and lanterns glow. */
  evening?: boolean
}

export const lights = {
  noon: { sky: ['#7fb4dc', '#b4d6ea', '#e9f3f3'], sun: '#fffdf6', shade: '#93a4bd', haze: '#d3e4ea' },
  morning: { sky: ['#a5c6dc', '#dbe3df', '#fbe9cf'], sun: '#fff6e4', shade: '#9aa3b5', haze: '#e9e5d9' },
  golden: { sky: ['#8fb0cb', '#f0cfa9', '#fbdfae'], sun: '#ffecce', shade: '#9a90a6', haze: '#f0d5b4' },
  dusk: {
    sky: ['#3d5580', '#8c83a6', '#f0b79b'],
    sun: '#c9bfd0',
    shade: '#5d6690',
    haze: '#b79cab',
    evening: true,
  },
  mist: { sky: ['#c3d3d6', '#dbe5e3', '#f0f2ea'], sun: '#f7faf5', shade: '#a0b0b4', haze: '#e0e9e6' },
} satisfies Record<string, Light>

/** The sun stands to the left, behind the viewer's shoulder, in every picture. */
export const towardsSun: Place = [-0.47, 0.6, -0.65]

/** How bright a surface is that faces a direction; 0 is full shadow, 1 full sun. */
export function brightness(normal: Place) {
  const share = normal.reduce((sum, part, axis) => sum + part * towardsSun[axis], 0)
  return Math.max(0, Math.min(1, 0.12 + 1.2 * share))
}

export const tone = (light: Light, colour: string, bright: number) =>
  mix(lit(colour, light.shade), lit(colour, light.sun), bright)
