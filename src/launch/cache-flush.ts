import type { CacheFlush } from '@/types/system'
import { getCacheTime } from '@/util/http/core'
import { readStored, writeStored } from '@/util/storage'
import { removeRequestCache } from '@/util/storage-cache'

/** Cached answers that the server flushes by name. */
const answers: Record<string, string> = {
  cacheFlush_forum_firstClassList: '/drapi/com/forumListOne',
  cacheFlush_forum_sendList: '/drapi/com/forumSend',
  cacheFlush_forum_announce: '/drapi/com/announce',
  cacheFlush_mall: '/ebapi/public_api/index',
}
/** Plain values that the check-in screen keeps. */
const values = ['signnum', 'signday', 'renwulist', 'grade', 'newuserrw', 'tasktabbar']

function clear(name: string) {
  const position = /^cacheFlush_forum_adv([1-9]|1[0-2])$/.exec(name)?.[1]
  const value = values.find((key) => name === `cacheFlush_sign_${key}`)
  if (position) removeRequestCache('/drapi/adv/adv', position)
  else if (value) uni.removeStorageSync(value)
  else if (answers[name]) removeRequestCache(answers[name])
}

function known(): CacheFlush[] {
  try {
    const list: unknown = JSON.parse(readStored('CacheTimeData') ?? '')
    return Array.isArray(list) ? list : []
  } catch {
    return []
  }
}

/** Clears the caches whose time on the server's list changed since the last start. */
export async function flushServerCaches() {
  const { data: list } = (await getCacheTime()).data
  if (!Array.isArray(list)) return
  const before = known()
  if (before.length === list.length)
    list
      .filter(({ update_time }, index) => update_time !== before[index]?.update_time)
      .forEach(({ name }) => clear(name))
  writeStored('CacheTimeData', JSON.stringify(list))
}
