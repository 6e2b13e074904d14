import type { Ad, Link } from '@/types/ad'
import type { Id } from '@/types/common'
import { systemName } from '@/util/device'
import { route } from '@/util/navigation'

/** Lists of numbers come as such, as a text, or as a single one. */
export const lists = (all: Id | Id[], one: Id) =>
  [all].flat().join().split(',').map(Number).includes(Number(one))

const screens: Partial<Record<string, string>> = {
  1: '/packageA/post-page/post-page',
  2: '/packageB/product/product',
}
/** Where a tap on an advertisement leads. */
export function linkOf({ link_url, jump_page = '', jump_id: id }: Ad): Link | undefined {
  const screen = screens[jump_page]
  return link_url?.url || !screen || !Number(id) ? link_url : { url: route(screen, { id }) }
}

const phones: Record<string, number> = { ios: 3, android: 4 }
export const fitsPhone = ({ platform }: Ad) => !platform?.length || lists(platform, phones[systemName()])
