import { Resvg } from '@resvg/resvg-js'
import { describe, expect, it } from 'vitest'
import { drawPicture } from '../../sandbox/pictures'

const names = [
  'facade-1-1200x900.svg',
  'facade-2-1200x900.svg',
  'village-7-900x1200.svg',
  'living-3-900x900.svg',
  'plan-4-750x3000.svg',
  'avatar-5-128x128.svg',
  'banner-6-1000x400.svg',
]

describe('sample pictures', () => {
  it.each(names)('%s has the size of its name and is the same each time', (name) => {
    const svg = drawPicture(name) ?? ''
    const { width, height } = new Resvg(svg, { font: { loadSystemFonts: false } })
    expect(name).toContain(`-${width}x${height}.svg`)
    expect(svg).not.toMatch(/NaN|undefined|Infinity/)
    expect(drawPicture(name)).toBe(svg)
  })

  it('draws another picture for every name', () => {
    expect(new Set(names.map(drawPicture)).size).toBe(names.length)
  })

  it.each(['castle-1-100x100.svg', 'constructor-1-100x100.svg', 'facade-1-0x900.svg', 'facade.svg'])(
    'draws nothing for %s',
    (name) => expect(drawPicture(name)).toBeUndefined(),
  )
})
