/*
 * Checks the rules behind a post's screen: where refusals and links lead, which pictures, text and
 * prices show, and what the buttons of activities and questionnaires say. The first group runs the
 * whole composable against a faked phone, so its order counts: timers, phone, answer and stores
 * are ready before usePost starts, and the load handler is called afterwards. The other groups
 * pass small records straight to functions and compare what comes back. Their helpers build the
 * least record that the types accept and lay a case's own fields over it.
 */
import { onLoad } from '@dcloudio/uni-app'
import { createPinia, setActivePinia } from 'pinia'
import { effectScope } from 'vue'
import { describe, expect, test, vi } from 'vitest'
import { previewOf } from '@/components/community/post-list-item/attachment-preview'
import { videoCover } from '@/components/media/video-player/cover'
import { goalOf } from '@/components/community/post-screen/content-links'
import { videoHeight, videoHeightAt } from '@/packageA/post-page/page-scroll'
import { usePost } from '@/components/community/post-screen/post'
import {
  bodyHtml,
  coverOf,
  payOffer,
  picturesAt,
  swiperHeight,
  textShown,
} from '@/components/community/post-screen/post-parts'
import {
  activityFacts,
  answerButton,
  enrolButton,
  feeOf,
  questionnaireFacts,
} from '@/components/community/post-screen/section-facts'
import type { Activity } from '@/types/activity'
import type { PricePlan } from '@/types/mall'
import { PostKind, type Post, type Questionnaire } from '@/types/post'
import { useRunStore } from '@/store/run'
import { fakePhone } from './uni'

/**
 * The given fields are spread last, so a case can replace even the id and the type, as the
 * questions further down do.
 */
const post = (fields: Partial<Post> = {}): Post => ({ id: 1, type: PostKind.post, ...fields })

describe('a reader who is refused', () => {
  /** Opens post 5 from the feed, and maybe another screen before anything else happens. */
  async function read(answer: object, { goesOn = false } = {}) {
    // Timers are faked before the screen exists, so every delay that it starts runs on the test's
    // clock and three seconds pass at once.
    vi.useFakeTimers()
    const phone = fakePhone()
    phone.answer = answer
    // Nothing navigates to the post here, so its screen is put on the stack by hand.
    phone.screens.push({ route: 'packageA/post-page/post-page', options: { id: '5' } })
    setActivePinia(createPinia())
    // The store is fetched after the new Pinia has become active; earlier it would belong to the
    // Pinia of the case before, and state would leak between cases.
    useRunStore().launched = true

    // An effect scope gives the composable's watchers and computed values an owner without
    // mounting a component. The type of run allows undefined, hence the optional chaining on
    // screen below.
    const screen = effectScope().run(usePost)
    // No page lifecycle runs here, so the handler that was last registered with the mocked onLoad
    // is called directly. The id is a string, as page options are.
    vi.mocked(onLoad).mock.lastCall?.[0]({ id: '5' })
    // These 100 ms let the answer arrive. A reader who goes on does so between this step and the
    // next 3000 ms, in which a delayed navigation would still fire. The async variant also lets
    // promises settle between timers.
    await vi.advanceTimersByTimeAsync(100)
    if (goesOn) phone.screens.push({ route: 'packageA/ucard/ucard', options: { id: '1001' } })
    await vi.advanceTimersByTimeAsync(3000)
    vi.useRealTimers()
    return { phone, screen }
  }
  // A refusal carries its reason in data.info. Further fields lie beside it, such as the fid that
  // ends up in the forum's address.
  const refused = (info: string, more = {}) => ({ msg: 'error', data: { info, ...more } })

  // The first column is both the title and the trouble that is expected, the last one the log of
  // navigations. The two rows with msg "ok" bring no post either: null sends the reader back,
  // while an empty object gets another text and leaves them where they are.
  test.each([
    ['请先登录', refused('请先登录'), ['navigateTo /user/login-reg/ophonelogin']],
    ['没有访问权限', refused('没有访问权限'), ['navigateTo /packageA/post-page/no-power']],
    [
      '付费版块内容,购买后查看',
      refused('付费版块内容,购买后查看', { fid: 9 }),
      ['redirectTo /packageA/forum-detail/normal?fid=9&fromCard=true'],
    ],
    ['作者已隐藏', refused('作者已隐藏'), ['navigateBack']],
    ['该帖子已被删除', { msg: 'ok', data: null }, ['navigateBack']],
    ['内容审核中或已删除', { msg: 'ok', data: {} }, []],
  ])('%s', async (text, answer, opened) => {
    const { phone, screen } = await read(answer)
    expect(screen?.trouble).toBe(text)
    expect(phone.opened).toEqual(opened)
  })

  // The same refusal leads back in the table above. Here another screen lies on top by the time
  // the delay ends, and going back would close that one instead of the post.
  test('stays on the screen that they have opened since', async () => {
    const { phone } = await read(refused('作者已隐藏'), { goesOn: true })
    expect(phone.opened).toEqual([])
  })
})

