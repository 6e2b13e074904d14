import { onLoad, onPullDownRefresh, onShow } from '@dcloudio/uni-app'
import { reactive } from 'vue'
import { loadForum, useJoined } from '@/components/community/join-block/joining'
import { useFirstLoad } from '@/composables/first-load'
import { useTitle } from '@/composables/title'
import { useStore } from '@/store'
import { onLaunched } from '@/store/run'
import type { Id } from '@/types/common'
import type { Forum, ForumMembership } from '@/types/forum'
import type { User } from '@/types/user'
import { isRefused, listOf, payload, recordOf } from '@/util/envelope'
import { emitEvent, useEvent } from '@/util/events'
import { isOn } from '@/util/flag'
import { forgetForum } from '@/util/http/clear-cache'
import { getEssence, getIsNoForumUser } from '@/util/http/forums'
import { getOneAgreement } from '@/util/http/help'
import { forumAdminList } from '@/util/http/moderation'
import { getUserCardInfo } from '@/util/http/profile'
import { normalizePost } from '@/util/post'
import { wait } from '@/util/time'
import { msg } from '@/util/toast'

/** What who joins a forum agrees to. */
const joiningAgreement = 12

/** All that somebody wants to know of a forum before entering it. */
export function useIntroduction() {
  const store = useStore()
  const intro = reactive({
    fid: '' as Id,
    forum: undefined as Forum | undefined,
    admins: [] as User[],
    /** of the first of them */
    grade: undefined as Id | undefined,
    certified: '' as string | undefined,
    /** how the user stands to a forum that is sold */
    standing: undefined as ForumMembership | undefined,
    agreement: '',
  })
  useJoined(() => (intro.forum ? [intro.forum] : []))
  useTitle(() => intro.forum?.name)

  const page = useFirstLoad(async () => {
    intro.forum = await loadForum(intro.fid)
  })

  /** The way in depends on how the user stands. */
  const entry = useFirstLoad(async () => {
    const { data: answer } = await getIsNoForumUser(intro.fid)
    intro.standing = isRefused(answer) ? undefined : recordOf(answer.data)
  })
  const invite = () => intro.standing && !isOn(intro.standing.is_user) && msg('加入后即可浏览内容')

  const essence = useFirstLoad(async () => {
    const { list } = payload(await getEssence({ fid: intro.fid, page: 1, row: 5 }))
    return listOf(list).slice(0, 5).map(normalizePost)
  })
  useEvent('deleteCallback', () => void essence.run())

  async function loadAdmins() {
    const { adminOne = [], adminTwo = [] } = payload(await forumAdminList({ fid: intro.fid }))
    intro.admins = [...adminOne, ...adminTwo]
    const [first] = intro.admins
    if (!first) return
    const { certification, user } = payload(await getUserCardInfo({ uid: first.uid }))
    intro.certified = certification?.[0]?.rztx
    intro.grade = user.grade?.grade
  }

  async function loadAgreement() {
    intro.agreement = payload(await getOneAgreement({ id: joiningAgreement })).name
  }
  /** What else is there shows without these; where one didn't come, it is asked for with the rest. */
  const loadBesides = () =>
    Promise.allSettled([intro.admins.length || loadAdmins(), intro.agreement || loadAgreement()])

  onLoad((query: Record<string, string> = {}) => {
    intro.fid = query.fid ?? ''
  })
  const load = () => Promise.all([page.run(), entry.run().then(invite), essence.run(), loadBesides()])
  onShow(async () => {
    await onLaunched()
    await load()
  })
  onPullDownRefresh(async () => {
    forgetForum(intro.fid)
    await wait(300)
    await load()
    uni.stopPullDownRefresh()
  })

  return Object.assign(intro, {
    page,
    entry,
    essence,
    load,
    isAdmin: () => intro.admins.some(({ uid }) => String(uid) === String(store.userInfo.uid)),
    /** What the user has to pay, or has paid, may have changed. */
    async renew() {
      forgetForum(intro.fid)
      await Promise.all([page.run(), entry.run()])
      if (isOn(intro.forum?.is_member)) emitEvent('forumJoined', { id: intro.fid, is_member: 1 })
    },
  })
}
export type Introduction = ReturnType<typeof useIntroduction>
