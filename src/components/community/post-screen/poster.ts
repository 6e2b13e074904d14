import { Parser } from 'htmlparser2'
import {
  codeFoot,
  writeText,
  type Measure,
  type PosterPart,
  type PosterSheet,
} from '@/components/media/poster-painter/sheet'
import { isEmoji, parseEmotion } from '@/emoji/parseEmotion'
import { useInitStore } from '@/store/init'
import { accent } from '@/styles/accents'
import { PostKind, type PostPoster } from '@/types/post'
import { listOf } from '@/util/envelope'
import { isOn } from '@/util/flag'

/** What a post's poster shows. */
export interface Poster {
  look: 'article' | 'short' | 'video'
  title: string
  text: string
  pictures: string[]
  author: { name: string; avatar: string }
  background: string
  /** picture of the code that leads to the post */
  code: string
}

/** The words of a posted text, a line for each paragraph; emoji go with the other pictures. */
function wordsOf(html = '') {
  let text = ''
  const parser = new Parser({
    ontext: (part) => (text += part),
    onopentagname(tag) {
      if (tag === 'br') text += '\n'
    },
    onclosetag(tag) {
      if (/^(p|div|h[1-3])$/.test(tag)) text += '\n'
    },
  })
  parser.end(parseEmotion(html))
  return text.trim()
}

/** What the back-end has for a poster, made ready to be drawn; `inText` are the pictures in the text. */
export function posterOf(record: PostPoster, inText: string[]): Poster {
  const { type, is_weibo, title = '', content, cover, video_cover, user } = record
  const images = listOf(record.image)
    .map(({ image }) => image)
    .filter(Boolean)
  const isVideo = Number(type) === PostKind.video
  const isShort = isOn(is_weibo)
  const pictures = isVideo
    ? [video_cover || useInitStore().config.video_default_cover || '']
    : isShort || Number(type) === PostKind.question
      ? images
      : [cover || inText.find((address) => !isEmoji(address)) || images[0]].filter(Boolean)
  return {
    look: isVideo ? 'video' : isShort ? 'short' : 'article',
    title,
    text: wordsOf(content),
    pictures,
    author: { name: user?.nickname ?? '', avatar: user?.avatar_64 ?? '' },
    background: record.share_background ?? '',
    code: record.sum_code ?? '',
  }
}

const [card, margin] = [610, 32]
const inner = card - 2 * margin
const [ink, white] = ['#333333', '#ffffff']

function head({ look, title, author, background }: Poster, measure: Measure) {
  const height = look === 'short' ? 200 : 308
  const whole = { x: 0, y: 0, width: card, height }
  const authorTop = look === 'short' ? 108 : 216
  const line = (text: string, y: number, size: number, more = {}) =>
    writeText({ text, x: margin, y, width: inner, size, colour: white, ...more }, measure).parts
  const parts: PosterPart[] = [
    { kind: 'picture', src: background, ground: accent, ...whole },
    // White words are read on any picture.
    { kind: 'box', colours: ['rgba(0,0,0,0.35)', 'rgba(0,0,0,0.55)'], ...whole },
    ...line(useInitStore().config.website_name, 24, 24),
    ...(look === 'short' ? [] : line(title, 84, 36, { most: 2, bold: true })),
    { kind: 'picture', src: author.avatar, x: margin, y: authorTop, width: 60, height: 60, radius: 30 },
    ...line(author.name, authorTop + 8, 32, { x: margin + 76, width: 460 }),
  ]
  return { parts, height }
}

const rows: Record<number, { width: number; height: number; gap: number }> = {
  1: { width: inner, height: 270, gap: 0 },
  2: { width: 270, height: 270, gap: 6 },
  3: { width: 180, height: 180, gap: 4 },
}

function articleBody({ pictures, text }: Poster, top: number, measure: Measure) {
  const shown = pictures.slice(0, 3)
  const row = rows[shown.length]
  const textTop = top + (row ? row.height + 16 : 0)
  const words = writeText(
    { text, x: margin, y: textTop, width: inner, size: 32, colour: ink, most: 5, lineHeight: 51.2 },
    measure,
  )
  const parts = shown.map((src, index): PosterPart => ({
    kind: 'picture',
    src,
    x: margin + index * (row.width + row.gap),
    y: top,
    width: row.width,
    height: row.height,
    radius: 8,
  }))
  return { parts: [...parts, ...words.parts], height: Math.max(192, textTop - top + words.height) }
}

function shortBody({ pictures, text }: Poster, top: number, measure: Measure) {
  const words = writeText(
    { text, x: margin, y: top, width: inner, size: 32, colour: ink, most: 4, lineHeight: 51.2 },
    measure,
  )
  const [side, gap, most] = [168, 20, 6]
  const shown = pictures.slice(0, most)
  const gridTop = top + words.height + (shown.length ? 24 : 0)
  const places = shown.map((_, index) => ({
    x: margin + (index % 3) * (side + gap),
    y: gridTop + Math.floor(index / 3) * (side + gap),
    width: side,
    height: side,
    radius: 8,
  }))
  const parts = shown.map((src, index): PosterPart => ({ kind: 'picture', src, ...places[index] }))
  if (pictures.length > most) {
    const last = places[most - 1]
    parts.push(
      { kind: 'box', colours: ['rgba(0,0,0,0.65)'], ...last },
      {
        kind: 'text',
        text: `+${pictures.length - most}`,
        x: last.x + side / 2,
        y: last.y + side / 2,
        size: 40,
        colour: white,
        bold: true,
        centred: true,
      },
    )
  }
  const rowCount = Math.ceil(shown.length / 3)
  return { parts: [...words.parts, ...parts], height: gridTop - top + rowCount * (side + gap) + 16 }
}

function videoBody({ pictures, text }: Poster, top: number, measure: Measure) {
  const cover = { x: margin, y: top, width: inner, height: 286, radius: 8 }
  const parts: PosterPart[] = [
    { kind: 'picture', src: pictures[0], ...cover },
    { kind: 'box', colours: ['rgba(0,0,0,0.4)'], ...cover },
    {
      kind: 'box',
      colours: ['rgba(0,0,0,0.65)'],
      x: cover.x + 228,
      y: top + 98,
      width: 90,
      height: 90,
      radius: 45,
    },
    { kind: 'play', colour: white, x: cover.x + 262, y: top + 122, width: 34, height: 42 },
    ...writeText(
      { text, x: margin, y: top + 302, width: inner, size: 32, colour: ink, most: 3, lineHeight: 51.2 },
      measure,
    ).parts,
  ]
  return { parts, height: 480 }
}

const bodies = { article: articleBody, short: shortBody, video: videoBody }

/** Lays the poster out: head, body, and the code that leads to the post. */
export function layOut(poster: Poster, measure: Measure): PosterSheet {
  const above = head(poster, measure)
  const top = above.height + 24
  const body = bodies[poster.look](poster, top, measure)
  const footTop = top + body.height + 64
  const height = footTop + 120 + 64
  const ground: PosterPart = { kind: 'box', colours: [white], x: 0, y: 0, width: card, height }
  return {
    width: card,
    height,
    parts: [ground, ...above.parts, ...body.parts, ...codeFoot(poster.code, footTop)],
  }
}
