import { configBaseUrl } from '@/appConstants'
import type { Flag, Id } from '@/types/common'
import type { OpenedSettings, OpenedText } from '@/types/composer'
import type { Address } from '@/types/mall'
import type { AppleReceipt } from '@/types/payment'
import type { UserCard } from '@/types/profile'
import type { VersionRecord } from '@/types/system'
import type { SignIn, User } from '@/types/user'

/** What the phone keeps between starts, by key. `removeAllCache` tells what stays after a sign-out. */
export interface Stored {
  userInfo: User
  /** when the user signed up, in seconds since the epoch */
  add_time: number
  hasLogin: boolean
  token: string
  /** seconds since the epoch */
  token_time: number | string
  /** a sign-in through another service that waits for its binding check */
  temporaryLoginStatus: SignIn
  /** that service; empty once the sign-in is finished */
  thirdLoginType: string
  /** requests carry the bare headers of a sign-in through another service until the app restarts */
  bareHeaders: boolean
  /** where the user wanted to go when asked to sign in */
  loginRedirectUrl: string
  /** a payment was started on this device */
  touristBuy: boolean
  /** what was bought in Apple's shop and the back-end hasn't taken yet */
  appleReceipts: AppleReceipt[]
  /** questionnaires that were answered without a name, each behind its member's id */
  namelessSheets: string[]
  /** what members have filled in and not sent yet */
  unsent: object
  /** the words of a comment that got no answer yet, behind what it is about */
  commentOnItsWay: string
  /** the same of the comment that arrived last */
  latestComment: string
  /** what the back-end wrote for a paid question, blind box or fortune; the next screen reads it once */
  postSendMessage: string
  /** a newer version on its way to the screen that offers it */
  offeredVersion: VersionRecord
  /** a member's card on its way to the screen that shows it */
  openedCard: UserCard
  /** the phone or address that is to be bound, once a code went to it */
  newContact: string
  /** what a visitor chose of goods: the sign-in that it needs opens their page anew */
  chosenGoods: { goods: Id; choice: string[]; count: number }
  /** the topic for which the next composer opens */
  selectedTopic: { id: Id; name: string }
  /** the forum that was last chosen for a post */
  lastForum: Id
  /** what may be set of a post, on its way to the settings' screen */
  publishConfig: OpenedSettings
  weiboConfig: OpenedSettings
  videoConfig: OpenedSettings
  quizConfig: OpenedSettings
  /** a post's text on its way to the full-screen editor */
  publishFullConfig: OpenedText
  boxAmaze: string
  luckPaySuccessTip: string
  /** the amounts offered for tipping as JSON, and when they were fetched, in milliseconds */
  'tip-amounts': string
  'tip-amounts-create-time': number
  AppToken: string
  /** "1" once a DingTalk sign-in was started */
  isLogin: string
  /** code of whoever invited this user */
  invite_code: string
  /** the user's own code */
  inviteCode: string
  publishBackPath: string
  /** what the next screen starts on: a list of orders by its tab */
  routerParam: { state?: Id; address?: Address }
  /** the screens that keep something of themselves, and what each of them keeps */
  pageCache: PageCacheEntry[]
  [page: `pageCache/${string}`]: unknown
  /** whether the user wanted each of these on or off the last time: likes, follows, collects; the latest last */
  marks: Record<string, boolean>
  /** recent searches as JSON, newest first */
  OldKeys: string
  /** a card's short form of a post, as JSON, which the post screen shows while the whole one loads */
  prePostData: string
  /** when a visitor was last invited to sign in, in milliseconds since the epoch */
  postTime: number
  /** the user's own switch for recommended posts */
  userRecommendOpen: Flag
  /** the server's last list of caches to flush, as JSON */
  CacheTimeData: string
  /** the common configuration as the back-end sent it, as JSON */
  common_config: string
  /** the interstitial that shows only once */
  firstOpen: object
  is_new_user: string
  active_user_time: string
  thirdPartyAccessSwitch: number
  thirdPartyLoginUrl: string
}

interface PageCacheEntry {
  name: string
  /** last write plus a day, in milliseconds */
  time: number
}

/** The stored value; undefined when there is none. */
export function readStored<Key extends keyof Stored>(key: Key): Stored[Key] | undefined {
  const value = uni.getStorageSync(key) as Stored[Key] | ''
  return value === '' || value === null ? undefined : value
}

export const writeStored = <Key extends keyof Stored>(key: Key, value: Stored[Key]) => keep(key, value)

export const forgetStored = (...keys: (keyof Stored)[]) => keys.forEach((key) => uni.removeStorageSync(key))

export const storedKeys = (): string[] => uni.getStorageInfoSync().keys

/** What can be fetched again: cached answers, lists and screens. */
const isCache = (key: string) =>
  key.startsWith(configBaseUrl) || /^(channelData|forumPostList|pageCache)/.test(key)

/** Stores a value. In a full storage the caches make room; where that isn't enough, the app goes on without it. */
export function keep(key: string, value: unknown) {
  try {
    uni.setStorageSync(key, value)
  } catch {
    storedKeys()
      .filter(isCache)
      .forEach((cached) => uni.removeStorageSync(cached))
    try {
      uni.setStorageSync(key, value)
    } catch {
      // The rest belongs to the user.
    }
  }
}

/** A sign-in counts as expired 15 seconds early, so that no request arrives too late. */
export const expires = (tokenTime: number | string | undefined) =>
  Math.floor(Date.now() / 1000) + 15 > Number(tokenTime || 0)
