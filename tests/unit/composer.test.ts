import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, describe, expect, it } from 'vitest'
import { blankComposition } from '@/components/writing/composer/blank'
import { compositionOf, postOf } from '@/components/writing/composer/composition'
import { composerKinds } from '@/util/composer-kinds'
import { allowedSettings } from '@/components/writing/composer/rights'
import { toolsOf, moreToolsOf } from '@/components/writing/composer/tools'
import { useSending } from '@/components/writing/composer/sending'
import { textLength, typedTopic, withLists } from '@/components/writing/composer/typing'
import { useInitStore } from '@/store/init'
import type { Envelope } from '@/types/common'
import type { PublishingRights, SentPost } from '@/types/composer'
import type { Config } from '@/types/config'
import type { Post } from '@/types/post'
import { openSandbox } from './members'
import { fakePhone } from './uni'

let phone: ReturnType<typeof fakePhone>
beforeEach(() => {
  setActivePinia(createPinia())
  phone = fakePhone()
})

const site = { inOrganisation: false, units: ['元', '积分', '乡币'] }

describe('what is read is what is sent', () => {
  const common: SentPost = {
    fid: 5,
    class_id: '',
    content: '<p>先看砖</p><p><img src="/api/pictures/roof-1.svg"></p>',
    oid: 7,
    topic: '',
    product_id: '301,302',
    column_id: 403,
    audio_id: '',
    audio_url: '',
    audio_time: 0,
    at_attention_user: '1004,1007',
    is_attention_at: 1,
    send_message: 1,
    is_see: 1,
    see_user: '1004',
    see_department: '',
    send_user: '1004',
    send_department: '',
    look_jurisdiction: 0,
    is_nameless: 1,
    is_anonymity: 1,
    is_close_comment: 0,
    is_support_reply_nameless: 1,
    reward_open: 1,
    file_data: '',
    content_pay: 1,
    content_rate: 30,
    file_pay: 1,
    picture_pay: 0,
    pay_type: 1,
    pay_amount: '20',
    uid: '',
    from: 'ios',
    id: 0,
  }
  const written: Record<'post' | 'weibo' | 'video', SentPost> = {
    post: {
      ...common,
      type: 1,
      title: '三个动作',
      cover: '/api/pictures/roof-2.svg',
      cover_mode: 'left_and_right',
      audio_id: '9',
      audio_url: '/a.mp3',
      audio_time: 12,
    },
    weibo: {
      ...common,
      type: 1,
      is_weibo: 1,
      content: '下雨，喝茶',
      image: '["/api/1.png","/api/2.png"]',
      oid: '0',
      topic: '雨天的茶',
    },
    video: {
      ...common,
      type: 6,
      title: '封顶',
      content: '倒完了',
      video_id: '3870',
      video_url: '/v.mp4',
      video_cover: '/v.png',
      video_time: 8,
    },
  }

  it.each<[keyof typeof written, 'edit' | 'draft']>([
    ['post', 'edit'],
    ['post', 'draft'],
    ['weibo', 'edit'],
    ['weibo', 'draft'],
    ['video', 'draft'],
  ])('of a %s: %s', async (name, how) => {
    const { as, world } = openSandbox()
    const send = await as('13800000001')
    expect(
      await send('drapi/com/sendThread', { ...written[name], draft: how === 'draft' ? 1 : 0 }),
    ).toMatchObject({
      msg: 'ok',
    })
    const [stored] = how === 'draft' ? world.drafts : world.posts
    const { data: post }: Envelope<Post> =
      how === 'draft'
        ? { msg: 'ok', data: { ...stored, forum: { id: 5, name: '工地手艺' } } as unknown as Post }
        : await send<Post>('drapi/com/threadInfo', { thread_id: stored.id })

    const again = postOf(compositionOf(post, how, site), composerKinds[name], {
      inOrganisation: false,
      from: 'ios',
      draft: 0,
    })
    const { id, uid, draft, draft_id, ...rest } = again
    const { id: _, uid: __, ...first } = written[name]
    expect(rest).toEqual({ ...first, column_id: '403', pay_type: 1 })
    expect([id, draft_id]).toEqual(how === 'edit' ? [stored.id, 0] : [0, stored.id])
    expect([draft, uid]).toEqual([0, how === 'edit' ? post.user?.uid : ''])
  })

  it('of a video that the post composer edits', async () => {
    const { as } = openSandbox()
    const send = await as('13800000001')
    const { data: post } = await send<Post>('drapi/com/threadInfo', { thread_id: 14 })
    const sent = postOf(compositionOf(post, 'edit', site), composerKinds.post, {
      inOrganisation: false,
      from: 'ios',
      draft: 0,
    })
    expect(sent).toMatchObject({
      type: 6,
      video_id: post.video_id,
      video_url: post.video_url,
      content: post.content,
    })
  })

  it('without a forum, for everybody and for the whole forum', () => {
    const composition = compositionOf({ id: 1, type: 1, content: 'a' }, 'draft', site)
    composition.mentions.users = [{ uid: -1, nickname: '@工地手艺全体成员' }]
    const sending = { inOrganisation: false, from: '', draft: 0 }
    expect(postOf(composition, composerKinds.weibo, sending)).toMatchObject({
      fid: '',
      is_see: 0,
      is_at: 1,
      at_user: -1,
    })
    expect(postOf(composition, composerKinds.post, sending)).toMatchObject({
      is_attention_at: 1,
      at_attention_user: '-1',
    })
  })
})

