// Draws the app's icon font and the tab bar's pictures from published icon sets: `npm run icons`.
import { mkdir, readFile, writeFile } from 'node:fs/promises'
import { createRequire } from 'node:module'
import { Readable } from 'node:stream'
import { Resvg } from '@resvg/resvg-js'
import svg2ttf from 'svg2ttf'
import { SVGIcons2SVGFontStream } from 'svgicons2svgfont'

const require = createRequire(import.meta.url)
const sets = {
  fluent: require('@iconify-json/fluent/icons.json'),
  lucide: require('@iconify-json/lucide/icons.json'),
}

/** A font has no strokes: this one is outlined by hand. */
const outlined = {
  'lucide--edit':
    '<path d="M12 2H5a3 3 0 0 0-3 3v14a3 3 0 0 0 3 3h14a3 3 0 0 0 3-3v-7a1 1 0 0 0-2 0v7a1 1 0 0 1-1 1H5a1 1 0 0 1-1-1V5a1 1 0 0 1 1-1h7a1 1 0 0 0 0-2zM17.668 1.918a3.121 3.121 0 0 1 4.414 4.414l-9.013 9.014a3 3 0 0 1-1.28.758l-2.873.84a1.5 1.5 0 0 1-1.86-1.86l.84-2.874a3 3 0 0 1 .759-1.278zM20.668 4.918a1.121 1.121 0 0 0-1.586-1.586L10.069 12.346a1 1 0 0 0-.253.426L9.232 14.768l1.996-.584a1 1 0 0 0 .427-.253z"/>',
}

function drawing(name) {
  const [prefix, icon] = name.split('--')
  const { icons, height = 16 } = sets[prefix]
  const size = icons[icon]?.height ?? height
  const body = outlined[name] ?? icons[icon].body
  return (color) =>
    `<svg xmlns="http://www.w3.org/2000/svg" width="${size}" height="${size}" viewBox="0 0 ${size} ${size}" color="${color}" fill="${color}">${body}</svg>`
}

/** Makes a font of drawings and their code points. */
async function font(name, glyphs) {
  const stream = new SVGIcons2SVGFontStream({ fontName: name, fontHeight: 1000, normalize: true, log() {} })
  for (const [icon, code] of glyphs) {
    const glyph = Readable.from([drawing(icon)('black')])
    glyph.metadata = { name: icon + code, unicode: [String.fromCodePoint(code)] }
    stream.write(glyph)
  }
  stream.end()
  let svg = ''
  for await (const chunk of stream) svg += chunk
  return Buffer.from(svg2ttf(svg, { ts: 0 }).buffer)
}

const names = JSON.parse(await readFile('scripts/icons.json', 'utf8'))
const codes = names.map((name, index) => [name, 0xe001 + index])
/** Buttons of native title bars, whose code points `pages.json` names. */
const titleBar = [
  ['fluent--more-horizontal-24-regular', 0xe63b],
  ['fluent--share-android-24-regular', 0xe69f],
  ['fluent--cart-24-regular', 0xe659],
]
await mkdir('src/static/iconfont', { recursive: true })
await writeFile('src/static/iconfont/iconfont-pages.ttf', await font('drel-icon', [...codes, ...titleBar]))
await writeFile(
  'src/components/common/drel-icon/glyphs.ts',
  `// Written by scripts/icons.js.\nexport const glyphs = {\n${codes
    .map(([name, code]) => `  '${name}': '\\u${code.toString(16)}',`)
    .join('\n')}\n}\n`,
)

const tabs = {
  home: 'home',
  shopping: 'ruler',
  hat: 'hat-graduation',
  chat: 'chat',
  person: 'person',
  grid: 'grid',
}
const tabIcons = 'src/packageC/static/images/tabbar'
await mkdir(tabIcons, { recursive: true })
for (const [tab, icon] of Object.entries(tabs)) {
  for (const [suffix, style, color] of [
    ['', 'regular', '#99a3b6'],
    ['-selected', 'filled', '#6694f7'],
    ['-grey', 'regular', '#cfcfcf'],
    ['-selected-grey', 'filled', '#7f7f7f'],
  ]) {
    const svg = drawing(`fluent--${icon}-24-${style}`)(color)
    const png = new Resvg(svg, { fitTo: { mode: 'width', value: 81 } }).render().asPng()
    await writeFile(`${tabIcons}/${tab}${suffix}.png`, png)
  }
}
