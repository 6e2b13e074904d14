import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, it } from 'vitest'
import { computed } from 'vue'
import { clearUnsent, endUnsent, forgetUnsent, storeUnsent, unsent, unsentSecret } from '@/composables/unsent'
import { useStore } from '@/store'
import { fakePhone } from './uni'

beforeEach(() => {
  setActivePinia(createPinia())
  fakePhone()
  useStore().userInfo = { uid: 1 }
})

const blank = () =>
  ({ reason: '', pictures: [] as string[] }) as { reason: string; pictures: string[]; kind?: 1 }

it('keeps what somebody has filled in for them alone, until it was sent', () => {
  const form = unsent(blank, 'report', 5)
  Object.assign(form, { reason: 'A', kind: 1 })
  form.pictures.push('p')
  expect(unsent(blank, 'report', 5)).toEqual({ reason: 'A', pictures: ['p'], kind: 1 })
  expect(unsent(blank, 'report', 6)).toEqual(blank())

  useStore().userInfo = { uid: 2 }
  expect(unsent(blank, 'report', 5)).toEqual(blank())
  clearUnsent('report', 5)

  useStore().userInfo = { uid: 1 }
  expect(form.reason).toBe('A')
  clearUnsent('report', 5)
  expect([form, unsent(blank, 'report', 5)]).toEqual([blank(), blank()])
})

it('begins with what the back-end holds by now, unless something was filled in', () => {
  const open = (reason: string) => unsent(() => ({ ...blank(), reason }), 'problem', 7)
  open('A').reason = 'B'
  expect(open('A').reason).toBe('B')
  clearUnsent('problem', 7)
  expect(open('B').reason).toBe('B')
  clearUnsent('problem', 7)
  expect(open('B').reason).toBe('B')
  open('B').reason = 'C'
  expect(open('D').reason).toBe('C')
})

it('follows what others have changed meanwhile, but for what was filled in', () => {
  const open = (forum: string, phone: string) =>
    unsent(() => ({ name: '周', place: { forum, topic: '' }, phone }), 'card', 7)
  open('瓦', '1').place.topic = '灰'
  expect(open('砖', '2')).toEqual({ name: '周', place: { forum: '瓦', topic: '灰' }, phone: '2' })
  clearUnsent('card', 7)
  expect(open('砖', '2')).toEqual({ name: '周', place: { forum: '砖', topic: '' }, phone: '2' })
})

it('is theirs who sign in after they have filled it in', () => {
  const write = () => unsent(blank, 'report', 5)
  useStore().userInfo = {}
  const form = write()
  form.reason = 'A'
  useStore().userInfo = { uid: 1 }
  expect(write()).toBe(form)
  useStore().userInfo = { uid: 2 }
  expect(write().reason).toBe('')
  useStore().userInfo = {}
  expect(write().reason).toBe('')
})

it('is there after a new start, and shows what is typed from then on', () => {
  const shown = (reason: string) => {
    const form = unsent(blank, 'report', 5)
    const field = computed(() => form.reason)
    const before = field.value
    form.reason = reason
    expect(field.value).toBe(reason)
    return before
  }
  expect(shown('A')).toBe('')
  storeUnsent()
  setActivePinia(createPinia())
  useStore().userInfo = { uid: 1 }
  expect(shown('B')).toBe('A')
  clearUnsent('report', 5)
  storeUnsent()
  setActivePinia(createPinia())
  useStore().userInfo = { uid: 1 }
  expect(shown('C')).toBe('')
})

it('leaves accounts out of the phone’s storage, and gives a form the fields that it has had since', () => {
  unsentSecret(() => ({ account: '' }), 'withdrawal').account = '6222'
  const post = unsent(() => ({ text: '', place: { fid: '' }, topic: 'A' as string | undefined }), 'post')
  Object.assign(post, { text: 'B', topic: undefined })
  storeUnsent()
  setActivePinia(createPinia())
  useStore().userInfo = { uid: 1 }
  expect(unsentSecret(() => ({ account: '' }), 'withdrawal').account).toBe('')
  const now = () => ({ text: '', place: { fid: '', name: '?' }, topic: 'A', goods: [] })
  expect(unsent(now, 'post')).toEqual({ text: 'B', place: { fid: '', name: '?' }, goods: [] })
})

it('ends for whoever sent it, also when somebody else is signed in by the time of the answer', () => {
  const mine = unsent(blank, 'report', 5)
  mine.reason = 'A'
  useStore().userInfo = { uid: 2 }
  const others = unsent(blank, 'report', 5)
  others.reason = 'B'
  endUnsent(mine)
  expect([mine.reason, others.reason]).toEqual(['', 'B'])
})

it('goes with a cancelled account, and leaves others theirs', () => {
  const mine = unsent(blank, 'report', 5)
  mine.reason = 'A'
  useStore().userInfo = { uid: 12 }
  unsent(blank, 'report', 5).reason = 'B'
  useStore().userInfo = { uid: 1 }
  forgetUnsent()
  expect(uni.getStorageSync('unsent')).toEqual({ '12-report-5': expect.anything() })
  expect(unsent(blank, 'report', 5).reason).toBe('')
})
