import { computed } from 'vue'
import { useStore } from '@/store'
import { onLaunched } from '@/store/run'
import type { ContactKind } from '@/types/account'
import { boundContact } from '@/util/contact'

/** The phone and the address that the signed-in user has bound, as every screen knows them. */
export function useBoundAccounts() {
  const store = useStore()
  const isKnown = computed(() => !!store.accountBindInfo)
  const bound = computed(() => store.accountBindInfo ?? {})

  /** Asks the back-end; until then the last answer counts. */
  async function load() {
    await onLaunched()
    await store.getBindAccount()
  }

  /** One of them, as the back-end takes it. */
  async function contact(kind: ContactKind) {
    if (!isKnown.value) await load()
    return boundContact(bound.value, kind)
  }

  /** One of them, as a row shows it. */
  const textOf = (type: 'phone' | 'email') => bound.value[type] || (isKnown.value ? '未绑定' : '')

  return { isKnown, bound, load, contact, textOf }
}
