import type { Picture } from '../draw/picture'

/** Colours of the words and of the panel behind them. */
export interface Brand {
  panel: readonly [string, string]
  title: string
  line: string
  button: string
  onButton: string
}

export const brands: readonly Brand[] = [
  {
    panel: ['#2f6fe0', '#1f4fae'],
    title: '#ffffff',
    line: '#dbe8ff',
    button: '#ffd98a',
    onButton: '#5a3b10',
  },
  {
    panel: ['#fbead0', '#f5d3a8'],
    title: '#7a3d1d',
    line: '#9a6238',
    button: '#d9582f',
    onButton: '#ffffff',
  },
  {
    panel: ['#2f7a66', '#1f5a4d'],
    title: '#ffffff',
    line: '#d3ece2',
    button: '#ffe3a3',
    onButton: '#2b4a3f',
  },
  {
    panel: ['#f4754a', '#d9502f'],
    title: '#ffffff',
    line: '#ffe5d6',
    button: '#fff1cf',
    onButton: '#b8431f',
  },
  {
    panel: ['#eef3ec', '#d5e3d4'],
    title: '#28503f',
    line: '#4f7564',
    button: '#3f8a67',
    onButton: '#ffffff',
  },
]

/** The largest size up to a limit at which words fit in a width. */
export const fitting = (words: string, width: number, most: number) => Math.min(most, width / words.length)

/** A rounded button with a word; x and y are its upper left corner. */
export function button(
  picture: Picture,
  x: number,
  y: number,
  size: number,
  word: string,
  { button: fill, onButton }: Brand,
) {
  const width = size * (word.length + 2)
  picture.rect({ x, y, width, height: size * 2 }, fill, size)
  picture.text(x + width / 2, y + size * 1.36, size, word, { fill: onButton, weight: 600, anchor: 'middle' })
}
