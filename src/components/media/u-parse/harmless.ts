import { Parser } from 'htmlparser2'
import { drawnAs, editedStyle, isSilent, isVoid, safeLink, safeMedia } from './allowed'

const kept = /^(align|alt|class|data-(checked|custom|list|local)|height|href|src|style|width)$/
/** Other classes would have an editor make films and formulas of it, or the framework lay it over the screen. */
const safeClass = /^ql-(align|direction|font|indent|size)-/
const safeClasses = (names = '') =>
  names
    .split(/\s+/)
    .filter((name) => safeClass.test(name))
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
  /^(background(-color)?|color|font-(family|size|style|weight)|letter-spacing|text-decoration)$/
/** What a style says about letters, by what it is about. */
const lettersIn = (style: string) =>
  Object.fromEntries(
    style
      .split(';')
      .map((rule) => [rule.split(':')[0], rule])
      .filter(([name]) => ofLetters.test(name)),
  ) as Attributes
/** What a tag says itself about its letters, whatever is said around it. */
const saidByTag =
  /^(a color|(b|h\d|strong) font-weight|h\d font-size|(em|i) font-style|(ins|s|u) text-decoration)$/
const inheritedBy = (tag: string, letters: Attributes): Attributes =>
  Object.fromEntries(Object.entries(letters).filter(([name]) => !saidByTag.test(`${tag} ${name}`)))

type Attributes = Record<string, string>
const keptOf = (attributes: Attributes): Attributes =>
  Object.fromEntries(Object.entries(attributes).filter(([name, value]) => value && kept.test(name)))

function opening(tag: string, attributes: Attributes) {
  const written = Object.entries(attributes).map(([name, value]) => ` ${name}="${escaped(value)}"`)
  return `<${tag}${written.join('')}>`
}

/**
 * Posted HTML as HTML, for what writes it into a page as it stands: nothing is left in it that could act. Every text
 * has all its formats directly around it, links first: editors drop those of whole lines, and those that a link
 * interrupts. Each tag stands there once, and the looks of all in one: for thirty around every line an editor takes
 * minutes.
 */
export function harmless(html: string) {
  let clean = ''
  let text = ''
  let silence = 0
  /** within each open tag: the formats, and what styles say about letters */
  const open = [{ formats: {} as Record<string, Attributes>, letters: {} as Attributes }]
  const innermost = () => open[open.length - 1]

  function write(piece: string) {
    // An address can be as long as a text: around each of its pieces it would fill the memory.
    const isTooMuch = clean.length > 100 * html.length
    const { formats, letters } = isTooMuch ? open[0] : innermost()
    const style = Object.values(letters).join(';')
    const { a, ...others } = style ? { ...formats, span: { ...formats.span, style } } : formats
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
      const { formats, letters } = innermost()
      if (!tag) return void open.push({ formats, letters })

      const { color } = attributes
      const style = editedStyle([looks.get(posted), color && `color:${color}`, attributes.style].join(';'))
      const safe = keptOf({
        ...attributes,
        class: safeClasses(attributes.class),
        src: tag === 'img' ? safeMedia(attributes.src) : '',
        href: tag === 'a' ? safeLink(attributes.href) : '',
        style: isFormat(tag) ? '' : style,
      })
      if (tag === 'img') write(opening(tag, safe))
      else if (!isFormat(tag)) clean += opening(tag, safe)
      open.push({
        formats: isFormat(tag) ? { ...formats, [tag]: { ...formats[tag], ...safe } } : formats,
        letters: { ...inheritedBy(tag, letters), ...lettersIn(style) },
      })
    },
    ontext: (data) => void (silence || (text += data)),
    onclosetag(posted) {
      endText()
      open.pop()
      const tag = editedAs(posted)
      if (!silence && tag && isLine(tag)) clean += `</${tag}>`
      if (isSilent(posted)) silence--
    },
  })
  parser.end(html)
  endText()
  return clean
}
