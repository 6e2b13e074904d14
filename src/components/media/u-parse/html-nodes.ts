import { Parser } from 'htmlparser2'
import { isEmoji } from '@/emoji/parseEmotion'
import { drawnAs, isSilent, isVoid, safeLink, safeMedia, shownStyle } from './allowed'
import { runningText, type Node } from './running-text'

/** A posted text as it is drawn, from top to bottom. */
export type Block =
  /** `wide`: it may be wider than the screen, and then scrolls sideways */
  | { kind: 'text'; nodes: Node[]; pictures: string[]; wide?: boolean }
  | { kind: 'picture'; src: string; href?: string }
  | Player
interface Player {
  kind: 'video' | 'audio'
  src: string
  poster: string
}

/** So much is read at a time, and so much text drawn as one element: neither holds up a tap. */
const slice = 8000
const enough = 4000
/** What stands deeper is drawn as if it stood here. */
export const deepest = 30

const startsLine = /^(blockquote|br|center|div|dl|h\d|hr|li|ol|p|pre|table|ul)$/
/** Of all tables in a text, as many places are laid out; in later cells the text stays. */
const places = 5000
const spans = ['colspan', 'rowspan']
const isCell = (name?: string) => name === 'td' || name === 'th'
const isWide = (name: string) => name === 'table' || name === 'pre'

/** What is drawn of a posted tag; nothing of one that isn't known. */
function elementOf(tag: string, posted: Record<string, string>) {
  const { align = '', color = '', style = '' } = posted
  const attrs: Record<string, string> = {}
  const look = shownStyle(`text-align:${align};color:${color};${style}`)
  if (look) attrs.style = look
  if (/^\d{1,3}$/.test(posted.start)) attrs.start = posted.start
  for (const span of spans) if (/^[1-9]\d?$/.test(posted[span])) attrs[span] = posted[span]
  const href = tag === 'a' && safeLink(posted.href)
  if (href) attrs.href = href
  return { name: tag === 'a' && !href ? 'span' : drawnAs(tag), attrs }
}

/** Reads posted HTML in slices: text with all its markup is one block, pictures and players stand between. */
export function* blocksOf(html: string): Generator<Block[], Block[]> {
  const blocks: Block[] = []
  const text = runningText()
  /** of each open tag, whether it is drawn */
  const drawn: boolean[] = []
  let silence = 0
  /** depth of the open element that scrolls by itself */
  let wideAt = 0
  let player: Player | undefined
  let free = places

  function endText() {
    const taken = text.take()
    if (taken) blocks.push({ kind: 'text', ...taken, ...(wideAt && { wide: true }) })
  }

  function open(name: string, attrs: Record<string, string>) {
    const startsWide = isWide(name) && !wideAt
    if (startsWide) endText()
    text.open(name, attrs)
    if (startsWide) wideAt = text.depth()
  }
  function close() {
    if (text.depth() === wideAt) {
      endText()
      wideAt = 0
    }
    text.close()
  }

  /** A long text goes on in a new element where a line begins. Tables, and text without lines, grow longer. */
  function breakLongText(tag = '') {
    if (text.length() < enough) return
    const isTable = !!text.around('table')
    const most = !isTable && startsLine.test(tag) ? enough : 5 * enough
    if (text.length() > most && (!isTable || tag === 'tr')) endText()
  }

  function picture(src: string) {
    if (isEmoji(src)) text.put('img', { src, class: 'emoji' })
    else if (src && text.around('table')) text.put('img', { src })
    else if (src) {
      endText()
      blocks.push({ kind: 'picture', src, href: text.around('a')?.attrs.href })
    }
  }

  const parser = new Parser({
    onopentag(tag, posted) {
      if (isSilent(tag)) silence++
      if (tag === 'video' || tag === 'audio')
        player = { kind: tag, src: safeMedia(posted.src), poster: safeMedia(posted.poster) }
      if (tag === 'source' && player) player.src ||= safeMedia(posted.src)

      const { name, attrs } = elementOf(tag, posted)
      if (isCell(name)) free -= spans.reduce((taken, span) => taken * Number(attrs[span] ?? 1), 1)
      const mayOpen = text.depth() < deepest && (free >= 0 || !isCell(name))
      const isElement = !silence && !!name && !isVoid(name) && mayOpen
      drawn.push(isElement)
      if (silence || !name) return
      breakLongText(name)
      if (name === 'img') picture(safeMedia(posted.src))
      else if (isElement) open(name, attrs)
      else if (isVoid(name) && (name !== 'br' || text.length())) text.put(name)
    },
    ontext(data) {
      if (silence) return
      breakLongText()
      text.write(data)
    },
    onclosetag(tag) {
      if (isSilent(tag)) silence--
      if (drawn.pop()) close()
      if (tag !== player?.kind) return
      if (player.src) {
        endText()
        blocks.push(player)
      }
      player = undefined
    },
  })

  let read = 0
  // Nobody nests so deep by accident, and what is never closed takes longer and longer to read.
  while (read < html.length && drawn.length < 100 * deepest) {
    parser.write(html.slice(read, (read += slice)))
    if (read < html.length) yield blocks.splice(0)
  }
  parser.end()
  endText()
  return blocks
}
