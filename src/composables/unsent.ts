import { useStore } from '@/store'
import { useRunStore, type Kept } from '@/store/run'
import type { Id } from '@/types/common'
import type { AddedPicture } from '@/types/picture'
import { readStored, writeStored } from '@/util/storage'

type About = (Id | undefined)[]
type Fields = Record<string, unknown>

/** Each thing that can be filled in has a name of its own, for every member and for who isn't signed in. */
const nameOf = (about: About, uid = useStore().userInfo.uid) => [uid, ...about].join('-')
const keptAbout = (about: About): Kept | undefined => useRunStore().unsent[nameOf(about)]

const isSame = (one: unknown, other: unknown) => JSON.stringify(one) === JSON.stringify(other)
const isTouched = ({ record, blank }: Kept) => !isSame(record, blank)

const copy = <T extends object>(record: T) => JSON.parse(JSON.stringify(record)) as T

/** The fields stay bound to their record. */
function begin(kept: Kept, blank: object) {
  for (const field of Object.keys(kept.record)) delete kept.record[field]
  Object.assign(kept, { blank: copy(blank) })
  Object.assign(kept.record, blank)
}

const isRecord = (value: unknown): value is Fields =>
  !!value && typeof value === 'object' && !Array.isArray(value)

/**
 * Brings a kept record up to date. Fields that nobody has touched since it `began` take their value of `now`. One that
 * was touched stays whole; only parts that it didn't have before, as a newer version of the app may add, are filled in.
 */
function catchUp(record: Fields, began: Fields, now: Fields, isWhole = true) {
  for (const [field, known] of Object.entries(now)) {
    const [mine, before] = [record[field], began[field]]
    if (isSame(mine, before) && (isWhole || before === undefined)) {
      record[field] = known
      began[field] = copy({ known }).known
    } else if (isRecord(mine) && isRecord(before) && isRecord(known)) {
      catchUp(mine, before, known, false)
    }
  }
}

/** Who has filled something in before they signed in finds it afterwards. */
function adopt(about: About) {
  const { unsent: all } = useRunStore()
  const [mine, nobodys] = [nameOf(about), nameOf(about, '')]
  if (mine === nobodys || !all[nobodys] || !isTouched(all[nobodys])) return
  if (!all[mine] || !isTouched(all[mine])) all[mine] = all[nobodys]
  delete all[nobodys]
}

/**
 * What this member has filled in about something, to be bound to fields. It waits until `clearUnsent`, also when
 * its screen or the whole app closes meanwhile: a sign-in that has run out opens every screen anew.
 */
export function unsent<T extends object>(blank: () => T, ...about: About): T {
  adopt(about)
  const { unsent: all } = useRunStore()
  const name = nameOf(about)
  const known = all[name] ?? { record: {}, blank: {} }
  // What was opened last stands last.
  delete all[name]
  all[name] = known
  const kept = all[name]
  const now = blank() as Fields
  if (isTouched(kept)) catchUp(kept.record, kept.blank, now)
  else if (!isSame(kept.blank, now)) begin(kept, now)
  return kept.record as T
}

/** The same for accounts, keys and the numbers of cards: the phone's storage never holds them. */
export function unsentSecret<T extends object>(blank: () => T, ...about: About): T {
  const record = unsent(blank, ...about)
  Object.assign(keptAbout(about) ?? {}, { isSecret: true })
  return record
}

/** The same for whoever only has a part in it: nothing begins. */
export const findUnsent = <T extends object>(...about: About) => keptAbout(about)?.record as T | undefined

/** A record tells whose it is, also when somebody else is signed in by now. */
const keptAs = (record?: object) => Object.values(useRunStore().unsent).find((kept) => kept.record === record)

/** How a record was before anything was filled in. */
export const unsentAtFirst = <T extends object>(record?: T) => keptAs(record)?.blank as T | undefined

/**
 * A record has gone out, or was given up: its fields become blank, or as they are known by `now`, and nothing of it waits
 * any more.
 */
export function endUnsent(record?: object, now?: object) {
  const kept = keptAs(record)
  if (!kept) return
  const wasTouched = isTouched(kept)
  begin(kept, copy(now ?? kept.blank))
  // Or it would be back after a crash.
  if (wasTouched) storeUnsent()
}

/** The same for what is known by its name. */
export const clearUnsent = (...about: About) => endUnsent(findUnsent(...about))

/** Nobody comes back for what the member of a cancelled account has filled in. */
export function forgetUnsent() {
  const { unsent: all } = useRunStore()
  const { uid } = useStore().userInfo
  for (const name of Object.keys(all)) if (name.startsWith(`${uid}-`)) delete all[name]
  storeUnsent()
}

/** What was chosen lies on the phone only as long as the app runs: a stored picture is found by its address then. */
const lasting = (_field: string, value: Partial<AddedPicture> | null) =>
  value?.filePath && value.src ? { ...value, filePath: value.src.path } : value

/**
 * The phone may end the app as soon as it is behind: what members have filled in is written down before. Whoever signs in
 * after the next start needn't be the visitor of today.
 */
export function storeUnsent() {
  const isVisitors = (name: string) => name.startsWith('-')
  const open = Object.entries(useRunStore().unsent).filter(
    ([name, kept]) => isTouched(kept) && !kept.isSecret && !isVisitors(name),
  )
  const now = JSON.parse(JSON.stringify(Object.fromEntries(open.slice(-50)), lasting)) as object
  // Phones ask every few seconds, and mostly nobody is writing.
  if (!isSame(now, readStored('unsent') ?? {})) writeStored('unsent', now)
}
