import type { Envelope } from '@/types/common'
import { answerText } from './envelope'

/** What the back-end says to the site's operator, in words that its users can act on. */
const plain: Record<string, string> = {
  未开通手机号短信快捷注册: '该账号尚未注册，请先注册',
  未开通ios一键注册: '目前暂未开启ios注册',
  未开通钉钉注册: '目前暂未开启钉钉注册',
}

export function toldPlainly(answer: Partial<Envelope>) {
  const text = answerText(answer)
  return plain[text] ?? text
}
