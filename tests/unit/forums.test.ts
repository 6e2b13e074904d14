import { expect, it } from 'vitest'
import { joinBarOf, type JoinTerms } from '@/packageA/forum-detail/join-bar'
import { takes } from '@/packageA/forum-detail/takes'
import type { Forum, ForumMembership } from '@/types/forum'
import { configBaseUrl } from '@/appConstants'
import { normalizeForum } from '@/util/forum'

const forum: Forum = { id: 9, name: '民宿主理人', pay_forum_open: 1 }
const bought: ForumMembership = {
  is_user: 0,
  pay_forum_type: 1,
  pay_forum_join_time: '1',
  price: 300,
  price_ios: 60,
  period_of_validity: '2027-01-01至2028-01-01',
}
const forGood: ForumMembership = {
  ...bought,
  pay_forum_type: 2,
  period_of_validity: '永久有效',
  pay_forum_join_time_begin: '2027-01-01',
  pay_forum_join_time_end: '2027-02-01',
}

interface Shown {
  steps: string[]
  price?: string
  notes?: string[]
}
it.each<[string, Partial<JoinTerms>, Shown | undefined]>([
  ['a free forum is joined', { forum: { ...forum, pay_forum_open: 0 } }, { steps: ['join'] }],
  [
    'its members enter it, and those who run it manage it',
    { forum: { ...forum, pay_forum_open: 0, is_member: 1 }, isAdmin: true },
    { steps: ['manage', 'enter'] },
  ],
  [
    'one that invites its members says so',
    { forum: { ...forum, pay_forum_open: 0, attribute: '2' } },
    { steps: [], notes: ['仅限邀请加入'] },
  ],
  ['one that is sold doesn’t, though its terms aren’t told', {}, { steps: [], notes: [] }],
  [
    'a subscription is bought',
    { standing: bought },
    { steps: ['pay'], price: '￥300', notes: ['有效期至：2028-01-01'] },
  ],
  ['in points', { standing: { ...bought, integral_name: '积分' } }, { steps: ['pay'], price: '300积分' }],
  ['on iPhones in tokens', { standing: bought, onIphone: true }, { steps: ['pay'], price: '60乡币' }],
  [
    'in points there, too, where points are taken',
    { standing: { ...bought, integral_name: '积分', pay_forum_price_type: 3 }, onIphone: true },
    { steps: ['pay'], price: '300积分' },
  ],
  [
    'in tokens everywhere, where it is priced so',
    { standing: { ...bought, pay_forum_price_type: 2 } },
    { steps: ['pay'], price: '300乡币' },
  ],
  ['not where the site sells none', { standing: bought, sells: false }, { steps: [], price: '￥300' }],
  [
    'it is renewed before it ends',
    { standing: { ...bought, is_user: 1 }, forum: { ...forum, is_member: 1 } },
    { steps: ['pay', 'enter'], price: '￥300', notes: ['将于 2028-01-01 到期'] },
  ],
  [
    'what was bought for good is not',
    { standing: { ...forGood, is_user: 1 }, forum: { ...forum, is_member: 1 } },
    { steps: ['enter'], notes: [] },
  ],
  [
    'that is bought while it is open for it',
    { standing: forGood },
    { steps: ['pay'], notes: ['入口开放时间：2027/01/01-2027/02/01'] },
  ],
  ['not on iPhones without a price', { standing: { ...forGood, price_ios: '' }, onIphone: true }, undefined],
  ['who needn’t pay joins', { standing: { ...bought, is_no_pay: 1 } }, { steps: ['join'] }],
])('%s', (_, terms, shown) => {
  const usual = { forum, isAdmin: false, onIphone: false, sells: true, word: '版块', tokens: '乡币' }
  const bar = joinBarOf({ ...usual, ...terms })
  const { steps, ...rest } = shown ?? {}
  expect(bar?.buttons.map(({ step }) => step)).toEqual(steps)
  if (bar) expect(bar).toMatchObject(rest)
  else expect(shown).toBeUndefined()
})

it('a forum takes what it names, from those who may write it', () => {
  expect(takes('1,6,12', { send_thread: 1, send_video: 0, sendAnswer: '1', send_weibo: 1 })).toEqual([
    'thread',
    'answer',
  ])
  expect(takes(undefined, { send_thread: 1 })).toEqual([])
})

it.each<[Partial<Forum>, Partial<Forum>]>([
  [
    { is_follow: 1, follow_count: 3, logo_src: 'a.jpg' },
    { is_member: 1, member_count: 3, logo: `${configBaseUrl}a.jpg` },
  ],
  [
    { is_member: 2, member_count: 4, logo: 'https://b.test/b.jpg' },
    { is_member: 0, member_count: 4, logo: 'https://b.test/b.jpg' },
  ],
])('%o reads as %o', (sent, known) => {
  expect(normalizeForum({ id: 1, name: '', ...sent })).toMatchObject(known)
})
