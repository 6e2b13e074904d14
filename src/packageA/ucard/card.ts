import { reactive } from 'vue'
import { counted } from '@/composables/optimistic'
import { useStore } from '@/store'
import type { Id } from '@/types/common'
import type { School, UserCard, WorkUnit } from '@/types/profile'
import { busyNetwork, payload, Refused } from '@/util/envelope'
import { useEvent } from '@/util/events'
import { isOn } from '@/util/flag'
import { takeRecord } from '@/util/hand-over'
import { getUserOtherInfo } from '@/util/http/organisations'
import { getUserCardInfo } from '@/util/http/profile'

interface Kept {
  ucardInfo: UserCard
  ucardOtherInfo?: { company: Partial<WorkUnit>; school: Partial<School> }
}

/** What a member's card shows: as it was known the last time, until the present one has come. */
export function useCard() {
  const store = useStore()
  const card = reactive({
    uid: '' as Id,
    info: undefined as UserCard | undefined,
    company: {} as Partial<WorkUnit>,
    school: {} as Partial<School>,
    /** why there is no card */
    trouble: '',
  })
  /** the user follows them */
  let follows = false

  function show({ ucardInfo: info, ucardOtherInfo }: Kept) {
    const { is_follow, user } = info
    follows = isOn(is_follow)
    card.info = { ...info, user: { ...user, is_follow } }
    Object.assign(card, ucardOtherInfo)
  }

  /** The follower count goes with the button. */
  function showFollow(now: boolean) {
    const user = card.info?.user
    if (!user) return
    user.is_follow = now
    if (now !== follows) user.fans = counted(user.fans, now)
    follows = now
  }

  async function load() {
    card.trouble = ''
    const { uid } = card
    if (!uid && !store.checkLogin()) return void (card.trouble = '请先登录')
    const name = `ucard-${uid}`
    let kept = store.getPageCache<Kept>(name)
    // The tap that led here has just asked for it.
    const opened = takeRecord('openedCard')
    if (opened && String(opened.user?.uid) === String(uid)) kept = { ...kept, ucardInfo: opened }
    if (kept && !card.info) show(kept)
    try {
      // The card can do without them.
      const others = getUserOtherInfo(uid).then(payload<Kept['ucardOtherInfo']>, () => undefined)
      const before = follows
      const info = payload<UserCard>(await getUserCardInfo({ uid }))
      if (!info.user) throw new Refused('该用户不存在')
      const now = follows
      show({ ucardInfo: info })
      // Who was followed while the card was under way is followed.
      if (now !== before) showFollow(now)
      const value: Kept = { ucardInfo: info, ucardOtherInfo: (await others) ?? kept?.ucardOtherInfo }
      store.setPageCache({ name, value })
      Object.assign(card, value.ucardOtherInfo)
    } catch (failure) {
      card.trouble = failure instanceof Refused ? failure.message : busyNetwork
    }
  }

  // Wherever the button was tapped.
  useEvent('userFollowed', ({ uid, is_follow }) => {
    const user = card.info?.user
    // The user's own card counts whom they follow.
    if (user && String(user.uid) === String(store.userInfo.uid)) return void load()
    if (String(user?.uid) === String(uid)) showFollow(isOn(is_follow))
  })
  // It counts posts, too.
  useEvent('deleteCallback', () => void load())
  return Object.assign(card, { load })
}
