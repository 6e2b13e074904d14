import { Parser } from 'htmlparser2'
import { drawnAs, isSilent, isVoid, safeLink, safeMedia } from './allowed'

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

/** Editors drop the text of tags that they don't know. */
const takes = /^(a|b|blockquote|br|code|del|div|em|h\d|hr|i|img|ins|li|ol|p|pre|s|span|strong|su[bp]|u|ul)$/
const asLine = /^(caption|center|d[dlt])$/
function editedAs(tag: string) {
  const drawn = drawnAs(tag)
  return !drawn || takes.test(drawn) ? drawn : asLine.test(drawn) ? 'div' : 'span'
}

/** Posted HTML as HTML, for what writes it into a page as it stands: nothing is left in it that could act. */
export function harmless(html: string) {
  let clean = ''
  let silence = 0
  const parser = new Parser({
    onopentag(tag, posted) {
      if (isSilent(tag)) silence++
      const name = editedAs(tag)
      if (silence || !name) return
      const shown = {
        ...posted,
        class: safeClasses(posted.class),
        src: tag === 'img' ? safeMedia(posted.src) : '',
        href: tag === 'a' ? safeLink(posted.href) : '',
        style: [posted.style, posted.color && `color:${posted.color}`].filter(Boolean).join(';'),
      }
      const attributes = Object.entries(shown)
        .filter(([name, value]) => value && kept.test(name))
        .map(([name, value]) => ` ${name}="${escaped(value)}"`)
      clean += `<${name}${attributes.join('')}>`
    },
    ontext: (text) => void (silence || (clean += escaped(text))),
    onclosetag(tag) {
      const name = editedAs(tag)
      if (!silence && name && !isVoid(name)) clean += `</${name}>`
      if (isSilent(tag)) silence--
    },
  })
  parser.end(html)
  return clean
}
