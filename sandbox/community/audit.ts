import { refuse, type Ask } from '../answer'

const forbidden = ['赌博', '代开发票', '刷单']

/** Refuses a text that the content audit objects to, unless its writer asks for people to look at it. */
export function audit({ number }: Ask, text: string) {
  const word = forbidden.find((one) => text.includes(one))
  if (!word || number('artificial')) return undefined
  return refuse('包含违规内容', { is_ai: 1, word })
}
