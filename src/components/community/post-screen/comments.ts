import { reactive, watch } from 'vue'
import { isOwn, isQuestion, isSupplement, ofActivity } from '@/components/community/drel-comment/comment'
import { commentDraft, type Writing } from '@/components/community/drel-comment/draft'
import { LoadStatus, usePagedList } from '@/composables/paged-list'
import { useTask } from '@/composables/task'
import { useStore } from '@/store/index'
import { useInitStore } from '@/store/init'
import { onLaunched } from '@/store/run'
import type { Comment, CommentPage } from '@/types/comment'
import type { Id } from '@/types/common'
import type { Post } from '@/types/post'
import { answerText, listOf, Refused, rowsIn } from '@/util/envelope'
import { isOn } from '@/util/flag'
import { withoutRepeats } from '@/util/format'
import { mayModerate } from '@/util/forum'
import { activityThreadReply } from '@/util/http/activities'
import { isForumAdmin } from '@/util/http/moderation'
import { getThreadRecommend } from '@/util/http/posts'
import { getThreadReply, getThreadReplyByPost } from '@/util/http/replies'
import { normalizePost } from '@/util/post'
import { msg } from '@/util/toast'
import { isSameText } from '@/util/turns'
import { until } from '@/util/until'
import { useFloor } from './floor'
import { isKnown, type PostScreen } from './post-screen'

/** What the comment area of a page shows. */
export type CommentType = 'all' | 'lord' | 'recommend' | 'detail' | 'registered'
export const showsComments = (type: CommentType) => type === 'all' || type === 'lord'

export enum Sort {
  newest = 1,
  popular,
  oldest,
}

interface View {
  type: CommentType
  sort: Sort
}
/** Which comments a view lists, and in which order. */
const wantedBy = ({ type, sort }: View) => `${type === 'lord'} ${sort}`

/** Asks for a page of the comments on a post or an activity; fails when it is refused. */
async function ask(
  screen: PostScreen,
  { type, sort }: View,
  page: number,
  /** of an activity's comments on a page, instead of the usual number */
  limit?: number,
): Promise<CommentPage> {
  const { id = 0, activityId } = screen
  const { data: answer } = activityId
    ? await activityThreadReply({ event_id: activityId, page, limit, type: sort })
    : await getThreadReply({ tid: id, page, type: sort, lord: type === 'lord' ? 1 : 0 })
  if (Number(answer.code) !== 200) {
    // A post that may not be read says so itself.
    if (screen.complete) msg('未知异常，请稍候重试')
    throw new Refused(answerText(answer))
  }
  const list = listOf(answer.data.list as Comment[])
  return { ...answer.data, list: activityId ? ofActivity(list, activityId) : list }
}

/** The counters that come with the answers to a bounty question. */
type Answers = Partial<Omit<CommentPage, 'list'>> & {
  /** without what the asker added */
  answerNum: number
}

