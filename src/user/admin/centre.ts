import { reactive } from 'vue'
import { useOpened } from '@/composables/opened'
import { useTask } from '@/composables/task'
import { useInitStore } from '@/store/init'
import type { Id } from '@/types/common'
import type { ForumStatistics } from '@/types/moderation'
import type { UserPower } from '@/types/user'
import { payload } from '@/util/envelope'
import { useEvent } from '@/util/events'
import { isOn } from '@/util/flag'
import { getUserPower } from '@/util/http/core'
import { forumInfoAdmin } from '@/util/http/moderation'
import { recordsOf } from './forum-records'
import { loadMyForums, type MyForum } from './my-forums'

const entries = [
  {
    title: '成员管理',
    icon: 'fluent--people-settings-24-filled',
    right: 'group_manage',
    count: 'user',
    path: '/user/admin/member',
  },
  {
    title: '用户申请',
    icon: 'fluent--person-add-24-filled',
    right: 'audit_visit',
    count: 'member',
    path: '/user/admin/apply-user',
  },
  {
    title: '内容审核',
    icon: 'fluent--document-24-regular',
    right: 'audit_content',
    count: 'thread',
    path: '/user/admin/review',
  },
  {
    title: '禁言列表',
    icon: 'fluent--person-prohibited-24-filled',
    right: 'forum_prohibit',
    count: 'prohibit',
    path: '/user/admin/ban',
  },
] as const

interface Standing {
  power: UserPower
  /** one forum is chosen, not all of them */
  isOne: boolean
  /** the site has forums that posts are reviewed in */
  reviews: boolean
}

/** What a moderator with these rights can look after. */
export const entriesFor = ({ power, isOne, reviews }: Standing) =>
  entries.filter(
    ({ right }) =>
      isOn(power[right]) &&
      (isOne || right !== 'group_manage') &&
      (reviews || !['audit_content', 'forum_prohibit'].includes(right)),
  )

/** How the user's forums grow, or one of them, and what waits there. */
export function useCentre() {
  const centre = reactive({
    forums: [] as MyForum[],
    power: {} as UserPower,
    /** id of the forum that the user has chosen, 0 for all */
    active: 0 as Id,
    /** the one whose figures show */
    forum: undefined as MyForum | undefined,
    statistics: undefined as ForumStatistics | undefined,
  })

  let asked = 0
  /** The last choice holds; where its figures don't come, those before stay. */
  async function show(forum?: MyForum) {
    const mine = ++asked
    centre.active = forum?.id ?? 0
    try {
      const statistics = payload(await forumInfoAdmin(recordsOf(centre.active)))
      if (mine === asked) Object.assign(centre, { forum, statistics })
    } catch (failure) {
      if (mine === asked) centre.active = centre.forum?.id ?? 0
      throw failure
    }
  }

  async function loadRights() {
    centre.power = payload(await getUserPower()).power ?? {}
  }
  async function loadForums() {
    centre.forums = await loadMyForums()
  }
  useEvent('circleChanged', () => void loadForums().catch(() => undefined))

  const first = useOpened(async ({ fid = 0 }) => {
    const wanted = () => centre.forums.find(({ id }) => String(id) === String(fid))
    const forums = loadForums()
    await Promise.all([loadRights(), forums, isOn(fid) ? forums.then(() => show(wanted())) : show()])
  })

  return {
    centre,
    first,
    /** A second choice needn't wait for the first. */
    chooseForum: (forum?: MyForum) => useTask().run(() => show(forum), ''),
    entries: () =>
      entriesFor({
        power: centre.power,
        isOne: !!centre.forum,
        reviews: useInitStore().getHaveEmpower('drapi_comforum'),
      }),
  }
}
