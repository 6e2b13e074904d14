import { usePostActions } from '@/components/community/post-list-item/post-actions'
import { useOptimistic } from '@/composables/optimistic'
import { payload } from '@/util/envelope'
import { getEvent } from '@/util/http/activities'
import { getThreadInfo } from '@/util/http/posts'
import { doSupport } from '@/util/http/reactions'
import type { PostScreen } from './post-screen'

/** Likes and collects what the screen shows, a post or an activity. */
export function useReactions(screen: PostScreen) {
  const toggleLike = useOptimistic()
  const posts = usePostActions()

  const likedId = () => screen.post?.post_id ?? screen.id ?? 0

  return {
    like: () =>
      toggleLike({
        records: [screen],
        flag: 'liked',
        count: 'likes',
        what: screen.activityId ? `activity ${screen.activityId}` : `post ${likedId()}`,
        send: () =>
          screen.activityId ? doSupport('event', screen.activityId) : doSupport('thread', likedId()),
        look: async () =>
          screen.activityId
            ? payload(await getEvent(screen.activityId)).is_support
            : payload(await getThreadInfo(screen.id ?? 0))?.is_support,
        say: (text, on) => (on ? text : '已取消点赞'),
      }),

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
