import { readFile } from 'node:fs/promises'
import { createRequire } from 'node:module'
import type { Context } from 'hono'
import qrcode from 'qrcode-generator'
import { drawPicture } from './pictures'
import { drawPublic } from './public'

const require = createRequire(import.meta.url)

/** The app's own thumbnails are asked for by a suffix; a drawing fits any size. */
const withoutSize = (path: string) => path.replace(/_\d*x\d*m\d$/, '')

const svg = (c: Context, drawing: string | undefined) =>
  drawing
    ? c.body(drawing, 200, { 'Content-Type': 'image/svg+xml', 'Cache-Control': 'max-age=3600' })
    : c.notFound()

/** A code that a phone's camera reads, with a white margin. */
function qrCode(text: string) {
  const code = qrcode(0, 'M')
  code.addData(text)
  code.make()
  return code.createSvgTag({ cellSize: 8, margin: 16 })
}

export const publicFiles = {
  /** The code that leads to a post in this browser build, or to a forum: "forum-3"; "service" is a contact. */
  code(c: Context) {
    const [id, kind] = withoutSize(c.req.param('of') ?? '')
      .replace(/\.png$/, '')
      .split('-')
      .reverse()
    if (id === 'service') return svg(c, qrCode('微信号：xiangju-kefu'))
    const path = kind ? `forum-detail/normal?fid=${id}` : `post-page/post-page?id=${id}`
    return svg(c, qrCode(`${new URL(c.req.url).origin}/#/packageA/${path}`))
  },

  /** Invites people to the site: a picture, and a code of the address asked for. */
  poster(c: Context) {
    const inner = (drawing = '', place: string) =>
      drawing.replace(/<svg([^>]*?) width="[^"]*" height="[^"]*"/, `<svg$1 ${place}`)
    const picture = inner(drawPicture(`${c.req.param('scene')}-81-540x620.svg`), 'width="540" height="620"')
    const code = inner(qrCode(c.req.query('link') ?? ''), 'x="360" y="650" width="150" height="150"')
    return svg(
      c,
      `<svg xmlns="http://www.w3.org/2000/svg" width="540" height="830" viewBox="0 0 540 830"><rect width="540" height="830" fill="#fff"/>${picture}<g font-family="PingFang SC,Noto Sans CJK SC,sans-serif"><text x="30" y="700" font-size="34" font-weight="700" fill="#262626">在村里盖一座好房子</text><text x="30" y="745" font-size="22" fill="#8c8c8c">长按识别，和我一起看图纸</text></g>${code}</svg>`,
    )
  },

  picture: (c: Context) => svg(c, drawPicture(withoutSize(c.req.path.split('/').pop() ?? ''))),

  /** Files that the back-end serves to all its apps. */
  async asset(c: Context) {
    const path = withoutSize(decodeURIComponent(c.req.path)).split(/\/public\/+/)[1] ?? ''
    if (!/\.(woff2|ttf)$/.test(path)) return svg(c, drawPublic(path.replace(/\/{2,}/g, '/')))
    const weight = /Num95/.test(path) ? 800 : /75/.test(path) ? 600 : 400
    const font = await readFile(
      require.resolve(`@fontsource/manrope/files/manrope-latin-${weight}-normal.woff2`),
    )
    return c.body(new Uint8Array(font), 200, { 'Content-Type': 'font/woff2' })
  },
}
