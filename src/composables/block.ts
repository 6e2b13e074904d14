import { ref } from 'vue'
import type { Id } from '@/types/common'
import { payloadByCode, rowsIn } from '@/util/envelope'
import { emitEvent, useEvent } from '@/util/events'
import { blackList, getBlackList } from '@/util/http/profile'
import { msg, whileLoading } from '@/util/toast'
import { useTask } from './task'

const question = (on: boolean, name: string) =>
  on
    ? {
        title: `将" ${name} "拉黑`,
        content: '对方将无法关注、评论或收藏你发布的帖子，无法向你发私信等。对方不会收到被拉黑的通知。',
        confirmText: '拉黑',
        confirmColor: '#ff0000',
      }
    : { title: `将" ${name} "解除拉黑`, confirmText: '解除拉黑' }

const isBlocked = async (uid: Id) =>
  rowsIn(await getBlackList()).some((blocked) => Number(blocked.uid) === Number(uid))

/**
 * Blocks a member, or lets them in again, and tells open screens. The back-end only turns round what it has, which may
 * have changed on another screen or phone: so it is asked first.
 */
export async function setBlocked(uid: Id, on: boolean) {
  const stands = async () => (await isBlocked(uid)) === on
  if (!(await stands())) {
    const change = blackList({ uid }).then(payloadByCode)
    await change.catch(async (failure) => {
      // Where only the answer got lost, it is done.
      if (!(await stands())) throw failure
    })
  }
  emitEvent('userBlocked', { uid, blocked: on })
  msg(on ? '已拉黑，可在【设置-隐私】中查看' : '已移出黑名单', 2000)
}

/** Whether the user has blocked a member, and a way to change that. */
export function useBlock(member: () => { uid?: Id; name?: string }) {
  /** unknown until the back-end has told: blocking is offered then */
  const blocked = ref<boolean>()
  useEvent('userBlocked', (now) => {
    if (Number(now.uid) === Number(member().uid)) blocked.value = now.blocked
  })
  const lookUp = async () => (blocked.value = await isBlocked(member().uid ?? ''))

  const task = useTask()
  const toggle = () =>
    task.run(async () => {
      const { uid = '', name = '' } = member()
      const on = !blocked.value
      const { confirm } = await uni.showModal(question(on, name))
      if (confirm) await whileLoading('', () => setBlocked(uid, on))
    })

  return { blocked, lookUp, toggle }
}