describe('links in a post', () => {
  const ours = 'https://home.example/#/'
  // The list names addresses that open without a question. They count as a whole: the guide itself
  // opens, the guide with "?next=x" behind it asks.
  const goal = (link: string) => goalOf(link, ours, ['https://friend.example/guide'])

  test.each([
    ['https://home.example/#/packageA/post-page/post-page?id=12&h5guide=1', 'post'],
    ['https://home.example/about', 'open'],
    ['home.example/about', 'open'],
    ['https://friend.example/guide', 'open'],
    ['https://friend.example/guide?next=x', 'ask'],
    ['https://home.example.evil.com/', 'ask'],
    ['https://home.example@evil.com/', 'ask'],
    ['https://evil.com/?home.example', 'ask'],
    ['https://evil.com\\@home.example/', 'ask'],
    ['//evil.com', 'ask'],
    ['https:///evil.com', 'ask'],
    ['javascript:alert(1)', undefined],
    ['file:///etc/passwd', undefined],
    ['tel:+86 138-0000-0001', 'phone'],
    ['tel:*21*13800000009%23', undefined],
    ['mailto:lin@example.com?body=x', 'mail'],
    ['/local', undefined],
    ['', undefined],
  ])('%s', (link, expected) => {
    const found = goal(link)
    // Both "open" and "ask" are goals of the kind "web", told apart by asks. Other goals are named
    // by their kind, and a link without a goal gives undefined.
    expect(found?.to === 'web' ? (found.asks ? 'ask' : 'open') : found?.to).toBe(expected)
  })

  test('only web pages and our own screens are ever opened', () => {
    expect(goal('home.example/about')?.url).toBe('https://home.example/about')
    // One of our own links loses everything up to "#/" and becomes a path inside the app. Of its
    // query activityId stays and code is dropped.
    expect(goal(`${ours}packageA/post-page/post-page?activityId=7&code=x`)?.url).toBe(
      '/packageA/post-page/post-page?activityId=7',
    )
    // U+202E turns the direction of the text after it, which would make the address read
    // differently from where it leads. It comes out as its three UTF-8 bytes, percent-encoded.
    expect(goal('https://evil.com/\u202egnp.bank')?.url).toBe('https://evil.com/%E2%80%AEgnp.bank')
  })
})

