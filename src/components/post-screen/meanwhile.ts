import type { Flag } from '@/types/common'
import type { User } from '@/types/user'
import { isOn } from '@/util/flag'

/** What a reader marks, and where posts and activities count it. */
const counts = { is_support: ['support_count', 'support'], is_collect: ['collect_count', 'collect'] } as const
type Mark = keyof typeof counts
type Marked = Partial<Record<Mark, Flag> & Record<(typeof counts)[Mark][number], number>> & {
  user?: Pick<User, 'is_follow'>
}
type Marks = Record<Mark | 'follows', boolean>

export const marksOf = ({ is_support, is_collect, user }: Marked): Marks => ({
  is_support: isOn(is_support ?? 0),
  is_collect: isOn(is_collect ?? 0),
  follows: isOn(user?.is_follow ?? 0),
})

/** A record that was under way doesn't know what its reader has liked, collected or followed meanwhile. */
export function withMarks<T extends Marked>(record: T, before: Marks, now: Marks): T {
  const changed: Marked = {}
  for (const mark of ['is_support', 'is_collect'] as const) {
    const on = now[mark]
    if (on === before[mark] || on === marksOf(record)[mark]) continue
    changed[mark] = on ? 1 : 0
    for (const name of counts[mark]) {
      const count = Number(record[name])
      // The back-end may have shortened it: "1.2W".
      if (!Number.isNaN(count)) changed[name] = count + (on ? 1 : -1)
    }
  }
  if (now.follows !== before.follows) changed.user = { ...record.user, is_follow: now.follows ? 1 : 0 }
  return { ...record, ...changed }
}
