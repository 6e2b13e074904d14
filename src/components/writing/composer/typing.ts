/**
 * Takes the first name between two "#" out of a text: it becomes the topic. Full-width marks count as well. None begins
 * behind a number: 10#槽钢 is a size, 3#楼 a house.
 */
export function typedTopic(text: string): { text: string; topic?: string } {
  const begins = /(^|\D)#/.exec(text) ?? /(^|\D)＃/.exec(text)
  if (!begins) return { text }
  const start = begins.index + begins[1].length
  const half = text.indexOf('#', start + 1)
  const end = half < 0 ? text.indexOf('＃', start + 1) : half
  if (end < 0) return { text }
  return { text: text.slice(0, start) + text.slice(end + 1), topic: text.slice(start + 1, end) }
}

/** How long a rich text counts: emoji and line breaks cost nothing. */
export const textLength = (text: string) => text.replace(/\[[a-z]+\]|[\r\n]/gi, '').length

/** Formats that only the web site's editor knows: the phone's would drop what they hold. */
export const isForPC = (html: string) => /<(table|audio|video|iframe|object|embed)\b/i.test(html)

/** Lists within lists, as they are read elsewhere: the editor moves entries in instead. */
export const withLists = (html: string) =>
  html.includes('ql-indent') ? html.replace(/(<([ou]l)\b[^>]*>[^]*?<\/\2>)+/g, nested) : html

function nested(lists: string) {
  const open: string[] = []
  let html = ''
  let kind = ''
  const close = (depth: number) => {
    while (open.length > depth) html += `</li></${open.pop()}>`
  }
  for (const [, list, looks, entry] of lists.matchAll(/<([ou]l)\b|<li([^>]*)>([^]*?)<\/li>/g)) {
    if (list) {
      kind = list
      continue
    }
    const moved = Number(/ql-indent-(\d)/.exec(looks)?.[1] ?? 0)
    const depth = Math.min(moved, open.length)
    close(depth + 1)
    if (open[depth] === kind) html += '</li>'
    else {
      close(depth)
      open.push(kind)
      html += `<${kind}>`
    }
    html += `<li${looks.replace(/ class="ql-indent-\d"/, '')}>${entry}`
  }
  close(0)
  return html
}
