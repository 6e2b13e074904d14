import type { Flag } from '@/types/common'
import { isRefused, told } from '@/util/envelope'
import { isOn } from '@/util/flag'
import type { Answer } from '@/util/http/interface'
import { read, write } from '@/util/storage'
import { msg } from '@/util/toast'

interface Change {
  /** what is switched, such as "comment 12": whatever shows it gives the same name */
  what?: string
  send: (on: boolean) => Promise<Answer<unknown>>
  /** how it stands at the back-end, which may have carried out what it was sent although its answer got lost */
  look?: () => Promise<Flag>
  /** what the user reads; without it what the back-end says */
  say?: (text: string, on: boolean) => string
}

const most = 200
/** Remembers how a change has left something, the latest ones last. */
function remember(what: string, on: boolean) {
  const { [what]: _, ...others } = read('marks') ?? {}
  write('marks', Object.fromEntries([...Object.entries(others).slice(1 - most), [what, on]]))
}

/** Sends what switches something on or off, and says how it went. Resolves with whether the change holds. */
export async function sendChange(
  on: boolean,
  { what, send, look, say = (text) => text }: Change,
): Promise<boolean> {
  const stands = async () => {
    const now = await look?.()
    return now !== undefined && isOn(now) === on
  }
  async function change() {
    try {
      // The back-end only toggles, and a kept or late answer may show how it stood before the user's last change.
      if (what && read('marks')?.[what] === on && (await stands())) return true
      const { data: answer } = await send(on)
      const holds = !isRefused(answer)
      if (holds) msg(say(told(answer), on))
      else msg(told(answer), 2000)
      return holds
    } catch {
      if (await stands().catch(() => false)) return true
      msg('网络繁忙，请稍候重试')
      return false
    }
  }
  const holds = await change()
  if (what) remember(what, holds === on)
  return holds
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
