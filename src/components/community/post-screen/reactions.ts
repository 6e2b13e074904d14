import { usePostActions } from '@/components/community/post-list-item/post-actions'
import { activityLike, postLike } from '@/composables/marks'
import { useOptimistic } from '@/composables/optimistic'
import { emit } from '@/util/events'
import type { PostScreen } from './post-screen'

/** Likes and collects what the screen shows, a post or an activity. */
export function useReactions(screen: PostScreen) {
  const toggleLike = useOptimistic()
  const posts = usePostActions()

  return {
    async like() {
      const { activityId, id = 0, post } = screen
      await toggleLike({
        records: [screen],
        flag: 'liked',
        count: 'likes',
        mark: activityId ? activityLike({ id: activityId }) : postLike({ id, post_id: post?.post_id }),
        say: (text, on) => (on ? text : '已取消点赞'),
      })
      // Whoever has left meanwhile has told the lists what wasn't sure yet.
      if (!activityId) emit('updatePostStatus', { id, is_support: screen.liked, support_count: screen.likes })
    },

    async collect() {
      const { activity, post } = screen
      if (post) {
        await posts.collect(post)
        // The whole record may have taken its place meanwhile.
        const { is_collect, collect_count } = post
        if (screen.post) Object.assign(screen.post, { is_collect, collect_count })
      } else if (activity) await posts.collectActivity(activity)
    },
  }
}
