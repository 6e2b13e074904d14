import type { PublishPlace } from '@/components/writing/publish/publish-kinds'
import type { Right, UserPower } from '@/types/user'
import { isOn } from '@/util/flag'

type Kind = NonNullable<PublishPlace['takes']>[number]

/** By the numbers that a forum names, with the right that each needs. */
const kinds: Record<string, [Kind, Right] | undefined> = {
  1: ['thread', 'send_thread'],
  2: ['weibo', 'send_weibo'],
  6: ['video', 'send_video'],
  11: ['questionnaire', 'sendQuestion'],
  12: ['answer', 'sendAnswer'],
}

/** What the user may publish in a forum that takes the kinds of its `type`, joined by ",". */
export const takes = (type = '', power: UserPower) =>
  type.split(',').flatMap((code) => {
    const [kind, right] = kinds[code] ?? []
    return kind && right && isOn(power[right]) ? [kind] : []
  })
