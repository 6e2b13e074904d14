import { createPinia, setActivePinia } from 'pinia'
import { reactive } from 'vue'
import { beforeEach, describe, expect, it, vi } from 'vitest'
import {
  addressOf,
  commentsShownTo,
  invitation,
  isOwn,
  labelOf,
  picturesOf,
  replyWord,
} from '@/components/community/drel-comment/comment'
import { clearDraft, commentDraft, sendValue } from '@/components/community/drel-comment/draft'
import { useCommentSending } from '@/components/community/drel-comment/sending'
import { LoadStatus } from '@/composables/paged-list'
import { stateOf, tabsOf } from '@/components/community/post-screen/comment-area'
import { commentsOf, pageComments, Sort } from '@/components/community/post-screen/comments'
import type { PostScreen } from '@/components/community/post-screen/post-screen'
import { useStore } from '@/store'
import { useInitStore } from '@/store/init'
import { userName } from '@/store/names'
import { useRunStore } from '@/store/run'
import type { Comment } from '@/types/comment'
import type { Post } from '@/types/post'
import type { User } from '@/types/user'
import { formaNum } from '@/util/format'
import { fakePhone } from './uni'

let phone: ReturnType<typeof fakePhone>
beforeEach(() => {
  setActivePinia(createPinia())
  phone = fakePhone()
  useRunStore().launched = true
  useInitStore().setInitConfig({
    open_list: ['nameless_name'],
    organization_set_data: { organization_show_nickname: 1, organization_show_post: 0 },
  })
  Object.assign(useStore(), { hasLogin: true, userInfo: { uid: 1 } })
})

const member = (uid: number, more: object = {}) => ({ uid, nickname: `N${uid}`, avatar: '', ...more }) as User
const comment = (id: number, more: Partial<Comment> = {}): Comment => ({
  id,
  tid: 5,
  author_uid: 2,
  user: member(2),
  nameless_id: 0,
  content: `C${id}`,
  ...more,
})
const post = (more: Partial<Post> = {}) => ({ id: 5, type: 1, is_close_comment: 1, ...more }) as Post
const question = (more: Partial<Post> = {}) => post({ type: 12, user: member(9), ...more })

describe('a comment', () => {
  it.each<[string, Partial<Comment>]>([
    ['N2', {}],
    ['N2(R)', { user: member(2, { is_show_dep: 1, real_name: 'R' }) }],
    ['N2', { user: member(2, { is_show_dep: 1, real_name: 'R' }), nameless_id: 4 }],
    ['N2', { user: member(2, { is_show_dep: 1, real_name: '' }) }],
    ['该用户已被删除', { user: undefined }],
    ['该用户已被删除', { user: member(2, { nickname: '' }) }],
  ])('is signed %s', (name, more) => expect(userName(comment(1, more))).toBe(name))

  it('is known as anonymous only to the one who wrote it', () => {
    expect(isOwn(comment(1), member(2))).toBe(true)
    expect(isOwn(comment(1, { nameless_id: 4 }), member(2))).toBe(false)
    expect(isOwn(comment(1, { nameless_id: 4, is_postReply_author: 1 }), member(7))).toBe(true)
    expect(isOwn(comment(1, { user: undefined }), {})).toBe(false)
  })

  it.each([
    [['a'], ['a']],
    ['["a","b"]', ['a', 'b']],
    ['', []],
    ['[', []],
    [undefined, []],
  ])('with the pictures %j has %j', (sent, pictures) =>
    expect(picturesOf(comment(1, { image_artwork_master: sent }))).toEqual(pictures),
  )

  it('is answered as long as a question is open', () => {
    const words = (more: Partial<Post>) => replyWord(question({ accept_answer_id: 0, ...more }))
    expect(words({ is_me: 1 })).toBe('追问')
    expect(words({ answer_user: { can_answer: 1 } })).toBe('追答')
    expect(words({ is_me: 1, accept_answer_id: 3 })).toBe('回复')
    expect(replyWord(post({ is_me: 1 }))).toBe('回复')
  })

  it('says in a floor whom it answers, or who asks', () => {
    const reply = comment(2, { to_user: member(3, { real_name: 'R', is_show_dep: 1 }) })
    expect(labelOf(reply, post(), false)).toBe('@N3:')
    expect(labelOf(reply, post(), true)).toBe('@N3(R):')
    expect(labelOf(comment(2), post(), false)).toBe('')
    expect(labelOf(comment(2, { user: member(9) }), question(), false)).toBe('追问:')
    expect(labelOf(comment(2), question(), false)).toBe('追答:')
  })

  it('goes to the author, a writer, or a reply below a comment', () => {
    const [floor, reply] = [comment(7, { author_uid: 2 }), comment(8, { author_uid: 3 })]
    expect(addressOf({}, 9)).toEqual({ to_reply_uid: 9, to_reply_id: 0 })
    expect(addressOf({ comment: floor }, 9)).toEqual({ to_reply_uid: 2, to_reply_id: 7 })
    expect(addressOf({ comment: floor, reply }, 9)).toEqual({
      to_reply_uid: 3,
      to_reply_id: 7,
      to_reply_second_id: 8,
    })
  })
})

