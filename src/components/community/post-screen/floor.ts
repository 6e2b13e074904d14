import { reactive } from 'vue'
import { isOwn, labelOf, ofActivity } from '@/components/community/drel-comment/comment'
import { LoadStatus } from '@/composables/paged-list'
import { useStore } from '@/store/index'
import { useInitStore } from '@/store/init'
import type { Comment } from '@/types/comment'
import { answerText, isRefused, Refused } from '@/util/envelope'
import { withoutRepeats } from '@/util/format'
import { getPostReply } from '@/util/http/replies'
import type { PostScreen } from './post-screen'

const rows = 10

/** The comment whose replies are open in the sheet, and the replies loaded so far. */
export function useFloor(screen: PostScreen) {
  const floor = reactive({
    comment: undefined as Comment | undefined,
    isOpen: false,
    replies: [] as Comment[],
    status: LoadStatus.more,
  })
  /** of replies, as the back-end counts them */
  let pages = 1

  async function ask(comment: Comment, page: number, row = rows): Promise<Comment[]> {
    const { data: answer } = await getPostReply({ reply_id: comment.id, page, row })
    if (isRefused(answer)) throw new Refused(answerText(answer))
    pages = Math.ceil(Number(answer.count ?? 0) / row)
    const inOrganisation = useInitStore().getHaveEmpower('company_weixin')
    const replies = answer.data ?? []
    return (screen.activityId ? ofActivity(replies, screen.activityId) : replies).map((reply) => ({
      ...reply,
      label: labelOf(reply, screen.post, inOrganisation),
    }))
  }

  /** Loads a page of the replies, unless another comment is open by then. */
  async function load(page = 1, row = rows) {
    const { comment } = floor
    if (!comment) return
    const isOver = () => floor.comment?.id !== comment.id
    floor.status = LoadStatus.loading
    try {
      const replies = await ask(comment, page, row)
      if (isOver()) return
      floor.replies = withoutRepeats(page === 1 ? replies : [...floor.replies, ...replies])
      floor.status = replies.length < row && page >= pages ? LoadStatus.ended : LoadStatus.more
    } catch {
      if (!isOver()) floor.status = LoadStatus.failed
    }
  }

  /** A reply that was just sent may stand on the last page: its writer finds it at the top. */
  async function showOwn() {
    const { comment } = floor
    if (!comment || pages < 2) return
    const last = await ask(comment, pages).catch(() => [])
    const own = last.filter((reply) => isOwn(reply, useStore().userInfo)).pop()
    if (own && floor.comment?.id === comment.id) floor.replies = withoutRepeats([own, ...floor.replies])
  }

  /** After a reply has come or gone. On an activity's own screen nobody loses their place: what follows is added. */
  async function renew(change: 1 | -1) {
    const { length } = floor.replies
    if (screen.ownScreen && length) return change > 0 ? load(2, length) : undefined
    await load()
    if (change > 0) await showOwn()
  }

  function open(comment: Comment) {
    Object.assign(floor, { comment, isOpen: true, replies: [] })
    void load()
  }

  function close() {
    floor.isOpen = false
  }

  return Object.assign(floor, { open, close, load, renew })
}
