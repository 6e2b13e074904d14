import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, it, vi } from 'vitest'
import { useFollowing } from '@/composables/following'
import { postLike } from '@/composables/marks'
import { useOptimistic } from '@/composables/optimistic'
import type { Flag } from '@/types/common'
import { isMember } from '@/util/member'
import { fakePhone } from './uni'

let phone: ReturnType<typeof fakePhone>
beforeEach(() => {
  setActivePinia(createPinia())
  phone = fakePhone()
})

/** what was asked, by the last part of its path */
const sent = () => phone.sent.map(({ url }) => url.split('/').pop())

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
  phone.answer = { msg: 'ok', data: { info: '说明', is_follow } }
  await useFollowing().follow([{ uid: 7, is_follow: 0 }])
  phone.sent.length = 0
  const old: { uid: number; is_follow: Flag } = { uid: 7, is_follow: 0 }
  expect(await useFollowing().follow([old])).toBe(true)
  expect(old.is_follow).toBe(1)
  expect(sent()).toEqual(paths)
})

it('who was followed on another phone meanwhile isn’t let go', async () => {
  const words = ['已取消关注', '关注成功']
  phone.answer = () => ({ msg: 'ok', data: { info: words.shift() } })
  const old = { uid: 7, is_follow: 0 as Flag }
  expect(await useFollowing().follow([old])).toBe(true)
  expect(old.is_follow).toBe(1)
  expect(sent()).toEqual(['follow', 'follow'])
  expect(phone.toasts).toEqual(['关注成功'])
})

it('who is followed on two screens at once is followed', async () => {
  const records = [
    { uid: 7, is_follow: 0 as Flag },
    { uid: '7', is_follow: 0 as Flag },
  ]
  await Promise.all(records.map((record) => useFollowing().follow([record])))
  expect(records).toMatchObject([{ is_follow: 1 }, { is_follow: 1 }])
  expect(sent()).toEqual(['follow'])
})

it('after a follow whose answer got lost the next tap asks what has become of it', async () => {
  const member = { uid: 7, is_follow: 0 as Flag }
  phone.status = 0
  expect(await useFollowing().follow([member])).toBe(false)
  phone.status = 200
  phone.answer = { msg: 'ok', data: { is_follow: 1 } }
  phone.sent.length = 0
  expect(await useFollowing().follow([member])).toBe(true)
  expect(sent()).toEqual(['userCard'])
})

it('a second quick tap lets nobody go, however soon the answer to the first one comes', async () => {
  const { follow } = useFollowing()
  const member = { uid: 7, is_follow: 0 as Flag }
  expect(await follow([member])).toBe(true)
  expect(await follow([member])).toBe(false)
  expect(member.is_follow).toBe(1)
})

it('a second quick tap takes no like back, also where the whole record has come in between', async () => {
  const toggle = useOptimistic()
  const tap = (is_support: Flag) =>
    toggle({ records: [{ is_support }], flag: 'is_support', mark: postLike({ id: 1 }) })
  expect([await tap(0), await tap(1)]).toEqual([true, false])
})

const toggle = (record: { is_support: Flag; support_count: number }) =>
  useOptimistic()({
    records: [record],
    flag: 'is_support',
    count: 'support_count',
    mark: postLike({ id: 1 }),
  })

it('a like that is refused after it was taken back stays none', async () => {
  phone.answer = ({ url }) =>
    url.endsWith('doSupport')
      ? { msg: 'error', data: { info: '操作失败' } }
      : { msg: 'ok', data: { is_support: 0 } }
  const [card, post] = [
    { is_support: 0 as Flag, support_count: 41 },
    { is_support: 1 as Flag, support_count: 42 },
  ]
  await Promise.all([toggle(card), toggle(post)])
  expect([card, post]).toEqual([
    { is_support: 0, support_count: 41 },
    { is_support: 0, support_count: 41 },
  ])
  expect(sent()).toEqual(['doSupport', 'threadInfo'])
})

it('a like that is taken back and given again while its answer is under way goes out in that order', async () => {
  const answers: ((answer: object) => void)[] = []
  phone.answer = () => new Promise((resolve) => answers.push(resolve))
  const [card, post] = [
    { is_support: 0 as Flag, support_count: 41 },
    { is_support: 1 as Flag, support_count: 42 },
  ]
  const taps = [toggle(card), toggle(post)]
  expect([card, post]).toEqual([
    { is_support: 1, support_count: 42 },
    { is_support: 0, support_count: 41 },
  ])
  await vi.waitFor(() => expect(answers).toHaveLength(1))
  answers[0]({ msg: 'ok', data: { info: '操作成功' } })
  await taps[0]
  expect(card).toEqual({ is_support: 0, support_count: 41 })
  // An older record comes in between.
  Object.assign(post, card)
  await vi.waitFor(() => expect(answers).toHaveLength(2))
  const last = toggle({ is_support: 0, support_count: 41 })
  answers[1]({ msg: 'ok', data: { info: '操作成功' } })
  await taps[1]
  await vi.waitFor(() => expect(answers).toHaveLength(3))
  answers[2]({ msg: 'ok', data: { info: '操作成功' } })
  expect(await last).toBe(true)
})

const now = Date.now() / 1000
it.each([
  [{ id: 1, finite: 0 }, true],
  [{ id: 1, finite: 1, expire_time: now + 60 }, true],
  [{ id: 1, finite: '1' as const, expire_time: String(now - 60) }, false],
  [{ finite: 0 }, false],
  [undefined, false],
])('the membership %o holds: %s', (membership, holds) => expect(isMember(membership)).toBe(holds))
