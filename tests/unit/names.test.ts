import { beforeEach, describe, expect, it } from 'vitest'
import { cycleNickname, getAtList, getItem, userPosition } from '@/util/names'
import { fakePhone } from './uni'

let phone: ReturnType<typeof fakePhone>
beforeEach(() => {
  phone = fakePhone()
})

const named = (user: object, nameless_id = 0) =>
  cycleNickname({ nameless_id, user: { nickname: 'A', ...user }, newName: '' })

describe('a member who shows the organisation', () => {
  const columns = [
    { real_name: 'B', is_show_dep: 1 },
    { real_name: '', is_show_dep: 1 },
    { is_show_dep: 1 },
  ] as const

  it.each<[unknown, string[]]>([
    [undefined, ['B', '', 'A']],
    ['', ['B', '', 'A']],
    [0, ['B', '', 'A']],
    ['1', ['A(B)', 'A', 'A']],
    [2, ['A', 'A', 'A']],
  ])('is called by mode %o, with, with an empty and without a real name, %o', (mode, names) => {
    phone.storage.set('newOrganization', mode ?? '')
    expect(columns.map((user) => named(user).newName)).toEqual(names)
  })

  it.each([
    [0, ''],
    [1, 'A'],
    [2, 'A'],
  ])('stays anonymous in mode %i', (mode, name) => {
    phone.storage.set('newOrganization', mode)
    expect(named(columns[0], 3).newName).toBe(name)
  })
})

it.each([0, 1, 2])("a member who doesn't show it is called by nickname in mode %i", (mode) => {
  phone.storage.set('newOrganization', mode)
  expect(named({ real_name: 'B', is_show_dep: 0 }).newName).toBe('A')
})

describe('the tag behind a name', () => {
  it.each([
    ['the position', ['company_weixin'], 1, '工程师'],
    ['the certification without the extension', [], 1, '认证'],
    ['the certification unless positions are shown, strictly', ['company_weixin'], '1', '认证'],
  ])('is %s', (_, openList, showPost, tag) => {
    phone.storage.set('openList', openList).set('newShowPost', showPost)
    expect(userPosition(1, '工程师', '认证', 1)).toBe(tag)
    expect(userPosition(1, '工程师', '认证', 2)).toBe(` · ${tag}`)
  })
  it('may be none', () => expect(userPosition(1, '', '', 2)).toBe(''))
})

it('replies get their names at any depth, and mentioned members theirs', () => {
  phone.storage.set('newOrganization', 1)
  const user = { nickname: 'A', real_name: 'B', is_show_dep: 1 as const, rztx: '认证' }
  const reply = { nameless_id: 0, user, newName: '', newUserPosition: '', comment: [] }
  const list = [{ ...reply, comment: [{ ...reply, comment: [{ ...reply }] }] }]
  getItem(list, 2)
  expect(list[0].newUserPosition).toBe(' · 认证')
  expect(list[0].comment[0].comment[0]).toMatchObject({ newName: 'A(B)', newUserPosition: '认证' })

  const [organised, plain] = getAtList([
    { nickname: 'A', real_name: 'B', newName: '' },
    { nickname: 'C', newName: '' },
  ])
  expect([organised.newName, plain.newName]).toEqual(['A(B)', 'C'])
})
