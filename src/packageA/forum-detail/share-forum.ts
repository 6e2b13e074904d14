import { configDeployAddress } from '@/appConstants'
import { shareBy, type ShareType } from '@/composables/share'
import type { Forum } from '@/types/forum'
import { getPrePage, route } from '@/util/navigation'

/** Shares a forum, by the screen of it that is open. */
export function shareForum({ id, name, summary = '', logo = '' }: Forum, type: ShareType) {
  const link = configDeployAddress + route(getPrePage()?.route ?? '', { fid: id, list: 0 })
  return shareBy(type, { title: [...name].slice(0, 20).join(''), desc: summary, imgUrl: logo, link })
}
