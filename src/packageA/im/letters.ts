import { ref } from 'vue'
import { auditAi } from '@/composables/audit'
import { usePagedList } from '@/composables/paged-list'
import { useTask } from '@/composables/task'
import { askTogether } from '@/store/run'
import type { Letter, LetterKind, LetterPage, Sent } from '@/types/chat'
import type { Id } from '@/types/common'
import { date } from '@/util/clock'
import { emitEvent, useEvent } from '@/util/events'
import { withoutRepeats } from '@/util/format'
import { setImNoRead } from '@/util/http/chat'
import { msg } from '@/util/toast'
import { isSameText } from '@/util/turns'
import { useChat } from './connection'
import { objectionIn } from './verdict'

const rows = 20

/** The time of a letter that has just gone out or come: 9:05. */
export const clock = () => date('H:i', Date.now()).replace(/^0/, '')

/** Tells why a letter didn't go out. False when it did. */
function objects(answer: Sent) {
  const objection = objectionIn(answer)
  if (objection?.by === 'audit') auditAi(answer)
  else if (objection?.by === 'dialog')
    void uni.showModal({ title: objection.text, showCancel: false, confirmText: '确定' })
  else msg(objection?.text)
  return !!objection
}

/** The letters with one member, who is known by a chat id: the latest first, with those that arrive. */
export function useLetters(other: () => { id: Id; uid: Id }) {
  const people = ref<LetterPage['user']>()
  const task = useTask()
  let added = 0

  const chat = useChat(({ type, from_client_id, content, id }) => {
    if (String(from_client_id) !== String(other().id)) return
    add({ id, contentType: type === 'img' ? 'img' : 'text', content, self: 0 })
  })

  const letters = usePagedList<Letter>(load, { rows })

  /** The latest letters. An answer that was still on its way when one was added may lack that one. */
  async function latest() {
    for (;;) {
      const before = added
      const answer = await (await chat.server()).letters(other().id, 1)
      if (before === added) return answer
    }
  }

  /** The first page, and what came after it while letters couldn't be heard yet. */
  async function begin() {
    const { conversations } = await chat.connect()
    const answer = await latest()
    void conversations.then(catchUp).catch(() => undefined)
    return answer
  }
  async function catchUp() {
    const { message } = await latest()
    // Those that were added here may have no id yet.
    const isStored = ({ id }: Letter) => !String(id).startsWith('added-')
    letters.items = withoutRepeats([...message, ...letters.items.filter(isStored)])
  }

  async function load(page: number) {
    // Letters that were added since have moved the older ones on.
    const next = Math.max(page, Math.floor(letters.items.length / rows) + 1)
    const { message, user } = await (page === 1 ? begin() : (await chat.server()).letters(other().id, next))
    people.value = user
    return message
  }

  function add({ id, ...letter }: Pick<Letter, 'contentType' | 'content' | 'self'> & { id?: Id }) {
    added++
    const writer = letter.self ? people.value?.uid : people.value?.to_uid
    const shown: Letter = {
      ...letter,
      id: id ?? `added-${added}`,
      avatar: writer?.avatar,
      date: clock(),
      is_show_time: 1,
    }
    letters.items.unshift(shown)
  }

  // Also one that went out on another screen: the card of the other side leads to the same chat again.
  useEvent('letterSent', ({ to, ...letter }) => {
    if (String(to) === String(other().id)) add({ ...letter, self: 1 })
  })

  /** Whether a letter is there although its answer got lost: the chat server has one more of it than is shown. */
  async function hasGoneOut(content: string) {
    if (!people.value) return false // nothing is shown yet
    const count = (some: Letter[]) =>
      some.filter((letter) => Number(letter.self) && isSameText(letter.content, content)).length
    const { message } = await (await chat.server()).letters(other().id, 1)
    return count(message) > count(letters.items.slice(0, rows))
  }

  /** Sends a letter; `accepted` runs once it has gone out. Who leaves and comes back meanwhile sends it once. */
  const send = (contentType: LetterKind, content: string, accepted?: () => void) => {
    const deliver = async () => {
      const server = await chat.server()
      const sending = (contentType === 'img' ? server.sendPicture : server.sendText)(other().id, content)
      const answer = await sending.catch(async (failure): Promise<Sent> => {
        if (await hasGoneOut(content)) return {}
        throw failure
      })
      if (objects(answer)) return
      if (contentType === 'text') setImNoRead(other().uid).catch(() => undefined)
      emitEvent('letterSent', { to: other().id, id: answer.data?.id, contentType, content })
      accepted?.()
    }
    return task.run(() => askTogether(`letter ${other().id} ${content}`, deliver))
  }

  return { letters, people, task, send, connected: chat.connected }
}
