import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, describe, expect, it, vi } from 'vitest'
import { gridLayout } from '@/components/community/post-list-item/cover-layout'
import {
  attachedGoods,
  bodyOf,
  gridOf,
  isOwnPost,
  markOf,
  mentionedIn,
} from '@/components/community/post-list-item/post-view'
import { authorLine, authorName } from '@/components/people/drel-user/author'
import { activeStatus, getStatus } from '@/components/community/post-list-item/postTypeTags'
import { countW, dealToColumns, imageProportion } from '@/components/community/post-list-item/waterfall'
import { PostKind, type Picture, type Post } from '@/types/post'
import { normalizePost } from '@/util/post'
import { fakePhone } from './uni'

const picture: Picture = { image: 'a.jpg', width: 400, height: 300 }
const post = (fields: Partial<Post> = {}): Post => ({ id: 1, type: PostKind.post, pay_set: {}, ...fields })
const user = { uid: 7, nickname: '稻田边的老周', avatar: '' }

beforeEach(() => {
  setActivePinia(createPinia())
  fakePhone()
})

describe('a record that arrives', () => {
  it.each([['' as never], [[''] as never], [undefined]])('without pictures, as %j, has none', (image) => {
    expect(normalizePost(post({ image })).image).toEqual([])
  })

  it.each([[[]], [''], [undefined]])('with %j for its forum stands in none', (forum) => {
    expect(normalizePost(post({ forum: forum as never })).forum).toBeUndefined()
  })

  it('keeps pictures without their query, and nobody as mentioned for "0"', () => {
    const known = normalizePost(post({ image: [{ image: 'a.jpg?w=1' }], at_user: '0' as never }))
    expect(known).toMatchObject({ image: [{ image: 'a.jpg' }], at_user: [] })
  })
})

describe('the body of a card', () => {
  const question = { id: 3, title: '采暖', content: '您家怎么取暖？', image: 'q.jpg' }
  const event = { id: 4, title: '看房团', summary: '周六出发' }
  it.each<[string, Partial<Post>, object]>([
    ['one picture is the cover', { image: [picture] }, { cover: 'a.jpg', isRow: false, showSummary: true }],
    [
      'a cover beside the text',
      { cover: 'c.jpg', cover_mode: 'left_and_right' },
      { isRow: true, showSummary: false },
    ],
    ['a questionnaire', { type: 11, question }, { title: '采暖', cover: 'q.jpg', isRow: true }],
    ['an activity without cover', { type: 13, event }, { text: '周六出发', place: { address: '暂无' } }],
    ['a video shows no picture', { type: 6, cover: 'c.jpg' }, { cover: '' }],
    ['unpaid pictures hide the text', { need_pay: 1, pay_set: { content_pay: 0 } }, { showSummary: false }],
    [
      'an unpaid text shows its start',
      { need_pay: 1, pay_set: { content_pay: 1 } },
      { showSummary: true, fullText: 'paid' },
    ],
  ])('%s', (_, fields, shown) => {
    expect(bodyOf(post({ image: [], ...fields }))).toMatchObject(shown)
  })

  it.each<[string, Partial<Post>, object | undefined]>([
    ['none for one picture', { image: [picture] }, undefined],
    ['as many as the post says', { image: [picture, picture], image_show_type: 2 }, { showType: 2 }],
    ['none where the post wants none', { image: [picture, picture], image_show_type: 4 }, undefined],
    [
      'three for a pinned one all the same',
      { image: [picture, picture], image_show_type: 4, index_top: 1 },
      { showType: 3 },
    ],
    ['nine for a short post', { image: [picture, picture], is_weibo: 1 }, { postType: '2' }],
  ])('pictures in a grid: %s', (_, fields, grid) => {
    if (grid) expect(gridOf(post(fields))).toMatchObject(grid)
    else expect(gridOf(post(fields))).toBeUndefined()
  })

  it('keeps the products that are left when one was deleted', () => {
    const product = { id: 3, store_name: '竹编吊灯' }
    expect(attachedGoods([[], [product], null as never])).toEqual([product])
  })

  it('counts what a short post of twelve pictures leaves out', () => {
    expect(gridLayout(Array(12).fill(picture), '2', 9)).toMatchObject({ more: 3, shown: { length: 9 } })
  })
})

