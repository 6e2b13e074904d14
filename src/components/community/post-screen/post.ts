import { onLoad, onUnload } from '@dcloudio/uni-app'
import { reactive, ref, watch } from 'vue'
import { useFollowed } from '@/composables/following'
import { useLeave } from '@/composables/leave'
import { counted } from '@/composables/optimistic'
import { usePageShown } from '@/composables/page-shown'
import { useStore } from '@/store/index'
import { useInitStore } from '@/store/init'
import { askToSignIn } from '@/store/redirect'
import { onLaunched } from '@/store/run'
import type { Activity } from '@/types/activity'
import type { Id } from '@/types/common'
import { PostKind, type CommentSetting, type Post } from '@/types/post'
import type { User } from '@/types/user'
import { answerText, busyNetwork, isRefused, refusal } from '@/util/envelope'
import { emitEvent, useEvent } from '@/util/events'
import { isOn } from '@/util/flag'
import { countIn } from '@/util/format'
import { getEvent } from '@/util/http/activities'
import { getThreadInfo, threadInfoCommentPower, userBrowsingHistory } from '@/util/http/posts'
import { historyBack, openInPlace, route, routerTo } from '@/util/navigation'
import { normalizePost } from '@/util/post'
import { forgetStored, readStored } from '@/util/storage'
import { removeAllListCache } from '@/util/storage-cache'
import { msg } from '@/util/toast'
import { blankScreen, type PostQuery, type PostScreen, type ScreenOptions } from './post-screen'

/** What a post and an activity tell of their readers' marks. */
type Marked = Pick<Post, 'is_support' | 'support_count' | 'is_collect' | 'collect_count'> &
  Pick<Activity, 'support' | 'collect'> & { user?: Pick<User, 'is_follow'> }

/** The short form that a card left behind when it opened this post or activity. */
function provisional({ id, activityId }: PostScreen): Post | Activity | undefined {
  try {
    const kept = JSON.parse(readStored('prePostData') ?? '{}') as (Post | Activity) & { activityId?: Id }
    const isThis = activityId ? String(kept.activityId) === String(activityId) : Number(kept.id) === id
    return isThis && !kept.activityId === !activityId ? kept : undefined
  } catch {
    return undefined
  }
}

/** What the reader has marked, as the card knows it: a record that was kept may be older. Counts may be short texts. */
const marksOn = (card: Partial<Post> | Activity) =>
  Object.fromEntries(
    Object.entries(card).filter(
      ([field, value]) =>
        ['is_support', 'support_count', 'is_collect', 'collect_count'].includes(field) &&
        !Number.isNaN(Number(value)),
    ),
  )

const countOf = (post: Post) => countIn(post.type === PostKind.question ? post.answer_num : post.reply_count)