function create(screen: PostScreen) {
  const init = useInitStore()
  const store = useStore()

  const floor = useFloor(screen)
  const state = reactive({
    answers: { answerNum: 0 } as Answers,
    /** posts about the same things */
    related: [] as Post[],
    /** the one of them whose action sheet is open */
    managedPost: undefined as { post: Post } | undefined,
    /** the input bar is open */
    writing: undefined as Writing | undefined,
    /** the comment whose action sheet is open, and the viewer's part in it */
    managed: undefined as { comment: Comment; isAdmin: boolean; isOwn: boolean } | undefined,
  })

  /** Before a question is answered, or its onlooker has paid, there is no more than the first answers. */
  function isLocked() {
    const { post, complete } = screen
    if (!isQuestion(post) || !complete) return false
    return !isOn(post?.answer_user?.can_look) || (!isOn(post?.is_me) && isOn(post?.answer?.can_invite_answer))
  }

  /** Asks for a page of comments, and keeps the first one, and what comes with it for the question above them. */
  async function read(view: View, page: number) {
    const answer = await ask(screen, view, page)
    // The post may come after them, and says what they are.
    await until(() => isKnown(screen))
    if (page === 1) store.setPageCache({ name: screen.cacheName, key: 'commentList', value: answer.list })
    if (!isQuestion(screen.post)) return answer
    const { list, ...counters } = answer
    if (page === 1)
      state.answers = {
        ...counters,
        answerNum: Number(counters.totalCount) - (counters.authorAnswerCount ?? 0),
      }
    // What the asker added stands anywhere among the answers, in each order elsewhere: here the newest is first.
    screen.supplements = isOn(state.answers.show_author_list)
      ? withoutRepeats([...list.filter(isSupplement), ...screen.supplements]).sort(
          (one, other) => Number(other.id) - Number(one.id),
        )
      : []
    return answer
  }

  /** Both pages of the screen begin with the same comments, which are asked for once. */
  const onTheirWay = new Map<string, Promise<CommentPage>>()
  function readFirst(view: View) {
    const wanted = wantedBy(view)
    const asked = onTheirWay.get(wanted)
    if (asked) return asked
    const answer = read(view, 1).finally(() => onTheirWay.get(wanted) === answer && onTheirWay.delete(wanted))
    onTheirWay.set(wanted, answer)
    return answer
  }

  function createPage(type: CommentType) {
    const view = reactive({
      type,
      sort: Sort.newest,
      /** stands before the others when all are shown */
      first: undefined as Comment | undefined,
    })
    let total = 0
    /** what the feed holds */
    let held = ''

    async function load(page: number) {
      if (page === 1) held = wantedBy(view)
      const { list, totalCount } = await (page === 1 ? readFirst(view) : read(view, page))
      if (page === 1) total = Number(totalCount)
      return list.map(asShown)
    }
    const feed = usePagedList(load, {
      isLast: (next, all) =>
        !next.length || isLocked() || all.length - (state.answers.authorAnswerCount ?? 0) >= total,
    })

    // What was paid for, here or elsewhere, comes anew.
    watch(isLocked, (locked) => locked || void feed.renew())

    const isHeld = () => held === wantedBy(view) && feed.status !== LoadStatus.failed

    return { view, feed, isHeld }
  }

  const isDetail = !!screen.activityId && !screen.query.comment_id
  const pages = [createPage(isDetail ? 'detail' : 'all')]
  if (!screen.hasOnePage) pages.push(createPage('all'))

  /** Finds null where there is no such comment any more, and nothing where that can't be told. */
  async function fetchOne(id: Id): Promise<Comment | null | undefined> {
    try {
      const { code, data } = (await getThreadReplyByPost({ post_id: id })).data
      if (Number(code) !== 200) return undefined
      return data.list[0] ?? null
    } catch {
      return undefined
    }
  }

  /** The records that show a comment: each page may have its own. */
  const shownAs = (id: Id): Comment[] =>
    pages
      .flatMap(({ view, feed }) => [view.first, ...feed.items])
      .filter((comment): comment is Comment => comment?.id === id)

  /** One record for a comment, wherever the screen shows it: who likes it in one place sees that in the others. */
  function asShown(comment: Comment): Comment {
    const [shown] = shownAs(comment.id)
    return shown ? Object.assign(shown, comment) : comment
  }

  /** Those that are on their way are old already. */
  function reload() {
    onTheirWay.clear()
    return Promise.all(pages.filter(({ view }) => showsComments(view.type)).map(({ feed }) => feed.reload()))
  }

  /** Opens the input bar for the post itself, or for a comment on it. */
  function write(comment?: Comment) {
    if (store.checkLogin()) state.writing = { comment, draft: commentDraft(screen.cacheName, comment?.id) }
  }

  /** Whether the viewer moderates the forum; nothing when the back-end doesn't say. */
  async function isModerator(): Promise<boolean | undefined> {
    // On its own screen an activity belongs to no forum.
    if (screen.ownScreen) return false
    const fid = screen.post?.fid ?? screen.activity?.forum?.id ?? 0
    const { data: answer } = await isForumAdmin({ fid })
    return answer.msg === 'ok' ? mayModerate(answer.data) : undefined
  }

  const task = useTask()
  /** Opens the action sheet of a comment, or of a reply in the open floor. */
  const manage = (comment: Comment, isInside = false) =>
    task.run(async () => {
      const isAdmin = await isModerator()
      if (isAdmin === undefined) return
      comment.isInside = isInside
      state.managed = { comment, isAdmin, isOwn: isOwn(comment, store.userInfo) }
    }, '')

  async function show({ view, feed, isHeld }: CommentsPage, change: Partial<View>) {
    Object.assign(view, change)
    if (!showsComments(view.type) || isHeld()) return
    await feed.reload()
    // What is still there belongs to the view before.
    if (feed.status === LoadStatus.failed) feed.items = []
  }

  /** After a comment on the post was accepted: its writer finds it at the top, whatever the order. */
  async function added(content: string) {
    // What the asker adds to a question is no answer.
    if (!isQuestion(screen.post) || !isOn(screen.post?.is_me)) screen.commentCount++
    const reloading = reload()
    const newest = await readFirst({ type: 'all', sort: Sort.newest }).catch(() => undefined)
    await reloading
    const isNew = (comment: Comment) => isOwn(comment, store.userInfo) && isSameText(comment.content, content)
    const comment = newest?.list.find(isNew)
    for (const { view } of pages) view.first = comment
  }

  /** Single comments on an activity can't be asked for: all come anew, and nobody loses their place among them. */
  async function renewShown({ view, feed }: CommentsPage) {
    const { length } = feed.items
    const answer = await ask(screen, view, 1, length).catch(() => undefined)
    // Whoever has read on meanwhile keeps what came after them.
    if (answer) feed.items = withoutRepeats([...answer.list.map(asShown), ...feed.items.slice(length)])
  }

  /** After a reply was accepted or deleted: the comment above it shows its present replies, and so does its floor. */
  async function changed(id: Id, change: 1 | -1) {
    screen.commentCount += change
    if (floor.isOpen && floor.comment?.id === id) void floor.renew(change)
    if (screen.ownScreen) return renewShown(pages[0])
    const fresh = screen.activityId ? undefined : await fetchOne(id)
    if (fresh) for (const comment of shownAs(id)) Object.assign(comment, fresh)
    else await reload()
  }

  /** After a comment was deleted, or what the asker had added to a question. */
  function removed({ id }: Pick<Comment, 'id'>) {
    const isGone = (comment: Comment) => comment.id === id
    if (!screen.supplements.some(isGone)) screen.commentCount--
    screen.supplements = screen.supplements.filter((comment) => !isGone(comment))
    for (const { view, feed } of pages) {
      void feed.remove(isGone)
      if (view.first?.id === id) view.first = undefined
    }
    if (floor.comment?.id === id) floor.close()
    msg('删除成功')
  }

  /** The comment that a message leads to stands first among the comments alone, or opens with its replies. */
  async function findAsked() {
    const { comment_id, isReply } = screen.query
    if (!comment_id || !screen.id || !store.hasLogin) return
    const comment = await fetchOne(comment_id)
    if (comment === null) msg('该评论已被删除')
    if (!comment) return
    pages[pages.length - 1].view.first = comment
    if (Number(isReply) === 1) floor.open(comment)
  }

  const usualSort = (): Sort =>
    screen.sort ?? (parseInt(String(init.config.reply_default_sort)) || Sort.newest)

  async function start() {
    for (const { feed } of pages) feed.status = LoadStatus.loading
    const { commentList } = store.getPageCache<{ commentList?: Comment[] }>(screen.cacheName) ?? {}
    if (commentList) for (const { feed } of pages) feed.items = [...commentList]

    await onLaunched()
    const sort = usualSort()
    for (const { view } of pages) view.sort = sort
    const load = () => {
      void findAsked()
      return Promise.all(pages.map(({ feed }) => feed.reload()))
    }
    await load()
    if (!isKnown(screen)) {
      // Who couldn't see the post couldn't see them either.
      await until(() => isKnown(screen))
      await load()
    }

    // Comments don't wait long for the site's settings: who has chosen an order meanwhile keeps it.
    await until(() => init.isKnown)
    if (usualSort() !== sort)
      for (const page of pages) if (page.view.sort === sort) void show(page, { sort: usualSort() })
    if (screen.id && init.getHaveEmpower('fulltext_search'))
      state.related = rowsIn(await getThreadRecommend({ id: screen.id }), normalizePost)
  }
  void start().catch(() => undefined)

  return Object.assign(state, { pages, floor, reload, write, manage, show, added, changed, removed })
}

/** What a page lists. The comment that stands first may have come anew with the others since. */
export function pageComments({ view, feed }: CommentsPage): Comment[] {
  const { first, type } = view
  if (!first || type !== 'all') return feed.items
  return withoutRepeats([feed.items.find(({ id }) => id === first.id) ?? first, ...feed.items])
}

type Comments = ReturnType<typeof create>
type CommentsPage = Comments['pages'][number]

const ofScreen = new WeakMap<PostScreen, Comments>()

/**
 * The comments of a post or activity, which the parts of its screen share. They load as soon as somebody asks: from
 * `onLoad` on it is known whose they are.
 */
export function commentsOf(screen: PostScreen): Comments {
  const comments = ofScreen.get(screen) ?? create(screen)
  ofScreen.set(screen, comments)
  return comments
}
