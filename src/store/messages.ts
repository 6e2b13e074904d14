import { watch } from 'vue'
import type { MessageSummary } from '@/types/message'
import { isRefused } from '@/util/envelope'
import { getIndexMessageInfo, getMessageList } from '@/util/http/core'
import { useRunStore } from './run'
import type { RootState } from './state'
import { ofThisUser, persistFor } from './this-user'

const tenMinutes = 600_000

const count = (value: unknown) => parseInt(String(value)) || 0

/** How many messages are unread; mentions don't count. */
export const unreadOf = (message: MessageSummary) =>
  [
    message.follow_count,
    message.reply_count,
    message.support_count,
    message.message?.is_read,
    message.message_new?.is_read,
    message.message_new_send?.is_read,
    message.notice?.is_read,
    message.im_count,
  ].reduce<number>((sum, value) => sum + count(value), 0)

/** Unread messages, and the targets chosen for messages to group robots. */
export const messages = (state: RootState) => {
  function computedNewsCount({ message = {} }: { message?: MessageSummary }) {
    state.messageCount = unreadOf(message)
    useRunStore().redDot = state.messageCount > 0
  }

  const getMessage = () =>
    ofThisUser(state, getIndexMessageInfo(), ({ data }) => computedNewsCount({ message: data.data }))

  // They are one user's, and asked for as long as that user is signed in.
  let timer: ReturnType<typeof setInterval>
  watch(
    () => state.token,
    (token) => {
      clearInterval(timer)
      computedNewsCount({})
      Object.assign(state, { messageInfo: [], nowMessageIndex: 0, messageShow: false })
      if (!token) return
      void persistFor(state, getMessage)
      timer = setInterval(() => void getMessage().catch(() => undefined), tenMinutes)
    },
  )

  return {
    computedNewsCount,
    getMessage,

    /** Queues the messages that slide in. Tells how many came; undefined when the back-end refuses. */
    async loadPopups() {
      let count: number | undefined = 0
      await ofThisUser(state, getMessageList(), ({ data = [], ...envelope }) => {
        count = isRefused(envelope) ? undefined : data.length
        if (count) Object.assign(state, { messageInfo: data, nowMessageIndex: 0 })
      })
      return count
    },
  }
}