describe('what a post shows', () => {
  // The rows with a picture share this one, so that a different place can come only from the other
  // fields.
  const image = [{ image: 'a.jpg' }]

  // Articles are judged by their time against editor_end_time, which is 100: 200 is later and
  // gives no place, 50 is earlier and gives the grid. The time may also be a text; the one from
  // December 1969 lies before the epoch in every time zone, so it counts as earlier too. For short
  // posts cover_show chooses between top and grid.
  test.each<[string, Partial<Post>, 0 | 1, 'top' | 'grid' | undefined]>([
    ['a short post', { is_weibo: 1, image }, 0, 'top'],
    ['a short post where pictures follow the text', { is_weibo: 1, image }, 1, 'grid'],
    ['a short post of the PC site', { is_weibo: 1, from: 'pc', image }, 0, undefined],
    ['an announcement', { is_weibo: 1, is_announce: 1, image }, 0, undefined],
    ['an article', { image, create_new_time: 200 }, 1, undefined],
    ['an article from before the editor', { image, create_new_time: 50 }, 1, 'grid'],
    ['one whose time is a text', { image, create_new_time: '1969-12-24 20:00:00' }, 1, 'grid'],
    ['the same of the back office', { image, create_new_time: 50, from: 'HouTai' }, 1, undefined],
    ['a question', { type: PostKind.question, image }, 0, 'grid'],
    ['a question without pictures', { type: PostKind.question, image: [] }, 0, undefined],
  ])('pictures of %s', (_, fields, cover_show, place) => {
    expect(
      picturesAt(post(fields), { community: { forum_name: '版块', cover_show }, editor_end_time: 100 }),
    ).toBe(place)
  })

  // A square gets 352.5. In proportion the wide picture would get 176.25 and the high one 705, but
  // they stop at 235 and 470, two thirds and four thirds of the square. Without a size a picture
  // counts as square.
  test.each([
    [{ width: 100, height: 100 }, 352.5],
    [{ width: 200, height: 100 }, 235],
    [{ width: 100, height: 200 }, 470],
    [{}, 352.5],
  ])('pictures of the size %o', (size, height) => {
    expect(swiperHeight({ image: 'a.jpg', ...size })).toBe(height)
  })

  test('the cover of an article, a questionnaire and an activity', () => {
    const question: Questionnaire = { id: 2, title: '', image: 'q.jpg', cover_mode: 'left_and_right' }
    expect(coverOf(post({ cover: 'a.jpg' }))).toEqual({ src: 'a.jpg', shape: 9 / 16 })
    expect(coverOf(post({ cover: 'a.jpg', is_weibo: 1 }))).toBeUndefined()
    // With a questionnaire attached its picture wins over the post's own cover, and the shape
    // changes from 9:16 to 3:4.
    expect(coverOf(post({ cover: 'a.jpg', qid: 2, question }))).toEqual({ src: 'q.jpg', shape: 3 / 4 })
    // An activity is passed beside the post and has a cover even where there is no post.
    expect(coverOf(undefined, { id: 3, title: '', cover: 'e.jpg' })).toEqual({ src: 'e.jpg', shape: 3 / 4 })
  })

  // need_pay comes first: without it the whole text shows, whatever pay_set says. Where the text
  // is for sale, a content_rate of 30 leaves its start and 0 leaves nothing. If only the files
  // cost something, the rate has no effect.
  test.each<[string, Partial<Post>, 'all' | 'start' | 'none']>([
    ['free', { pay_set: { content_pay: 1, content_rate: 30 } }, 'all'],
    ['for sale, a third of it free', { need_pay: 1, pay_set: { content_pay: 1, content_rate: 30 } }, 'start'],
    ['for sale', { need_pay: 1, pay_set: { content_pay: 1, content_rate: 0 } }, 'none'],
    ['free beside paid files', { need_pay: 1, pay_set: { file_pay: 1, content_rate: 0 } }, 'all'],
  ])('a text that is %s', (_, fields, shown) => {
    expect(textShown(post(fields))).toBe(shown)
  })

  test('what can be bought, with what, and on which phone', () => {
    const names = { com_thread_pay_score_name: '积分', token_name: '乡币' }
    const file = [{ id: 1, name: 'a.pdf', size: 1, url: '' }]
    // The kind of payment may arrive as a number or as a string, and both forms occur below. Text
    // and files are both present and both paid, which is why the offers name the two together.
    const paid = (pay_type: number | string) =>
      post({
        need_pay: 1,
        content: 'x',
        file,
        pay_set: { pay_type, pay_amount: 6, content_pay: 1, file_pay: 1 },
      })
    expect(payOffer(paid(0), names, false)).toBe('支付￥ 6 元解锁全部付费内容和附件')
    expect(payOffer(paid('1'), names, false)).toBe('支付 6 积分解锁全部付费内容和附件')
    expect(payOffer(paid('2'), names, true)).toBe('支付 6 乡币解锁全部付费内容和附件')
    // With the last argument true an offer for money disappears, while the one for tokens just
    // above remains.
    expect(payOffer(paid(0), names, true)).toBe('')
    expect(payOffer({ ...paid(0), need_pay: 0 }, names, false)).toBe('')
    // The spread is shallow, so this pay_set replaces the former one whole. Without content_pay
    // and file_pay nothing is for sale, although need_pay is still 1.
    expect(payOffer({ ...paid(0), pay_set: { pay_type: 0 } }, names, false)).toBe('')
  })

  test('written line breaks stay, those of finished HTML mean nothing', () => {
    expect(bodyHtml('一\n二')).toBe('一<br/>二')
    // Between the tags of finished HTML a line break is mere white space. As "<br/>" it would add
    // an empty line between the paragraphs.
    expect(bodyHtml('<p>一</p>\n<p>二</p>', 'HouTai')).toBe('<p>一</p> <p>二</p>')
  })
})

