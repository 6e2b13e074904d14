import { useInitStore } from '@/store/init'
import type { NewComment } from '@/types/comment'
import type { Envelope } from '@/types/common'
import type { SentPost } from '@/types/composer'
import { refusal, told } from '@/util/envelope'
import { postAdd } from '@/util/http/forumApi'
import { sendNormalPost } from '@/util/http/publishing'
import { route } from '@/util/navigation'
import { wait } from '@/util/time'
import { msg } from '@/util/toast'

/** What was refused, as it was sent: people can review it instead of the automatic audit. */
type Refused = { comment: NewComment } | { post: SentPost }

/**
 * Tells the user that the content audit has refused a text. False when the answer isn't such a refusal: then the
 * caller shows what the back-end says.
 */
export function auditAi(answer: Partial<Envelope>, refused?: Refused): boolean {
  const { is_ai, info = '', word } = refusal(answer)
  if (Number(is_ai) !== 1) return false
  const title = '内容违规'
  if (refused && Number(useInitStore().config.artificial_audit) === 1) {
    const content = `检测到您提交的内容违规，请修改后发布，仍要发布可申请人工审核\n违规详情：${info}`
    uni.showModal({
      title,
      content,
      cancelText: '取消',
      confirmText: '申请人工审核',
      success: ({ confirm }) => confirm && void askForReview(refused),
    })
  } else {
    const content = `您提交的内容违规，请修改后提交\n原因：${info}${word ? `“${word}”` : ''}`
    uni.showModal({ title, content, showCancel: false, confirmText: '好的' })
  }
  return true
}

async function askForReview(refused: Refused) {
  try {
    if ('comment' in refused) {
      msg(told((await postAdd({ ...refused.comment, artificial: 1 })).data))
      return
    }
    const { post } = refused
    msg(told((await sendNormalPost({ ...post, artificial: 1 })).data))
    await wait(1000)
    uni.redirectTo({
      url: post.fid
        ? route('/packageA/forum-detail/normal', { fid: post.fid })
        : '/packageA/ucard/ucard?forumType=1',
    })
  } catch {
    msg('网络繁忙，请稍候重试')
  }
}
