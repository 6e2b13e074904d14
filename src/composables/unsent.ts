import { useStore } from '@/store'
import { useRunStore } from '@/store/run'
import type { Id } from '@/types/common'

type About = (Id | undefined)[]

/** Each thing that can be filled in has a name of its own, for every member. */
const nameOf = (about: About) => [useStore().userInfo.uid, ...about].join('-')

/**
 * What this member has filled in about something, to be bound to fields. It waits until it was `sent`, also when
 * its screen closes meanwhile: a sign-in that has run out opens every screen anew.
 */
export function unsent<T extends object>(blank: () => T, ...about: About): T {
  const { unsent: kept } = useRunStore()
  const name = nameOf(about)
  kept[name] ??= { blank, record: blank() as Record<string, unknown> }
  return kept[name].record as T
}

/** The back-end has accepted it: the fields become blank. */
export function sent(...about: About) {
  const kept = useRunStore().unsent[nameOf(about)]
  if (!kept) return
  const { record, blank } = kept
  for (const field of Object.keys(record)) delete record[field]
  Object.assign(record, blank())
}
