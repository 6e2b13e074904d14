/**
 * Messages come without ids, which lists need. They get them in place: a list that came with holes is known by
 * itself alone.
 */
export function numbered<Message extends object>(messages: Message[], page: number) {
  if (!Array.isArray(messages)) return [] // there are none
  messages.forEach((message, place) => Object.assign(message, { id: `${page}-${place}` }))
  return messages as (Message & { id: string })[]
}
