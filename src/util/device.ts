import { readStored, writeStored } from './storage'

/**
 * "android" or "ios"; in a browser the system below it, or another name. Every request asks for it: the record of
 * the whole system would measure the window each time.
 */
export const systemName = () => (uni.getDeviceInfo().platform ?? '').toLowerCase()

/** Tells devices apart for requests that iOS sends without a sign-in. */
export function getAppToken(): string {
  const known = readStored('AppToken')
  if (known) return known
  const { deviceId, deviceModel, model } = uni.getSystemInfoSync()
  const token = `${deviceId},${deviceModel ?? model}`
  writeStored('AppToken', token)
  return token
}

/** Design units (of a screen 750 wide) in pixels. */
export const rpxToPx = (length: number | string) => uni.upx2px(parseInt(String(length)))

/** In pixels. */
export const statusBarHeight = () => uni.getSystemInfoSync().statusBarHeight ?? 0

/** Where a screen's content begins below its bar, in pixels: the app's own bars are as high as the system's. */
export const barHeight = () => statusBarHeight() + 44
