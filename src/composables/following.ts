import type { Id } from '@/types/common'
import type { User } from '@/types/user'
import { emitEvent, useEvent } from '@/util/events'
import { isOn } from '@/util/flag'
import { passSecondTap } from '@/util/time'
import { whileLoading } from '@/util/toast'
import { memberFollow } from './marks'
import { sendChange } from './send-change'

type Followed = Pick<User, 'uid' | 'is_follow'>

/** Shows with these members whom the user follows, or lets go, here or on other screens. */
export function useFollowed(members: () => Followed[]) {
  useEvent('userFollowed', ({ uid, is_follow }) => {
    for (const member of members()) if (String(member.uid) === String(uid)) member.is_follow = is_follow
  })
}

/** Follows members, or no longer. */
export function useFollowing() {
  const busy = new Set<Id>()

  /**
   * Takes all records of one member, who may stand in several lists; they change once the back-end has accepted, and
   * other screens hear of it. With `asks` nobody is let go by a slip of the finger. Resolves with whether the change
   * holds.
   */
  async function follow(users: Followed[], { asks = false } = {}): Promise<boolean> {
    const [user] = users
    if (!user || busy.has(user.uid)) return false
    const { uid } = user
    busy.add(uid)
    const on = !isOn(user.is_follow)
    const tapped = passSecondTap()
    const isSure = !asks || on || (await uni.showModal({ content: '确定不再关注？' })).confirm
    if (!isSure || !(await whileLoading('', () => sendChange(on, memberFollow(uid))))) {
      busy.delete(uid)
      return false
    }
    // The button may go, and leave something else under the finger.
    await tapped
    const is_follow = on ? 1 : 0
    for (const one of users) one.is_follow = is_follow
    emitEvent('userFollowed', { uid, is_follow })
    void passSecondTap().then(() => busy.delete(uid))
    return true
  }
  return { follow }
}
