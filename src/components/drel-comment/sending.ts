import { ref } from 'vue'
import { auditAi } from '@/composables/audit'
import { useInitStore } from '@/store/init'
import type { NewComment } from '@/types/comment'
import type { Id } from '@/types/common'
import type { Post } from '@/types/post'
import { isRefused, told } from '@/util/envelope'
import { isOn } from '@/util/flag'
import { activityPostAdd } from '@/util/http/activities'
import { postAdd } from '@/util/http/forumApi'
import { msg } from '@/util/toast'
import { addressOf, isQuestion, type Target } from './comment'
import { contentOf, type SendValue } from './draft'

/** Where a comment goes. */
interface Place {
  /** the post's id, or the activity's */
  thread_id?: Id
  event_id?: Id
  post?: Post
  /** of the post or activity */
  author?: Id
  target: Target
  /** people can be asked to review what the audit refuses */
  review?: boolean
}

/** Whether a comment may go out without its writer's name. */
export const mayBeAnonymous = (post?: Post) =>
  !!post &&
  !isQuestion(post) &&
  isOn(post.is_support_reply_nameless) &&
  useInitStore().getHaveEmpower('nameless_name')

/** Sends comments, one at a time. `send` tells the user how it went, and resolves with whether it was accepted. */
export function useSending() {
  const sending = ref(false)

  async function send(written: SendValue, { thread_id, event_id, post, author, target, review }: Place) {
    if (sending.value) return false
    sending.value = true
    const content = { ...contentOf(written), ...addressOf(target, author) }
    const is_nameless = mayBeAnonymous(post) && isOn(written.nameLess) ? 1 : 0
    const comment: NewComment = { thread_id: thread_id ?? 0, ...content, is_nameless }
    try {
      const { data: answer } = event_id
        ? await activityPostAdd({ to_reply_id: 0, ...content, event_id })
        : await postAdd(comment)
      if (!isRefused(answer)) {
        msg(told(answer))
        return true
      }
      if (!auditAi(answer, review && !event_id ? { comment } : undefined)) msg(told(answer), 2000)
    } catch {
      msg('网络繁忙，请稍候重试')
    } finally {
      sending.value = false
    }
    return false
  }

  return { sending, send }
}
