import { readFile } from 'node:fs/promises'
import { createRequire } from 'node:module'
import type { Context } from 'hono'
import qrcode from 'qrcode-generator'
import { drawPicture } from './pictures'
import { emptyState } from './pictures/empty-state'

const require = createRequire(import.meta.url)

interface IconSet {
  icons: Record<string, { body: string; width?: number; height?: number }>
  width?: number
  height?: number
}
const iconSet = (name: string): IconSet => require(`@iconify-json/${name}/icons.json`)

/** A drawing of a published icon set, in a colour that reads on white. */
function icon(set: string, name: string, color = '#337fff') {
  const { icons, width = 16, height = 16 } = iconSet(set)
  const found = icons[name]
  if (!found) return undefined
  const box = `0 0 ${found.width ?? width} ${found.height ?? height}`
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="${box}" color="${color}">${found.body}</svg>`
}

/** Emoji have names of their own in the icon set: the tone of a hand is shorter, one face is called otherwise. */
const emoji = (name: string) =>
  icon(
    'fluent-emoji-flat',
    name
      .toLowerCase()
      .replace(/ /g, '-')
      .replace('-skin-tone', '')
      .replace('smiling-face-with-open-hands', 'hugging-face'),
  )

/** The app's own thumbnails are asked for by a suffix; a drawing fits any size. */
const withoutSize = (path: string) => path.replace(/_\d*x\d*m\d$/, '')

/** Drawings that come near the pictures of the share sheets and of the sign-in. */
const knownIcons: Record<string, [set: string, name: string, color: string]> = {
  'weixin-share': ['fluent', 'chat-multiple-24-filled', '#1ec15f'],
  share_wechat: ['fluent', 'chat-multiple-24-filled', '#1ec15f'],
  'weixin-friend': ['lucide', 'aperture', '#1ec15f'],
  share_moment: ['lucide', 'aperture', '#1ec15f'],
  'copy-link': ['fluent', 'link-square-24-filled', '#337fff'],
  addblacklist: ['fluent', 'person-prohibited-24-filled', '#99a3b6'],
  delblacklist: ['fluent', 'person-prohibited-24-filled', '#ac3e31'],
  report: ['fluent', 'warning-24-filled', '#99a3b6'],
  'image-sparkle-24-filled': ['fluent', 'image-sparkle-24-filled', '#337fff'],
  'weixin-logo': ['fluent', 'chat-multiple-24-filled', '#1ec15f'],
  wechat_payment: ['fluent', 'chat-multiple-24-filled', '#1ec15f'],
  alipay_payment: ['lucide', 'badge-japanese-yen', '#1677ff'],
  balance_payment: ['fluent', 'wallet-credit-card-24-filled', '#ff9f1a'],
  tokens_payment: ['fluent', 'coin-stack-24-filled', '#faad14'],
  'apple-logo': ['lucide', 'apple', '#262626'],
  'black-back': ['fluent', 'chevron-left-24-regular', '#262626'],
  'fluent - fire-24-filled': ['fluent', 'fire-24-filled', '#ff4d4f'],
  'fluent - star-24-filled': ['fluent', 'star-24-filled', '#faad14'],
  'fluent - thumb-like-24-filled': ['fluent', 'thumb-like-24-filled', '#ff794d'],
  'fluent - arrow-download-24-regular': ['fluent', 'arrow-download-24-regular', '#508bfe'],
  'fluent--coin-stack-24-filled': ['fluent', 'coin-stack-24-filled', '#ffffff'],
  pdf: ['fluent', 'document-pdf-24-filled', '#f5483b'],
  word: ['fluent', 'document-text-24-filled', '#337fff'],
  excel: ['fluent', 'document-table-24-filled', '#16b364'],
  ppt: ['fluent', 'slide-text-24-filled', '#ff794d'],
  zip: ['fluent', 'folder-zip-24-filled', '#faad14'],
  jpg: ['fluent', 'image-24-filled', '#16b364'],
  png: ['fluent', 'image-24-filled', '#16b364'],
  music: ['fluent', 'music-note-2-24-filled', '#bc50fe'],
  video: ['fluent', 'video-clip-24-filled', '#508bfe'],
  topic: ['fluent', 'number-symbol-square-24-filled', '#337fff'],
  thread: ['fluent', 'document-one-page-24-filled', '#337fff'],
  weibo: ['fluent', 'chat-24-filled', '#16b364'],
  answer: ['fluent', 'question-circle-24-filled', '#bc50fe'],
  one: ['fluent-emoji-flat', '1st-place-medal', ''],
  second: ['fluent-emoji-flat', '2nd-place-medal', ''],
  three: ['fluent-emoji-flat', '3rd-place-medal', ''],
  'phone-num': ['fluent', 'phone-checkmark-20-regular', '#337fff'],
}

/** The corner mark of pictures that must be paid for. */
const payMark =
  '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 78 44"><path d="M0 0h70a8 8 0 0 1 8 8v36H20A20 20 0 0 1 0 24z" fill="#ff794d"/><text x="40" y="31" font-size="24" fill="#fff" text-anchor="middle">付费</text></svg>'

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
  /** The code that leads to a post in this browser build. */
  code: (c: Context) =>
    svg(c, qrCode(`${new URL(c.req.url).origin}/#/packageA/post-page/post-page?id=${c.req.param('post')}`)),

  picture: (c: Context) => svg(c, drawPicture(withoutSize(c.req.path.split('/').pop() ?? ''))),

  /** Files that the back-end serves to all its apps. */
  async asset(c: Context) {
    const file = withoutSize(c.req.path).split('/').pop() ?? ''
    if (/\.(woff2|ttf)$/.test(file)) {
      const weight = /Num95/.test(file) ? 800 : /75/.test(file) ? 600 : 400
      const font = await readFile(
        require.resolve(`@fontsource/manrope/files/manrope-latin-${weight}-normal.woff2`),
      )
      return c.body(new Uint8Array(font), 200, { 'Content-Type': 'font/woff2' })
    }
    const name = decodeURIComponent(file).replace(/\.(min\.)?\w+$/, '')
    if (c.req.path.includes('/emoji/')) return svg(c, emoji(name))
    if (name.startsWith('empty-') || name === 'no-power') return svg(c, emptyState(name))
    if (name === 'payImg' || name === 'postPay') return svg(c, payMark)
    if (knownIcons[name]) return svg(c, icon(...knownIcons[name]))
    if (name.startsWith('puzzle-')) return svg(c, drawPicture(`village-${name.slice(7)}-1220x686.svg`))
    const [, set, drawing] = /^(?:(fluent-emoji-flat|fluent|lucide)(?:--|-|_| - ))?(.+)$/.exec(name) ?? []
    const color = drawing?.endsWith('-regular') ? '#8c8c8c' : undefined
    return svg(c, icon(set ?? 'fluent', drawing ?? '', color) ?? icon('fluent', 'info-24-filled'))
  },
}