describe('the comment area', () => {
  const list = [comment(1), comment(2, { commentType: 'author' }), comment(3)]
  const ids = (comments: Comment[]) => comments.map(({ id }) => id)

  it('shows visitors one comment, and every answer', () => {
    expect(ids(commentsShownTo(true, list, post()))).toEqual([1, 2, 3])
    expect(ids(commentsShownTo(false, list, post()))).toEqual([1])
    expect(ids(commentsShownTo(false, list, question()))).toEqual([1, 3])
  })

  it.each([
    [post(), 4, 3, '全部评论 只看楼主 相关内容'],
    [post(), 4, 2, '全部评论 只看楼主'],
    [question(), 4, 9, '全部回答'],
    [undefined, 4, 9, '活动详情 全部评论 已报名'],
  ])('has the tabs that %o needs', (subject, related, count, names) =>
    expect(
      tabsOf(subject, related, count)
        .map(({ name }) => name)
        .join(' '),
    ).toBe(names),
  )

  const { ended, empty, loading, failed } = LoadStatus
  const open = { can_look: 1 } as const
  it.each<[string, Partial<Parameters<typeof stateOf>[0]>]>([
    ['line', { status: loading, comments: [] }],
    ['line', { status: failed, comments: [] }],
    ['line', {}],
    ['快来发布第一条评论吧', { status: empty, comments: [] }],
    ['楼主还没有评论过', { status: empty, comments: [], type: 'lord' }],
    ['评论已关闭', { status: empty, comments: [], post: post({ is_close_comment: 0 }) }],
    ['line', { post: post({ is_close_comment: 0 }) }],
    ['快来发布第一条评论吧', { status: empty, comments: [], post: undefined }],
    [
      '该问题还未采纳任何回答，暂时无法查看他人回答',
      { status: empty, comments: [], post: question({ answer_user: open }), answerNum: 0 },
    ],
    ['line', { status: empty, comments: [], post: question({ is_me: 1 }), answerNum: 0 }],
    ['line', { post: question({ answer_user: open }), answerNum: 0 }],
    ['该问题未开启围观，无法查看', { post: question({ answer_user: { look: { pay_type: 0 } } }) }],
    ['line', { post: question({ answer_user: { look: { pay_type: 0 } } }), viewer: member(2) }],
    ['line', { post: question({ answer_user: { look: { pay_type: 2 } } }) }],
    [
      '支付围观费用后，可查看回答',
      { status: empty, comments: [], post: question({ answer_user: { look: { pay_type: 2 } } }) },
    ],
    ['line', { post: question({ answer_user: { ...open, look: { pay_type: 0 } } }) }],
  ])('ends with "%s" for %o', (text, area) => {
    const usual = { post: post(), comments: [comment(1)], status: ended, type: 'all' as const }
    const state = stateOf({ ...usual, answerNum: 2, viewer: member(1), ...area })
    expect(state === 'line' ? state : state.text).toBe(text)
  })

  it.each([
    [post(), 'T', 'T', true],
    [post(), '', '我有话要说...', true],
    [post({ is_close_comment: 0 }), 'T', '评论已关闭', false],
    [question({ is_close_comment: 0 }), 'T', '发表回答', true],
    [question({ is_me: 1 }), 'T', '问题补充', true],
    [undefined, 'T', '评论', true],
  ])('invites to write under %o', (subject, tips, text, isOpen) =>
    expect(invitation(subject, tips)).toEqual({ text, open: isOpen }),
  )

  it('counts in thousands', () => {
    const counts = [undefined, '0', 999, 1000, 1500, 9999, 10000, '99999', 100000, '1.2W', '12,345', '99+']
    expect(counts.map(formaNum)).toEqual('0 0 999 1.0K 1.5K 10.0K 1.0W 10.0W 10.0W 1.2W 1.2W 99'.split(' '))
  })
})

const refused = { msg: 'error', data: { info: 'W', is_ai: 1 } } as const