describe('the head of a card', () => {
  const config = {
    community: {
      forum_name: '版块',
      threshold: 10,
      hot_icon: 1,
      essence_icon: 1,
      new_icon: 1,
      recommend_icon: 1,
    },
  } as const
  it.each<[string, Partial<Post>, { home?: boolean; hasTop?: boolean }, string | undefined]>([
    ['pinned goes before essence', { index_top: 1, is_essence: 1 }, { home: true }, 'top'],
    ['pinned shows at home only', { index_top: 1, reply_count: 10 }, {}, 'hot'],
    ['nine replies are not hot', { reply_count: 9, is_new: 1 }, {}, 'new'],
    ['a count that comes shortened is hot', { reply_count: '3W' as never }, {}, 'hot'],
    ['the author sees that it is reviewed', { status: 2, qid: 0, author_uid: 7 }, {}, 'audit'],
    ['nobody does at home', { status: 2, qid: 0, author_uid: 7 }, { home: true }, undefined],
  ])('%s', (_, fields, where, mark) => {
    expect(markOf(post(fields), user, config, where)).toBe(mark)
  })

  it('never tells who wrote anonymously', () => {
    const secret = post({
      nameless_id: 5,
      send_time: '刚刚',
      user: { ...user, nickname: '匿名用户', rztx: '设计师' },
    })
    expect(authorName(secret)).toBe('匿名用户')
    expect(authorLine(secret, {})).toBe('刚刚 · 未知 · 匿名')
    expect(isOwnPost({ ...secret, author_uid: 7 }, user)).toBe(false)
  })

  it('cuts long names and hides regions where the site wants that', () => {
    const known = post({
      user: { ...user, nickname: '在秦岭脚下慢慢盖房子', rztx: '瓦匠' },
      send_time: '昨天',
    })
    expect(authorName(known)).toBe('在秦岭脚下慢慢盖...')
    expect(authorName({ user: { uid: 1, avatar: '', nickname: '爱盖房子的老王🏠在乡下' } })).toBe(
      '爱盖房子的老王...',
    )
    expect(authorLine(known, { ip_show: '2' })).toBe('昨天 · 瓦匠')
  })

  it('mentions followed people, or colleagues inside an organisation', () => {
    const known = post({
      at_user: [user],
      at_department: [{ id: 1, dep_name: '瓦工组' }],
      at_attention_user: [],
    })
    expect(mentionedIn(known, false)).toEqual([])
    expect(mentionedIn(known, true)).toHaveLength(2)
  })
})

describe('states', () => {
  const at = (hours: number) => Math.floor(Date.now() / 1000) + hours * 3600
  const activity = { id: 1, title: '看房团' }
  it.each([
    [{ enroll_start_time: at(1), enroll_end_time: at(2) }, '报名未开始'],
    [{ enroll_end_time: at(1), start_time: at(2) }, '报名进行中'],
    [{ enroll_end_time: at(-1), start_time: at(2) }, '报名已截止'],
    [{ start_time: at(2) }, '活动未开始'],
    [{ start_time: at(-1), end_time: at(1) }, '活动进行中'],
    [{}, '活动已结束'],
  ])('an activity %#', (times, title) => {
    expect(activeStatus({ ...activity, ...times }).title).toBe(title)
  })

  it('a questionnaire ends when its time is over, if ever', () => {
    const with_ = (end_time_show: string) =>
      getStatus(post({ type: 11, question: { id: 1, title: '', end_time_show } }))?.title
    expect([with_('无限制'), with_('2020-01-01 08:00:00')]).toEqual(['问卷进行中', '问卷已结束'])
  })
})

describe('a waterfall', () => {
  it.each([
    [{ image: [picture] }, 255],
    [{ image: [{ image: '', width: 300, height: 400 }] }, 452],
    [{ image: [{ image: '', width: 340, height: 300 }] }, 300],
    [{ type: 6, video_cover_pu_size: [4, 3] }, 452],
    [{ type: 6, video_cover_pu_size: [16, 9] }, 255],
  ])('keeps the place of a picture %#', (fields, height) => {
    expect(imageProportion(post(fields))).toBe(height)
  })

  it('deals posts to the shorter column, the left one first', () => {
    const posts = [1, 2, 3].map((id) =>
      post({ id, image: [id === 1 ? { image: '', width: 3, height: 9 } : picture] }),
    )
    const places = new Map()
    const deal = (some: Post[]) => dealToColumns(some, places).map((column) => column.map(({ id }) => id))
    expect(deal(posts)).toEqual([[1], [2, 3]])
    expect(deal(posts.slice(1))).toEqual([[], [2, 3]])
  })

  it('leaves a picture of unknown size out only where that is asked', () => {
    const posts = [post({ id: 1, image: [{ image: 'a.jpg' }] }), post({ id: 2, image: [] })]
    const dealt = (sized: boolean) => dealToColumns(posts, new Map(), { sized }).flat()
    expect(dealt(false)).toEqual([posts[0]])
    expect(dealt(true)).toEqual([])
  })

  it('shortens large counts without rounding up', () => {
    expect([undefined, 9999, 10000, 19999, '3W'].map((count) => countW(count))).toEqual([
      '0',
      '9999',
      '1W',
      '1.9W',
      '3W',
    ])
  })
})

vi.mock('@/composables/pictures', () => ({
  getStaticFilePath: (name: string) => name,
  Fit: { fill: 1, inside: 2 },
}))
