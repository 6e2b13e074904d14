import { expect, test } from 'vitest'
import type { UserPower } from '@/types/user'
import { entriesFor } from '@/user/admin/centre'

const all: UserPower = { group_manage: 1, audit_visit: 1, audit_content: '1', forum_prohibit: 1 }

test.each([
  ['one forum', { power: all, isOne: true, reviews: true }, '成员管理 用户申请 内容审核 禁言列表'],
  ['all forums', { power: all, isOne: false, reviews: true }, '用户申请 内容审核 禁言列表'],
  ['a site without reviews', { power: all, isOne: true, reviews: false }, '成员管理 用户申请'],
  ['a single right', { power: { audit_content: 1 }, isOne: true, reviews: true }, '内容审核'],
  ['no right', { power: { group_manage: '0' }, isOne: true, reviews: true }, ''],
] as const)('what a moderator is offered: %s', (_, standing, titles) => {
  expect(
    entriesFor(standing)
      .map(({ title }) => title)
      .join(' '),
  ).toBe(titles)
})