describe('what somebody writes', () => {
  it('waits for them, under what it was about', () => {
    commentDraft('post-5').value = 'A'
    commentDraft('post-5', 7).value = 'B'
    expect([
      commentDraft('post-5').value,
      commentDraft('post-5', 7).value,
      commentDraft('post-5', 8).value,
    ]).toEqual(['A', 'B', ''])
    useStore().userInfo = { uid: 2 }
    expect(commentDraft('post-5').value).toBe('')
  })

  it('goes out with the pictures shown and the people chosen', () => {
    const draft = commentDraft('post-6')
    expect(sendValue(draft)).toMatchObject({ uploadList: '', is_at: 0 })
    draft.img = ['a', 'b'].map((path) => ({ filePath: `blob:${path}`, progress: 100, src: { path } }))
    draft.at_user = [member(3), member(4)]
    const sent = sendValue(draft)
    expect(sent).toMatchObject({
      uploadList: '["a","b"]',
      is_at: 1,
      at_user_list: '3,4',
      at_department_list: '',
    })
  })

  it('goes once an answer accepts it, unless it has grown meanwhile', () => {
    const draft = commentDraft('post-7')
    draft.value = 'A'
    const sent = sendValue(draft)
    draft.value = 'AB'
    clearDraft(draft, sent)
    expect(draft.value).toBe('AB')
    clearDraft(draft, sendValue(draft))
    expect(draft.value).toBe('')
  })

  it('is sent once however often somebody taps, and anonymously only where that is allowed', async () => {
    const { send } = useCommentSending()
    const written = { ...sendValue(commentDraft('post-8')), value: 'A', nameLess: 1 as const }
    const place = { thread_id: 5, author: 9, target: {} }
    const allowed = post({ is_support_reply_nameless: 1 })
    const accepted = vi.fn()
    await Promise.all([1, 2].map(() => send(written, { ...place, post: allowed }, accepted)))
    expect(accepted).toHaveBeenCalledOnce()
    await send(written, { ...place, post: question({ is_support_reply_nameless: 1 }) }, accepted)
    expect(phone.sent.map(({ data }) => data.is_nameless)).toEqual([1, 0])
  })

  it.each([
    ['accepted once people may review it', true, { msg: 'ok' }, 1],
    ['kept when even that is refused', true, refused, 0],
    ['kept when its writer rather changes it', false, { msg: 'ok' }, 0],
  ] as const)('is, when the audit refuses it, %s', async (_, confirms, answer, times) => {
    useInitStore().setInitConfig({ artificial_audit: '1' })
    phone.confirms = confirms
    phone.answer = ({ data }) => (data.artificial ? answer : refused)
    const { send, sending } = useCommentSending()
    const accepted = vi.fn()
    const written = { ...sendValue(commentDraft('post-9')), value: 'A' }
    await send(written, { thread_id: 5, target: {}, review: true }, accepted)
    await vi.waitFor(() => expect(sending.value).toBe(false))
    expect(phone.sent.map(({ data }) => data.artificial)).toEqual(confirms ? [undefined, 1] : [undefined])
    expect(accepted).toHaveBeenCalledTimes(times)
  })

  it('can be sent again when no answer came', async () => {
    phone.status = 0
    const { send, sending } = useCommentSending()
    const accepted = vi.fn()
    await send({ ...sendValue(commentDraft('post-9')), value: 'A' }, { thread_id: 5, target: {} }, accepted)
    expect([sending.value, accepted.mock.calls]).toEqual([false, []])
  })
})

