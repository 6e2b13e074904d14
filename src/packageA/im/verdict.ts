import type { Sent } from '@/types/chat'
import { refusal } from '@/util/envelope'

/** Why a letter didn't go out, and how the user hears of it. "audit": as of any text that the audit refuses. */
interface Objection {
  by: 'toast' | 'dialog' | 'audit'
  text: string
}

const isZero = (status: unknown) => status !== undefined && status !== '' && Number(status) === 0

/** What the chat server objects to in a letter; nothing when it has accepted it. */
export function objectionIn(answer: Sent): Objection | undefined {
  const { status, info = '', data } = answer
  const { is_ai } = refusal(answer)
  if (data?.info === '您已经被拉黑') return { by: 'toast', text: data.info }
  if (info === '返回成功' && Number(is_ai) === 1) return { by: 'audit', text: data?.info ?? '' }
  if (info === '余额不足') return { by: 'dialog', text: '网站即时通讯服务异常，请联系管理员！' }
  if (info === '内容不合规，请修改后发送') return { by: 'dialog', text: info }
  if (isZero(status)) return { by: 'toast', text: info || '发送失败' }
  if (isZero(data?.status)) return { by: 'toast', text: data?.info || '发送失败' }
  return undefined
}
