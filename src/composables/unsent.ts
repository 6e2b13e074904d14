import { useStore } from '@/store'
import { useRunStore, type Kept } from '@/store/run'
import type { Id } from '@/types/common'
import { write } from '@/util/storage'

type About = (Id | undefined)[]

/** Each thing that can be filled in has a name of its own, for every member. */
const nameOf = (about: About) => [useStore().userInfo.uid, ...about].join('-')

const isSame = (one: object, other: object) => JSON.stringify(one) === JSON.stringify(other)
const isTouched = ({ record, blank }: Kept) => !isSame(record, blank)

const copy = <T extends object>(record: T) => JSON.parse(JSON.stringify(record)) as T

/** The fields stay bound to their record. */
function begin(kept: Kept, blank: object) {
  for (const field of Object.keys(kept.record)) delete kept.record[field]
  Object.assign(kept, { blank: copy(blank) })
  Object.assign(kept.record, blank)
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
  if (!isTouched(kept) && !isSame(kept.blank, blank())) begin(kept, blank())
  return kept.record as T
}

/** The same for whoever only has a part in it: nothing begins. */
export const begun = <T extends object>(...about: About) =>
  useRunStore().unsent[nameOf(about)]?.record as T | undefined

/** Whether anything was filled in since it began. */
export function isFilledIn(...about: About) {
  const kept = useRunStore().unsent[nameOf(about)]
  return !!kept && isTouched(kept)
}

/** The back-end has accepted it: the fields become blank. */
export function sent(...about: About) {
  const kept = useRunStore().unsent[nameOf(about)]
  if (kept) begin(kept, copy(kept.blank))
}

/** The phone may end the app as soon as it is behind: what was filled in last is written down before. */
export function writeDown() {
  const touched = Object.entries(useRunStore().unsent).filter(([, kept]) => isTouched(kept))
  write('unsent', copy(Object.fromEntries(touched.slice(-50))))
}
