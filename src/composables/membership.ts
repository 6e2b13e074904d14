import { computed } from 'vue'
import { useStore } from '@/store'
import { useInitStore } from '@/store/init'
import { isOn } from '@/util/flag'
import { isMember } from '@/util/member'

/** Whether the site has memberships, and the user one that holds. */
export function useMembership() {
  const store = useStore()
  const { config } = useInitStore()
  return {
    isOpen: computed(() => isOn(config.membership_is_open ?? 0)),
    isMember: computed(() => isMember(store.userInfo.member_info?.member_info)),
  }
}
