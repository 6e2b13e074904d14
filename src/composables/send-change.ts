import { onItsWay, shareAnswer } from '@/store/run'
import { answerText, busyNetwork, isRefused } from '@/util/envelope'
import { isOn } from '@/util/flag'
import { readStored, writeStored } from '@/util/storage'
import { msg } from '@/util/toast'
import type { Mark } from './marks'

/** What the user reads of the back-end's words. */
export type Say = (text: string, on: boolean) => string

/** How the user wants things to be. */
const wishes = () => readStored('marks') ?? {}

/** The same where a change is on its way, of which it isn't known yet whether it holds. */
export const wantedMeanwhile = (name: string) => (onItsWay(name) ? wishes()[name] : undefined)

const most = 200
/** Keeps how the user wants something, the latest last. Tells whether they wanted the same the last time. */
function wantedBefore(name: string, on: boolean) {
  const { [name]: before, ...others } = wishes()
  writeStored('marks', Object.fromEntries([...Object.entries(others).slice(1 - most), [name, on]]))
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
 * after it. How it stands is asked for only in doubt: whoever asks for a post counts as its reader.
 */
export function sendChange<Told>(
  on: boolean,
  { name, send, look }: Mark<Told>,
  say: Say = (text) => text,
): Promise<Partial<Told> | undefined> {
  const isWanted = wantedBefore(name, on)
  const before = onItsWay<Partial<Told> | undefined>(name)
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
    // The request turns round what stands: it has just taken back what was done on another phone.
    if (answer && !isRefused(answer) && turned(answerText(answer)) === !on) answer = await ask()

    // What was sent may have been carried out although its answer got lost.
    if (!answer && (await stands())) return {}
    if (!answer) return void msg(busyNetwork)
    if (isRefused(answer)) return void msg(answerText(answer), 2000)
    msg(say(answerText(answer), on))
    return Object(answer.data) as Partial<Told>
  }
  return shareAnswer(name, change())
}
