import { createPinia, setActivePinia } from 'pinia'
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest'
import { configBaseUrl } from '@/appConstants'
import { followArrivals } from '@/composables/launch-arguments'
import { launch } from '@/launch'
import { flushServerCaches } from '@/launch/cache-flush'
import { countUser } from '@/launch/census'
import { useStore } from '@/store'
import { useInitStore } from '@/store/init'
import { onLaunched } from '@/store/run'
import cache, { getListCache, setListCache } from '@/util/storage-cache'
import { platform } from '@platform'
import { fakePhone } from './uni'

let phone: ReturnType<typeof fakePhone>
const user = { uid: 7, nickname: '老周', avatar: '' }
const asked = () => phone.sent.map(({ url }) => url.split('/').pop())

beforeEach(() => {
  vi.useFakeTimers({ now: new Date('2024-03-05T08:00:00') })
  setActivePinia(createPinia())
  phone = fakePhone()
})
afterEach(() => vi.useRealTimers())

const member = () =>
  phone.storage
    .set('userInfo', user)
    .set('token', 'mine')
    .set('token_time', Date.now() / 1000 + 3600)

/** Starts the app; tells whether its screens may load after so many milliseconds. */
async function start(query = {}, milliseconds = 0) {
  let launched = false
  void onLaunched().then(() => (launched = true))
  void launch({ query })
  await vi.advanceTimersByTimeAsync(milliseconds)
  return launched
}

describe('screens may load, and a member is signed in,', () => {
  it.each<[string, () => unknown, number]>([
    ['at once', () => {}, 0],
    ['with a back-end that answers errors', () => (phone.status = 500), 0],
    [
      'with a back-end that refuses everything',
      () => (phone.answer = { msg: 'error', data: { info: '维护中' } }),
      0,
    ],
    ['with a back-end that says nothing', () => (phone.answer = new Promise(() => {})), 5000],
    ['without a network', () => (phone.status = 0), 0],
  ])('%s', async (_, arrange, milliseconds) => {
    member()
    arrange()
    expect(await start({}, milliseconds)).toBe(true)
    expect(useStore().hasLogin).toBe(true)
    expect(useInitStore().config.community.forum_name).toBe('版块')
  })
})

describe('screens may load, and nobody is signed in,', () => {
  it.each<[string, Record<string, unknown>]>([
    ['when nobody was', {}],
    ['after a half-finished sign-in through another service', { thirdLoginType: 'wx' }],
    ['with a user record that is none', { userInfo: 'garbage' }],
    ['with a token that is none', { token: { expired: true } }],
  ])('%s', async (_, rubbish) => {
    if (Object.keys(rubbish).length) member()
    for (const [key, value] of Object.entries(rubbish)) phone.storage.set(key, value)
    expect(await start()).toBe(true)
    expect(useStore().hasLogin).toBe(false)
    expect(phone.storage.has('token')).toBe(false)
  })
})

describe('what got lost at the start', () => {
  const hour = 3600_000
  const timesAsked = (path: string) => asked().filter((one) => one === path).length

  it('is asked for ever more seldom, and at once when the network is back', async () => {
    phone.status = 0
    await start({}, hour)
    expect(timesAsked('get_common_config')).toBeGreaterThan(10)
    expect(timesAsked('get_common_config')).toBeLessThan(30)
    phone.status = 200
    phone.answer = { msg: 'ok', data: { open_list: ['box'] } }
    for (const back of phone.returns) back()
    await vi.advanceTimersByTimeAsync(0)
    expect(useInitStore().getHaveEmpower('box')).toBe(true)
  })

  it('is asked for a member only until they sign out', async () => {
    member()
    phone.status = 0
    await start({}, 2000)
    useStore().logout()
    const before = timesAsked('get_user_power')
    await vi.advanceTimersByTimeAsync(hour)
    expect([before, timesAsked('get_user_power')]).toEqual([2, 2])
  })
})

it('a visitor is asked for nothing that needs a sign-in', async () => {
  phone.answer = ({ url }) =>
    /UserBindInfo|message_index|popupList|infoGet|getInviteCode/.test(url)
      ? { msg: 'error', data: { need_login: 1 } }
      : { msg: 'ok', data: {} }
  await start({ click_id: '5' }, 2000)
  expect(phone.opened).toEqual([])
  expect(asked()).not.toContain('censusClick')
})

