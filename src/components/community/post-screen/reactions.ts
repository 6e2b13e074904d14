import { usePostActions } from '@/components/community/post-list-item/post-actions'
import { activityLike, postLike } from '@/composables/marks'
import { useOptimistic } from '@/composables/optimistic'
import { emitEvent } from '@/util/events'
import type { PostScreen } from './post-screen'

const like = { flag: 'is_support', say: (text: string, on: boolean) => (on ? text : '已取消点赞') } as const

/** Likes and collects what the screen shows, a post or an activity. The whole record may take its place meanwhile. */
export function useReactions(screen: PostScreen) {
  const toggleLike = useOptimistic()
  const posts = usePostActions()

  return {
    async like() {
      const { activity, post } = screen
      if (activity) {
        await toggleLike({ ...like, records: [activity], count: 'support', mark: activityLike(activity) })
        const { is_support, support } = activity
        Object.assign(screen.activity ?? {}, { is_support, support })
      } else if (post) {
        await toggleLike({ ...like, records: [post], count: 'support_count', mark: postLike(post) })
        const { id, is_support, support_count } = post
        // Whoever has left meanwhile has told the lists what wasn't sure yet.
        emitEvent('updatePostStatus', { id, is_support, support_count })
      }
    },

    async collect() {
      const { activity, post } = screen
      if (post) await posts.collect(post)
      else if (activity) await posts.collectActivity(activity)
    },
  }
}
