import { computed } from 'vue'
import { useStore } from '@/store'
import { useInitStore } from '@/store/init'
import type { User } from '@/types/user'
import api from '@/util/api'
import { needsSignIn } from '@/util/envelope'
import { emitEvent } from '@/util/events'
import { isOn } from '@/util/flag'
import { isMember } from '@/util/member'

/** What the back-end says of the user by now. A sign-in that has ended is over, and nobody is asked for another. */
async function renew() {
  const store = useStore()
  const { token } = store
  if (!store.hasLogin) return
  const answer = await api.get<User>('/drapi/user/infoGet', {}, { msg: false })
  if (token !== store.token) return
  if (answer.msg === 'ok' && answer.data?.uid) store.saveUserInfo(answer.data)
  else if (needsSignIn(answer)) emitEvent('signInOver')
}

/** Whether the site has memberships, and the user one that holds. */
export function useMembership() {
  const store = useStore()
  const { config } = useInitStore()
  return {
    /** for screens whose prices depend on it: it may have been bought on another phone */
    renew,
    isOpen: computed(() => isOn(config.membership_is_open ?? 0)),
    isMember: computed(() => isMember(store.userInfo.member_info?.member_info)),
  }
}