it('only stored pictures go out', () => {
  const composition = compositionOf({ id: 1, type: 1, image: [{ image: '/a' }] }, 'draft', site)
  composition.pictures.push(
    { filePath: 'blob:b', progress: 100 },
    { filePath: 'blob:c', progress: 100, src: { path: '/c' } },
  )
  const sending = { inOrganisation: false, from: '', draft: 0 }
  const image = () => postOf(composition, composerKinds.weibo, sending).image
  expect(image()).toBe('["/a","/c"]')
  // An empty text would leave it the pictures that it had.
  composition.pictures = []
  expect(image()).toBe('[]')
  composition.draftId = undefined
  expect(image()).toBe('')
})

it('what may be published already goes out again only when its writer wants that', async () => {
  const written = blankComposition(composerKinds.post)
  const composer = { isReady: true, written, waiting: { written }, mark: 0 }
  const { send } = useSending(composerKinds.post, composer, {
    request: async () => ({ fid: 5, title: 'A' }),
    accepted: async () => undefined,
  })
  phone.status = 0
  await send()
  expect(phone.toasts).toEqual([expect.stringContaining('可能已经发布')])
  Object.assign(phone, { status: 200, confirms: false })
  await send()
  expect(phone.sent).toHaveLength(1)
  phone.confirms = true
  expect(await send()).toBe(true)
  expect(phone.sent).toHaveLength(2)
})

it.each<[string, string, string | undefined]>([
  ['今天#晒谷#好天', '今天好天', '晒谷'],
  ['＃晒谷＃', '', '晒谷'],
  ['#晒谷＃', '', '晒谷'],
  ['＃晒谷#', '＃晒谷#', undefined],
  ['好##天', '好天', ''],
  ['只有#一个', '只有#一个', undefined],
  ['梁用10#槽钢配12#角钢', '梁用10#槽钢配12#角钢', undefined],
  ['3＃楼#2024#封顶', '3＃楼封顶', '2024'],
])('of "%s" stays "%s", and "%s" is the topic', (typed, text, topic) =>
  expect(typedTopic(typed)).toEqual(topic === undefined ? { text } : { text, topic }),
)

it.each([
  [
    '<ul><li>一</li><li class="ql-indent-1">甲</li><li>二</li></ul>',
    '<ul><li>一<ul><li>甲</li></ul></li><li>二</li></ul>',
  ],
  [
    '<ol><li>一</li></ol><ul><li class="ql-indent-1">甲</li><li class="ql-indent-2">子</li></ul><ol><li>二</li></ol>',
    '<ol><li>一<ul><li>甲<ul><li>子</li></ul></li></ul></li><li>二</li></ol>',
  ],
  [
    '<ul><li class="ql-indent-1">甲</li></ul><p>中</p><ol><li>一</li></ol>',
    '<ul><li>甲</li></ul><p>中</p><ol><li>一</li></ol>',
  ],
])('lists within lists stay so: %s', (edited, html) => expect(withLists(edited)).toBe(html))

it('emoji and line breaks cost nothing', () => expect(textLength('[Kiss]好\n[赞]')).toBe(4))

it.each<[Partial<Config>, PublishingRights, boolean, boolean]>([
  [{ nameless_open: 1, only_nameless_send: 0 }, { nameless_send: 1 }, false, true],
  [{ nameless_open: 0, only_nameless_send: 0 }, { nameless_send: 1 }, true, false],
  [{ nameless_open: 1, only_nameless_send: 1 }, { nameless_send: 1 }, false, false],
  [{ nameless_open: '1', only_nameless_send: '1' }, { nameless_send: '1' }, true, true],
  [{ nameless_open: 1, only_nameless_send: 0 }, {}, true, false],
])(
  'with %o and %o, in a forum that allows it: %s, a post may be anonymous: %s',
  (site, rights, anonymous, may) => {
    useInitStore().setInitConfig({ open_list: ['nameless_name'], ...site })
    const forum = { fid: 3, fname: '', tid: '', tname: '', anonymous }
    expect(allowedSettings(useInitStore().config, rights, forum).allowAnonymous).toBe(may)
  },
)

it('tools follow from what is written and what its writer may do', () => {
  const all = { attaches: true, mentions: true, speaks: true, sells: true }
  expect(toolsOf({ ...all, article: true, rich: true })).toEqual(
    'style size align picture attach user emoji more'.split(' '),
  )
  expect(toolsOf({ ...all, article: true, rich: true, full: true })).toEqual(
    'style size align picture emoji'.split(' '),
  )
  expect(toolsOf({ article: true })).toEqual(['emoji'])
  expect(toolsOf({ ...all, grid: true, inDepartments: true })).toEqual(
    'picture scope emoji attach more'.split(' '),
  )
  expect(moreToolsOf({ mentions: true, inDepartments: true, article: true })).toEqual(['scope'])
})
