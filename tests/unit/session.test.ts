import { createPinia, setActivePinia } from 'pinia'
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest'
import { launch } from '@/launch'
import { useStore } from '@/store'
import { useInitStore } from '@/store/init'
import { judgeLoginRedirect } from '@/store/redirect'
import { useRunStore } from '@/store/run'
import type { Config } from '@/types/config'
import type { Post } from '@/types/post'
import { setListCache } from '@/util/storage-cache'
import { fakePhone } from './uni'

let phone: ReturnType<typeof fakePhone>
const now = () => Math.floor(Date.now() / 1000)
const user = { uid: 7, nickname: '老周', avatar: '' }
const signIn = () => ({ user, token: 'mine', token_time: now() + 3600 })
const home = 'reLaunch /pages/index/index'
const signInScreen = { route: 'user/login-reg/ophonelogin', options: {} }
const elsewhere = { route: 'packageA/post-page/post-page', options: { id: '42' } }

beforeEach(() => {
  vi.useFakeTimers()
  setActivePinia(createPinia())
  phone = fakePhone()
  useStore()
})
afterEach(() => vi.useRealTimers())

/** Every request has been answered, every pause is over. */
const settle = () => vi.advanceTimersByTimeAsync(1000)

describe('after a sign-in', () => {
  beforeEach(() => void (phone.screens = [signInScreen]))

  it.each<[string, object, Partial<Config>, string[]]>([
    ['a member is back home', {}, {}, [home]],
    [
      'a new member chooses channels',
      { reg_time: 1 },
      { channel_first_page_open: 1, recommend_at: 1 },
      ['reLaunch /packageA/channel/guide-channel'],
    ],
    [
      'a new member meets others',
      { reg_time: 1 },
      { recommend_at: '1' },
      ['reLaunch /user/login-reg/recommend-user-guide'],
    ],
    ['a new member sees their own tab', { reg_time: 1 }, {}, ['reLaunch /pages/user/index']],
    [
      'an incomplete profile is completed',
      { reg_time: '1' },
      { recommend_at: 1 },
      ['reLaunch /user/login-reg/perfect-userinfo?reg=1'],
    ],
    ['a screen may keep the user', { reg_time: 1, noJump: true }, {}, []],
  ])('%s', async (_, more, config, opened) => {
    useInitStore().setInitConfig(config)
    useStore().loginAction({ ...signIn(), ...more })
    await settle()
    expect(phone.opened).toEqual(opened)
    expect(phone.events).toEqual(['refreshIndexList'])
  })

  it.each([
    ['/packageB/cart/cart?from=a%26b%2Bc', [home, 'navigateTo /packageB/cart/cart?from=a%26b%2Bc']],
    ['/pages/user/index', [home, 'switchTab /pages/user/index']],
    ['/user/login-reg/ophonelogin', [home]],
    [
      '/packageC/immersive-browse/immersive-browse?id=42&channelId=3',
      ['reLaunch /packageA/post-page/post-page?id=42'],
    ],
    ['/packageC/immersive-browse/immersive-browse?channelId=3', [home]],
  ])('who came from %s goes back', async (address, opened) => {
    phone.storage.set('loginRedirectUrl', address)
    useStore().loginAction(signIn())
    await settle()
    expect(phone.opened).toEqual(opened)
  })

  it('an answer that comes late moves nobody who has gone elsewhere', async () => {
    phone.screens = [elsewhere]
    useStore().loginAction({ ...signIn(), reg_time: 1 })
    await settle()
    expect([useStore().hasLogin, phone.opened]).toEqual([true, []])
  })

  it('the home tab stands in for a screen that is not there', async () => {
    vi.spyOn(uni, 'reLaunch').mockRejectedValueOnce({ errMsg: 'reLaunch:fail page is not found' })
    useInitStore().setInitConfig({ channel_first_page_open: 1 })
    useStore().loginAction({ ...signIn(), reg_time: 1 })
    await settle()
    expect(phone.opened).toEqual(['switchTab /pages/index/index'])
  })

  it("a caller's own way on replaces every other", async () => {
    const successCallback = vi.fn()
    useStore().loginAction({ ...signIn(), successCallback, noJump: true })
    await settle()
    expect(successCallback).toHaveBeenCalledOnce()
    expect(phone.opened).toEqual([])
  })

  it.each([
    [true, true],
    [undefined, false],
  ])('kept lists stay only where the launch restored it (%s)', (isAuto, stay) => {
    setListCache('channelData2', ['a post'])
    useStore().loginAction({ ...signIn(), isAuto, noJump: true })
    expect(phone.storage.has('channelData2')).toBe(stay)
  })
})

