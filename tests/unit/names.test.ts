import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, describe, expect, it } from 'vitest'
import { useInitStore } from '@/store/init'
import { cycleNickname, getAtList, getItem, userPosition } from '@/store/names'
import { fakePhone } from './uni'

let phone: ReturnType<typeof fakePhone>
beforeEach(() => {
  setActivePinia(createPinia())
  phone = fakePhone()
})

/** The site's settings arrive. */
function arrange(mode?: unknown, organization_show_post: unknown = 0, open_list: string[] = []) {
  const organization_set_data =
    mode === undefined ? undefined : { organization_show_nickname: mode, organization_show_post }
  phone.answer = { msg: 'ok', data: { organization_set_data, open_list } }
  return useInitStore().updateInitConfig()
}

const named = (user: object, nameless_id = 0) =>
  cycleNickname({ nameless_id, user: { nickname: 'A', ...user }, newName: '' })

describe('a member who shows the organisation', () => {
  const columns = [
    { real_name: 'B', is_show_dep: 1 },
    { real_name: '', is_show_dep: 1 },
    { is_show_dep: 1 },
  ] as const

  it.each<[unknown, string[]]>([
    [undefined, ['B', 'A', 'A']],
    ['', ['B', 'A', 'A']],
    [0, ['B', 'A', 'A']],
    ['1', ['A(B)', 'A', 'A']],
    [2, ['A', 'A', 'A']],
  ])('is called by mode %o, with, with an empty and without a real name, %o', async (mode, names) => {
    await arrange(mode)
    expect(columns.map((user) => named(user).newName)).toEqual(names)
  })

  it('is called by nickname until the settings are there', () => {
    expect(named(columns[0]).newName).toBe('A')
  })

  it.each([
    [0, ''],
    [1, 'A'],
    [2, 'A'],
  ])('stays anonymous in mode %i', async (mode, name) => {
    await arrange(mode)
    expect(named(columns[0], 3).newName).toBe(name)
  })
})

it.each([0, 1, 2])("a member who doesn't show it is called by nickname in mode %i", async (mode) => {
  await arrange(mode)
  expect(named({ real_name: 'B', is_show_dep: 0 }).newName).toBe('A')
})

describe('the tag behind a name', () => {
  it.each([
    ['the position', ['company_weixin'], 1, '工程师'],
    ['the certification without the extension', [], 1, '认证'],
    ['the certification unless positions are shown, strictly', ['company_weixin'], '1', '认证'],
  ])('is %s', async (_, openList, showPost, tag) => {
    await arrange(0, showPost, openList)
    expect(userPosition(1, '工程师', '认证', 1)).toBe(tag)
    expect(userPosition(1, '工程师', '认证', 2)).toBe(` · ${tag}`)
  })
  it('may be none', () => expect(userPosition(1, '', '', 2)).toBe(''))
})

it('replies get their names at any depth, and mentioned members theirs', async () => {
  await arrange(1)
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
