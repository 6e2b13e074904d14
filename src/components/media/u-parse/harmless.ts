import { Parser } from 'htmlparser2'
import { drawnAs, isSilent, isVoid, safeLink, safeMedia } from './allowed'

const kept = /^(align|alt|class|data-[\w-]+|height|href|src|style|width)$/
const escaped = (text: string) => text.replace(/&/g, '&amp;').replace(/</g, '&lt;')

/** Posted HTML as HTML, for what writes it into a page as it stands: nothing is left in it that could act. */
export function harmless(html: string) {
  let clean = ''
  let silence = 0
  const parser = new Parser({
    onopentag(tag, posted) {
      if (isSilent(tag)) silence++
      if (silence || !drawnAs(tag)) return
      const attributes = Object.entries({
        ...posted,
        src: safeMedia(posted.src),
        href: safeLink(posted.href),
      })
        .filter(([name, value]) => value && kept.test(name))
        .map(([name, value]) => ` ${name}="${escaped(value).replace(/"/g, '&quot;')}"`)
      clean += `<${tag}${attributes.join('')}>`
    },
    ontext: (text) => void (silence || (clean += escaped(text))),
    onclosetag(tag) {
      if (!silence && drawnAs(tag) && !isVoid(tag)) clean += `</${tag}>`
      if (isSilent(tag)) silence--
    },
  })
  parser.end(html)
  return clean
}