describe('after a sign-out', () => {
  it('nothing is left but the code of whoever invited the user', () => {
    phone.storage.set('invite_code', 'ABCDEFG').set('inviteCode', 'MYCODE1').set('common_config', '{}')
    useStore().loginAction({ ...signIn(), noJump: true })
    const store = useStore()
    store.setReEditMyPost({ id: 7 } as Post)
    store.updateSelectedForum({ fid: 3 })
    store.setFilterGrayscale('grey')
    store.logout()
    expect([...phone.storage.keys()]).toEqual(['invite_code'])
    expect(store).toMatchObject({
      hasLogin: false,
      reEditMyPost: '',
      selectedForum: { fid: '' },
      shareCode: '',
    })
    expect(store.filterGrayscale).toBe('grey')
  })

  it('who signs in in somebody else’s place finds nothing of them, and goes on to the same screen', async () => {
    const store = useStore()
    const codes = (code: string) => ({ msg: 'ok', code: 200, data: { code } })
    phone.answer = codes('MYCODE7')
    store.loginAction({ ...signIn(), noJump: true })
    await settle()
    store.updateSelectedForum({ fid: 3 })
    phone.storage.set('loginRedirectUrl', '/packageB/cart/cart')
    phone.screens = [signInScreen]

    phone.answer = codes('MYCODE8')
    store.loginAction({ ...signIn(), user: { ...user, uid: 8 }, token: 'other' })
    await settle()
    expect(store).toMatchObject({ shareCode: 'MYCODE8', selectedForum: { fid: '' }, token: 'other' })
    expect(phone.opened).toEqual([home, 'navigateTo /packageB/cart/cart'])
  })

  it('the next sign-in keeps its token, and sees nothing of the last user', async () => {
    const store = useStore()
    const bound = { phone: '138****0001', email: '', weixin: '老周' }
    phone.answer = ({ url }) => ({ msg: 'ok', data: url.endsWith('UserBindInfo') ? bound : user })
    store.loginAction({ ...signIn(), noJump: true })
    await store.getBindAccount()
    expect(store.accountBindInfo).toEqual(bound)

    const late = store.getBindAccount()
    const lateUser = store.updateUserInfo()
    store.logout()
    phone.answer = { msg: 'error', data: {} }
    store.loginAction({ user: { ...user, uid: 8 }, token: 'other', token_time: now() + 3600, noJump: true })
    await Promise.all([late, lateUser, settle()])
    expect(store.accountBindInfo).toBeUndefined()
    expect(store.userInfo.uid).toBe(8)
    expect(phone.storage.get('token')).toBe('other')
  })
})

it('unread messages are asked for as long as somebody is signed in', async () => {
  const store = useStore()
  const asked = () => phone.sent.filter(({ url }) => url.endsWith('message_index')).length
  phone.answer = ({ url }) => ({
    msg: 'ok',
    data: url.endsWith('InviteCode') ? { code: 'MYCODE1' } : { im_count: 2 },
    code: 200,
  })
  store.loginAction({ ...signIn(), noJump: true })
  await vi.advanceTimersByTimeAsync(600_000)
  expect(asked()).toBe(2)
  expect([useRunStore().redDot, store.shareCode]).toEqual([true, 'MYCODE1'])

  phone.events = []
  const late = store.getMessage()
  store.logout()
  await late
  await vi.advanceTimersByTimeAsync(1_200_000)
  expect(asked()).toBe(3)
  expect([useRunStore().redDot, store.shareCode]).toEqual([false, ''])
  expect(phone.events).toEqual(['refreshIndexList'])
})

describe('protected work', () => {
  it.each([
    ['goes on 15 seconds before the end', true, () => now() + 15, true, []],
    ['stops 14 seconds before it', true, () => now() + 14, false, ['登录态过期，请重新登录']],
    ['stops where nobody knows the end', true, () => '', false, ['登录态过期，请重新登录']],
    ['stops for visitors', false, () => '', false, ['请先登录~']],
  ])('%s', async (_, isMember, token_time, may, toasts) => {
    if (isMember) {
      useStore().loginAction({ ...signIn(), noJump: true })
      phone.storage.set('token_time', token_time())
    }
    expect(useStore().checkLogin()).toBe(may)
    expect(phone.toasts).toEqual(toasts)
    expect(useStore().hasLogin).toBe(may)
  })

  it.each([
    ['a member', { token: 'mine', userInfo: user, token_time: 9e9 }, true, []],
    ['a member whose sign-in never ends', { token: 'mine', userInfo: user }, true, []],
    [
      'a sign-in that is over',
      { token: 'mine', userInfo: user, token_time: 1 },
      false,
      ['登录态过期，请重新登录'],
    ],
    ['a token without its user', { token: 'mine' }, false, ['请先登录~']],
  ])('that asks the storage finds %s', async (_, stored, may, toasts) => {
    for (const [key, value] of Object.entries(stored)) phone.storage.set(key, value)
    expect(judgeLoginRedirect()).toBe(may)
    expect(phone.toasts).toEqual(toasts)
    await settle()
    expect(phone.opened).toEqual(may ? [] : ['reLaunch /user/login-reg/ophonelogin'])
  })
})

