import type { MessageSummary } from '@/types/message'
import { getIndexMessageInfo } from '@/util/http/core'
import { useRunStore } from './run'
import type { RootState } from './state'

const count = (value: unknown) => parseInt(String(value)) || 0

function toggle<T>(list: T[], value: T) {
  const index = list.indexOf(value)
  if (index < 0) list.push(value)
  else list.splice(index, 1)
}

/** Unread messages, and the targets chosen for messages to group robots. */
export const messages = (state: RootState) => {
  function computedNewsCount({ message = {} }: { message?: MessageSummary }) {
    state.messageCount = [
      message.follow_count,
      message.reply_count,
      message.support_count,
      message.message?.is_read,
      message.message_new?.is_read,
      message.message_new_send?.is_read,
      message.notice?.is_read,
      message.im_count,
    ].reduce<number>((sum, value) => sum + count(value), 0)
    useRunStore().redDot = state.messageCount > 0
  }

  return {
    computedNewsCount,
    async getMessage() {
      computedNewsCount({ message: (await getIndexMessageInfo()).data.data })
    },

    updateChooseForumlId: (id: RootState['messageChooseForumId'][number]) =>
      toggle(state.messageChooseForumId, id),
    updateChooseForumTitle: (title: string) => toggle(state.messageChooseForumTitle, title),
    updateChooseChannelId: (id: RootState['messageChooseChannelId'][number]) =>
      toggle(state.messageChooseChannelId, id),
    updateChooseChannelTitle: (title: string) => toggle(state.messageChooseChannelTitle, title),
    clearMessageChoose() {
      state.messageChooseForumId = []
      state.messageChooseForumTitle = []
      state.messageChooseChannelId = []
      state.messageChooseChannelTitle = []
    },
  }
}
