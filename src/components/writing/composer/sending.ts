import { ref } from 'vue'
import { auditAi } from '@/composables/audit'
import { useInitStore } from '@/store/init'
import { onItsWay, together } from '@/store/run'
import type { Waiting } from '@/types/composer'
import type { Envelope } from '@/types/common'
import { busyNetwork, isRefused, told } from '@/util/envelope'
import { isOn } from '@/util/flag'
import { msg } from '@/util/toast'
import type { Kind } from '@/util/composer-kinds'
import { requestFor, type Receipt, type Sent } from './requests'

/** What a composer hands over when something is to be sent. */
interface Letter {
  /** tells the request as it stands now, or what it lacks */
  write: (asDraft: boolean) => Promise<Sent | string>
  /** the back-end has it; people are to look at what was `reviewed` */
  accepted: (post: Sent, answer: Envelope<Receipt>, reviewed: boolean) => Promise<unknown>
  /** it was answered, whatever the answer */
  settled: () => void
  waiting: () => Pick<Waiting, 'mayBeOut'>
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
export function useSending(kind: Kind, { write, accepted, settled, waiting }: Letter) {
  const { send, review } = requestFor(kind)
  /** What is sent twice then stands there twice. */
  const isNewPost = ({ id = 0, draft }: Sent) => !kind.hasSteps && !isOn(id) && Number(draft) !== 1

  const isSending = ref(false)
  const isKeeping = ref(false)
  let running: Promise<boolean> | undefined

  async function mayGoAgain(post: Sent) {
    if (!waiting().mayBeOut || !isNewPost(post)) return true
    const content = '刚才没有收到回应，内容可能已经发布。确定要再发一次吗？'
    const { confirm } = await uni.showModal({ content, confirmText: '再发一次' })
    return confirm
  }

  const attempt = (post: Sent, how = send): Promise<boolean> =>
    together(sendingOf(kind), async () => {
      // The phone may end the app before there is an answer.
      if (isNewPost(post)) waiting().mayBeOut = true
      const answer = (await how(post).catch(() => undefined))?.data
      settled()
      if (answer && isNewPost(post)) waiting().mayBeOut = undefined
      if (!answer) msg(isNewPost(post) ? '网络繁忙，内容可能已经发布' : busyNetwork, 2000)
      else if (!isRefused(answer)) {
        await accepted(post, answer, how === review)
        return true
      } else if (!auditAi(answer, review && (() => start(() => attempt(post, review))))) {
        msg(told(answer) || busyNetwork, 2000)
      }
      return false
    })

  async function deliver(asDraft: boolean) {
    const post = await write(asDraft).catch(({ message }: Error) => message || busyNetwork)
    if (typeof post !== 'string')
      return (await mayGoAgain(post)) && (await mayGoWithoutForum(post)) && attempt(post)
    msg(post)
    return false
  }

  function start(work: () => Promise<boolean>) {
    isSending.value = true
    running = work().finally(() => {
      isSending.value = false
      running = undefined
    })
    return running
  }

  return {
    isSending,
    /** a draft, in which its writer trusts when they leave */
    isKeeping,
    /** Resolves with whether it was accepted; a second tap meanwhile sends nothing. */
    send: async () => !running && start(() => deliver(false)),
    /** Keeps a draft, once what is on its way has its answer, if anything is left to keep then. */
    async keep(isDone: () => boolean) {
      isKeeping.value = true
      try {
        return ((await running) && isDone()) || (await start(() => deliver(true)))
      } finally {
        isKeeping.value = false
      }
    },
  }
}
