import { defineStore } from 'pinia'
import { reactive, toRefs } from 'vue'
import { ads } from './ads'
import { composing } from './composing'
import { counters } from './counters'
import { messages } from './messages'
import { pageCache } from './page-cache'
import { session } from './session'
import { setters } from './setters'
import { spare } from './spare'
import { rootState } from './state'
import { checkAppUpdate } from './updates'

/** What outlives a single screen: who is signed in, what screens hand to one another, what the launch fetched. */
export const useStore = defineStore('root', () => {
  const state = reactive(rootState())
  return {
    ...toRefs(state),
    ...setters(state),
    ...session(state),
    ...messages(state),
    ...composing(state),
    ...ads(state),
    ...pageCache(state),
    ...counters(state),
    ...spare(state),
    checkAppUpdate,
  }
})
