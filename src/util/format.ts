import type { Id } from '@/types/common'
import { amountOf } from './money'

/** An amount without trailing zeros; nothing for none. */
export const price = (amount: number | string | undefined) =>
  amount ? Number(amountOf(amount).toFixed(2)) : ''

const steps = [
  { from: 100000000, suffix: 'b' },
  { from: 10000, suffix: 'w' },
  { from: 1000, suffix: 'k' },
]

const short = (count: number, round: (value: number) => number) => {
  const step = steps.find(({ from }) => count >= from)
  return step ? round((count / step.from) * 10) / 10 + step.suffix : String(count)
}

/** How many a count tells. The back-end has shortened some: "1.2W". */
export function countIn(count: number | string | undefined) {
  const text = String(count ?? 0).toLowerCase()
  const step = steps.find(({ suffix }) => text.endsWith(suffix))
  return Math.round(parseFloat(text.replace(/,/g, '')) * (step?.from ?? 1)) || 0
}

/** 1234 as 1.2k, 12345 as 1.2w; a text that is short already stays. */
export function numFormat(count: number | string | undefined): string {
  const text = String(count ?? '')
  if (/[WKB]/.test(text)) return text.toLowerCase()
  return text && Number(text) >= 1000 ? short(Number(text), Math.round) : text
}

/** The same, rounded down. */
export const numFormatLow = (count: number | undefined) =>
  count === undefined ? '' : short(count, Math.floor)

/** Counts beside a post and its comments, always with one decimal: 1.0K, 1.2W. */
export function formaNum(count: number | string | undefined): string {
  const number = countIn(count)
  const [unit, suffix] = number < 10000 ? [1000, 'K'] : [10000, 'W']
  return number < 1000 ? String(number) : (Math.round((number * 10) / unit) / 10).toFixed(1) + suffix
}

export function sizeFormat(bytes: number) {
  if (bytes <= 1024) return `${bytes}B`
  const kilobytes = Number((bytes / 1024).toFixed(1))
  return kilobytes > 1024 ? `${(kilobytes / 1024).toFixed(1)}MB` : `${kilobytes.toFixed(1)}KB`
}

/** How wide a character shows: a Chinese one counts two. */
const widthOf = (character: string) => (character < '\u0100' ? 1 : 2)

/** Cuts a text to a display width. */
export function cutString(text: string, limit = 36): string {
  let width = 0
  for (let index = 0; index < text.length; index++) {
    width += widthOf(text[index])
    if (width === limit) return `${text.slice(0, index + 1)}...`
    if (width > limit) return text.slice(0, index)
  }
  return text
}

/** As much of a text's end as has such a display width. */
export function cutStart(text: string, limit: number) {
  let start = text.length
  for (let width = 0; start > 0; start--) if ((width += widthOf(text[start - 1])) > limit) break
  return start ? `…${text.slice(start)}` : text
}

/** How wide our font draws letters, where a Chinese one counts two. */
const drawn: [RegExp, number][] = [
  [/[mMwW@%]/, 1.9],
  [/[ijlftrI.,\-'! ()]/, 0.75],
  [/[A-Z]/, 1.4],
  [/[\d_&]/, 1.25],
  [/[a-z]/, 1.15],
]
const drawnWidth = (character: string) =>
  drawn.find(([letters]) => letters.test(character))?.[1] ?? widthOf(character)

/**
 * A file's name in one line. What the file is stands at the end, which no row of blanks pushes out of sight; some letters
 * look like blanks, too.
 */
export function fileTitle(name = '', limit = 33) {
  const characters = [...name.replace(/[\s\u115f\u1160\u2800\u3164\uffa0]+/g, ' ')]
  let width = characters.reduce((sum, one) => sum + drawnWidth(one), 0)
  if (width <= limit) return characters.join('')
  const end = characters.splice(-6)
  while (width > limit - drawnWidth('…')) width -= drawnWidth(characters.pop() ?? '')
  return `${characters.join('')}…${end.join('')}`
}

/** Leaves out what came before, by id; pages of a list that has grown meanwhile overlap. */
export function withoutRepeats<T>(items: T[]): T[] {
  const seen = new Set<string>()
  return items.filter((item) => {
    const { id } = item as { id?: Id }
    return id === undefined || (!seen.has(String(id)) && seen.add(String(id)))
  })
}

/** Joins pages without repeats, and without what deleted users left: they have no uid. */
export function unique<T extends { id: Id; user?: { uid?: Id } }>(items: T[]): T[] {
  const seen = new Set<number>()
  return items
    .filter(({ id }) => {
      const number = Number(id)
      if (Number.isNaN(number)) return true
      return !seen.has(number) && seen.add(number)
    })
    .filter(({ user }) => !user || user.uid !== undefined)
}

/** An HTML text without its tags and line breaks. */
export const plainText = (html = '') => html.replace(/<[^<>]+>|[\r\n]|&nbsp;/g, '')

const entities: Record<string, string> = {
  ...{ amp: '&', lt: '<', gt: '>', quot: '"', apos: "'", nbsp: '\u00a0' },
  ...{ ldquo: '“', rdquo: '”', lsquo: '‘', rsquo: '’', hellip: '…', mdash: '—', middot: '·', times: '×' },
}
/** A text in which the back-end wrote characters as entities. */
export const decoded = (text: string) =>
  text.replace(/&(?:#(\d{1,6})|(\w+));/g, (entity, code: string, name: string) =>
    code ? String.fromCodePoint(Number(code)) : (entities[name] ?? entity),
  )

/** The first so many characters of a text; an emoji, which counts as two, isn't cut apart. */
export const beginning = (text: string, length: number) =>
  text.slice(0, length).replace(/[\ud800-\udbff]$/, '')

/** As much of a text as reports and deletions quote. */
export const quoted = (text = '') => beginning(text, 50)
