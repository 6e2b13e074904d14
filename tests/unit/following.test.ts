import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, it } from 'vitest'
import { useFollowing } from '@/composables/following'
import type { Flag } from '@/types/common'
import { isMember } from '@/util/member'
import { fakePhone } from './uni'

let phone: ReturnType<typeof fakePhone>
beforeEach(() => {
  setActivePinia(createPinia())
  phone = fakePhone()
})

it.each([
  ['is followed in every list', { is_follow: 0 }, 'ok', true, { is_follow: 1 }],
  ['stays as they were when the back-end refuses', { is_follow: 0 }, 'error', true, { is_follow: 0 }],
  ['is let go by who is sure', { is_follow: 1 }, 'ok', true, { is_follow: 0 }],
  ['stays followed by who is not', { is_follow: 1 }, 'ok', false, { is_follow: 1 }],
] as const)('a member %s', async (_, before, msg, confirms, after) => {
  Object.assign(phone, { confirms, answer: { msg, data: { info: '说明' } } })
  const records = [
    { uid: 7, ...before },
    { uid: 7, ...before },
  ]
  const { follow } = useFollowing()
  const taps = [follow(records, { asks: true }), follow([{ uid: 7, ...before }], { asks: true })]
  expect(records).toMatchObject([before, before])
  await Promise.all(taps)
  expect(records).toMatchObject([after, after])
  expect(phone.sent.length).toBeLessThan(2)
  expect(phone.events).toEqual(before.is_follow === after.is_follow ? [] : ['userFollowed'])
})

it.each([
  ['isn’t let go where the back-end says so', 1, ['userCard']],
  ['is followed again after somebody has let them go elsewhere', 0, ['userCard', 'follow']],
])('a member whom an old list shows as not followed %s', async (_, is_follow, paths) => {
  const { follow } = useFollowing()
  phone.answer = { msg: 'ok', data: { info: '说明', is_follow } }
  await follow([{ uid: 7, is_follow: 0 }])
  phone.sent.length = 0
  const old: { uid: number; is_follow: Flag } = { uid: 7, is_follow: 0 }
  expect(await follow([old])).toBe(true)
  expect(old.is_follow).toBe(1)
  expect(phone.sent.map(({ url }) => url.split('/').pop())).toEqual(paths)
})

const now = Date.now() / 1000
it.each([
  [{ id: 1, finite: 0 }, true],
  [{ id: 1, finite: 1, expire_time: now + 60 }, true],
  [{ id: 1, finite: '1' as const, expire_time: String(now - 60) }, false],
  [{ finite: 0 }, false],
  [undefined, false],
])('the membership %o holds: %s', (membership, holds) => expect(isMember(membership)).toBe(holds))
