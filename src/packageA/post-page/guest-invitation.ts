import { onScopeDispose, ref, watch } from 'vue'
import { useStore } from '@/store'
import type { Forum } from '@/types/forum'
import { isRefused } from '@/util/envelope'
import { getForumDetail } from '@/util/http/forums'
import { readStored, writeStored } from '@/util/storage'
import { isRecent, wait } from '@/util/time'
import { isKnown, type PostScreen } from '@/components/community/post-screen/post-screen'

/** Between two invitations, in milliseconds. */
const pause = 7200000
const isDue = () => !isRecent(readStored('postTime') ?? 0, pause)

/** Invites a visitor who reads something to join its forum, or to meet its author: once in two hours. */
export function useGuestInvitation(screen: PostScreen) {
  const store = useStore()
  /** what the invitation is about; none shows without it */
  const invitation = ref<{ forum?: Forum }>()
  let alive = true
  onScopeDispose(() => (alive = false))
  const mayAsk = () => alive && !store.hasLogin

  async function invite() {
    const now = Date.now()
    const { forum } = screen.activity ?? screen.post ?? {}
    const answer = forum?.id ? (await getForumDetail(forum.id, { kept: true })).data : undefined
    if (!mayAsk() || (answer && isRefused(answer))) return
    writeStored('postTime', now)
    invitation.value = { forum: answer?.data.forum }
  }

  async function reading() {
    await wait(1000)
    if (!mayAsk() || !isDue()) return
    await wait(2000)
    if (mayAsk()) await invite().catch(() => undefined)
  }

  watch(
    () => screen.complete && isKnown(screen),
    (isReading) => isReading && void reading(),
    { immediate: true },
  )
  return invitation
}