describe('the comments of a screen', () => {
  const screenOf = (subject: Post) =>
    reactive({
      id: 5,
      query: {},
      cacheName: 'post-5',
      complete: true,
      post: subject,
      commentCount: 12,
      supplements: [],
    }) as unknown as PostScreen

  /** A back-end with so many comments, ten a page. */
  const hold = (all: Comment[], more: object = {}) =>
    (phone.answer = ({ url, data }) => {
      if (!url.endsWith('threadReply')) return { msg: 'ok', data: {} }
      const from = (Number(data.page) - 1) * 10
      const list = structuredClone(all.slice(from, from + 10))
      return { code: 200, msg: 'ok', data: { list, totalCount: all.length, ...more } }
    })
  const many = (count: number) => Array.from({ length: count }, (_, index) => comment(index + 1))
  const asked = () => phone.sent.filter(({ url }) => url.endsWith('threadReply')).map(({ data }) => data)
  const settled = (comments: ReturnType<typeof commentsOf>) =>
    vi.waitFor(() => expect(comments.pages.map(({ feed }) => feed.status)).not.toContain(LoadStatus.loading))

  it('are asked for once for both pages, and end with the last', async () => {
    useInitStore().setInitConfig({ reply_default_sort: '2' })
    hold(many(20))
    const comments = commentsOf(screenOf(post()))
    await settled(comments)
    expect(asked()).toEqual([{ tid: 5, page: 1, type: Sort.popular, lord: 0 }])

    const [{ feed }, other] = comments.pages
    await feed.loadMore()
    expect([feed.items.length, feed.status]).toEqual([20, LoadStatus.ended])
    expect(other.feed.items).toHaveLength(10)
    await comments.show(other, { type: 'lord' })
    expect(asked().pop()).toMatchObject({ page: 1, lord: 1 })
  })

  it('take the site’s order also where its settings come late, unless their reader has chosen one', async () => {
    const init = useInitStore()
    hold(many(20))
    const [patient, choosy] = [6, 7].map((id) => commentsOf({ ...screenOf(post()), id } as PostScreen))
    await Promise.all([settled(patient), settled(choosy)])
    for (const page of choosy.pages) await choosy.show(page, { sort: Sort.oldest })
    init.setInitConfig({ reply_default_sort: '2', open_list: ['fulltext_search'] })
    init.isKnown = true
    await vi.waitFor(() => expect(phone.sent.filter(({ url }) => /recommend/i.test(url))).toHaveLength(2))
    const sorts = (comments: typeof patient) => comments.pages.map(({ view }) => view.sort)
    expect([sorts(patient), sorts(choosy)]).toEqual([
      [Sort.popular, Sort.popular],
      [Sort.oldest, Sort.oldest],
    ])
    expect(asked().at(-1)).toMatchObject({ tid: 6, type: Sort.popular })
  })

  it('on an activity stay as many when one is answered, also when nobody tells which', async () => {
    const all = many(60)
    phone.answer = ({ data }) => {
      const [page, limit = 20] = [Number(data.page), Number(data.limit)]
      const list = structuredClone(all.slice((page - 1) * limit, page * limit))
      const answer = { code: 200, msg: 'ok', data: { list, totalCount: all.length } }
      return limit === 40 ? new Promise((resolve) => setTimeout(resolve, 50, answer)) : answer
    }
    const screen = {
      ...screenOf(post()),
      id: undefined,
      post: undefined,
      activityId: 7,
      activity: { id: 7, title: '' },
      ownScreen: true,
    }
    const comments = commentsOf(reactive({ ...screen, hasOnePage: true }))
    await settled(comments)
    const [{ feed }] = comments.pages
    await feed.loadMore()
    // The reader goes on before they have come anew.
    await Promise.all([comments.changed(31, 1), feed.loadMore()])
    expect(feed.items).toHaveLength(60)
    all[50].comment_count = 1
    await comments.changed(51, 1)
    expect([feed.items.length, feed.items[50].comment_count]).toEqual([60, 1])
    phone.status = 0
    await comments.changed(51, 1)
    expect(feed.items).toHaveLength(60)
  })

  it('leave out of the count what the asker added', async () => {
    const answers = [...many(4), comment(5, { commentType: 'author' }), comment(6, { commentType: 'author' })]
    hold(answers, { totalCount: 4, authorAnswerCount: 2, show_author_list: 1 })
    const screen = screenOf(question({ answer_user: { can_look: 1 } }))
    const comments = commentsOf(screen)
    await settled(comments)
    expect(comments.pages[0].feed.status).toBe(LoadStatus.ended)
    expect(comments.answers.answerNum).toBe(2)
    expect(screen.supplements.map(({ id }) => id)).toEqual([6, 5])

    comments.removed({ id: 5 })
    expect(screen.commentCount).toBe(12)
    Object.assign(screen.post ?? {}, { is_me: 1 })
    await comments.added('Mine')
    expect(screen.commentCount).toBe(12)
    comments.removed({ id: 1 })
    expect(screen.commentCount).toBe(11)
  })

  it('begin with what was just written, wherever it is sorted', async () => {
    const all = many(30)
    hold(all)
    const comments = commentsOf(screenOf(post()))
    await settled(comments)
    const own = comment(99, { user: member(1), content: 'Mine' })
    phone.answer = ({ data }) => ({
      code: 200,
      msg: 'ok',
      data: {
        list: data.type === Sort.newest ? [own, ...all.slice(0, 9)] : all.slice(0, 10),
        totalCount: 31,
      },
    })
    await comments.added('Mine')
    for (const page of comments.pages)
      expect(pageComments(page).filter(({ id }) => id === 99)).toHaveLength(1)
    expect(pageComments(comments.pages[0])[0].id).toBe(99)
  })
})
