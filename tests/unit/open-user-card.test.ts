import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, it, vi } from 'vitest'
import { openUserCard } from '@/util/open-user-card'
import { fakePhone } from './uni'

let phone: ReturnType<typeof fakePhone>
const navigateTo = vi.fn(() => Promise.resolve())

beforeEach(() => {
  setActivePinia(createPinia())
  phone = fakePhone()
  Object.assign(uni, { navigateTo })
  navigateTo.mockClear()
})

it('opens the card of a member whom the back-end lets be seen', async () => {
  await openUserCard(7)
  expect(navigateTo).toHaveBeenCalledWith({ url: '/packageA/ucard/ucard?id=7' })
})

it.each([
  ['refused', 'error', 7, false],
  ['anonymous', 'ok', 7, true],
  ['unknown', 'ok', undefined, false],
])('stays where it is when the member is %s', async (_, msg, uid, anonymous) => {
  phone.answer = { msg, data: {} }
  await openUserCard(uid, anonymous)
  expect(navigateTo).not.toHaveBeenCalled()
})

it('stays where it is without a connection', async () => {
  Object.assign(uni, { request: ({ fail }: { fail: (error: object) => void }) => fail({}) })
  await openUserCard(7)
  expect(navigateTo).not.toHaveBeenCalled()
})

it('opens over no other screen that the user has gone to meanwhile', async () => {
  const opening = openUserCard(7)
  phone.screens.push({ route: 'packageA/post-page/post-page', options: {} })
  await opening
  expect(navigateTo).not.toHaveBeenCalled()
})
