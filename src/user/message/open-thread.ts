import { openComments, openPost } from '@/components/community/post-list-item/open-post'
import { useTask } from '@/composables/task'
import type { Post } from '@/types/post'
import { payload } from '@/util/envelope'
import { getThreadInfo } from '@/util/http/posts'

/** Opens posts after the back-end has said that they can be shown, or tells why not. */
export function useThreadDoor() {
  const task = useTask('网络繁忙')
  const openBy = (open: (post: Post) => void) => (post: Post) =>
    task.run(async () => {
      payload(await getThreadInfo(post.id))
      open(post)
    }, '')
  return { toPostContentDetail: openBy(openPost), toPostCommentDetail: openBy(openComments) }
}
