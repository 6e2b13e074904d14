import { ref } from 'vue'
import { auditAi } from '@/composables/audit'
import { useInitStore } from '@/store/init'
import type { SentPost } from '@/types/composer'
import { busyNetwork, isRefused, told } from '@/util/envelope'
import { isOn } from '@/util/flag'
import { sendNormalPost } from '@/util/http/publishing'
import { msg } from '@/util/toast'

/** What a composer hands over when something is to be sent. */
interface Letter {
  /** tells the request as it stands now, or what it lacks */
  write: (asDraft: boolean) => Promise<SentPost | string>
  /** the back-end has it; `info` is what it says, and people are to look at what was `reviewed` */
  accepted: (post: SentPost, info: string, reviewed: boolean) => Promise<unknown>
  /** it was answered, whatever the answer */
  settled: () => void
}

async function mayGoWithoutForum({ fid }: SentPost) {
  const { must_choose_forum, forum_name } = useInitStore().config.community
  if (fid || Number(must_choose_forum) !== 2) return true
  const { confirm } = await uni.showModal({ title: `未选择${forum_name},确定要直接发布吗?` })
  return confirm
}

/** What is sent twice then stands there twice. */
const isNewPost = ({ id = 0, draft }: SentPost) => !isOn(id) && Number(draft) !== 1

/** Sends what is written, one request at a time, and tells the user how it went. */
export function useSending({ write, accepted, settled }: Letter) {
  const isSending = ref(false)
  let running: Promise<boolean> | undefined
  /** the last answer was lost on its way: nobody knows what it said */
  let mayBeOut = false

  async function mayGoAgain(post: SentPost) {
    if (!mayBeOut || !isNewPost(post)) return true
    const content = '刚才没有收到回应，内容可能已经发布。确定要再发一次吗？'
    const { confirm } = await uni.showModal({ content, confirmText: '再发一次' })
    return confirm
  }

  async function attempt(post: SentPost): Promise<boolean> {
    const answer = (await sendNormalPost(post).catch(() => undefined))?.data
    settled()
    if (isNewPost(post)) mayBeOut = !answer
    if (!answer) msg(isNewPost(post) ? '网络繁忙，内容可能已经发布' : busyNetwork, 2000)
    else if (!isRefused(answer)) {
      await accepted(post, told(answer), !!post.artificial)
      return true
    } else if (!auditAi(answer, () => start(() => attempt({ ...post, artificial: 1 })))) {
      msg(told(answer) || busyNetwork, 2000)
    }
    return false
  }

  async function deliver(asDraft: boolean) {
    const post = await write(asDraft)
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
    /** Resolves with whether it was accepted; a second tap meanwhile sends nothing. */
    send: async () => !running && start(() => deliver(false)),
    /** Keeps a draft, once what is on its way has its answer; when that is good, nothing is left to keep. */
    keep: async () => (await running) || start(() => deliver(true)),
  }
}
