import { useStore } from '@/store'
import { useRunStore, type Kept } from '@/store/run'
import type { Id } from '@/types/common'
import { write } from '@/util/storage'

type About = (Id | undefined)[]

/** Each thing that can be filled in has a name of its own, for every member. */
const nameOf = (about: About) => [useStore().userInfo.uid, ...about].join('-')
const keptAbout = (about: About): Kept | undefined => useRunStore().unsent[nameOf(about)]

const isSame = (one: object, other: object) => JSON.stringify(one) === JSON.stringify(other)
const isTouched = ({ record, blank }: Kept) => !isSame(record, blank)

const copy = <T extends object>(record: T) => JSON.parse(JSON.stringify(record)) as T

/** The fields stay bound to their record. */
function begin(kept: Kept, blank: object) {
  for (const field of Object.keys(kept.record)) delete kept.record[field]
  Object.assign(kept, { blank: copy(blank) })
  Object.assign(kept.record, blank)
}

const isRecord = (value: unknown): value is Record<string, unknown> =>
  !!value && typeof value === 'object' && !Array.isArray(value)

/** What an older version of the app has written down gets the fields that its form has had since. */
function complete(record: Record<string, unknown>, began: Record<string, unknown>, blank: object) {
  for (const [field, value] of Object.entries(blank)) {
    const [mine, before] = [record[field], began[field]]
    if (!(field in began)) {
      began[field] = copy({ value }).value
      record[field] ??= value
    } else if (isRecord(value) && isRecord(mine) && isRecord(before)) complete(mine, before, value)
  }
}

/**
 * What this member has filled in about something, to be bound to fields. It waits until it was `sent`, also when
 * its screen or the whole app closes meanwhile: a sign-in that has run out opens every screen anew.
 */
export function unsent<T extends object>(blank: () => T, ...about: About): T {
  const { unsent: all } = useRunStore()
  const name = nameOf(about)
  all[name] ??= { record: {}, blank: {} }
  const kept = all[name]
  // Where nothing was filled in since, it begins with what is known by now.
  if (isTouched(kept)) complete(kept.record, kept.blank, blank())
  else if (!isSame(kept.blank, blank())) begin(kept, blank())
  return kept.record as T
}

/** The same for accounts and the numbers of cards: the phone's storage never holds them. */
export function unsentSecret<T extends object>(blank: () => T, ...about: About): T {
  const record = unsent(blank, ...about)
  Object.assign(keptAbout(about) ?? {}, { isSecret: true })
  return record
}

/** The same for whoever only has a part in it: nothing begins. */
export const begun = <T extends object>(...about: About) => keptAbout(about)?.record as T | undefined

/** How it was before anything was filled in. */
export const begunAs = <T extends object>(...about: About) => keptAbout(about)?.blank as T | undefined

/** The back-end has accepted it: the fields become blank. */
export function sent(...about: About) {
  const kept = keptAbout(about)
  if (kept) begin(kept, copy(kept.blank))
}

/** The phone may end the app as soon as it is behind: what was filled in last is written down before. */
export function writeDown() {
  const lasting = Object.entries(useRunStore().unsent).filter(([, kept]) => isTouched(kept) && !kept.isSecret)
  write('unsent', copy(Object.fromEntries(lasting.slice(-50))))
}
