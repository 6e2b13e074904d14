import type { Flag } from '@/types/common'
import { isRefused, told } from '@/util/envelope'
import { isOn } from '@/util/flag'
import type { Answer } from '@/util/http/interface'
import { msg } from '@/util/toast'

interface Change {
  send: (on: boolean) => Promise<Answer<unknown>>
  /** how it stands at the back-end, which may have carried out what it was sent although its answer got lost */
  look?: () => Promise<Flag>
  /** what the user reads; without it what the back-end says */
  say?: (text: string, on: boolean) => string
}

/** Sends what switches something on or off, and says how it went. Resolves with whether the change holds. */
export async function sendChange(
  on: boolean,
  { send, look, say = (text) => text }: Change,
): Promise<boolean> {
  try {
    const { data: answer } = await send(on)
    if (!isRefused(answer)) {
      msg(say(told(answer), on))
      return true
    }
    msg(told(answer), 2000)
  } catch {
    const stands = await look?.().catch(() => undefined)
    if (stands !== undefined && isOn(stands) === on) return true
    msg('网络繁忙，请稍候重试')
  }
  return false
}

interface Toggle<Flags extends string, Counts extends string> extends Change {
  /** every record that shows the same thing: a post may stand in several lists */
  records: (Partial<Record<NoInfer<Flags>, Flag>> & Partial<Record<NoInfer<Counts>, number>>)[]
  flag: Flags
  count?: Counts
}

/**
 * For likes and collects: flips the flag and its count at once, then sends, and flips them back when
 * the back-end refuses. A second tap on the same thing meanwhile does nothing. Resolves with whether the change
 * holds.
 */
export function useOptimistic() {
  const busy = new WeakSet<object>()

  return async function toggle<Flags extends string, Counts extends string = never>({
    records,
    flag,
    count,
    ...sending
  }: Toggle<Flags, Counts>): Promise<boolean> {
    const [first] = records
    if (!first || busy.has(first)) return false
    busy.add(first)
    const on = !isOn(first[flag])
    const change = (value: boolean) => {
      for (const record of records as Record<string, unknown>[]) {
        record[flag] = value ? 1 : 0
        if (!count) continue
        const before = Number(record[count] ?? 0)
        // One that the back-end has shortened, "1.2W", is right with one more or less, too.
        if (!Number.isNaN(before)) record[count] = before + (value ? 1 : -1)
      }
    }

    change(on)
    const holds = await sendChange(on, sending)
    busy.delete(first)
    if (!holds) change(!on)
    return holds
  }
}
