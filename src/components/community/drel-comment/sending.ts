import { ref } from 'vue'
import { auditAi } from '@/composables/audit'
import { useInitStore } from '@/store/init'
import { askTogether } from '@/store/run'
import type { Id } from '@/types/common'
import type { Post } from '@/types/post'
import { answerText, busyNetwork, isRefused, rowsIn } from '@/util/envelope'
import { isOn } from '@/util/flag'
import { activityPostAdd } from '@/util/http/activities'
import { getCommentMessage } from '@/util/http/messages'
import { postAdd } from '@/util/http/replies'
import { forgetStored, readStored, writeStored } from '@/util/storage'
import { msg } from '@/util/toast'
import { isSameText } from '@/util/turns'
import { addressOf, isQuestion, type Target } from './comment'
import { contentOf, type SendValue } from './draft'

/** As much of a post as a comment on it needs. */
export type Commented = Pick<Post, 'id' | 'type'> &
  Partial<Pick<Post, 'author_uid' | 'is_me' | 'is_support_reply_nameless'>> & { user?: { nickname?: string } }

/** Where a comment goes. */
interface Place {
  /** the post's id, or the activity's */
  thread_id?: Id
  event_id?: Id
  post?: Commented
  /** of the post or activity */
  author?: Id
  target: Target
  /** people can be asked to review what the audit refuses */
  review?: boolean
}

/** Whether a comment may go out without its writer's name. */
export const mayBeAnonymous = (post?: Pick<Post, 'type' | 'is_support_reply_nameless'>) =>
  !!post &&
  !isQuestion(post) &&
  isOn(post.is_support_reply_nameless) &&
  useInitStore().getHaveEmpower('nameless_name')

/** What was on its way when the phone ended the app. */
let interrupted: string | undefined

/** Whether a comment has arrived although its answer got lost: then it is the newest that its writer has sent. */
async function hasArrived(subject: Id, content: string) {
  const [newest] = rowsIn(await getCommentMessage({ page: 1, type: 2 }))
  const { post, own_post_content: own } = newest ?? {}
  return (
    isSameText(own?.content, content) && [post?.tid, post?.event_id].map(String).includes(String(subject))
  )
}

/** Sends comments, one at a time, and tells the user how it went. */
export function useCommentSending() {
  const sending = ref(false)
  interrupted ??= readStored('commentOnItsWay') ?? ''

  async function send(
    written: SendValue,
    place: Place,
    /** also runs when people are to review what the audit has refused */
    accepted: () => void,
  ) {
    const { thread_id = 0, event_id, post, author, target, review } = place
    const content = { ...contentOf(written), ...addressOf(target, author) }
    const is_nameless = mayBeAnonymous(post) && isOn(written.nameLess) ? 1 : 0
    const subject = event_id ?? thread_id
    const words = `${subject} ${written.value}`
    function arrived() {
      writeStored('latestComment', words)
      accepted()
    }

    async function deliver(artificial?: 1) {
      const mayBeThere = () => hasArrived(subject, written.value).catch(() => false)
      const wasSent = words === interrupted && (await mayBeThere())
      interrupted = ''
      writeStored('commentOnItsWay', words)
      const sent = event_id
        ? () => activityPostAdd({ to_reply_id: 0, ...content, event_id })
        : () => postAdd({ thread_id, ...content, is_nameless, artificial })
      const answer = wasSent ? undefined : (await sent().catch(() => undefined))?.data
      // The same words once more, maybe to somebody else, couldn't be told from those that arrived last.
      const isThere = wasSent || (!answer && words !== readStored('latestComment') && (await mayBeThere()))
      forgetStored('commentOnItsWay')
      return { answer, isThere }
    }

    async function attempt(artificial?: 1) {
      if (sending.value) return
      sending.value = true
      // Who leaves and comes back meanwhile finds the text, and sends it once.
      const letter = `comment ${subject} ${JSON.stringify(content)}`
      const { answer, isThere } = await askTogether(letter, () => deliver(artificial))
      sending.value = false
      if (isThere) return arrived()
      if (!answer) return msg(busyNetwork)
      if (!isRefused(answer)) {
        msg(answerText(answer))
        return arrived()
      }
      const again = review && !event_id && !artificial ? () => attempt(1) : undefined
      if (!auditAi(answer, again)) msg(answerText(answer), 2000)
    }
    await attempt()
  }

  return { sending, send }
}