test('a high video gives way to the text, a wide one is low from the start', () => {
  // At the full width of 375 this video would be 375 × 1280 / 720 = 666.7 high, so it starts out
  // lower than that.
  const high = videoHeight({ video_url_width: 720, video_url_height: 1280 }, 375)
  expect(high).toBeCloseTo(488.9, 1)
  // Each scrolled pixel takes one from the height: 488.9 − 100 = 388.9, rounded to 389. It stops
  // at 200, which is reached at 288.9, and a negative position, as when a page is pulled down,
  // doesn't stretch it beyond its start.
  expect([0, 100, 288.9, 2000, -50].map((top) => Math.round(videoHeightAt(high, top)))).toEqual([
    489, 389, 200, 200, 489,
  ])
  expect(videoHeight({ video_url_width: 1280, video_url_height: 720 }, 375)).toBe(200)
})

test('a cover that is a picture stays; another may move, or the site has one', () => {
  expect(videoCover({ video_cover: 'a.jpg', animated_cover: 'b.gif' }, true)).toBe('a.jpg')
  // The ending is compared with its case: ".jpg" keeps the cover, whereas ".JPG" gives way to the
  // animated one as long as the second argument allows it.
  expect(videoCover({ video_cover: 'a.JPG', animated_cover: 'b.gif' }, true)).toBe('b.gif')
  expect(videoCover({ video_cover: 'a.JPG', animated_cover: 'b.gif' }, false)).toBe('a.JPG')
  expect(videoCover({}, true, 'site.jpg')).toBe('site.jpg')
})

