import { recordOf } from '@/util/envelope'

/**
 * Messages come without ids, which lists need, and with "" or [] for a member or post that is gone. Both is mended in
 * place: a list that came with holes is known by itself alone.
 */
export function numbered<Message extends object>(messages: Message[], page: number) {
  if (!Array.isArray(messages)) return [] // there are none
  messages.forEach((message, place) => {
    const { user, post }: { user?: object; post?: object } = message
    Object.assign(message, { id: `${page}-${place}`, user: recordOf(user), post: recordOf(post) })
  })
  return messages as (Message & { id: string })[]
}
