import { configBaseUrl } from '@/appConstants'
import type { Id } from '@/types/common'
import { keep, storedKeys, type Stored } from './storage'
import { isRecent } from './time'

/** Kept beside an entry, so that removing the plain key is enough to clear it. */
interface Label {
  since?: number
  /** absent for an entry that stays until it is removed */
  until?: number
  /** what the caller asked for; the entry answers nothing else */
  asked?: string
}
const day = 86400000
const labelOf = (key: string) => `${key}_vidura`
const isFresh = ({ since = 0, until }: Label) => until === undefined || isRecent(since, until - since)

const cache = {
  /** Stores a value, for so many seconds or until it is removed. */
  put(key: string, value: unknown, seconds?: number, asked?: string) {
    keep(key, value)
    const since = Date.now()
    const until = seconds === undefined ? undefined : since + seconds * 1000
    if (until === undefined && asked === undefined) uni.removeStorageSync(labelOf(key))
    else keep(labelOf(key), { since, until, asked })
  },

  /** The stored value, or false when there is none, it has expired, or it answers another question. */
  get<T>(key: string, asked?: string): T | false {
    const value = uni.getStorageSync(key) as T | ''
    const label = (uni.getStorageSync(labelOf(key)) || {}) as Label
    return value !== '' && label.asked === asked && isFresh(label) && value
  },

  remove(key: string) {
    uni.removeStorageSync(key)
    uni.removeStorageSync(labelOf(key))
  },

  /** Drops what has expired: nobody may ever ask for it again. */
  removeExpired() {
    const keys = storedKeys()
    for (const label of keys.filter((key) => key.endsWith(labelOf('')))) {
      if (!isFresh((uni.getStorageSync(label) || {}) as Label))
        cache.remove(label.slice(0, -labelOf('').length))
    }
    for (const time of keys.filter((key) => isList(key) && key.endsWith('time'))) {
      const key = time.slice(0, -'time'.length)
      if (!isYounger(key, day)) removeListCache(key)
    }
  },

  removeAllListCache,
}
export default cache

/** Whether a kept list was stored less than so many milliseconds ago. */
const isYounger = (key: string, maxAge: number) => isRecent(Number(uni.getStorageSync(`${key}time`)), maxAge)

/**
 * For a list that is on its way: what comes back tells whether it may be kept. A change that drops kept lists, such as
 * a sign-in, has made it stale, too.
 */
export function expectList(key: string) {
  const since = Date.now()
  keep(`${key}time`, since)
  return () => uni.getStorageSync(`${key}time`) === since
}

/** Keeps a screen's first page. An entry that is still there stays as it is. */
export function setListCache(key: string, value: unknown) {
  if (uni.getStorageSync(key)) return
  keep(key, value)
  keep(`${key}time`, Date.now())
}

/** The kept page, or an empty record when there is none younger than `maxAge` milliseconds. */
export function getListCache<T extends object>(key: string, maxAge: number): T | Record<string, never> {
  const value = uni.getStorageSync(key) as T | ''
  if (!value) return {}
  if (isYounger(key, maxAge)) return value
  removeListCache(key)
  return {}
}

export function removeListCache(key: string) {
  uni.removeStorageSync(key)
  uni.removeStorageSync(`${key}time`)
}

const listWords = ['channelData', 'forumPostList', 'drapi/com/forumIndex', 'pageIndex']
const isList = (key: string) => listWords.some((word) => key.includes(word))

/** Drops every kept list, and the cached answers that lists are made of. */
export function removeAllListCache() {
  storedKeys().filter(isList).forEach(removeListCache)
}

/** Done at once, so that nothing stored afterwards is lost with the rest. */
const removeAllBut = (...kept: (keyof Stored)[]) =>
  storedKeys()
    .filter((key) => !(kept as string[]).includes(key))
    .forEach((key) => uni.removeStorageSync(key))

/** Only the phone knows it. */
const irreplaceable = ['appleReceipts', 'namelessSheets', 'unsent'] as const

/** Sign-out. Who chose goods just when the sign-in ran out finds them chosen after the next one. */
export const removeAllCache = () => removeAllBut('invite_code', 'chosenGoods', ...irreplaceable)

/** The user clears the cache, and is still signed in after the next start. */
export const removeAllButSignIn = () => removeAllBut('token', 'token_time', 'userInfo', ...irreplaceable)

/** Drops an endpoint's cached answer, its path spelled as its wrapper spells it; of one forum, position … by suffix. */
export const removeRequestCache = (path: string, suffix: Id = '') =>
  cache.remove(configBaseUrl + path + suffix)
