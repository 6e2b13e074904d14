import { ref } from 'vue'
import { configBaseUrl, platformToken } from '@/appConstants'
import { editUrl } from '@/util/composer-urls'
import { activityCollect, postCollect, postLike } from '@/composables/marks'
import { useOptimistic } from '@/composables/optimistic'
import { useStore } from '@/store/index'
import type { Activity } from '@/types/activity'
import type { Id } from '@/types/common'
import type { Attachment, Post } from '@/types/post'
import { answerText, busyNetwork, isRefused, payload, Refused } from '@/util/envelope'
import { emitEvent } from '@/util/events'
import { isOn } from '@/util/flag'
import { quoted } from '@/util/format'
import { getEvent } from '@/util/http/activities'
import { getThreadDownloadUrl } from '@/util/http/attachments'
import { deletePostApi, getThreadInfo } from '@/util/http/posts'
import { fromHere, route, routerTo } from '@/util/navigation'
import { readStored } from '@/util/storage'
import { msg, whileLoading } from '@/util/toast'
import { platform } from '@platform'
import { isOwnPost, likeId } from './post-view'
import { isAnonymous } from '@/components/people/drel-user/author'

/** Our own files need the sign-in; a vendor's storage must never see it. */
const originOf = (address: string) => address.split('/').slice(0, 3).join('/')
const downloadHeaders = (address: string) =>
  /^\/[^/]/.test(address) || originOf(address) === originOf(configBaseUrl)
    ? { 'Platform-Token': platformToken, 'Access-Token': readStored('token') ?? '' }
    : {}

async function save(address: string, name: string) {
  const { tempFilePath, statusCode } = await uni.downloadFile({
    url: address,
    header: downloadHeaders(address),
  })
  if (statusCode !== 200) throw Object.assign(new Error(), { statusCode })
  const filePath = await platform.keepFile(tempFilePath, name)
  if (!filePath) return
  msg(`已保存至${filePath}`, 2000)
  // It is saved, also where no app on the phone opens it: plans often are such files.
  await uni.openDocument({ filePath, showMenu: true }).catch(() => undefined)
}

/** What a reason is about, as its form reads it from the route. */
const subjectOf = (post: Post) => ({
  type: 'forum',
  id: post.id,
  to_uid: post.user?.uid,
  text: quoted(post.summary),
  ...(isAnonymous(post) && { nameless: 1, name: post.user?.nickname }),
})

async function isGone(id: Id) {
  const { msg: result, data } = (await getThreadInfo(id)).data
  return result === 'ok' && !data
}

/**
 * Deletes a post everywhere and resolves with what the back-end says. It says nothing where its answer got lost, and
 * refuses where somebody else was quicker: then the post tells.
 */
export async function deletePost(deletion: Parameters<typeof deletePostApi>[0]) {
  let says = ''
  try {
    const answer = await deletePostApi(deletion)
    payload(answer)
    says = answerText(answer.data)
  } catch (failure) {
    if (!(await isGone(deletion.id))) throw failure
  }
  emitEvent('deleteCallback', { id: deletion.id })
  return says
}

/** What people do to posts from their cards and from the action sheet. */
export function usePostActions() {
  const toggleLike = useOptimistic()
  const toggleCollect = useOptimistic()
  const toggleActivity = useOptimistic()
  const downloading = ref(false)

  return {
    /** Likes a post, or no longer, wherever this list and others show it. */
    async like(posts: Post[], id: Id = likeId(posts[0])) {
      const liked = posts.filter((post) => String(likeId(post)) === String(id))
      if (!liked.length) return
      await toggleLike({
        records: liked,
        flag: 'is_support',
        count: 'support_count',
        mark: postLike(liked[0]),
        say: (text, on) => text.replace('操作成功', on ? '点赞成功' : '已取消点赞'),
      })
      for (const { id, is_support, support_count } of liked)
        emitEvent('updatePostStatus', { id, is_support, support_count })
    },

    async collect(post: Post) {
      const holds = await toggleCollect({
        records: [post],
        flag: 'is_collect',
        count: 'collect_count',
        mark: postCollect(post),
        say: (text, on) => (on ? text : '已取消收藏'),
      })
      // Also after a refusal: whoever has left the post meanwhile has told the lists what wasn't sure yet.
      const { id, is_collect, collect_count } = post
      emitEvent('updatePostStatus', { id, is_collect, collect_count })
      if (holds) emitEvent('postCollected', { id, is_collect })
    },

    /** Posts of activities don't say whether the viewer has collected the activity. */
    async knowActivity({ event }: Post) {
      if (!event || event.is_collect !== undefined || !useStore().hasLogin) return
      const { data: answer } = await getEvent(event.id)
      if (!isRefused(answer)) event.is_collect = answer.data.is_collect ?? 0
    },

    async collectActivity(activity: Pick<Activity, 'id' | 'is_collect' | 'collect'>) {
      await toggleActivity({
        records: [activity],
        flag: 'is_collect',
        count: 'collect',
        mark: activityCollect(activity),
      })
      // The whole record may have taken its place meanwhile, also before a refusal.
      emitEvent('activityCollected', { id: activity.id, is_collect: activity.is_collect })
    },

    /** Opens the composer with the whole post; only its author and moderators may edit it. */
    async edit(post: Post, { moderates = false } = {}) {
      if (!moderates && !isOwnPost(post, useStore().userInfo)) return
      const isHere = fromHere()
      const { msg: result, data } = (await whileLoading('', () => getThreadInfo(post.id))).data
      if (result !== 'ok' || !data || !isHere()) return
      useStore().setReEditMyPost(data)
      // The composers are the same ones; only their address says that a moderator writes.
      routerTo({ url: editUrl(data) + (moderates ? '&admin=1' : '') })
    },

    /** Resolves with whether the post is gone. */
    async remove(post: Post): Promise<boolean> {
      const { confirm } = await uni.showModal({ content: '确定要删除该帖子吗？' })
      if (!confirm) return false
      try {
        msg((await whileLoading('', () => deletePost({ id: post.id }))) || '已删除')
        return true
      } catch (failure) {
        msg(failure instanceof Refused ? failure.message : busyNetwork)
        return false
      }
    },

    report: (post: Post) => routerTo({ url: route('/packageA/report/report', subjectOf(post)) }),
    /** Deletes somebody else's post, for a reason that its moderator gives. */
    dismiss: (post: Post) => routerTo({ url: route('/packageA/post-page/post-delate', subjectOf(post)) }),

    /** Fetches an attachment and opens it. */
    async download(file: Pick<Attachment, 'id'> & { name?: string }, post: Pick<Post, 'id'>) {
      if (downloading.value) return
      downloading.value = true
      uni.showLoading({ title: '下载中' })
      try {
        const { data: answer } = await getThreadDownloadUrl(file.id, post.id)
        if (isRefused(answer)) msg(answerText(answer))
        else await save(answer.data.download, file.name ?? '')
      } catch (error) {
        msg(`下载失败${JSON.stringify(error)}`)
      } finally {
        uni.hideLoading()
        downloading.value = false
      }
    },
  }
}

/** Marks of the action sheet's entries. */
export enum PostAction {
  collect = 1,
  edit,
  remove,
  report,
}

export const isCollected = (post: Post) => isOn(post.is_collect)
