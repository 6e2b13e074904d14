import { useStore } from '@/store'
import { useRunStore } from '@/store/run'
import type { Id } from '@/types/common'

type About = (Id | undefined)[]

/** Each thing that can be filled in has a name of its own, for every member. */
const nameOf = (about: About) => [useStore().userInfo.uid, ...about].join('-')

const isSame = (one: object, other: object) => JSON.stringify(one) === JSON.stringify(other)

/** The fields stay bound to their record. */
function begin({ record, blank }: { record: Record<string, unknown>; blank: () => object }) {
  for (const field of Object.keys(record)) delete record[field]
  Object.assign(record, blank())
}

/**
 * What this member has filled in about something, to be bound to fields. It waits until it was `sent`, also when
 * its screen closes meanwhile: a sign-in that has run out opens every screen anew.
 */
export function unsent<T extends object>(blank: () => T, ...about: About): T {
  const { unsent: all } = useRunStore()
  const name = nameOf(about)
  all[name] ??= { blank, record: blank() as Record<string, unknown> }
  const kept = all[name]
  // Where nothing was filled in since, it begins with what is known by now.
  if (isSame(kept.record, kept.blank()) && !isSame(kept.record, blank()))
    begin(Object.assign(kept, { blank }))
  return kept.record as T
}

/** The back-end has accepted it: the fields become blank. */
export function sent(...about: About) {
  const kept = useRunStore().unsent[nameOf(about)]
  if (kept) begin(kept)
}
