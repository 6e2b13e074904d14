import { userName } from '@/store/names'
import type { Config } from '@/types/config'
import type { Post } from '@/types/post'
import { isOn } from '@/util/flag'
import { beginning } from '@/util/format'

/** As much of a post, or of a message, as tells who wrote it. */
export type Authored = Pick<Post, 'user' | 'nameless_id' | 'send_time'>

export const isAnonymous = ({ nameless_id }: Pick<Post, 'nameless_id'>) => Number(nameless_id ?? 0) !== 0

/** The author's name, cut where a line would break; anonymous identities as they are sent. */
export function authorName(post: Authored): string {
  const name = userName(post)
  return name.length > 8 && !isAnonymous(post) ? `${beginning(name, 8)}...` : name
}

type Regions = Pick<Config, 'ip_show'>
/** Posts, comments and reviews say where they were written where the site has switched that on, */
export const showsRegion = ({ ip_show }: Regions) => Number(ip_show) === 1
/** cards and the user's own head unless it has switched that off. */
export const hidesRegion = ({ ip_show }: Regions) => Number(ip_show) === 2

/** Time, region, anonymity and certification below the name. */
export function authorLine(post: Authored, config: Regions, time = post.send_time ?? ''): string {
  const { ip_home, is_show_dep, rztx } = post.user ?? {}
  const region = hidesRegion(config) ? '' : ip_home?.region || '未知'
  const last = isAnonymous(post) ? '匿名' : isOn(is_show_dep) ? '' : rztx
  return time + [region, last].map((part) => (part ? ` · ${part}` : '')).join('')
}
