import { createPinia, setActivePinia } from 'pinia'
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest'
import { configBaseUrl, platformToken } from '@/appConstants'
import { useStore } from '@/store'
import $api from '@/util/api'
import { needsSignIn } from '@/util/envelope'
import http from '@/util/http/interface'
import { fakePhone } from './uni'

let phone: ReturnType<typeof fakePhone>
const now = () => Math.floor(Date.now() / 1000)
const signInScreen = '/user/login-reg/ophonelogin'

beforeEach(() => {
  vi.useFakeTimers()
  setActivePinia(createPinia())
  phone = fakePhone()
  useStore()
})
afterEach(() => vi.useRealTimers())

const signedIn = (token = 'mine', token_time: number | string = now() + 3600) =>
  phone.storage.set('userInfo', { uid: 7 }).set('token', token).set('token_time', token_time)

describe('headers', () => {
  const bare = { 'Content-Type': 'application/json;charset=UTF-8', 'Platform-Token': platformToken }

  it.each([
    ['a visitor on Android', 'android', '', { ...bare, 'Access-token': 'undefined' }],
    ['a visitor on iOS', 'ios', '', { ...bare, 'Access-token': 'undefined', 'app-token': 'device,model' }],
    ['a member on iOS', 'ios', 'mine', { ...bare, 'Access-token': 'mine' }],
  ])('of %s', async (_, system, token, header) => {
    phone.system = system
    if (token) signedIn(token)
    await http.get('/x')
    expect(phone.sent[0].header).toEqual(header)
  })

  it("of a caller replace the defaults, never the user's token", async () => {
    signedIn()
    await http.get('/x', {}, { header: { 'Content-Type': 'text/plain', 'Access-token': 'other' } })
    expect(phone.sent[0].header).toMatchObject({ 'Content-Type': 'text/plain', 'Access-token': 'mine' })
  })
})

describe('a sign-in that runs out', () => {
  it.each([
    ['in 14 seconds', () => now() + 14, false],
    ['in 15 seconds', () => now() + 15, true],
    ['at no stated time', () => '', true],
  ])('%s', async (_, time, holds) => {
    signedIn('mine', time())
    await http.get('/x')
    expect(phone.storage.has('token')).toBe(holds)
    expect(phone.toasts).toEqual(holds ? [] : ['登录态过期，请重新登录'])
    expect(phone.sent[0].header['Access-token']).toBe('mine')
  })
})

describe('an answer that asks for a sign-in', () => {
  const asks = { msg: 'error', data: { info: '请先登录', need_login: 1 } }
  const lacksRights = { msg: 'error', data: { info: '没有权限访问' } }

  it('signs the user out and opens the sign-in screen, which returns to where they were', async () => {
    signedIn()
    phone.screens = [{ route: 'packageB/cart/cart', options: { from: 'a&b+c' } }]
    phone.answer = asks
    const answer = await http.get('/x')
    expect(answer.data).toEqual(asks)
    expect(phone.toasts).toEqual(['登录态过期，请重新登录'])
    expect(phone.storage.has('token')).toBe(false)
    await vi.advanceTimersByTimeAsync(799)
    expect(phone.opened).toEqual([])
    await vi.advanceTimersByTimeAsync(1)
    expect(phone.opened).toEqual([`navigateTo ${signInScreen}`])
    expect(phone.storage.get('loginRedirectUrl')).toBe('/packageB/cart/cart?from=a%26b%2Bc')
  })

  it('says one thing to whose sign-in had run out already', async () => {
    signedIn('mine', now())
    phone.answer = asks
    await Promise.all([http.get('/a'), http.get('/b')])
    await vi.runAllTimersAsync()
    expect(phone.toasts).toEqual(['登录态过期，请重新登录'])
    expect(phone.opened).toEqual([`navigateTo ${signInScreen}`])
  })

  it('leaves alone who has signed out since', async () => {
    phone.answer = new Promise((resolve) => setTimeout(resolve, 100, asks))
    signedIn()
    const asking = http.get('/x', {}, { cache: { cacheTime: 600 } })
    useStore().logout()
    await vi.runAllTimersAsync()
    await asking
    expect(phone.toasts).toEqual([])
    expect(phone.opened).toEqual([])
  })

  it('keeps a user who only lacks a right signed in, and starts over at the sign-in screen', async () => {
    signedIn()
    phone.answer = lacksRights
    await http.get('/x')
    await vi.runAllTimersAsync()
    expect(phone.toasts).toEqual(['请先登录'])
    expect(phone.opened).toEqual([`reLaunch ${signInScreen}`])
    expect(phone.storage.get('token')).toBe('mine')
  })

  it('opens that screen once, however many answers ask, and never as the place to return to', async () => {
    phone.answer = asks
    await Promise.all([http.get('/a'), http.get('/b'), $api.post('/c', {}, { auth: 1 })])
    await vi.runAllTimersAsync()
    phone.screens.push({ route: 'user/login-reg/ophonelogin', options: {} })
    await http.get('/d')
    await vi.runAllTimersAsync()
    expect(phone.opened).toEqual([`navigateTo ${signInScreen}`])
    expect(phone.storage.get('loginRedirectUrl')).toBe('/pages/index/index')
  })

  it('changes nothing when it says so by the text "1"', async () => {
    signedIn()
    phone.answer = { msg: 'error', data: { need_login: '1' } }
    await http.get('/x')
    await vi.runAllTimersAsync()
    expect(phone.toasts).toEqual([])
    expect(phone.opened).toEqual([])
    expect(phone.storage.get('token')).toBe('mine')
  })

  it('moves nobody who has asked the mall, where visitors may ask, too', async () => {
    phone.answer = asks
    await $api.get('/x')
    signedIn('mine', now())
    await $api.get('/x')
    await vi.runAllTimersAsync()
    expect(phone.sent.map(({ header }) => header['Access-token'])).toEqual(['', 'mine'])
    expect(phone.toasts).toEqual([])
    expect(phone.opened).toEqual([])
    expect(phone.storage.get('token')).toBe('mine')
  })

  it("doesn't end a sign-in that is younger than the question", async () => {
    phone.answer = new Promise((resolve) => setTimeout(resolve, 100, asks))
    const asking = http.get('/x')
    signedIn()
    await vi.runAllTimersAsync()
    await asking
    expect(phone.storage.get('token')).toBe('mine')
  })
})

