import { onShow } from '@dcloudio/uni-app'
import { watch } from 'vue'
import { useLeave } from '@/composables/leave'
import { useTask } from '@/composables/task'
import { useStore } from '@/store/index'
import type { Post } from '@/types/post'
import { payload } from '@/util/envelope'
import { emitEvent } from '@/util/events'
import { transferForum } from '@/util/http/moderation'
import { openInPlace, route, routerTo } from '@/util/navigation'
import { wait } from '@/util/time'
import { msg, whileLoading } from '@/util/toast'

/** Lets a moderator choose another forum for a post, asks before it goes there, and opens it anew. */
export function usePostMove() {
  const store = useStore()
  const task = useTask()
  const leave = useLeave()
  let moving: Post['id'] | undefined

  const move = ({ fid, fname, tid }: typeof store.moveForum) =>
    task.run(async () => {
      store.updateMoveForum()
      await wait(500)
      const question = { content: `是否确认移动到${fname}`, confirmText: '是', cancelText: '否' }
      if (!(await uni.showModal(question)).confirm) return
      payload(await whileLoading('', () => transferForum({ id: fid, tid })))
      emitEvent('updatePostStatus', { id: tid as Post['id'], fid, forum: { id: fid, name: fname } })
      msg('移帖成功')
      await leave(() => openInPlace(route('/packageA/post-page/post-page', { id: tid })))
    })

  // Another post's screen may lie below, and would take the choice for its own.
  watch(
    () => store.moveForum,
    (choice) => {
      if (!choice.fid || moving === undefined || String(choice.tid) !== String(moving)) return
      moving = undefined
      void move(choice)
    },
  )

  // Whoever comes back without a choice moves nothing.
  onShow(() => (moving = undefined))

  return ({ id }: Post) => {
    moving = id
    routerTo({ url: route('/user/publish/select-third', { type: 20, id }) })
  }
}
