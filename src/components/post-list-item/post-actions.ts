import { ref } from 'vue'
import { configBaseUrl, platformToken } from '@/appConstants'
import { useOptimistic } from '@/composables/optimistic'
import { useStore } from '@/store'
import type { Attachment, Post } from '@/types/post'
import { emit } from '@/util/events'
import { isRefused, told } from '@/util/envelope'
import { isOn } from '@/util/flag'
import { collect as collectActivity } from '@/util/http/activities'
import { getThreadDownloadUrl } from '@/util/http/attachmentApi'
import { deletePostApi, getThreadInfo } from '@/util/http/posts'
import { delCollect, doCollect, doSupport } from '@/util/http/reactions'
import { route, routerTo } from '@/util/navigation'
import { read } from '@/util/storage'
import { msg } from '@/util/toast'
import { platform } from '@platform'
import { isOwnPost } from './post-view'

const busyNetwork = '网络繁忙，请稍候重试'

/** A text field of a report holds no more. */
const reportLength = 50

/** Our own files need the sign-in; a vendor's storage must never see it. */
const originOf = (address: string) => address.split('/').slice(0, 3).join('/')
const downloadHeaders = (address: string) =>
  /^\/[^/]/.test(address) || originOf(address) === originOf(configBaseUrl)
    ? { 'Platform-Token': platformToken, 'Access-Token': read('token') ?? '' }
    : {}

async function save(address: string, name: string) {
  const { tempFilePath, statusCode } = await uni.downloadFile({
    url: address,
    header: downloadHeaders(address),
  })
  if (statusCode !== 200) throw new Error(`status ${statusCode}`)
  const filePath = await platform.keepFile(tempFilePath, name)
  if (!filePath) return
  msg(`已保存至${filePath}`, 2000)
  await uni.openDocument({ filePath, showMenu: true })
}

/** What people do to posts from their cards and from the action sheet. */
export function usePostActions() {
  const toggleLike = useOptimistic()
  const toggleCollect = useOptimistic()
  const toggleActivity = useOptimistic()
  const downloading = ref(false)

  return {
    /** Likes a post, or no longer, wherever the list shows it. */
    like: (shown: Post[]) =>
      toggleLike({
        records: shown,
        flag: 'is_support',
        count: 'support_count',
        send: () => doSupport('thread', shown[0].post_id ?? shown[0].id),
        say: (text, on) => text.replace('操作成功', on ? '点赞成功' : '取消点赞'),
      }),

    async collect(post: Post) {
      const holds = await toggleCollect({
        records: [post],
        flag: 'is_collect',
        count: 'collect_count',
        send: (on) => (on ? doCollect(post.id) : delCollect(post.id)),
        say: (text, on) => (on ? text : '已取消收藏'),
      })
      if (holds) emit('updatePostStatus', { id: post.id, is_collect: post.is_collect })
    },

    collectActivity: (post: Post) =>
      toggleActivity({
        records: [post],
        flag: 'is_collect',
        send: () => collectActivity(post.event?.id ?? post.id),
      }),

    /** Opens the composer with the whole post; its author alone may edit it. */
    async edit(post: Post) {
      if (!isOwnPost(post, useStore().userInfo)) return
      const { msg: result, data } = (await getThreadInfo(post.id)).data
      if (result !== 'ok' || !data) return
      useStore().setReEditMyPost(data)
      routerTo({ url: '/user/publish/publish?edit=1' })
    },

    /** Resolves with whether the post is gone. */
    async remove(post: Post): Promise<boolean> {
      const { confirm } = await uni.showModal({ content: '确定要删除该帖子吗？' })
      if (!confirm) return false
      try {
        const { data: answer } = await deletePostApi({ id: post.id })
        msg(isRefused(answer) ? told(answer) : '已删除')
        return !isRefused(answer)
      } catch {
        msg(busyNetwork)
        return false
      }
    },

    report: (post: Post) =>
      routerTo({
        url: route('/packageA/report/report', {
          type: 'forum',
          id: post.id,
          to_uid: post.user?.uid,
          text: (post.summary ?? '').slice(0, reportLength),
        }),
      }),

    /** Fetches an attachment and opens it. */
    async download(file: Pick<Attachment, 'id'> & { name?: string }, post: Pick<Post, 'id'>) {
      if (downloading.value) return
      downloading.value = true
      uni.showLoading({ title: '下载中' })
      try {
        const { data: answer } = await getThreadDownloadUrl(file.id, post.id)
        if (isRefused(answer)) msg(told(answer))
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