describe('an activity', () => {
  const activity = (fields: Partial<Activity> = {}): Activity => ({ id: 1, title: '', ...fields })
  const price = (plan: PricePlan): Partial<Activity> => ({ price_type: 1, price_project: { item: [plan] } })

  test('places, range and fee', () => {
    // The facts become an object from label to value, so neither their order nor further facts
    // matter to the comparisons.
    const facts = (enroll_condition: string[]) =>
      Object.fromEntries(
        activityFacts(activity({ enroll_condition })).map(({ label, value }) => [label, value]),
      )
    expect(facts(['全体成员'])).toMatchObject({ 人数: '不限制', 报名范围: '全体成员' })
    // One list holds both places and range: an entry like "30人" is taken as the number of places,
    // the rest as the range. Without such an entry places are unlimited.
    expect(facts(['30人', '会员'])).toMatchObject({ 人数: '30人', 报名范围: '会员' })
    // Money and points are joined by a plus, and "10.00" loses its zeros. An amount of 0 is left
    // out, so that only the points remain in the next case.
    expect(feeOf(activity(price({ amount: '10.00', jifen_num: 100, jifen_name: '积分' })))).toBe(
      '10元 + 100积分',
    )
    expect(feeOf(activity(price({ amount: 0, jifen_num: 100, jifen_name: '积分' })))).toBe('100积分')
    expect(feeOf(activity(price({ amount: 30, is_cash: 1, cash_type: 2 })), '乡币')).toBe('30乡币')
    expect(feeOf(activity({ price_type: 0 }))).toBe('免费')
  })

  // Enrolment has begun, hasn't ended, and the reader isn't enrolled. The rows for closed or
  // finished enrolment each turn one of these flags.
  const open = { is_start_enroll: 1, is_end_enroll: 0, is_enroll: 0 } as const
  const cash = price({ amount: 10, is_cash: 1, cash_type: 1 })
  // On iOS a fee in money leaves the button without text, while a fee with cash_type 2 keeps it.
  test.each<[string, Partial<Activity>, boolean]>([
    ['未开始', { ...open, is_start_enroll: 0 }, false],
    ['已截止', { ...open, is_end_enroll: 1 }, false],
    ['立即报名', { ...open, ...cash }, false],
    ['', { ...open, ...cash }, true],
    ['立即报名', { ...open, ...price({ amount: 10, is_cash: 1, cash_type: 2 }) }, true],
    ['已报名', { ...open, is_enroll: 1 }, false],
  ])('button "%s"', (text, fields, isIos) => {
    expect(enrolButton(activity(fields), isIos)).toBe(text)
  })
})

test('a questionnaire is filled in until its end, and its results stay', () => {
  // The deadlines are compared with the current time, so the date is pinned. It has to be released
  // at the end, or later tests would live in 2027.
  vi.setSystemTime('2027-01-01')
  const questionnaire = (fields: Partial<Questionnaire>) => ({ id: 1, title: '', status: 1, ...fields })
  const button = (fields: Partial<Questionnaire>) => answerButton(questionnaire(fields))?.text
  expect(button({ is_answer: 0, end_time_show: '无限制' })).toBe('填写问卷')
  expect(button({ is_answer: 0, end_time_show: '2026-12-30 08:00:00' })).toBe('已过期')
  // An answer that was given counts before the deadline, so the results can be seen after the end.
  expect(button({ is_answer: 1, end_time_show: '2026-12-30 08:00:00' })).toBe('查看结果')
  expect(button({ is_answer: 0, status: 0 })).toBeUndefined()
  // Reads the first fact, so this depends on the deadline leading the list.
  const deadline = (fields: Partial<Questionnaire>) => questionnaireFacts(questionnaire(fields))[0].value
  expect(deadline({ end_time: 0 })).toBe('永久有效')
  expect(deadline({ end_time: '2026-12-30', end_time_show: '2026-12-30 08:00' })).toBe('2026-12-30 08:00')
  vi.useRealTimers()
})

test('attachments can be looked at where the site allows it', () => {
  const site = { doc_type: 'pdf,doc', file_show_open: '1', tencent_video_is_open: 1 } as const
  // The ending of the name decides. For documents it must also be in doc_type; a name without a
  // dot has no ending and no preview.
  expect(['a.pdf', 'a.mp3', 'a.webm', 'a.zip', 'a'].map((name) => previewOf(name, site))).toEqual([
    'document',
    'audio',
    'video',
    undefined,
    undefined,
  ])
  // Both switches have to be on for a document; here and below one is off while "pdf" is still in
  // doc_type.
  expect(previewOf('a.pdf', { ...site, file_show_open: '0' })).toBeUndefined()
  expect(previewOf('a.pdf', { ...site, tencent_video_is_open: 0 })).toBeUndefined()
})
