import { configBaseUrl } from '@/appConstants'
import { parseEmotion } from '@/emoji/parseEmotion'
import { decoded } from '@/util/format'
import { readComment } from './comment-markup'

/** What a text is counted and cut in: words, single characters and pictures. */
export type Token = string | { image: string }

/** As much of a text as a card shows. Cut it once, with the post: `token-text` only draws it. */
export interface Excerpt {
  /** neighbouring text is joined: there is less to draw */
  parts: Token[]
  /** the text goes on */
  more: boolean
}

const breaks = /<br\s*\/?>|[\r\n]+/gi

/** Emoji characters stay with their neighbours: many are put together from several. So do the dots of a cut. */
export const words = (text: string): string[] =>
  text.match(/[a-z]+|\.{3}|(?:[\ud800-\udbff][\udc00-\udfff]|[\u200d\ufe0f])+|[^]/gi) ?? []

/** The same, but letters count one by one. */
const characters = (text: string) =>
  words(text).flatMap((word) => (/^[a-z.]/i.test(word) ? word.split('') : word))

/**
 * Pictures, and the text between them. Other tags are text. A picture that lies elsewhere than with the back-end is
 * nothing: whoever put it into a post would learn who sees the card.
 */
const pieces = (html: string): Token[] =>
  (html.match(/<[^<>]*>|[^<]+|</g) ?? []).flatMap((piece): Token | [] => {
    if (!/^<\/?img\b/i.test(piece)) return piece
    const image = /\ssrc="([^"]+)"/.exec(piece)?.[1]
    return image?.startsWith(configBaseUrl) ? { image } : []
  })

const apart = (parts: Token[], split: (text: string) => string[]) =>
  parts.flatMap((part): Token[] => (typeof part === 'string' ? split(part) : [part]))
const cut = (text: string, split: (text: string) => string[]) => apart(pieces(parseEmotion(text)), split)

function joined(tokens: Token[]): Token[] {
  const parts: Token[] = []
  let text = ''
  for (const token of tokens) {
    if (typeof token === 'string') text += token
    else {
      parts.push(text, token)
      text = ''
    }
  }
  return [...parts, text].filter(Boolean)
}

function excerpt(tokens: Token[], limit: number): Excerpt {
  const more = tokens.length > limit
  return { parts: joined(more ? [...tokens.slice(0, limit), '...'] : tokens), more }
}

/** How many tokens fill so many lines. */
const capacity = (width: number, size: number, lines: number) =>
  Math.round(Math.ceil(width / size) * (lines - 0.1))
/** The same where there are pictures: they are wider, and no box cuts what is too much. */
const besidePictures = (width: number, size: number, lines: number) => Math.floor(width / size) * lines - 2
const weiboLineNum = (lines: number) => capacity(670, 28, lines)
const replyLine = capacity(630, 30, 2)

/** All of a post's text. */
export const wholeText = (text = ''): Excerpt => ({
  parts: joined(pieces(parseEmotion(text.replace(/<br\s*\/?>\n?/gi, '\n')))),
  more: false,
})

/**
 * A title or text that may fill some lines of its box. Plain text isn't cut: the box does that, but native ones can't
 * where there are pictures.
 */
export function parseLines(text = '', { width, size = 32, lines = 2 }: Room): Excerpt {
  const oneLine = text.replace(breaks, ' ')
  const whole = wholeText(oneLine)
  const isPlain = whole.parts.every((part) => typeof part === 'string')
  return isPlain ? whole : excerpt(cut(oneLine, words), besidePictures(width, size, lines))
}
/** in design units */
interface Room {
  width: number
  size?: number
  lines?: number
}

/** The two lines under a card's title. */
export function parseSummary(text = '') {
  const tokens = cut(text.replace(breaks, ' '), words)
  const isPlain = tokens.every((token) => typeof token === 'string')
  return excerpt(tokens, isPlain ? weiboLineNum(2) : besidePictures(630, 28, 2))
}

/** The first eight lines of a short post; blank ones don't count. */
export function richText(text = '') {
  const lines = text.split(breaks).filter((line) => line.trim())
  return excerpt(cut(lines.slice(0, 8).join('\n'), words), weiboLineNum(8))
}

const written = (text: string): Token[] =>
  text.split(/(\[\w+\])/).flatMap((piece, index) => (index % 2 ? pieces(parseEmotion(piece)) : piece))

/** A text as it was written: nothing in it is markup, only emoji codes become pictures. */
export const writtenText = (text = ''): Excerpt => ({ parts: joined(written(text)), more: false })

const comment = (content: string) =>
  readComment(content).flatMap((part) => (typeof part === 'string' ? written(decoded(part)) : part))

/** The start of a reply under a card. */
export const contentHelper = (text = '') =>
  excerpt(
    apart(comment(text), (part) => characters(part.replace(/\s+/g, ' '))),
    replyLine,
  )

/** A whole comment. */
export const formatComment = (text = ''): Excerpt => ({ parts: joined(comment(text)), more: false })
