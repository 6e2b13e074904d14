import { computed, ref } from 'vue'
import type { PayMethod } from '@/util/payment-words'

/** How somebody wants to pay: by the first method, until they choose another. What isn't offered any more can't stay chosen. */
export function usePayMethod(offered: () => PayMethod[]) {
  const picked = ref<PayMethod>()
  return computed<PayMethod | undefined>({
    get: () => offered().find((method) => method === picked.value) ?? offered()[0],
    set: (method) => (picked.value = method),
  })
}
