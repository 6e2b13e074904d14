import type { Flag } from '@/types/common'
import { isOn } from '@/util/flag'
import { passSecondTap } from '@/util/time'
import type { Mark } from './marks'
import { sendChange, wantedMeanwhile, type Say } from './send-change'

interface Toggle<Flags extends string, Counts extends string> {
  /** every record that shows the same thing: a post may stand in several lists */
  records: (Partial<Record<NoInfer<Flags>, Flag>> & Partial<Record<NoInfer<Counts>, number>>)[]
  flag: Flags
  count?: Counts
  mark: Mark
  say?: Say
}

/** A count with one more, or one less. One that the back-end has shortened, "1.2W", is right with it, too. */
export function counted(count: number | undefined, more: boolean) {
  const before = Number(count ?? 0)
  return Number.isNaN(before) ? count : before + (more ? 1 : -1)
}

/**
 * For likes and collects: flips the flag and its count at once, then sends, and flips them back when the back-end
 * refuses. A second tap on the same thing does nothing meanwhile, nor right after the first. Resolves with whether the
 * change holds.
 */
export function useOptimistic() {
  const busy = new Set<string>()

  return async function toggle<Flags extends string, Counts extends string = never>({
    records,
    flag,
    count,
    mark,
    say,
  }: Toggle<Flags, Counts>): Promise<boolean> {
    const [first] = records
    if (!first || busy.has(mark.name)) return false
    busy.add(mark.name)
    const on = !isOn(first[flag])
    function show(value: boolean) {
      for (const record of records as Record<string, unknown>[]) {
        if (isOn(record[flag] as Flag) === value) continue
        record[flag] = value ? 1 : 0
        if (count) record[count] = counted(record[count] as number | undefined, value)
      }
    }

    const tapped = passSecondTap()
    show(on)
    const holds = !!(await sendChange(on, mark, say))
    if (holds) void tapped.then(() => busy.delete(mark.name))
    else busy.delete(mark.name)
    // Meanwhile an older answer may have changed the record, or the user may have tapped again on another screen.
    show(wantedMeanwhile(mark.name) ?? holds === on)
    return holds
  }
}