/** Opens the post or the activity that the route names: at once as far as it is known, then whole. */
export function usePost(options: ScreenOptions = {}): PostScreen {
  const store = useStore()
  const screen: PostScreen = reactive({ ...blankScreen(reload), ...options })
  const shown = usePageShown()
  const leave = useLeave()
  /** whose token brought the record during this visit: a kept one counts what was long ago */
  let cameFor: string | undefined

  function showPost(post: Post) {
    screen.post = normalizePost(post)
    screen.commentCount = countOf(post)
  }

  function showActivity(activity: Activity) {
    screen.activity = activity
    screen.commentCount = countIn(activity.reply)
  }

  const record = (): Marked => screen.activity ?? screen.post ?? {}
  /** What the reader has marked, and how many others have. */
  function marks() {
    const { is_support, support, support_count, is_collect, collect, collect_count, user } = record()
    return {
      like: { is_support, support, support_count },
      collect: { is_collect, collect, collect_count },
      follow: user?.is_follow,
    }
  }
  /** A record that was under way doesn't know what its reader has marked since it was asked for. */
  function keepMarks(before: ReturnType<typeof marks>, { like, collect, follow }: ReturnType<typeof marks>) {
    const { user } = record()
    if (like.is_support !== before.like.is_support) Object.assign(record(), like)
    if (collect.is_collect !== before.collect.is_collect) Object.assign(record(), collect)
    if (user && follow !== before.follow) user.is_follow = follow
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
    const before = marks()
    const { data: answer } = await getEvent(id)
    if (isRefused(answer)) {
      if (!screen.complete) options.turnedAway?.(answerText(answer))
      return fail(answerText(answer))
    }
    const now = marks()
    keep(answer.data)
    showActivity(answer.data)
    keepMarks(before, now)
    emitEvent('activityCounted', answer.data)
    screen.complete = true
  }

  async function loadPost(id: number) {
    const before = marks()
    const { token } = store
    const { data: answer } = await getThreadInfo(id)
    if (answer.msg !== 'ok') return refuse(answerText(answer), refusal(answer) as { fid?: Id })
    if (!answer.data) {
      removeAllListCache()
      emitEvent('deleteCallback', { id })
      return refuse('该帖子已被删除')
    }
    if (!answer.data.id) return fail('内容审核中或已删除')
    const now = marks()
    keep(answer.data)
    showPost(answer.data)
    keepMarks(before, now)
    screen.complete = true
    cameFor = token
    void remember(answer.data).catch(() => undefined)
  }

  /** What the reader needn't wait for. */
  async function remember(post: Post) {
    const { id: tid, fid = '', author_uid: t_uid = '' } = post
    const may = async (field: CommentSetting) => (await threadInfoCommentPower({ tid, field })).data.data
    void userBrowsingHistory({ tid, uid: store.userInfo.uid ?? '', fid, t_uid }).catch(() => undefined)
    if (!store.hasLogin) return
    const [showIsCloseComment, showNameless] = await Promise.all([
      may('is_close_comment'),
      may('is_support_reply_nameless'),
    ])
    if (screen.post) Object.assign(screen.post, { showIsCloseComment, showNameless })
  }

  /** Why the reader can't stay; a paid forum is named as well. It waits until the screen is in front. */
  const refused = ref<{ why: string; fid?: Id }>()
  const refuse = (why: string, { fid }: { fid?: Id } = {}) => void (refused.value = { why, fid })
  watch(
    () => shown.value && refused.value,
    (reason) => {
      if (!reason) return
      refused.value = undefined
      void turnAway(reason.why, reason.fid)
    },
  )

  /** Says why the reader is about to leave, and leads them on once it could be read. */
  async function explain(why: string, go: () => unknown, { says = why, time = 1000 } = {}) {
    msg(says, 2000)
    await leave(go, time)
    screen.trouble = why
  }

  /** Sends a reader who may not see the post to where that can change. */
  async function turnAway(why: string, fid?: Id) {
    if (why === '没有访问权限') {
      screen.trouble = why
      routerTo({ url: '/packageA/post-page/no-power' })
    } else if (why === '请先登录' || why === '没有权限访问')
      await explain(why, () => askToSignIn({ delay: 0 }), { says: '请先登录' })
    else if (why === '付费版块内容,购买后查看') {
      const url = route('/packageA/forum-detail/normal', { fid, fromCard: true })
      await explain(why, () => openInPlace(url), {
        time: 1500,
      })
    } else await explain(why, () => historyBack())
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
    const card = provisional(screen)
    const known = postDetail ?? card
    if (!known) return
    if (card) Object.assign(known, marksOn(card))
    if (screen.activityId) showActivity(known as Activity)
    else showPost(known as Post)
    screen.complete = !!postDetail
  }

  onLoad(async (query: PostQuery = {}) => {
    screen.query = query
    screen.pageIndex = parseInt(query.comment ?? '') ? 1 : 0
    const { id = '', scene = '', activityId } = query
    screen.activityId = options.ownScreen ? id : activityId
    if (!screen.activityId) screen.id = parseInt(id) || parseInt(scene) || undefined
    screen.cacheName = screen.activityId ? `post-activity-${screen.activityId}` : `post-${screen.id}`
    restore()
    await onLaunched()
    uni.setNavigationBarTitle({ title: options.title || useInitStore().config.website_name || '内容详情' })
    await reload()
  })

  /** The post's comments, with what has happened here since its record came. */
  function counts(post: Post): Partial<Post> {
    const { commentCount } = screen
    // The cards of questions count what their askers have added, too.
    const written = commentCount - countOf(post)
    return {
      reply_count: countIn(post.reply_count) + written,
      ...(post.type === PostKind.question && { answer_num: commentCount }),
    }
  }

  // What happens to the post, or to who follows its author, in the lists and on the cards above.
  const isThis = (id: Id) => String(id) === String(screen.id)
  useEvent('updatePostStatus', ({ id, ...changed }) => {
    const { post } = screen
    if (post && isThis(id)) screen.commentCount = countOf(Object.assign(post, counts(post), changed))
  })
  useEvent('activityCollected', ({ id, is_collect }) => {
    const { activity } = screen
    if (!activity || String(activity.id) !== String(id) || isOn(activity.is_collect) === isOn(is_collect))
      return
    activity.is_collect = is_collect
    activity.collect = counted(activity.collect, isOn(is_collect))
  })
  useEvent('deleteCallback', ({ id }) => {
    // In front, whoever has deleted it leads on.
    if (isThis(id) && !shown.value) refuse('该帖子已被删除')
  })
  useFollowed(() => [(screen.activity ?? screen.post)?.user ?? []].flat())

  /** Lists that the post stands in count what happened here. */
  function tellLists() {
    const { post } = screen
    if (!post || cameFor === undefined) return
    const { id, is_support, support_count, is_collect, collect_count, view_count, answer, need_pay } = post
    const marked = { is_support, support_count, is_collect, collect_count }
    if (cameFor === store.token) keep({ ...post, ...counts(post) })
    emitEvent('updatePostStatus', { id, ...marked, ...counts(post), view_count, answer, need_pay })
  }

  onUnload(() => {
    tellLists()
    forgetStored('prePostData')
    emitEvent('stop')
  })

  return screen
}
