import { useInitStore } from '@/store/init'
import type { Envelope } from '@/types/common'
import { refusal } from '@/util/envelope'

/**
 * Tells the user that the content audit has refused a text. False when the answer isn't such a refusal: then the
 * caller shows what the back-end says. `again` sends the text once more, for people to review.
 */
export function auditAi(answer: Partial<Envelope>, again?: () => unknown): boolean {
  const { is_ai, info = '', word } = refusal(answer)
  if (Number(is_ai) !== 1) return false
  const title = '内容违规'
  if (again && Number(useInitStore().config.artificial_audit) === 1) {
    const content = `检测到您提交的内容违规，请修改后发布，仍要发布可申请人工审核\n违规详情：${info}`
    uni.showModal({
      title,
      content,
      cancelText: '取消',
      confirmText: '申请人工审核',
      success: ({ confirm }) => confirm && void again(),
    })
  } else {
    const content = `您提交的内容违规，请修改后提交\n原因：${info}${word ? `“${word}”` : ''}`
    uni.showModal({ title, content, showCancel: false, confirmText: '好的' })
  }
  return true
}
