import { computed, reactive, shallowRef } from 'vue'
import type { AgreementEntry } from '@/types/account'
import { rowsIn } from '@/util/envelope'
import { getUserProtocol } from '@/util/http/help'
import { route, routerTo } from '@/util/navigation'
import { rowAt } from '@/util/transport'

/** What everybody agrees to, in the order of the site's list, which has other names for it. */
const agreements = [
  { type: 'agreement', name: '用户注册协议' },
  { type: 'privacy', name: '隐私协议' },
]

export const isAgreement = (type: string) => agreements.some((one) => one.type === type)

/** How the site's list has one of them. */
export const findAgreement = async (type: string) =>
  rowAt(
    rowsIn(await getUserProtocol()),
    agreements.findIndex((one) => one.type === type),
  )

/** The ways to them, which lead there without the site's list, too. */
export function useAgreements() {
  const entries = shallowRef<AgreementEntry[]>([])
  async function load() {
    try {
      entries.value = rowsIn(await getUserProtocol())
    } catch {
      // They keep the names that they have.
    }
  }
  const links = computed(() =>
    agreements.map(({ type, name }, place) => {
      const entry = rowAt(entries.value, place)
      const url = route('/user/login-reg/user-protocol', { type, id: entry?.id })
      return { name: `《${entry?.name || name}》`, open: () => routerTo({ url }) }
    }),
  )
  return reactive({ load, links })
}
