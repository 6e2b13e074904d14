import type { Config } from '@/types/config'
import type { Post } from '@/types/post'
import { decrypt } from '@/util/cipher'
import { isOn } from '@/util/flag'

/** By what the video vendor's player finds a film: one of the vendor's own, or one at an address. */
export type Film = { appID: string; fileID: string; psign: string } | { sources: { src: string }[] }

/** The film that lies at an address. */
export const filmAt = ({ video_url }: Pick<Post, 'video_url'>): Film | undefined =>
  video_url ? { sources: [{ src: video_url }] } : undefined

/** The film that lies with the video vendor; nothing while the vendor isn't in use. */
export function filmOf(
  { video_id, psign = '' }: Pick<Post, 'video_id' | 'psign'>,
  {
    tencent_video_is_open,
    tencent_video_app_id,
  }: Pick<Config, 'tencent_video_is_open' | 'tencent_video_app_id'>,
): Film | undefined {
  if (!video_id || !isOn(video_id) || !isOn(tencent_video_is_open)) return undefined
  const appID = decrypt(decodeURIComponent(tencent_video_app_id))
  return appID ? { appID, fileID: String(video_id), psign } : undefined
}