describe('a request fails', () => {
  it.each([
    ['with an HTTP error', () => (phone.status = 502)],
    ['without a connection', () => (phone.status = 0)],
    [
      "with the page of a café's network",
      () => (phone.answer = '<html>Welcome</html>' as unknown as typeof phone.answer),
    ],
    ['without a word', () => (phone.answer = '' as unknown as typeof phone.answer)],
  ])('%s', async (_, arrange) => {
    arrange()
    await expect(http.get('/x', {}, { cache: { cacheTime: 600 } })).rejects.toBeDefined()
    expect(await $api.get('/x', {}, { cache: true, cacheTime: 600 })).toEqual({})
    expect(phone.toasts).toEqual(['网络繁忙'])
    expect(await $api.get('/x', {}, { msg: false })).toEqual({})
    expect(phone.toasts).toHaveLength(1)
    expect([...phone.storage.keys()]).toEqual([])
  })
})

describe('kept answers', () => {
  const kept = { cache: { cacheTime: 600 } }
  const cases = [
    ['the request layer', (data: object) => http.get('/x', data, kept)],
    ['the second helper', (data: object) => $api.get('/x', data, { cache: true, cacheTime: 600 })],
  ] as const

  it.each(cases)('of %s answer the same question until their time is over', async (_, ask) => {
    const first = await ask({ page: 1 })
    expect(await ask({ page: 1 })).toEqual(first)
    expect(phone.sent).toHaveLength(1)
    await ask({ page: 2 })
    expect(phone.sent).toHaveLength(2)
    vi.advanceTimersByTime(600000)
    await ask({ page: 2 })
    expect(phone.sent).toHaveLength(3)
  })

  it.each(cases)('of %s are never refusals', async (_, ask) => {
    phone.answer = { code: 400, msg: '系统繁忙', data: '' }
    await ask({})
    phone.answer = { msg: 'error', data: { info: '系统繁忙' } }
    await ask({})
    await ask({})
    expect(phone.sent).toHaveLength(3)
  })

  it.each(cases)('of %s are never those of the last user', async (_, ask) => {
    signedIn()
    phone.answer = new Promise((resolve) => setTimeout(resolve, 100, { msg: 'ok', data: { mine: 1 } }))
    const asking = ask({})
    useStore().logout()
    await vi.runAllTimersAsync()
    await asking
    expect([...phone.storage.keys()]).toEqual([])
  })

  it('go with the plain key', async () => {
    await http.get('/x', {}, kept)
    phone.storage.delete(`${configBaseUrl}/x`)
    await http.get('/x', {}, kept)
    expect(phone.sent).toHaveLength(2)
  })

  it('make room for the sign-in in a full storage', async () => {
    for (let page = 0; page < 50; page++) phone.storage.set(`${configBaseUrl}/old${page}`, 'x'.repeat(100))
    phone.room = JSON.stringify([...phone.storage]).length + 50
    useStore().loginAction({
      user: { uid: 7, nickname: 'A', avatar: '' },
      token: 'mine',
      token_time: now() + 3600,
      noJump: true,
    })
    expect(phone.storage.get('userInfo')).toMatchObject({ uid: 7 })
    expect([...phone.storage.keys()].filter((key) => key.startsWith(configBaseUrl))).toEqual([])
  })
})

it('sends neither helper what the caller left out', async () => {
  await http.post('/x', { fid: undefined, page: 0 })
  await $api.get('/x', { fid: undefined, page: 0 })
  expect(phone.sent.map(({ data }) => Object.keys(data))).toEqual([['page'], ['page']])
})

it('asks for a sign-in before a call that needs one, and sends nothing', async () => {
  phone.screens = [{ route: 'packageB/product/product', options: { id: '5' } }]
  expect(needsSignIn(await $api.post('/x', {}, { auth: 1 }))).toBe(true)
  await vi.runAllTimersAsync()
  expect(phone.sent).toEqual([])
  expect(phone.opened).toEqual([`navigateTo ${signInScreen}`])
  expect(phone.storage.get('loginRedirectUrl')).toBe('/packageB/product/product?id=5')
})

it('keeps the bare headers of a sign-in through another service, and expiry without effect', async () => {
  signedIn('mine', 1)
  phone.storage.set('bareHeaders', true)
  await http.get('/x', {}, { header: { extra: 'x' } })
  expect(Object.keys(phone.sent[0].header)).toEqual(['Content-Type', 'Access-Token', 'Platform-Token'])
  expect(phone.storage.get('token')).toBe('mine')
})
