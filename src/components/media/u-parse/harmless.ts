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

const ofLetters =
  /^(background(-color)?|color|font(-(family|size|style|variant|weight))?|letter-spacing|text-decoration)$/
/** What a style says about letters, by what it is about. */
const lettersIn = (style: string) =>
  new Map(
    style
      .split(';')
      .map((rule) => [rule.split(':')[0].trim().toLowerCase(), rule.trim()] as const)
      .filter(([name]) => ofLetters.test(name)),
  )

type Attributes = Record<string, string>
const keptOf = (attributes: Attributes): Attributes =>
  Object.fromEntries(Object.entries(attributes).filter(([name, value]) => value && kept.test(name)))

function opening(tag: string, attributes: Attributes) {
  const written = Object.entries(attributes).map(([name, value]) => ` ${name}="${escaped(value)}"`)
  return `<${tag}${written.join('')}>`
}

/** What is written within it has a look of its own. */
interface Format {
  tag: string
  attributes?: Attributes
  letters: ReturnType<typeof lettersIn>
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
    // An address can be as long as a text: around each of its pieces it would fill the memory.
    const isTooMuch = clean.length > 100 * html.length
    const around = isTooMuch ? [] : formats.slice(0, deepest).flatMap((format) => format ?? [])
    // Each tag once, and the looks of all in one: for thirty around every line an editor takes minutes.
    const tags: Record<string, Attributes> = {}
    for (const { tag, attributes } of around) tags[tag] = { ...tags[tag], ...attributes }
    const style = [...new Map(around.flatMap(({ letters }) => [...letters])).values()].join(';')
    if (style) tags.span = { ...tags.span, style }
    const { a, ...others } = tags
    clean += Object.entries(a ? { a, ...others } : others).reduceRight(
      (inner, [tag, attributes]) => `${opening(tag, attributes)}${inner}</${tag}>`,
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
      const letters = lettersIn(style)
      const safe = keptOf({
        ...attributes,
        class: safeClasses(attributes.class),
        src: tag === 'img' ? safeMedia(attributes.src) : '',
        href: tag === 'a' ? safeLink(attributes.href) : '',
        style: isFormat(tag) ? '' : style,
      })
      if (isFormat(tag)) return void formats.push({ tag, attributes: safe, letters })
      if (tag === 'img') write(opening(tag, safe))
      else clean += opening(tag, safe)
      formats.push(isLine(tag) && letters.size ? { tag: 'span', letters } : undefined)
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
