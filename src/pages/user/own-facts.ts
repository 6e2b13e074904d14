/*
 * Gathers in one reactive object what the tab shows of its user: grade, membership, waiting orders
 * and two permissions. `load` sends its requests side by side, and each fills its own field, so a
 * failure leaves the others alone. The facts belong to a token: when it has changed, the next
 * `load` empties them first, so `load` has to run again after somebody signs in or out.
 */
import { reactive } from 'vue'
import { useStore } from '@/store'
import { useInitStore } from '@/store/init'
import { ofThisUser } from '@/store/this-user'
import type { Flag } from '@/types/common'
import type { OrderCounts } from '@/types/mall'
import type { Membership } from '@/types/member'
import type { Grade } from '@/types/user'
import api from '@/util/api'
import { isRefused } from '@/util/envelope'
import { isOn } from '@/util/flag'
import type { Answer } from '@/util/http/interface'
import { getebapiNum } from '@/util/http/mall'
import { getMembershipInfo } from '@/util/http/membership'
import { myForumAdminList } from '@/util/http/moderation'
import { userGrade } from '@/util/http/tasks'
import { isMember } from '@/util/member'

/**
 * A function, so that each reset gets a fresh `waiting` object. `certifies` is not among these: it
 * is asked for with or without a login and outlives a change of user.
 */
const unknown = () => ({
  grade: undefined as Grade | undefined,
  membership: undefined as Membership | undefined,
  waiting: {} as Partial<OrderCounts>,
  administers: false,
})

/** What the “我的” tab tells of its user besides their record. */
export function useOwnFacts() {
  const store = useStore()
  const init = useInitStore()
  const facts = reactive({
    ...unknown(),
    certifies: false,
    /** until the back-end has told, as the user's own record knows it */
    get member(): boolean {
      // Only undefined falls back to the user's record. The `{}` that `loadMembership` may store
      // is an answer and takes precedence.
      const membership = facts.membership ?? store.userInfo.member_info?.member_info
      return isOn(init.config.membership_is_open) && isMember(membership)
    },
  })
  let owner = ''

  /** Without an answer what was known stays. */
  async function load() {
    // Happens before the requests start, so the facts of the previous user do not stand while the
    // new ones are on their way.
    if (owner !== store.token) Object.assign(facts, unknown())
    owner = store.token
    // `allSettled` passes no rejection on, so one failed request neither stops the rest nor makes
    // `load` fail. Visitors ask only for what concerns everybody.
    await Promise.allSettled([loadForAll(), ...(store.hasLogin ? loadOwn() : [])])
  }

  async function loadForAll() {
    const { data } = await api.post<{ is_certification?: Flag }>(
      '/commonapi/Certification/is_certification',
      {},
      { msg: false },
    )
    if (data) facts.certifies = data.is_certification === '1'
  }

  // A refused answer never reaches `keep`, which leaves the field at its last value.
  const own = <T>(asked: Promise<Answer<T>>, keep: (data: T) => void) =>
    ofThisUser(store, asked, ({ data: answer }) => {
      if (!isRefused(answer)) keep(answer.data)
    })

  function loadOwn() {
    return [
      store.updateUserInfo(),
      own(userGrade(), ({ usergrade }) => (facts.grade = usergrade)),
      own(getebapiNum(), (counts) => (facts.waiting = counts ?? {})),
      own(myForumAdminList(), (forums) => (facts.administers = Array.isArray(forums) && forums.length > 0)),
      loadMembership(),
    ]
  }
  async function loadMembership() {
    if (!isOn(init.config.membership_is_open)) return
    // Noted before the wait: if the user has changed by the time the answer is there, the tokens
    // differ and it is dropped.
    const { token } = store
    const answer = await getMembershipInfo()
    // Data is kept only with the message "ok"; any other message stores `{}`, which replaces an
    // earlier membership. An answer without a message changes nothing.
    if (token === store.token && answer.msg) facts.membership = (answer.msg === 'ok' && answer.data) || {}
  }

  return Object.assign(facts, { load })
}
