import type { Config } from '@/types/config'
import type { Right, UserPower } from '@/types/user'
import { isOn } from '@/util/flag'

/** Something that people can publish, and what they need for it. */
export interface PublishKind {
  id: number
  sign: string
  name: string
  right: Right
  refusal: string
  url: string
}

/** The site offers kinds by these ids. */
const composers: Record<number, Pick<PublishKind, 'right' | 'refusal' | 'url'>> = {
  1: { right: 'send_thread', refusal: '您暂无发帖权限', url: '/user/publish/publish' },
  2: { right: 'send_weibo', refusal: '您暂无发动态权限', url: '/user/publish/weibo' },
  4: { right: 'send_video', refusal: '您暂无发视频权限', url: '/user/publish/video' },
  6: { right: 'sendQuestion', refusal: '您暂无发问题权限', url: '/user/publish/quiz' },
}

/** What the site offers and the user may publish. */
export function publishKinds({ send_thread_type = {}, community }: Config, power: UserPower): PublishKind[] {
  const names: Record<string, string | undefined> = {
    thread: community.com_thread_name,
    weibo: community.weibo_name,
    video: community.video_name,
  }
  return Object.values(send_thread_type)
    .filter(({ id, status }) => Number(status) === 1 && composers[id] && isOn(power[composers[id].right]))
    .map(({ id, sign, name }) => ({ id, sign, name: names[sign] ?? name, ...composers[id] }))
}
