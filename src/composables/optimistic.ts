import { onItsWay, share } from '@/store/run'
import type { Flag } from '@/types/common'
import { busyNetwork, isRefused, told } from '@/util/envelope'
import { isOn } from '@/util/flag'
import { read, write } from '@/util/storage'
import { passSecondTap } from '@/util/time'
import { msg } from '@/util/toast'
import type { Mark } from './marks'

/** What the user reads of the back-end's words. */
type Say = (text: string, on: boolean) => string

/** How the user wants things to be. */
const wishes = () => read('marks') ?? {}

const most = 200
/** Keeps how the user wants something, the latest last. Tells whether they wanted the same the last time. */
function wantedBefore(name: string, on: boolean) {
  const { [name]: before, ...others } = wishes()
  write('marks', Object.fromEntries([...Object.entries(others).slice(1 - most), [name, on]]))
  return before === on
}

/** Which way the back-end's words say that it has turned something; some don't tell. */
function turned(words: string) {
  if (words.includes('取消')) return false
  return /(点赞|收藏|关注|置顶)成功/.test(words) || undefined
}

/**
 * Switches something on or off at the back-end, and says how it went. Resolves with what the answer brings where the
 * change holds. Whoever wants the same on another screen meanwhile waits for the same answer; the opposite goes out
 * after it.
 */
export function sendChange<Told>(
  on: boolean,
  { name, send, look }: Mark<Told>,
  say: Say = (text) => text,
): Promise<Partial<Told> | undefined> {
  const isWanted = wantedBefore(name, on)
  const before = onItsWay(name) as Promise<Partial<Told> | undefined> | undefined
  if (before && isWanted) return before

  async function change() {
    const hasFailed = before && !(await before)
    const ask = async () => (await send(on).catch(() => undefined))?.data
    async function stands() {
      const now = await look?.().catch(() => undefined)
      return now !== undefined && isOn(now) === on
    }

    // A screen with an older record offers what the user has done already, and what failed before this may have left
    // everything as it is wanted now: sent all the same, it would turn that round.
    if ((isWanted || hasFailed) && (await stands())) return {}
    let answer = await ask()
    // That took back what was done on another phone.
    if (answer && !isRefused(answer) && turned(told(answer)) === !on) answer = await ask()

    // What was sent may have been carried out although its answer got lost.
    if (!answer && (await stands())) return {}
    if (!answer) return void msg(busyNetwork)
    if (isRefused(answer)) return void msg(told(answer), 2000)
    msg(say(told(answer), on))
    return Object(answer.data) as Partial<Told>
  }
  return share(name, change())
}

interface Toggle<Flags extends string, Counts extends string> {
  /** every record that shows the same thing: a post may stand in several lists */
  records: (Partial<Record<NoInfer<Flags>, Flag>> & Partial<Record<NoInfer<Counts>, number>>)[]
  flag: Flags
  count?: Counts
  mark: Mark
  say?: Say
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
        if (!count) continue
        const before = Number(record[count] ?? 0)
        // One that the back-end has shortened, "1.2W", is right with one more or less, too.
        if (!Number.isNaN(before)) record[count] = before + (value ? 1 : -1)
      }
    }

    const tapped = passSecondTap()
    show(on)
    const holds = !!(await sendChange(on, mark, say))
    if (holds) void tapped.then(() => busy.delete(mark.name))
    else busy.delete(mark.name)
    // An older change, or a record that was under way, may have come in between. Of a later one, made on another
    // screen, it isn't known yet whether it holds.
    show(onItsWay(mark.name) ? wishes()[mark.name] : holds === on)
    return holds
  }
}
