import { getAppVersion } from '@/util/http/core'
import { systemName } from '@/util/device'
import type { VersionRecord } from '@/types/system'
import { payload } from '@/util/envelope'
import { passRecord } from '@/util/hand-over'
import { fromHere, openRoute } from '@/util/navigation'
import { compareVersion } from '@/util/version'
import { platform } from '@platform'

const platformCodes: Record<string, 1 | 2> = { ios: 1, android: 2 }

/** The newest version that the back-end publishes for this platform. */
export async function newestVersion() {
  const newest = payload(await getAppVersion({ platform: platformCodes[systemName()] ?? '' }))
  return newest?.version ? newest : undefined
}

/** Where the phone gets it from. */
export const downloadOf = ({ platform: code, ios_url, url }: VersionRecord) =>
  Number(code) === 1 ? ios_url : url

/**
 * Tells whether a newer version than the installed one is out. Opens its screen then, unless the user has gone elsewhere
 * meanwhile.
 */
export async function checkAppUpdate() {
  const isHere = fromHere()
  const [newest, installed] = await Promise.all([newestVersion(), platform.appVersion()])
  if (!newest || compareVersion(newest.version, installed) !== 1) return false
  if (isHere()) {
    passRecord('offeredVersion', newest)
    void openRoute('/packageA/popup/popup')
  }
  return true
}
