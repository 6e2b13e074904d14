import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, describe, expect, it } from 'vitest'
import { useInitStore } from '@/store/init'
import { editedName, getAtList, getItem, mayRename, nameOf, userName, userPosition } from '@/store/names'
import type { Config } from '@/types/config'
import { fakePhone } from './uni'

let phone: ReturnType<typeof fakePhone>
beforeEach(() => {
  setActivePinia(createPinia())
  phone = fakePhone()
})

/** The site's settings arrive. */
function arrange(mode?: unknown, organization_show_post: unknown = 0, open_list: Config['open_list'] = []) {
  const organization_set_data =
    mode === undefined ? undefined : { organization_show_nickname: mode, organization_show_post }
  phone.answer = { msg: 'ok', data: { organization_set_data, open_list } }
  return useInitStore().updateInitConfig()
}

const member = { nickname: 'A', real_name: 'B', is_show_dep: 1 } as const

describe('on a site', () => {
  it.each([
    { shows: 'nothing of its own', mode: undefined, name: 'B', field: 'A' },
    { shows: 'nothing', mode: '', name: 'B', field: 'A' },
    { shows: 'real names', mode: 0, name: 'B', field: 'B' },
    { shows: 'real names, as text', mode: '0', name: 'B', field: 'B' },
    { shows: 'both', mode: '1', name: 'A(B)', field: 'A' },
    { shows: 'nicknames', mode: 2, name: 'A', field: 'A' },
  ])('that says it shows $shows, a member is $name, and edits $field', async ({ mode, name, field }) => {
    await arrange(mode, 0, ['company_weixin'])
    expect(nameOf(member)).toBe(name)
    expect(userName({ user: member })).toBe(name)
    expect(getAtList([{ nickname: 'A', real_name: 'B' }])[0].newName).toBe(name)
    expect(editedName(member)).toEqual({ text: field, fixed: field === 'B' })
    expect(mayRename()).toBe(field === 'A')

    const byNickname = [
      { ...member, is_show_dep: 0 as const },
      { ...member, real_name: '' },
      { nickname: 'A' },
    ]
    expect(byNickname.map((one) => nameOf(one))).toEqual(['A', 'A', 'A'])
    expect(userName({ user: member, nameless_id: 3 })).toBe('A')
  })

  it('whose settings are still to come nobody goes by real name', () => expect(nameOf(member)).toBe('A'))

  it('only a company fixes the real names that it knows', async () => {
    await arrange(0)
    expect(editedName(member)).toEqual({ text: 'B', fixed: false })
    await arrange(0, 0, ['company_weixin'])
    expect(editedName({ nickname: 'A' })).toEqual({ text: 'A', fixed: false })
  })
})

describe('the tag behind a name', () => {
  it.each<[string, Config['open_list'], unknown, string]>([
    ['the position', ['company_weixin'], 1, '工程师'],
    ['the certification without the extension', [], 1, '认证'],
    ['the certification unless positions are shown, strictly', ['company_weixin'], '1', '认证'],
  ])('is %s', async (_, openList, showPost, tag) => {
    await arrange(0, showPost, openList)
    const user = { ...member, user_position: '工程师', rztx: '认证' }
    expect(userPosition(user, 1)).toBe(tag)
    expect(userPosition(user)).toBe(` · ${tag}`)
  })
  it('may be none', () => expect(userPosition({ rztx: '' })).toBe(''))
})

it('replies get their names at any depth', async () => {
  await arrange(1)
  const reply = { user: { ...member, rztx: '认证' }, comment: [] }
  const list = [{ ...reply, comment: [{ ...reply, comment: [{ ...reply }] }] }]
  getItem(list, 2)
  expect(list[0]).toMatchObject({ newName: 'A(B)', newUserPosition: ' · 认证' })
  expect(list[0].comment[0].comment[0]).toMatchObject({ newName: 'A(B)', newUserPosition: '认证' })
})
