import { defineStore } from 'pinia'
import type { Id } from '@/types/common'
import { methodsOff, type PayMethod } from '@/util/payment-words'
import { useInitStore } from './init'

/** What payments remember for as long as the app runs. */
export const usePaymentStore = defineStore('payments', {
  state: () => ({
    /** orders that an earlier try may have paid: nobody has said so yet */
    unsettled: [] as string[],
    /** methods that the site has switched off: they stay away until the next start */
    off: [] as PayMethod[],
  }),

  actions: {
    isUnsettled(order: Id) {
      return this.unsettled.includes(String(order))
    },
    setUnsettled(order: Id, is: boolean) {
      const others = this.unsettled.filter((one) => one !== String(order))
      this.unsettled = is ? [...others, String(order)] : others
    },

    /** Takes away what the site's present settings switch off. */
    readSettings() {
      this.off = [...new Set([...this.off, ...methodsOff(useInitStore().config)])]
    },
  },
})
