import { onLoad, onPullDownRefresh, onShow } from '@dcloudio/uni-app'
import { reactive } from 'vue'
import { useStore } from '@/store'
import { onLaunched } from '@/store/run'
import type { Id } from '@/types/common'
import type { Forum, ForumMembership } from '@/types/forum'
import type { Post } from '@/types/post'
import type { User } from '@/types/user'
import { busyNetwork, isRefused, payload, Refused } from '@/util/envelope'
import { useEvent } from '@/util/events'
import { isOn } from '@/util/flag'
import { normalizeForum } from '@/util/forum'
import { forumAdminList } from '@/util/http/forumAdminApi'
import { getForumDetail, getIsNoForumUser } from '@/util/http/forumApi'
import { getOneAgreement } from '@/util/http/help'
import { getUserCardInfo } from '@/util/http/profile'
import { getEssence } from '@/util/http/forums'
import { normalizePost } from '@/util/post'
import { removeRequestCache } from '@/util/storage-cache'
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
    /** it is known how the user stands */
    isKnown: false,
    agreement: '',
    essence: [] as Post[],
    trouble: '',
  })

  async function loadForum() {
    intro.trouble = ''
    try {
      intro.forum = normalizeForum(payload(await getForumDetail(intro.fid)).forum)
      uni.setNavigationBarTitle({ title: intro.forum.name })
    } catch (failure) {
      if (failure instanceof Error && !(failure instanceof Refused)) throw failure
      intro.trouble = failure instanceof Refused ? failure.message : busyNetwork
    }
  }

  async function loadAdmins() {
    const { adminOne = [], adminTwo = [] } = payload(await forumAdminList({ fid: intro.fid }))
    intro.admins = [...adminOne, ...adminTwo]
    const [first] = intro.admins
    if (!first) return
    const { certification, user } = payload(await getUserCardInfo({ uid: first.uid }))
    intro.certified = certification?.[0]?.rztx
    intro.grade = user.grade?.grade
  }

  async function loadEssence() {
    const { list = [] } = payload(await getEssence({ fid: intro.fid, page: 1, row: 5 }))
    intro.essence = list.slice(0, 5).map(normalizePost)
  }

  useEvent('deleteCallback', () => void loadEssence().catch(() => undefined))

  async function loadStanding() {
    const { data: answer } = await getIsNoForumUser(intro.fid)
    intro.standing = isRefused(answer) ? undefined : answer.data
    intro.isKnown = true
    if (intro.standing && !isOn(intro.standing.is_user)) msg('加入后即可浏览内容')
  }

  /** What else is there shows without a part that doesn't come. */
  const all = (...parts: Promise<unknown>[]) => void Promise.allSettled(parts)

  onLoad(async (query: Record<string, string> = {}) => {
    intro.fid = query.fid ?? ''
    await onLaunched()
    const loadAgreement = async () => {
      intro.agreement = payload(await getOneAgreement({ id: joiningAgreement })).name
    }
    all(loadAdmins(), loadAgreement())
  })
  onShow(async () => {
    await onLaunched()
    all(loadForum(), loadEssence(), loadStanding())
  })

  const forget = () => removeRequestCache('/drapi/com/forumIndex', intro.fid)
  onPullDownRefresh(async () => {
    forget()
    await wait(300)
    await loadForum()
    uni.stopPullDownRefresh()
  })

  return Object.assign(intro, {
    loadForum,
    isAdmin: () => intro.admins.some(({ uid }) => String(uid) === String(store.userInfo.uid)),
    /** The user has paid, or is about to. */
    async joined() {
      forget()
      await Promise.all([loadForum(), loadStanding()])
    },
    forget,
  })
}
export type Introduction = ReturnType<typeof useIntroduction>
