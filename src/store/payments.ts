import { defineStore } from 'pinia'
import type { Id } from '@/types/common'
import { methodsOff, type PayMethod } from '@/util/payment-words'
import { useStore } from './index'
import { useInitStore } from './init'

/**
 * What an order is for: a tip for a post, its hidden part, the answers to a question, a forum's membership, a plan,
 * a package of tokens, an activity, a blind box, the day's fortune.
 */
export type Purpose =
  `${'tip' | 'read' | 'look' | 'forum' | 'member' | 'tokens' | 'activity' | 'box' | 'luck'}-${Id}`

/** Users of the same phone pay each for themselves. */
const ownName = (purpose: Purpose) => `${useStore().userInfo.uid ?? ''} ${purpose}`

/** What payments remember for as long as the app runs. */
export const usePaymentStore = defineStore('payments', {
  state: () => ({
    /** orders that an earlier try may have paid: nobody has said so yet */
    unsettled: [] as string[],
    /** the latest order of each user for each purpose */
    latest: {} as Record<string, Id | undefined>,
    /** methods that the site has switched off: they stay away until the next start */
    off: [] as PayMethod[],
    /** who has shown the old payment password, and when, in milliseconds */
    payer: { token: '', time: 0 },
  }),

  actions: {
    isUnsettled(order: Id) {
      return this.unsettled.includes(String(order))
    },
    setUnsettled(order: Id, is: boolean) {
      const others = this.unsettled.filter((one) => one !== String(order))
      this.unsettled = is ? [...others, String(order)] : others
    },

    /** Every new order that `canReplace` is to know. */
    setLatest(purpose: Purpose, order: Id) {
      this.latest[ownName(purpose)] = order
    },
    latestFor(purpose: Purpose) {
      return this.latest[ownName(purpose)]
    },

    provePayer() {
      this.payer = { token: useStore().token, time: Date.now() }
    },
    /** Another payment password may take the old one's place. */
    isPayerProven() {
      return this.payer.token === useStore().token && Date.now() - this.payer.time < 10 * 60_000
    },
    forgetPayer() {
      this.payer.time = 0
    },

    /** Takes away what the site's present settings switch off. */
    readSettings() {
      this.off = [...new Set([...this.off, ...methodsOff(useInitStore().config)])]
    },
  },
})
