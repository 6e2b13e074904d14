import type { Post } from '@/types/post'
import { useEvent } from '@/util/events'

/** Shows in a list what happened to its posts on other screens. */
export const usePostUpdates = (posts: () => Post[]) =>
  useEvent('updatePostStatus', ({ id, ...changed }) => {
    for (const post of posts()) if (String(post.id) === String(id)) Object.assign(post, changed)
  })
