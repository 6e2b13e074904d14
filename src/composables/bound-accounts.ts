import { ref } from 'vue'
import { useStore } from '@/store'
import { onLaunched } from '@/store/run'
import type { ContactKind } from '@/types/account'
import type { BoundAccounts } from '@/types/user'
import { boundContact } from '@/util/contact'
import { isRefused } from '@/util/envelope'
import { getBindAccount } from '@/util/http/core'

/** The phone and the address that the signed-in user has bound: those that the store knows, then the back-end's. */
export function useBoundAccounts() {
  const bound = ref<Partial<BoundAccounts>>(useStore().accountBindInfo)

  let answered = false
  async function load() {
    if (answered) return
    await onLaunched()
    const { data: answer } = await getBindAccount()
    if (isRefused(answer)) return
    bound.value = answer.data ?? {}
    answered = true
  }

  /** One of them, as the back-end takes it. */
  async function contact(kind: ContactKind) {
    await load()
    return boundContact(bound.value, kind)
  }

  return { bound, load, contact }
}
