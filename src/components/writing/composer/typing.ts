/** Takes the first name between two "#" out of a text: it becomes the topic. Full-width marks count as well. */
export function typedTopic(text: string): { text: string; topic?: string } {
  const mark = (from: number) => {
    const half = text.indexOf('#', from)
    return half < 0 ? text.indexOf('＃', from) : half
  }
  const start = mark(0)
  const end = start < 0 ? -1 : mark(start + 1)
  if (end < 0) return { text }
  return { text: text.slice(0, start) + text.slice(end + 1), topic: text.slice(start + 1, end) }
}

/** How long a rich text counts: emoji and line breaks cost nothing. */
export const textLength = (text: string) => text.replace(/\[[a-z]+\]|[\r\n]/gi, '').length

/** Formats that only the web site's editor knows: the phone's would drop what they hold. */
export const isForPC = (html: string) => /<(table|audio|video|iframe|object|embed)\b/i.test(html)
