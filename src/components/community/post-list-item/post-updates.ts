import type { Id } from '@/types/common'
import type { Post } from '@/types/post'
import { emitEvent, useEvent } from '@/util/events'
import { getChannelThreadDetail } from '@/util/http/channels'
import { normalizePost } from '@/util/post'
import { removeAllListCache } from '@/util/storage-cache'
import { isAnonymous } from '@/components/people/drel-user/author'

/** Shows in a list what happened on other screens to its posts and to those who wrote them. */
export function usePostUpdates(posts: () => Post[]) {
  const show = ({ id, ...changed }: Pick<Post, 'id'> & Partial<Post>) => {
    for (const post of posts()) if (String(post.id) === String(id)) Object.assign(post, changed)
  }
  useEvent('updatePostStatus', show)
  useEvent('postEdited', show)
  useEvent('userFollowed', ({ uid, is_follow }) => {
    for (const post of posts())
      if (post.user && !isAnonymous(post) && String(post.user.uid) === String(uid))
        post.user.is_follow = is_follow
  })
  useEvent('activityCollected', ({ id, is_collect }) => {
    for (const { event } of posts())
      if (event && String(event.id) === String(id)) event.is_collect = is_collect
  })
}

/** Lists that are open, or kept, show an edited post anew. */
export async function tellEdited(id: Id) {
  removeAllListCache()
  const post = (await getChannelThreadDetail(id)).data.data
  if (post?.id) emitEvent('postEdited', normalizePost(post))
}
