import { ref } from 'vue'
import { auditAi } from '@/composables/audit'
import { storeUnsent } from '@/composables/unsent'
import { useInitStore } from '@/store/init'
import { askTogether, onItsWay } from '@/store/run'
import type { Envelope } from '@/types/common'
import { answerText, busyNetwork, isRefused } from '@/util/envelope'
import { isOn } from '@/util/flag'
import { msg } from '@/util/toast'
import type { Kind } from '@/util/composer-kinds'
import { requestFor, type Receipt, type Sent } from './requests'
import { isKept, hasEnded, type ComposerState } from './waiting'

/** What is to be sent, and what becomes of it once the back-end has it. */
interface Letter {
  request: (asDraft: boolean) => Promise<Sent | string>
  accepted: (post: Sent, answer: Envelope<Receipt>, reviewed: boolean) => Promise<unknown>
}

async function mayGoWithoutForum({ fid }: Sent) {
  const { must_choose_forum, forum_name } = useInitStore().config.community
  if (fid || Number(must_choose_forum) !== 2) return true
  const { confirm } = await uni.showModal({ title: `未选择${forum_name},确定要直接发布吗?` })
  return confirm
}

const sendingOf = ({ draft }: Kind) => `composer ${draft}`

/** What was sent from a composer that has closed since: its text is out, or waits on, once there is an answer. */
export const answered = (kind: Kind) => onItsWay(sendingOf(kind))?.catch(() => undefined)

/** Sends what is written, one request at a time, and tells the user how it went. */
export function useSending(kind: Kind, composer: ComposerState, { request, accepted }: Letter) {
  const isSending = ref(false)
  /** a draft, in which its writer trusts when they leave */
  const isKeeping = ref(false)
  let running: Promise<boolean> | undefined

  /** Resolves with whether it was accepted; a second tap meanwhile sends nothing. */
  const send = async () => !running && start(() => deliver(false))

  /** Keeps a draft, once what is on its way has its answer, if anything is left to keep then. */
  async function keep() {
    while (running) if ((await running) && isKept(composer)) return true
    isKeeping.value = true
    return start(() => deliver(true)).finally(() => (isKeeping.value = false))
  }

  function start(work: () => Promise<boolean>) {
    isSending.value = true
    running = work().finally(() => {
      isSending.value = false
      running = undefined
    })
    return running
  }

  /** What another composer has just sent may be this text, too: nothing can be typed or sent before its answer. */
  async function waitForOthers() {
    const other = !running && answered(kind)
    if (other) await start(() => other.then(() => hasEnded(composer)))
  }

  async function deliver(asDraft: boolean) {
    const post = await request(asDraft).catch(({ message }: Error) => message || busyNetwork)
    if (typeof post !== 'string')
      return (await mayGoAgain(post)) && (await mayGoWithoutForum(post)) && attempt(post)
    msg(post)
    return false
  }

  /** Sent twice, it would be published twice. */
  const isNewPost = ({ id = 0, draft }: Sent) => !kind.hasSteps && !isOn(id) && Number(draft) !== 1

  async function mayGoAgain(post: Sent) {
    if (!composer.waiting.mayBeOut || !isNewPost(post)) return true
    const content = '刚才没有收到回应，内容可能已经发布。确定要再发一次吗？'
    const { confirm } = await uni.showModal({ content, confirmText: '再发一次' })
    return confirm
  }

  const ways = requestFor(kind)
  const attempt = (post: Sent, way = ways.send): Promise<boolean> =>
    askTogether(sendingOf(kind), async () => {
      const isNew = isNewPost(post)
      // The app may end before there is an answer, and what it wrote down last doesn't say so yet.
      if (isNew) {
        composer.waiting.mayBeOut = true
        storeUnsent()
      }
      const answer = (await way(post).catch(() => undefined))?.data
      composer.mark = 0
      if (answer && isNew) composer.waiting.mayBeOut = undefined
      if (!answer) msg(isNew ? '网络繁忙，内容可能已经发布' : busyNetwork, 2000)
      else if (!isRefused(answer)) {
        await accepted(post, answer, way === ways.review)
        return true
      } else if (!auditAi(answer, ways.review && (() => start(() => attempt(post, ways.review))))) {
        msg(answerText(answer) || busyNetwork, 2000)
      }
      return false
    })

  return { isSending, isKeeping, send, keep, waitForOthers }
}
