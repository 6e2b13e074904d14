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
const isPlain = (tokens: Token[]) => tokens.every((token) => typeof token === 'string')
const widthOf = (token: Token, size: number) => {
  if (typeof token !== 'string') return 40
  return /^[ -~]+$/.test(token) ? token.length * size * 0.6 : [...token].length * size
}
/** The same where there are pictures: no box cuts what is too much there, so it goes by how wide each token is. */
function besidePictures(tokens: Token[], { width, size = 32, lines = 2 }: Room) {
  let [line, end] = [1, 0]
  const goesBeyond = (token: Token) => {
    const wide = widthOf(token, size)
    if (end + wide > width) [line, end] = [line + 1, 0]
    end += wide
    return line > lines || (line === lines && end + widthOf('...', size) > width)
  }
  const limit = tokens.findIndex(goesBeyond)
  return limit < 0 ? tokens.length : limit
}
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
export function parseLines(text = '', room: Room): Excerpt {
  const oneLine = text.replace(breaks, ' ')
  const whole = wholeText(oneLine)
  if (isPlain(whole.parts)) return whole
  const tokens = cut(oneLine, words)
  return excerpt(tokens, besidePictures(tokens, room))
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
  return excerpt(tokens, isPlain(tokens) ? weiboLineNum(2) : besidePictures(tokens, { width: 630, size: 28 }))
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

/** The start of a reply under a card, which stands behind its writer's name. */
export function contentHelper(text = '', lead = '') {
  const tokens = apart(comment(text), (part) => characters(part.replace(/\s+/g, ' ')))
  const named = [...words(lead), ...tokens]
  const room = besidePictures(named, { width: 630, size: 28 }) - (named.length - tokens.length)
  return excerpt(tokens, isPlain(tokens) ? replyLine : Math.min(replyLine, room))
}

/** A whole comment. */
export const formatComment = (text = ''): Excerpt => ({ parts: joined(comment(text)), more: false })
