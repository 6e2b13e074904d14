import { useStore } from '@/store'
import { navToLoginUrl } from '@/store/redirect'
import { passRecord } from '@/util/hand-over'
import { routerTo } from '@/util/navigation'
import { columnOrders, promotionCentre, type Entry } from './entries'

/** Visitors may look at these. */
const open = ['/packageA/set/set', '/packageB/wallet/wallet', columnOrders]

/** Opens something of the user's. Visitors sign in first; `promote` stands before the promotion centre. */
export function navTo(
  { target, state }: Pick<Entry, 'target' | 'state'>,
  promote: () => unknown = () => undefined,
) {
  if (!useStore().hasLogin && !open.includes(target)) return void navToLoginUrl()
  if (target === promotionCentre) return void promote()
  if (state !== undefined) passRecord('routerParam', { state })
  routerTo({ url: target })
}
