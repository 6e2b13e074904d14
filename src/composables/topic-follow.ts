import { judgeLoginRedirect } from '@/store/redirect'
import type { Topic } from '@/types/topic'
import { followTopic, followTopicDel } from '@/util/http/topics'
import { useOptimistic } from './optimistic'

/** Follows a topic, or no longer, wherever these lists show it. */
export function useTopicFollow(listed: () => Topic[]) {
  const toggle = useOptimistic()
  return ({ id: oid }: Pick<Topic, 'id'>) => {
    if (!judgeLoginRedirect()) return
    void toggle({
      records: listed().filter(({ id }) => String(id) === String(oid)),
      flag: 'is_follow',
      count: 'follow_count',
      send: (on) => (on ? followTopic({ oid }) : followTopicDel({ oid })),
    })
  }
}
