import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, describe, expect, it } from 'vitest'
import {
  commentSwitches,
  rowsOf,
  type Deed,
  type Situation,
} from '@/components/community/forum-management/entries'
import type { Post } from '@/types/post'

beforeEach(() => setActivePinia(createPinia()))

const post = { id: 1, fid: 5, type: 1, author_uid: 4, user: { uid: 4 }, nameless_id: 0, from: 'app' }
const moderator: Partial<Situation> = {
  roles: { forum_admin: 1 },
  power: { edit_my_thread: 1, edit_thread: 1, delete_thread: 1, add_digest: 1, height_line: 1 },
}
const question = (answer: object) => ({ type: 12, answer })
const paid = { pay_set: { file_pay: 1 } }

const situation = (record: object, more: Partial<Situation> = {}): Situation => ({
  post: { ...post, ...record } as unknown as Post,
  viewer: { uid: 7 },
  power: { edit_my_thread: 1 },
  roles: {},
  rights: {},
  has: () => true,
  ...more,
})

describe('the sheet of a post offers', () => {
  const reader: Deed[] = ['collect', 'report', 'home']
  const author: Deed[] = ['collect', 'edit', 'remove', 'home', 'profile']
  const all: Deed[] = ['pin', 'essence', 'reward', 'rewrite', 'dismiss', 'light', 'ban', 'move']
  const without = (...gone: Deed[]) => all.filter((deed) => !gone.includes(deed))
  const own = { viewer: { uid: 4 } }

  it.each<[string, object, Partial<Situation>, Deed[][]]>([
    ['a reader', {}, {}, [reader]],
    [
      'a channel’s administrator',
      {},
      { roles: { channel_admin: 1 } },
      [['collect', 'report', 'recommend', 'home']],
    ],
    ['a reader of a questionnaire', { type: 11 }, {}, [['collect', 'home']]],
    ['its author', {}, own, [author]],
    ['its author, who wrote it elsewhere', { from: 'pc' }, own, [['collect', 'remove', 'home', 'profile']]],
    [
      'who asks',
      question({ can_edit: 1, can_invite_answer: 1, can_set_look: 1 }),
      own,
      [['collect', 'edit', 'home', 'invite', 'onlookers', 'profile']],
    ],
    ['a moderator', {}, moderator, [all]],
    ['a moderator with fewer rights', {}, { ...moderator, power: {} }, [['pin', 'reward', 'ban', 'move']]],
    ['a moderator, of their own', {}, { ...moderator, ...own }, [without('dismiss')]],
    ['a moderator, of their own question', question({}), { ...moderator, ...own }, [all]],
    ['a moderator, of somebody without a name', { nameless_id: 3 }, moderator, [without('ban')]],
    ['a moderator, of a film', { type: 6 }, moderator, [without('rewrite')]],
    ['a moderator, of what somebody sells', paid, moderator, [without('rewrite')]],
    [
      'a moderator who sells it, though it’s a film',
      { ...paid, type: 6 },
      { ...moderator, ...own },
      [without('dismiss')],
    ],
  ])('%s', (_, record, more, [first, second]) => {
    const rows = rowsOf(situation(record, more)).map((row) => row.map(({ deed }) => deed))
    expect(rows[0]).toEqual(first)
    if (second) expect(rows[1]).toEqual(second)
    expect(rows.length).toBe(more.roles?.forum_admin ? 3 : 2)
  })

  it('what is done already, under another name', () => {
    const marks = { detail_top: 1, is_essence: '1', high_light: 1, is_collect: 1 }
    const words = rowsOf(situation(marks, moderator)).flatMap((row) => row.map(({ text }) => text))
    expect(words).toEqual(expect.arrayContaining(['已置顶', '已加精', '已加粗', '已收藏']))
  })
})

it.each<[object, object, string[]]>([
  [{}, {}, ['关闭所有评论', '开启匿名评论']],
  [{ is_support_reply_nameless: 1 }, {}, ['关闭所有评论', '关闭匿名评论']],
  [{ is_close_comment: 0 }, {}, ['开启所有评论']],
  [{}, { nameless_comment_dominate: 1 }, ['关闭所有评论']],
  [{ showIsCloseComment: false }, { close_comment: 1 }, ['开启匿名评论']],
])('comments on %o, with the rights %o, can be set by %o', (record, rights, texts) => {
  const known = { is_close_comment: 1, showIsCloseComment: true, showNameless: true }
  const granted = { close_comment: 1, nameless_comment: 1, ...rights } as Situation['rights']
  const switches = commentSwitches(situation({ ...known, ...record }, { rights: granted }))
  expect(switches.map(({ text }) => text)).toEqual(texts)
})