it('the app starts anew once there is a network again', async () => {
  const reload = vi.fn()
  vi.stubGlobal('location', { reload })
  vi.stubGlobal('navigator', { onLine: false })
  await start({}, 3000)
  expect(reload).not.toHaveBeenCalled()
  vi.stubGlobal('navigator', { onLine: true })
  await vi.advanceTimersByTimeAsync(5000)
  expect(reload).toHaveBeenCalledOnce()
})

it.each([
  [{ code: 'ABCDEFG' }, 'ABCDEFG'],
  [{ code: '', scene: '"ABCDEFG"' }, 'ABCDEFG'],
  [{ code: 'ABCDEFGH' }, undefined],
])('an invitation %o is kept as %s', async (query, kept) => {
  await start(query)
  expect(phone.storage.get('invite_code')).toBe(kept)
})

it('a link that installed the app shows its post and keeps the invitation of whoever shared it', async () => {
  vi.spyOn(platform, 'onArrival').mockImplementation((tell) =>
    tell({ id: 42, h5guide: '1', inviteCode: 'ABCDEFG' }),
  )
  followArrivals()
  await vi.advanceTimersByTimeAsync(1000)
  expect(phone.storage.get('invite_code')).toBe('ABCDEFG')
  expect(phone.opened).toEqual([
    'switchTab /pages/index/index',
    'navigateTo /packageA/post-page/post-page?id=42',
  ])
})

it('what has expired is gone after the next start', async () => {
  const [minute, day] = [60, 86400]
  cache.put('short', 'answer', minute)
  cache.put('long', 'answer', 3 * day)
  cache.put('for good', 'answer')
  setListCache('forumPostList4', ['a post'])
  vi.advanceTimersByTime(2 * day * 1000)
  setListCache('forumPostList5', ['a post'])
  phone.storage.set('invite_code', 'abcdefg')
  await start()
  const left = ['short', 'long', 'for good', 'forumPostList4', 'forumPostList5', 'invite_code']
  expect([...phone.storage.keys()].filter((key) => left.some((name) => key.startsWith(name)))).toEqual([
    ...['long', 'long_vidura', 'for good', 'forumPostList5', 'forumPostList5time', 'invite_code'],
  ])
})

it('what was kept while the phone’s clock ran ahead isn’t fresh', () => {
  vi.setSystemTime(new Date('2024-06-01'))
  cache.put('answer', 'old', 600)
  setListCache('channelData2', ['an old post'])
  vi.setSystemTime(new Date('2024-03-05'))
  expect([cache.get('answer'), getListCache('channelData2', 600_000)]).toEqual([false, {}])
})

it('a user is new once, then active once a day', () => {
  const kinds = () => phone.sent.map(({ data }) => data.user_type)
  countUser('ios')
  countUser('ios')
  countUser('ios')
  expect(kinds()).toEqual(['new', 'active'])
  vi.setSystemTime(new Date('2024-03-06T00:01:00'))
  countUser('ios')
  expect(kinds()).toEqual(['new', 'active', 'active'])
})

describe("the server's list of caches to flush", () => {
  const caches = ['signnum', `${configBaseUrl}/drapi/adv/adv7`, `${configBaseUrl}/drapi/com/announce`]
  const names = [
    'cacheFlush_sign_signnum',
    'cacheFlush_forum_adv7',
    'cacheFlush_forum_announce',
    'cacheFlush_unknown',
  ]
  const list = (...changed: number[]) =>
    names.map((name, index) => ({ name, update_time: changed.includes(index) ? 2 : 1 }))

  it.each<[string, unknown, object[], string[]]>([
    ['clears nothing the first time', undefined, list(), []],
    ['clears nothing when it grew', JSON.stringify(list().slice(1)), list(0, 1, 2), []],
    ['clears nothing when what it said last is unreadable', '{', list(0, 1, 2), []],
    ['clears a plain value', JSON.stringify(list()), list(0), [caches[0]]],
    ['clears cached answers', JSON.stringify(list()), list(1, 2, 3), [caches[1], caches[2]]],
  ])('%s', async (_, before, now, cleared) => {
    for (const key of caches) phone.storage.set(key, 'kept')
    if (before) phone.storage.set('CacheTimeData', before)
    phone.answer = { msg: 'ok', data: now }
    await flushServerCaches()
    expect(caches.filter((key) => !phone.storage.has(key))).toEqual(cleared)
    expect(JSON.parse(String(phone.storage.get('CacheTimeData')))).toEqual(now)
  })
})
