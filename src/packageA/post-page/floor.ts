import { reactive } from 'vue'
import { labelOf } from '@/components/drel-comment/comment'
import { LoadStatus } from '@/composables/paged-list'
import { useInitStore } from '@/store/init'
import type { Comment } from '@/types/comment'
import { isRefused } from '@/util/envelope'
import { getPostReply } from '@/util/http/replies'
import { cycleNickname } from '@/util/names'
import type { PostScreen } from './post-screen'

const rows = 10

/** The comment whose replies are open in the sheet, and the replies loaded so far. */
export function useFloor(screen: PostScreen) {
  const floor = reactive({
    comment: undefined as Comment | undefined,
    isOpen: false,
    replies: [] as Comment[],
  })

  /** Loads a page of the replies. Resolves with how the list goes on. */
  async function load(page = 1): Promise<LoadStatus> {
    const { comment } = floor
    if (!comment) return LoadStatus.ended
    try {
      const { data: answer } = await getPostReply({ reply_id: comment.id, page })
      if (isRefused(answer)) return LoadStatus.failed
      if (floor.comment?.id !== comment.id) return LoadStatus.loading // another one is open by now
      const inOrganisation = useInitStore().getHaveEmpower('company_weixin')
      const replies = (answer.data ?? []).map((reply) =>
        cycleNickname({ ...reply, label: labelOf(reply, screen.post, inOrganisation) }, 1),
      )
      floor.replies = page === 1 ? replies : [...floor.replies, ...replies]
      return replies.length < rows ? LoadStatus.ended : LoadStatus.more
    } catch {
      return LoadStatus.failed
    }
  }

  function open(comment: Comment) {
    Object.assign(floor, { comment, isOpen: true, replies: [] })
  }

  function close() {
    floor.isOpen = false
  }

  return Object.assign(floor, { open, close, load })
}
