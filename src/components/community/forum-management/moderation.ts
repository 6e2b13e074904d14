import type { Post } from '@/types/post'
import { answerText, payload } from '@/util/envelope'
import { emitEvent } from '@/util/events'
import { forumManagement, getuserhavescore, prohibit } from '@/util/http/moderation'
import { TopHomePage, commentSectionOpenClose } from '@/util/http/posts'
import { msg } from '@/util/toast'
import type { Answer } from '@/util/transport'
import type { CommentSwitch } from './entries'
import { changedBy, pins, type PostMark, type Reward } from './post-marks'
import { forumOf } from './situation'

const done: Partial<Record<PostMark['type'], [off: string, on: string]>> = {
  essence: ['已取消加精', '加精成功'],
  light: ['取消加粗成功', '加粗成功'],
  reward: ['', '奖励积分成功'],
}

/** The points that the moderator can still give in a post's forum. */
async function quotaIn(post: Post) {
  const quotas = payload(await getuserhavescore(forumOf(post)))
  return quotas.map(({ have_num }) => have_num).join()
}

/**
 * What moderators and authors do to posts. Each step rejects unless the back-end has accepted it; then it says so,
 * and the post's record and all lists show it.
 */
export function useModeration() {
  /** What an accepted answer says, if it says anything. */
  function accepted(answer: Answer<unknown>) {
    payload(answer)
    return answerText(answer.data)
  }

  function show(post: Post, changed: Partial<Post>) {
    Object.assign(post, changed)
    emitEvent('updatePostStatus', { id: post.id, ...changed })
  }

  return {
    /** Gives a mark, maybe together with points for the author, or takes it away. */
    async mark(post: Post, mark: PostMark, is_on: 0 | 1, reward?: Reward) {
      const pin = pins.find(({ type }) => type === mark.type)
      const without = pin && is_on ? { reward: '', reward_explain: '' } : {}
      const before = reward && (await quotaIn(post))
      const sent = forumManagement({ id: post.id, is_on, ...mark, ...without, ...reward })
      const answer = await sent.catch(async (failure) => {
        // Where only the answer got lost, the points have gone out: nobody is to give them again.
        if (!before || before === (await quotaIn(post))) throw failure
      })
      if (answer) accepted(answer)
      show(post, changedBy(mark, is_on))
      if (pin) {
        msg(is_on ? `${pin.name}成功` : '取消置顶成功')
        emitEvent('refreshlist')
      } else msg(reward && mark.type === 'essence' ? '加精并奖励积分成功' : done[mark.type]?.[is_on])
    },

    async setComments(post: Post, { field, on }: CommentSwitch) {
      const sent = { tid: post.id, field, value: on ? '1' : '0' } as const
      const says = accepted(await commentSectionOpenClose(sent))
      show(post, { [field]: on ? 1 : 0 })
      msg(says || '设置成功')
    },

    /** Puts a post before all others on its author's page, or no longer. */
    async pinToProfile(post: Post) {
      const top = Number(post.personal_top) === 1 ? 0 : 1
      const content = top ? '是否置顶到个人主页' : '是否置取消个人主页置顶'
      if (!(await uni.showModal({ content })).confirm) return
      const says = accepted(await TopHomePage({ tid: post.id, top }))
      show(post, { personal_top: top })
      msg(says || (top ? '置顶成功' : '已取消置顶'))
    },

    async ban(ban: Parameters<typeof prohibit>[0]) {
      msg(accepted(await prohibit(ban)) || '已禁言')
    },
  }
}
