import type { Link } from '@/types/ad'
import type { MemberRight } from '@/types/member'
import { route, routerTo } from '@/util/navigation'
import { isForMiniProgram, openLink } from '@/util/open-link'

/** The address in a right's link: words for people stand before it, and what the back-end adds to it behind. */
export function addressOf(link = ''): Link | undefined {
  const start = link.indexOf('||')
  if (start < 0) return undefined
  const [url, blank] = link.slice(start + 2).split('||blank')
  return { url, target: blank === undefined ? undefined : 'blank' }
}

const ways: Record<number, (right: MemberRight) => unknown> = {
  1({ url }) {
    const address = addressOf(url)
    // What marks a mini program may stand anywhere in the link.
    if (address && !isForMiniProgram({ url: `?${url}` })) return openLink(address)
  },
  2: ({ id, alias: name }) => routerTo({ url: route('/packageB/member/rights-details', { id, name }) }),
}

export const openRight = (right: MemberRight) => ways[Number(right.jump)]?.(right)
