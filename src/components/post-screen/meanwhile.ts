import type { Flag } from '@/types/common'
import { isOn } from '@/util/flag'

/** What a reader marks, and where posts and activities count it. */
const counts = { is_support: ['support_count', 'support'], is_collect: ['collect_count'] } as const
type Marks = Record<keyof typeof counts, boolean>
type Counted = Partial<Record<keyof Marks, Flag> & Record<(typeof counts)[keyof Marks][number], number>>

/** A record that was under way knows nothing of what its reader has liked or collected meanwhile. */
export function withMarks<T extends Counted>(record: T, before: Marks, now: Marks): T {
  const changed: Counted = {}
  for (const mark of ['is_support', 'is_collect'] as const) {
    const on = now[mark]
    if (on === before[mark] || on === isOn(record[mark] ?? 0)) continue
    changed[mark] = on ? 1 : 0
    for (const name of counts[mark]) {
      const count = Number(record[name])
      // The back-end may have shortened it: "1.2W".
      if (!Number.isNaN(count)) changed[name] = count + (on ? 1 : -1)
    }
  }
  return { ...record, ...changed }
}
