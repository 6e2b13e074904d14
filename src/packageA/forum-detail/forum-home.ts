import { onLoad, onShow } from '@dcloudio/uni-app'
import { reactive } from 'vue'
import { useJoined } from '@/components/community/join-block/joining'
import { openIntroduction } from '@/components/community/post-list-item/open-post'
import { firstPage } from '@/composables/first-page'
import { useLeave } from '@/composables/leave'
import { useTitle } from '@/composables/title'
import { useStore } from '@/store'
import { onLaunched } from '@/store/run'
import type { ActivityItem } from '@/types/activity'
import type { Id } from '@/types/common'
import type { Forum, ForumHome, ForumTab } from '@/types/forum'
import type { Post } from '@/types/post'
import { busyNetwork, isRefused, payload, Refused } from '@/util/envelope'
import { useEvent } from '@/util/events'
import { isOn } from '@/util/flag'
import { normalizeForum } from '@/util/forum'
import { takeRecord } from '@/util/hand-over'
import { getForumEvent } from '@/util/http/activities'
import { getBlockPower, getForumPower, getForumDetail, getForumPostList } from '@/util/http/forums'
import { openInPlace, route } from '@/util/navigation'
import { removeListCache, removeRequestCache } from '@/util/storage-cache'
import { msg } from '@/util/toast'
import { sentRows } from '@/util/transport'
import type { PostOrder } from './sort-bar.vue'

const allPosts: ForumTab = { id: 0, name: '全部', type: 'all' }

/** The forum that the route names: who may enter it, what stands above its posts, and how these are divided. */
export function useForumHome() {
  const store = useStore()
  const leave = useLeave()
  const home = reactive({
    fid: '' as Id,
    forum: undefined as Forum | undefined,
    /** shown before all other posts */
    top: undefined as Post | undefined,
    tabs: [] as ForumTab[],
    activities: [] as ActivityItem[],
    notices: [] as ForumHome['notice'],
    /** as far as the forum decides */
    mayPublish: true,
    trouble: '',
  })
  /** a post of a forum that costs money has led here */
  let fromCard = false

  onLoad(async (query: Record<string, string> = {}) => {
    home.fid = query.fid ?? query.scene ?? ''
    fromCard = query.fromCard === 'true'
    home.activities = store.getPageCache<{ activity?: ActivityItem[] }>(cacheName())?.activity ?? []
    await onLaunched()
    void loadActivities().catch(() => undefined)
    await enter()
    msg(takeRecord('postSendMessage'))
  })
  onShow(() => store.updateBackPath({ query: `?fid=${home.fid}` }))

  const cacheName = () => `forum-${home.fid}`
  async function loadActivities() {
    home.activities =
      payload(await getForumEvent({ forum_id: home.fid, page: 1, limit: 2 }, { kept: true })).data ?? []
    store.setPageCache({ name: cacheName(), key: 'activity', value: home.activities })
  }

  function show({ forum, detail_top, notice, thread = [] }: ForumHome) {
    home.forum = normalizeForum(forum)
    home.top = detail_top
    home.notices = notice ?? []
    if (!home.tabs.length) home.tabs = thread.length ? thread : [allPosts]
  }

  useTitle(() => home.forum?.name)

  let renewal: Promise<void> | undefined
  /** What is pinned may have changed. */
  function renew() {
    removeRequestCache('/drapi/com/forumIndex', home.fid)
    renewal = getForumDetail(home.fid, { kept: true }).then((answer) => show(payload(answer)))
    return renewal
  }
  useEvent('circleChanged', () => void renew().catch(() => undefined))

  async function enter() {
    const { fid } = home
    home.trouble = ''
    try {
      const asked = [getBlockPower({ fid, action: 'visit' }), getForumDetail(fid, { kept: true })] as const
      const [access, answer] = await Promise.all(asked)
      if (!isOn(payload(access).visit)) return await leave(turnAway, 0)
      show(payload(answer))
    } catch (failure) {
      if (failure instanceof Refused) {
        msg(failure.message)
        return leave(undefined, 1500)
      }
      if (failure instanceof Error) throw failure
      home.trouble = busyNetwork
      return
    }
    await checkStanding().catch(() => undefined)
  }

  const introduction = () => route('/packageA/forum-detail/index', { fid: home.fid })
  async function turnAway() {
    const content = '抱歉，您暂无权限访问版块，请加入后访问。'
    await uni.showModal({ content, showCancel: false })
    await openInPlace(introduction(), true)
  }

  /** Asks what the user may do here. */
  async function askRights() {
    const { data: answer } = await getForumPower({ fid: home.fid, action: 'visit,audit,send_thread' })
    if (isRefused(answer)) return undefined
    home.mayPublish = Number(answer.data.send_thread?.send_thread) === 1
    return answer.data
  }
  useJoined(() => (home.forum ? [home.forum] : []))
  useEvent('forumJoined', ({ id }) => {
    if (String(id) === String(home.fid)) void askRights().catch(() => undefined)
  })

  /** Who still has to join reads first what the forum is about. */
  async function checkStanding() {
    const { fid, forum } = home
    if (!store.hasLogin && isOn(forum?.pay_forum_open) && fromCard)
      return leave(() => openIntroduction(fid), 0)
    const rights = await askRights()
    if (!rights) return
    const { visit, user } = rights
    if (Number(visit?.visit) !== 1 && Number(forum?.attribute) === 2)
      await leave(() => openIntroduction(fid), 0)
    else if (String(user?.is_user) === '0') await leave(() => openInPlace(introduction()), 0)
  }

  return Object.assign(home, {
    enter,
    renew,

    /** A page of a tab's posts. The first one of the usual order is kept for a while. */
    async posts({ id: tid, type }: ForumTab, page: number, order?: PostOrder) {
      const { fid } = home
      const ask = () => getForumPostList({ fid, type: type || 'class', tid, page, row: 10, order })
      const isFirst = page === 1 && type === 'all'
      // The forum says which post leads the others; without its answer the last one stays.
      if (isFirst) await renewal?.catch(() => undefined)
      const { list = [], count } =
        isFirst && order !== 'reply_time'
          ? await firstPage(`forumPostList${fid}`, ask, (found) => found.list)
          : payload(await ask())
      return {
        posts: isFirst && home.top ? [{ ...home.top }, ...list] : list,
        more: count === undefined ? sentRows(list) >= 10 : page * 10 < Number(count),
      }
    },

    /** Everything anew; what was kept of the posts goes at once. */
    async refresh() {
      const { fid } = home
      removeListCache(`forumPostList${fid}`)
      removeRequestCache('drapi/event/get_forum_event', fid)
      await Promise.allSettled([renew(), loadActivities()])
    },
  })
}
export type ForumScreen = ReturnType<typeof useForumHome>
