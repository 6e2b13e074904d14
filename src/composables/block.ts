import { ref } from 'vue'
import type { Id } from '@/types/common'
import { busyNetwork, payload, Refused } from '@/util/envelope'
import { emit, useEvent } from '@/util/events'
import { blackList, getBlackList } from '@/util/http/profile'
import { msg, whileLoading } from '@/util/toast'

const question = (blocked: boolean, name: string) =>
  blocked
    ? { title: `将" ${name} "解除拉黑`, confirmText: '解除拉黑' }
    : {
        title: `将" ${name} "拉黑`,
        content: '对方将无法关注、评论或收藏你发布的帖子，无法向你发私信等。对方不会收到被拉黑的通知。',
        confirmText: '拉黑',
        confirmColor: '#ff0000',
      }

/** Whether the user has blocked a member, and a way to change that. */
export function useBlock(member: () => { uid?: Id; name?: string }) {
  /** unknown until the back-end has told */
  const blocked = ref<boolean>()
  useEvent('userBlocked', (now) => {
    if (Number(now.uid) === Number(member().uid)) blocked.value = now.blocked
  })

  async function lookUp() {
    const users = payload(await getBlackList())
    return (blocked.value =
      Array.isArray(users) && users.some(({ uid }) => Number(uid) === Number(member().uid)))
  }

  async function askAndToggle() {
    // The back-end only toggles, and what was known may have changed on another screen or phone.
    const isBlocked = await lookUp()
    const { uid = '', name = '' } = member()
    const { confirm } = await uni.showModal(question(isBlocked, name))
    if (!confirm || Number((await blackList({ uid })).data.code) !== 200) return
    blocked.value = !isBlocked
    emit('userBlocked', { uid, blocked: blocked.value })
    msg(blocked.value ? '已拉黑，可在【设置-隐私】中查看' : '已移出黑名单', 2000)
  }

  function toggle() {
    return whileLoading('', askAndToggle).catch((failure: unknown) => {
      // The answer alone may have got lost.
      blocked.value = undefined
      msg(failure instanceof Refused ? failure.message : busyNetwork)
    })
  }

  return { blocked, lookUp, toggle }
}