describe('the way to the sign-in screen', () => {
  it('is the one-tap screen where the site has that', async () => {
    useInitStore().setInitConfig({ login_set: { mobile_onclick: { status: '1' } } })
    judgeLoginRedirect()
    await settle()
    expect(phone.opened).toEqual(['reLaunch /user/login-reg/login-reg'])
  })

  it.each([true, false])('asks first on a device that has bought something (%s)', async (confirms) => {
    phone.storage.set('touristBuy', true)
    phone.confirms = confirms
    judgeLoginRedirect()
    await settle()
    expect(phone.modals).toHaveLength(1)
    expect(phone.opened).toHaveLength(confirms ? 1 : 0)
  })

  it("doesn't lead back to the splash", async () => {
    phone.screens = [{ route: 'pages/index/openadv', options: {} }]
    judgeLoginRedirect()
    await settle()
    expect(phone.storage.get('loginRedirectUrl')).toBe('')
  })
})

describe('a sign-in through another service', () => {
  const bound = { is_bind_phone: 1, is_bind_email: 1, is_need_code: 0, is_bind_code: 0 }
  const nothing = { is_bind_phone: 0, is_bind_email: 0, is_need_code: 1, is_bind_code: 0 }
  const phoneScreen = '/user/login-reg/wechat-bind'
  beforeEach(() => void (phone.screens = [signInScreen]))

  it.each<[string, 0 | 1, string | number, object, string | undefined]>([
    ['of a known account', 0, '3', nothing, undefined],
    ['without a phone where one is asked for', 1, '3', nothing, phoneScreen],
    ['without a phone where one is offered', 1, 1, nothing, phoneScreen],
    [
      'without an address where one is asked for',
      1,
      '2',
      { ...bound, is_bind_email: 0 },
      `${phoneScreen}?type=email`,
    ],
    ['with everything', 1, '3', bound, undefined],
    ['that owes an invitation code', 1, '0', nothing, '/user/login-reg/wechat-input-code'],
    ['that owes nothing', 1, '0', { ...nothing, is_need_code: 0 }, undefined],
  ])('%s', async (_, isNew, other_login_must, data, next) => {
    const store = useStore()
    useInitStore().setInitConfig({ other_login_must })
    store.updateTemporaryLoginStatus(signIn(), 'wx')
    phone.answer = { msg: 'ok', data }
    await store.checkBindMobilePhone(isNew)
    await settle()
    expect(store.hasLogin).toBe(!next)
    expect(phone.opened).toEqual([next ? `redirectTo ${next}` : home])
    expect(phone.storage.get('thirdLoginType')).toBe(next && 'wx')
  })

  it.each<[string, () => unknown, string[]]>([
    ['is refused its check', () => (phone.answer = { msg: 'error' }), ['获取绑定状态失败']],
    ['gets no answer', () => (phone.status = 0), ['获取绑定状态失败']],
    ['has steps left when its user has gone elsewhere', () => (phone.screens = [elsewhere]), []],
  ])('that %s leaves nothing behind', async (_, arrange, toasts) => {
    const store = useStore()
    useInitStore().setInitConfig({ other_login_must: '3' })
    phone.storage.set('loginRedirectUrl', '/packageB/cart/cart')
    phone.answer = { msg: 'ok', data: nothing }
    arrange()
    const asActing = async () => {
      store.updateTemporaryLoginStatus({ ...signIn(), token: 'unfinished' }, 'wx')
      await store.checkBindMobilePhone(1)
      return phone.storage.get('token')
    }
    expect(await asActing()).toBeUndefined()
    expect([phone.opened, phone.toasts]).toEqual([[], toasts])
    expect([...phone.storage.keys()]).not.toContain('thirdLoginType')
    expect(phone.storage.get('loginRedirectUrl')).toBe('/packageB/cart/cart')

    store.loginAction({ ...signIn(), noJump: true })
    expect(await asActing()).toBe('mine')
  })

  it.each([
    ['is refused', { msg: 'error' }],
    ['names a missing step', { msg: 'ok', data: nothing }],
  ])('whose check %s once another has taken its place leaves that alone', async (_, answer) => {
    const store = useStore()
    useInitStore().setInitConfig({ other_login_must: '3' })
    store.updateTemporaryLoginStatus({ ...signIn(), token: 'first' }, 'wx')
    phone.answer = new Promise((resolve) => setTimeout(() => resolve(answer), 500))
    void store.checkBindMobilePhone(1)
    store.updateTemporaryLoginStatus({ ...signIn(), token: 'second' }, 'ios')
    await settle()
    expect([phone.storage.get('token'), phone.toasts, phone.opened]).toEqual(['second', [], []])
  })

  it('that was left unfinished ends with another one', async () => {
    const store = useStore()
    store.updateTemporaryLoginStatus({ ...signIn(), token: 'unfinished' }, 'wx')
    store.loginAction({ ...signIn(), noJump: true })

    setActivePinia(createPinia())
    void launch({})
    await settle()
    expect(useStore().token).toBe('mine')
  })
})
