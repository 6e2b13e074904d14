/*
 * Holds the colours of the rooms as plain data: palettes for walls and furniture, and the lights a
 * room can be seen in. Scenes pick a palette and pass its colours on to the drawing functions,
 * which lighten or darken them as needed.
 */
import type { Light } from '../draw/light'

/** The colours of one home. */
export interface Decor {
  wall: string
  /** A wall or part of it in a second colour. */
  feature: string
  floor: string
  wood: string
  fabric: string
  /**
   * For small things that should stand out, such as a throw, a towel or a lamp's foot.
   */
  accent: string
}

export const decors: readonly Decor[] = [
  {
    wall: '#f4efe6',
    feature: '#d9cbb6',
    floor: '#c99f72',
    wood: '#8a5d3f',
    fabric: '#8fa39a',
    accent: '#d98a4e',
  },
  {
    wall: '#eef0ec',
    feature: '#9fb3a6',
    floor: '#dcc4a0',
    wood: '#b58a5e',
    fabric: '#e4dccd',
    accent: '#cf6f52',
  },
  {
    wall: '#f6ead9',
    feature: '#e0a988',
    floor: '#b98458',
    wood: '#6f4a35',
    fabric: '#f3ede2',
    accent: '#5e8c86',
  },
  {
    wall: '#e9edf0',
    feature: '#7f98aa',
    floor: '#cbb394',
    wood: '#9c7450',
    fabric: '#5f7d93',
    accent: '#e0b04e',
  },
  {
    wall: '#f3f0e9',
    feature: '#5f7467',
    floor: '#d6d1c6',
    wood: '#7a553c',
    fabric: '#c9bda8',
    accent: '#b8533f',
  },
]

/**
 * Just the third entry sets evening. Under it lamps glow and windows cast no sun on the floor.
 */
export const roomLights: readonly Light[] = [
  { sky: ['#9cc7e2', '#cfe5ee', '#eef5f0'], sun: '#fffdf8', shade: '#b3aca8', haze: '#dbe9ea' },
  { sky: ['#b9d3dc', '#f0dfc4', '#fbe6c2'], sun: '#fff3dd', shade: '#b5a294', haze: '#eedcc4' },
  {
    sky: ['#2f4470', '#6d6f9b', '#d79f92'],
    sun: '#ffe2b8',
    shade: '#8f7b7c',
    haze: '#8c86a0',
    evening: true,
  },
  { sky: ['#c9d6d6', '#dfe7e3', '#f1f3ec'], sun: '#fafaf6', shade: '#aeb0b0', haze: '#dfe7e4' },
]
