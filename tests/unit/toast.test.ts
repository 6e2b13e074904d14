import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { msg, whileLoading } from '@/util/toast'
import { fakePhone } from './uni'

/** What the system shows: "…" is a wheel, "…|" one that takes all touches. */
let shown = ''
let phone: ReturnType<typeof fakePhone>
const pass = (milliseconds: number) => vi.advanceTimersByTimeAsync(milliseconds)
const last = (milliseconds: number) => () => new Promise<void>((done) => setTimeout(done, milliseconds))

beforeEach(() => {
  vi.useFakeTimers()
  phone = fakePhone()
  Object.assign(uni, {
    showToast: ({ title, duration }: { title: string; duration: number }) => {
      shown = title
      setTimeout(() => shown === title && (shown = ''), duration)
    },
    showLoading: ({ title, mask }: { title: string; mask: boolean }) =>
      (shown = `${title}…${mask ? '|' : ''}`),
    hideLoading: () => (shown = ''),
  })
})
afterEach(async () => {
  await pass(10000)
  expect(shown).toBe('')
  vi.useRealTimers()
})

it('a tap shows a wheel where its answer is slow, as long as the user waits for it', async () => {
  void whileLoading('', last(300))
  await pass(399)
  expect(shown).toBe('')
  void whileLoading('', last(3000))
  await pass(500)
  expect(shown).toBe('…')
  phone.screens.push({ route: 'packageA/set/set', options: {} })
  await pass(500)
  expect(shown).toBe('')
})

it('a text is read before a wheel takes its place, and takes that of a wheel', async () => {
  msg('点赞成功')
  void whileLoading('', last(6000))
  await pass(1400)
  expect(shown).toBe('点赞成功')
  await pass(600)
  expect(shown).toBe('…')
  msg('网络繁忙')
  await pass(1400)
  expect(shown).toBe('网络繁忙')
  await pass(600)
  expect(shown).toBe('…')
})

it('work within work leaves the screen closed until all of it is done', async () => {
  const work = whileLoading('下单', async () => {
    await whileLoading('上传', last(1000))
    await last(1000)()
  })
  expect(shown).toBe('上传…|')
  await pass(1500)
  expect(shown).toBe('下单…|')
  await pass(500)
  await work
  expect(shown).toBe('')
})
