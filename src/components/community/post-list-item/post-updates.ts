import type { Post } from '@/types/post'
import { useEvent } from '@/util/events'
import { isAnonymous } from '@/components/people/drel-user/author'

/** Shows in a list what happened on other screens to its posts and to those who wrote them. */
export function usePostUpdates(posts: () => Post[]) {
  useEvent('updatePostStatus', ({ id, ...changed }) => {
    for (const post of posts()) if (String(post.id) === String(id)) Object.assign(post, changed)
  })
  useEvent('userFollowed', ({ uid, is_follow }) => {
    for (const post of posts())
      if (post.user && !isAnonymous(post) && String(post.user.uid) === String(uid))
        post.user.is_follow = is_follow
  })
}
