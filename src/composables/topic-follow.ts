import { judgeLoginRedirect } from '@/store/redirect'
import type { Topic } from '@/types/topic'
import { payload } from '@/util/envelope'
import { emitEvent, useEvent } from '@/util/events'
import { followTopic, followTopicDel, topicDetilInfo } from '@/util/http/topics'
import { useOptimistic } from './optimistic'

/** Follows a topic, or no longer, wherever these lists show it. They also hear of it from other screens. */
export function useTopicFollow(listed: () => Topic[]) {
  const toggle = useOptimistic()
  const recordsOf = (topic: Topic['id']) => listed().filter(({ id }) => String(id) === String(topic))
  useEvent('topicFollowed', ({ id, is_follow }) => {
    for (const topic of recordsOf(id)) topic.is_follow = is_follow
  })

  return async ({ id: oid }: Pick<Topic, 'id'>) => {
    if (!judgeLoginRedirect()) return
    const records = recordsOf(oid)
    const holds = await toggle({
      records,
      flag: 'is_follow',
      count: 'follow_count',
      mark: {
        name: `follow of topic ${oid}`,
        send: (on) => (on ? followTopic({ oid }) : followTopicDel({ oid })),
        look: async () => payload(await topicDetilInfo({ id: oid })).is_follow,
      },
    })
    if (holds) emitEvent('topicFollowed', { id: oid, is_follow: records[0].is_follow })
  }
}
