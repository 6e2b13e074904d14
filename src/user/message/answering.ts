import { ref, shallowRef } from 'vue'
import { commentDraft, type Writing } from '@/components/community/drel-comment/draft'
import type { Commented } from '@/components/community/drel-comment/sending'
import type { CommentMessage, Mention } from '@/types/message'
import { replyTo } from './reply'

/** Answers messages from their list: `writing` and `post` belong to the input bar. */
export function useAnswering() {
  const writing = ref<Writing>()
  const post = shallowRef<Commented>()

  function answer(message: CommentMessage | Mention) {
    const answerable = replyTo(message)
    if (!answerable) return
    post.value = answerable.post
    writing.value = { ...answerable.target, draft: commentDraft('message', message.own_post_id) }
  }
  return { writing, post, answer }
}
