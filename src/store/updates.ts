import { getAppVersion } from '@/util/http/core'
import { systemName } from '@/util/device'
import type { VersionRecord } from '@/types/system'
import { compareVersion } from '@/util/version'
import { platform } from '@platform'

const platformCodes: Record<string, 1 | 2> = { ios: 1, android: 2 }

/** The newest version that the back-end publishes for this platform. */
export const newestVersion = async () =>
  (await getAppVersion({ platform: platformCodes[systemName()] ?? '' })).data.data

/** Where the phone gets it from. */
export const downloadOf = ({ platform: code, ios_url, url }: VersionRecord) =>
  Number(code) === 1 ? ios_url : url

/** Opens the update screen when a newer version than the installed one is out. */
export async function checkAppUpdate() {
  const [newest, installed] = await Promise.all([newestVersion(), platform.appVersion()])
  if (newest?.version && compareVersion(newest.version, installed) === 1)
    await uni.navigateTo({ url: '/packageA/popup/popup' })
}
