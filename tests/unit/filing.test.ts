import { describe, expect, it } from 'vitest'
import { draftUrl, editUrl } from '@/util/composer-urls'
import { takesAnonymous } from '@/components/writing/filing/classes'
import { allowsAnonymous, openTo, recentFirst, startOf, withWhole } from '@/components/writing/filing/forums'
import { draftTabs, publishKinds, type PublishPlace } from '@/components/writing/publish/publish-kinds'
import type { Config } from '@/types/config'
import { PostKind } from '@/types/post'
import type { UserPower } from '@/types/user'
import { fakePhone } from './uni'

describe('forums to choose from', () => {
  const forum = (id: number, type: string, is_follow = 1) => ({
    id,
    name: `${id}`,
    type,
    is_follow: is_follow as 0 | 1,
  })
  const groups = [
    { id: 0, name: 'A', child_list: [forum(1, '11,12'), forum(2, '1,2', 0)] },
    { id: 1, name: 'B', child_list: [forum(3, '1,2'), forum(4, '12')] },
    { id: 2, name: 'C', child_list: [forum(5, '2,1')] },
  ]
  const names = (list: { name: string }[]) => list.map(({ name }) => name).join()

  it('take the kind as a whole number, and have been joined', () => {
    const open = openTo(groups, 1)
    expect(open.map(({ name, child_list }) => `${name}${names(child_list)}`)).toEqual(['B3', 'C5'])
  })

  it.each([
    ['5', '最近选择,A,B', 0],
    [9, 'A,B,C', 1],
    [undefined, 'A,B,C', 1],
  ])('after %s they stand as %s and open at %i', (last, order, start) => {
    expect(names(recentFirst(groups, last))).toBe(order)
    expect(startOf(groups, last, 3)).toBe(start)
  })
})

it.each([
  // the forum, what its first class leaves to it, its classes; "综合" and the first class
  [1, 0, [0, 0], [true, false]],
  [1, 1, [0, 0], [true, true]],
  [1, 1, [0, 1], [false, false]],
  [0, 0, [1, 0], [false, true]],
])('in a forum %i/%i with classes %j a post may be anonymous: %j', (forum, left, flags, expected) => {
  const classes = flags.map((flag, id) => ({
    id: id + 1,
    name: '',
    is_anonymous: flag as 0 | 1,
    is_anonymous_choose: left as 0 | 1,
  }))
  const all = withWhole(classes, forum as 0 | 1)
  expect(all.slice(0, 2).map((one) => allowsAnonymous(forum as 0 | 1, all, one))).toEqual(expected)
})

it.each([
  ['in the forum itself', 1, '', true],
  ['in a class that allows it', 1, 8, true],
  ['in another class', 1, '7', false],
  ['in a forum below', '2', '', true],
  ['in a forum that is not listed', 3, '', false],
])('a draft knows whether it may be anonymous %s', async (_, fid, tid, expected) => {
  const classes = [{ id: 7 }, { id: 8, is_anonymous: 1 }]
  fakePhone().answer = { msg: 'ok', data: { list: classes } }
  const below = [{ id: 2, name: '', is_anonymous: 1 as const }]
  const forums = [{ id: 1, name: '', is_anonymous: 1 as const, child_list_three: below }]
  expect(await takesAnonymous({ fid, tid }, [{ id: 0, name: '', child_list: forums }])).toBe(expected)
})

describe('what can be published', () => {
  const signs = ['thread', 'weibo', 'picture', 'video', 'questionnaire', 'answer', 'xiumi']
  const config = {
    community: { com_thread_name: '文章' },
    open_list: ['drapi_video', 'questionnaire', 'answer'],
    tencent_video_is_open: 1,
    questionConfig: { drapi_send_question_open: 1 },
    send_thread_type: Object.fromEntries(
      signs.map((sign, id) => [
        id,
        { id: id + 1, sign, status: sign === 'weibo' ? 0 : 1, name: `${sign}名` },
      ]),
    ),
  } as unknown as Config
  const all: UserPower = {
    send_thread: 1,
    send_weibo: 1,
    send_video: 1,
    sendQuestion: 1,
    questionnaire_power: { send: 1 },
  }
  const forum = { fid: 1, fname: '', anonymous: false }

  it.each<[string, Partial<Config>, UserPower, PublishPlace, string]>([
    ['by rights and settings', {}, all, {}, 'thread,picture,video,questionnaire,answer'],
    ['without a right', {}, { ...all, send_thread: 0, sendQuestion: 0 }, {}, 'picture,video,questionnaire'],
    ['without features', { open_list: [] }, all, {}, 'thread,picture'],
    ['without a video service', { tencent_video_is_open: 0 }, all, {}, 'thread,picture,questionnaire,answer'],
    ['on a screen that takes some', {}, all, { takes: ['thread', 'video'] }, 'thread,video'],
    ['in a forum, as it says', {}, {}, { forum, takes: ['weibo', 'answer'] }, 'weibo,answer'],
    ['without settings', { send_thread_type: undefined }, all, {}, ''],
  ])('is told %s', (_, changed, power, place, expected) => {
    const kinds = publishKinds({ ...config, ...changed }, power, place)
    expect(kinds.map(({ sign }) => sign).join()).toBe(expected)
  })

  it('goes by the names of the site', () => {
    expect(publishKinds(config, all).map(({ name }) => name)).toEqual([
      '文章',
      'pi',
      'video名',
      'questionnaire名',
      'answer名',
    ])
  })

  it('waits in the draft box by rights, on the page by what the site has', () => {
    const tabs = (...asked: Parameters<typeof draftTabs>) => draftTabs(...asked).map(({ value }) => value)
    expect(tabs(config, { send_weibo: 1, sendQuestion: 1 })).toEqual(['weibo', 'answer'])
    expect(tabs({ ...config, tencent_video_is_open: 0 })).toEqual(['post', 'weibo', 'question', 'answer'])
  })
})

it.each([
  [PostKind.post, 0, 0, 'publish', 'publish'],
  [PostKind.post, 1, 0, 'weibo', 'weibo'],
  [PostKind.video, 0, 0, 'video', 'publish'],
  [PostKind.question, 0, 0, 'quiz', 'quiz'],
  [PostKind.questionnaire, 0, 7, 'questionnaire/questionnaire', 'questionnaire/questionnaire'],
])(
  'type %i, short %i, questionnaire %i goes on in %s and is changed in %s',
  (type, short, qid, draft, edit) => {
    const post = { id: 3, type, is_weibo: short as 0 | 1, qid }
    expect([draftUrl(post), editUrl(post)]).toEqual([
      `/user/publish/${draft}?draft=2&id=3`,
      `/user/publish/${edit}?edit=1&${qid ? `qid=${qid}` : 'id=3'}`,
    ])
  },
)
