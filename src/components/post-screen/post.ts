import { onLoad, onUnload } from '@dcloudio/uni-app'
import { reactive } from 'vue'
import { useStore } from '@/store'
import { useInitStore } from '@/store/init'
import { askToSignIn } from '@/store/redirect'
import { onLaunched } from '@/store/run'
import type { Activity } from '@/types/activity'
import type { Envelope, Id } from '@/types/common'
import { PostKind, type CommentSetting, type Post } from '@/types/post'
import { busyNetwork, isRefused, refusal, told } from '@/util/envelope'
import { emit, useEvent } from '@/util/events'
import { isOn } from '@/util/flag'
import { getEvent } from '@/util/http/activities'
import { userBrowsingHistory } from '@/util/http/forumApi'
import { getThreadInfo, threadInfoCommentPower } from '@/util/http/posts'
import { historyBack, route, routerTo } from '@/util/navigation'
import { normalizePost } from '@/util/post'
import { forget, read } from '@/util/storage'
import { wait } from '@/util/time'
import { msg } from '@/util/toast'
import { blankScreen, type PostQuery, type PostScreen, type ScreenOptions } from './post-screen'

/** The short form that a card left behind when it opened this post or activity. */
function provisional({ id, activityId }: PostScreen): Post | Activity | undefined {
  try {
    const kept = JSON.parse(read('prePostData') ?? '{}') as (Post | Activity) & { activityId?: Id }
    const isThis = activityId ? String(kept.activityId) === String(activityId) : Number(kept.id) === id
    return isThis && !kept.activityId === !activityId ? kept : undefined
  } catch {
    return undefined
  }
}

const countOf = (post: Post) =>
  Number((post.type === PostKind.question ? post.answer_num : post.reply_count) ?? 0)

/** Opens the post or the activity that the route names: at once as far as it is known, then whole. */
export function usePost(options: ScreenOptions = {}): PostScreen {
  const store = useStore()
  const screen: PostScreen = reactive({ ...blankScreen(reload), ...options })
  let alive = true

  function showPost(post: Post) {
    screen.post = normalizePost(post)
    screen.liked = isOn(post.is_support)
    screen.likes = Number(post.support_count ?? 0)
    screen.commentCount = countOf(post)
  }

  function showActivity(activity: Activity) {
    screen.activity = activity
    screen.liked = isOn(activity.is_support)
    screen.likes = Number(activity.support ?? 0)
    screen.commentCount = Number(activity.reply ?? 0)
  }

  const keep = (value: Post | Activity) =>
    store.setPageCache({ name: screen.cacheName, key: 'postDetail', value })

  /** What is shown already stays. */
  function fail(why: string) {
    if (screen.complete) msg(why)
    else screen.trouble = why
  }

  async function loadActivity(id: Id) {
    if (!useInitStore().getHaveEmpowerModal('event')) return fail('活动暂未开放')
    const { data: answer } = await getEvent(id)
    if (isRefused(answer)) {
      if (!screen.complete) options.turnedAway?.(told(answer))
      return fail(told(answer))
    }
    keep(answer.data)
    showActivity(answer.data)
    screen.complete = true
  }

  async function loadPost(id: number) {
    const { data: answer } = await getThreadInfo(id)
    if (answer.msg !== 'ok') return turnAway(answer)
    if (!answer.data) return leave('该帖子已被删除')
    if (!answer.data.id) return fail('内容审核中或已删除')
    keep(answer.data)
    showPost(answer.data)
    screen.complete = true
    void remember(answer.data).catch(() => undefined)
  }

  /** What the reader needn't wait for. */
  async function remember(post: Post) {
    const { id: tid, fid = '', author_uid: t_uid = '' } = post
    const may = async (field: CommentSetting) => (await threadInfoCommentPower({ tid, field })).data.data
    await userBrowsingHistory({ tid, uid: store.userInfo.uid ?? '', fid, t_uid })
    if (!store.hasLogin || !screen.post) return
    screen.post.showIsCloseComment = await may('is_close_comment')
    screen.post.showNameless = await may('is_support_reply_nameless')
  }

  /** Says why the reader is about to leave. Resolves when it could be read, with whether they are still here. */
  async function explain(why: string, { says = why, time = 1000 } = {}) {
    msg(says, 2000)
    await wait(time)
    screen.trouble = why
    return alive
  }

  async function leave(why: string) {
    if (await explain(why)) historyBack()
  }

  /** Sends a reader who may not see the post to where that can change. */
  async function turnAway(answer: Envelope<unknown>) {
    const why = told(answer)
    if (why === '没有访问权限') {
      screen.trouble = why
      routerTo({ url: '/packageA/post-page/no-power' })
    } else if (why === '请先登录' || why === '没有权限访问') {
      if (await explain(why, { says: '请先登录' })) await askToSignIn({ delay: 0 })
    } else if (why === '付费版块内容,购买后查看') {
      const { fid } = refusal(answer) as { fid?: number }
      const url = route('/packageA/forum-detail/normal', { fid, fromCard: true })
      if (await explain(why, { time: 1500 }))
        await Promise.resolve(uni.redirectTo({ url })).catch(() => undefined)
    } else await leave(why)
  }

  async function reload() {
    screen.trouble = undefined
    try {
      if (screen.activityId) await loadActivity(screen.activityId)
      else await loadPost(screen.id ?? 0)
    } catch {
      fail(busyNetwork)
    }
  }
  useEvent('refreshlist', () => void reload())

  function restore() {
    const { postDetail } = store.getPageCache<{ postDetail?: Post | Activity }>(screen.cacheName) ?? {}
    const known = postDetail ?? provisional(screen)
    if (!known) return
    if (screen.activityId) showActivity(known as Activity)
    else showPost(known as Post)
    screen.complete = !!postDetail
  }

  onLoad(async (query: PostQuery = {}) => {
    screen.query = query
    screen.pageIndex = parseInt(query.comment ?? '') ? 1 : 0
    const { id = '', scene = '', activityId } = query
    screen.activityId = options.isActivity ? id : activityId
    if (!screen.activityId) screen.id = parseInt(id) || parseInt(scene) || undefined
    screen.cacheName = screen.activityId ? `post-activity-${screen.activityId}` : `post-${screen.id}`
    restore()
    await onLaunched()
    uni.setNavigationBarTitle({ title: options.title || useInitStore().config.website_name || '内容详情' })
    await reload()
  })

  /** Lists that the post stands in count what happened here. */
  function tellLists() {
    const { post, complete, liked, likes, commentCount } = screen
    if (!post || !complete) return
    const { id, type, reply_count, is_collect, collect_count, view_count } = post
    // The cards of questions count what their askers have added, too.
    const written = commentCount - countOf(post)
    emit('updatePostStatus', {
      id,
      is_support: liked,
      support_count: likes,
      reply_count: Number(reply_count ?? 0) + written,
      ...(type === PostKind.question && { answer_num: commentCount }),
      is_collect,
      collect_count,
      view_count,
    })
  }

  onUnload(() => {
    alive = false
    tellLists()
    forget('prePostData')
    emit('stop')
  })

  return screen
}
