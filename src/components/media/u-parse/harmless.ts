import { Parser } from 'htmlparser2'
import { drawnAs, isSilent, isVoid, safeLink, safeMedia } from './allowed'
import { deepest } from './html-nodes'

const kept = /^(align|alt|class|data-(checked|custom|list|local)|height|href|src|style|width)$/
/** By all other classes of its own an editor knows films, formulas and more, whatever tag has them. */
const known = /^ql-(align|direction|font|indent|size)-/
const safeClasses = (names = '') =>
  names
    .split(/\s+/)
    .filter((name) => known.test(name) || !/^(ql-|mention$)/.test(name))
    .join(' ')

/** Editors read tags by rules of their own, and take a backslash before a quote for a sign that the text goes on. */
const signs = { '&': '&amp;', '<': '&lt;', '"': '&quot;', '\\': '&#92;' }
const escaped = (text: string) => text.replace(/[&<"\\]/g, (sign) => signs[sign as keyof typeof signs])

const isLine = (tag: string) => /^(blockquote|div|h\d|li|ol|p|pre|ul)$/.test(tag)
const isFormat = (tag: string) => /^(a|b|code|em|i|ins|s|span|strong|su[bp]|u)$/.test(tag)
/** Editors drop the text of tags that they don't know. */
function editedAs(posted: string) {
  const tag = drawnAs(posted)
  if (!tag || isLine(tag) || isFormat(tag) || isVoid(tag)) return tag
  if (tag === 'del') return 's'
  return /^(caption|center|d[dlt]|tr)$/.test(tag) ? 'div' : 'span'
}
const looks = new Map([
  ['center', 'text-align:center'],
  ['mark', 'background-color:#ff0'],
])

/** What the style of a line says about its letters. */
const ofLetters = (style: string) =>
  style
    .split(';')
    .filter((rule) => /^\s*(color|font|letter-spacing|text-decoration)/i.test(rule))
    .join(';')

function opening(tag: string, attributes: Record<string, string>) {
  const written = Object.entries(attributes)
    .filter(([name, value]) => value && kept.test(name))
    .map(([name, value]) => ` ${name}="${escaped(value)}"`)
  return `<${tag}${written.join('')}>`
}

/** What is written within it has a look of its own. */
interface Format {
  tag: string
  opening: string
}

/**
 * Posted HTML as HTML, for what writes it into a page as it stands: nothing is left in it that could act. Every text
 * has all its formats directly around it, links first: editors drop those of whole lines, and those that a link
 * interrupts.
 */
export function harmless(html: string) {
  let clean = ''
  let text = ''
  let silence = 0
  /** of each open tag */
  const formats: (Format | undefined)[] = []

  function write(piece: string) {
    const around = formats.slice(0, deepest).flatMap((format) => format ?? [])
    const links = around.filter(({ tag }) => tag === 'a')
    const others = around.filter(({ tag }) => tag !== 'a')
    clean += [...links, ...others].reduceRight(
      (inner, { tag, opening }) => `${opening}${inner}</${tag}>`,
      piece,
    )
  }
  function endText() {
    // What merely parts two tags would make a line of its own.
    if (/^[ \t\r\n]*$/.test(text)) clean += text
    else write(escaped(text).replace(/\r?\n/g, '<br>'))
    text = ''
  }

  const parser = new Parser({
    onopentag(posted, attributes) {
      endText()
      if (isSilent(posted)) silence++
      const tag = silence ? undefined : editedAs(posted)
      if (!tag) return void formats.push(undefined)

      const { color } = attributes
      const style = [looks.get(posted), color && `color:${color}`, attributes.style].filter(Boolean).join(';')
      const begins = opening(tag, {
        ...attributes,
        class: safeClasses(attributes.class),
        src: tag === 'img' ? safeMedia(attributes.src) : '',
        href: tag === 'a' ? safeLink(attributes.href) : '',
        style,
      })
      if (isFormat(tag)) return void formats.push({ tag, opening: begins })
      if (tag === 'img') write(begins)
      else clean += begins
      const letters = isLine(tag) && ofLetters(style)
      formats.push(letters ? { tag: 'span', opening: opening('span', { style: letters }) } : undefined)
    },
    ontext: (data) => void (silence || (text += data)),
    onclosetag(posted) {
      endText()
      formats.pop()
      const tag = editedAs(posted)
      if (!silence && tag && isLine(tag)) clean += `</${tag}>`
      if (isSilent(posted)) silence--
    },
  })
  parser.end(html)
  endText()
  return clean
}
