import { cloudStorages, configBaseUrl } from '@/appConstants'

/** A number of design units, or a text with a unit of its own. */
export type Length = number | string

export const isPercentage = (length: Length | undefined) => String(length).includes('%')

/** A bare number counts half the design's units (of which 750 span the screen), or whole ones of another unit. */
export function styleLength(length: Length, unit = 'rpx'): string {
  if (/%|px/.test(String(length))) return String(length)
  return unit === 'rpx' ? `${2 * parseInt(String(length))}rpx` : `${length}${unit}`
}

/** A length in pixels, as far as its text tells; design units count half. */
export const pixels = (length: Length) =>
  Math.trunc(parseInt(String(length)) / (/rpx/.test(String(length)) ? 2 : 1))

/** Where a picture lies: whole addresses stand, other names belong to the back-end's public files. */
export function pictureAddress(source: string): string {
  if (/^\w+:/.test(source) || source.startsWith(configBaseUrl)) return source
  if (source.startsWith('/public')) return configBaseUrl + source.slice(1)
  return `${configBaseUrl}public/frontend/icons/${source}`
}

/** Pictures in a vendor's storage arrive cut to the size of their box, in pixels by `ratio`. */
export function cutToBox(address: string, width: Length, height: Length, ratio: Length): string {
  const [tencent, aliyun] = cloudStorages.map((storage) => address.includes(storage))
  if (!tencent && !aliyun) return address
  const [w, h] = [width, height].map((side) => pixels(side) * parseInt(String(ratio)))
  const query = tencent
    ? `imageMogr2/crop/${w}x${h}/gravity/center`
    : `x-oss-process=image/resize,w_${w},h_${h}`
  return `${address.split('?')[0]}?${query}`
}
