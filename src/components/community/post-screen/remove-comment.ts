import { busyNetwork, payload, Refused } from '@/util/envelope'
import { emitEvent } from '@/util/events'
import { deleteComment, getThreadReplyByPost } from '@/util/http/replies'
import { msg } from '@/util/toast'

/** Deletes a comment once its reader has answered `question` with yes. Resolves with whether it is gone. */
export async function removeComment(question: string, deletion: Parameters<typeof deleteComment>[0]) {
  if (!(await uni.showModal({ content: question })).confirm) return false
  const { id } = deletion
  try {
    const answer = await deleteComment(deletion).catch(async (failure) => {
      // Where only the answer got lost, the comment isn't there any more.
      const { list } = payload(await getThreadReplyByPost({ post_id: id }))
      if (!Array.isArray(list) || list.length) throw failure
    })
    if (answer) payload(answer)
    emitEvent('commentDeleted', { id })
    return true
  } catch (failure) {
    msg(failure instanceof Refused ? failure.message : busyNetwork)
    return false
  }
}
