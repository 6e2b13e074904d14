import { createPinia, setActivePinia } from 'pinia'
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest'
import { effectScope } from 'vue'
import { drawPuzzle, fits } from '@/components/account/sign-in/puzzle'
import { useCode } from '@/composables/code'
import { usePendingSignIn } from '@/composables/pending-sign-in'
import { useServiceSignIn } from '@/composables/service-sign-in'
import { afterCode, createAccount, signInByCode } from '@/composables/sign-in'
import { useStore } from '@/store'
import { useInitStore } from '@/store/init'
import { useProofStore } from '@/store/proof'
import type { Config, LoginSign } from '@/types/config'
import { contactFrom, groupDigits, isBindable, isComplete } from '@/util/contact'
import { decrypt } from '@/util/cipher'
import { loginMethods, type Device } from '@/util/login-methods'
import { platform } from '@platform'
import { fakePhone } from './uni'

let phone: ReturnType<typeof fakePhone>
beforeEach(() => {
  vi.useFakeTimers()
  setActivePinia(createPinia())
  phone = fakePhone()
  phone.screens = [{ route: 'user/login-reg/ophonelogin', options: {} }]
})
afterEach(() => {
  vi.useRealTimers()
  vi.restoreAllMocks()
})

const on = (...signs: LoginSign[]): Config['login_set'] =>
  Object.fromEntries(
    ['mobile' as const, ...signs].map((sign) => [sign, { status: signs.includes(sign) ? 1 : 0 }]),
  )
const android: Device = { ios: false, weixin: true }
const iphone: Device = { ios: true, weixin: true }

it.each<[string, LoginSign[], Device, object]>([
  ['codes come first', ['mobile', 'email'], android, { screen: '/user/login-reg/ophonelogin' }],
  [
    'without codes, passwords',
    ['email'],
    android,
    { screen: '/user/login-reg/adminlogin', accountHint: '邮箱' },
  ],
  ['services alone', ['weixin', 'dingding'], android, { servicesOnly: true, buttons: ['weixin'] }],
  ['DingTalk alone', ['dingding'], android, { buttons: ['dingtalk'] }],
  ['Apple goes before DingTalk', ['apple_id', 'dingding'], iphone, { buttons: ['apple'] }],
  ['and hides it where there is no Apple', ['apple_id', 'dingding'], android, { buttons: [] }],
  ['no logo without the WeChat app', ['mobile', 'weixin'], { ios: true, weixin: false }, { logos: [] }],
])('offers what the site has switched on: %s', (_, signs, device, expected) => {
  const settings = { login_set: on(...signs), is_invite: 0, need_invite: 0 } as const
  expect(loginMethods(settings, device)).toMatchObject(expected)
})

it('takes a missing switch for invitations as on', () => {
  const invites = (settings: object) =>
    loginMethods({ login_set: {}, is_invite: 1, need_invite: 0, ...settings }).invites
  expect([{}, { invite_open: '0' }, { invite_open: 1 }, { is_invite: '' }].map(invites)).toEqual([
    true,
    false,
    true,
    false,
  ])
})

it.each([
  ['138 0000 0001', true, true],
  ['11800000001', true, false],
  ['12800000001', false, false],
  ['1380000000', false, false],
  ['zhou.jian-guo@mail.example.com', true, true],
  ['zhou..jian@example.com', false, false],
  ['zhou@example.c', false, false],
  ['zhou@example.COM', false, false],
])('knows whether %s can exist, and be bound', (text, complete, bindable) => {
  const contact = contactFrom(text)
  expect([isComplete(contact), isBindable(contact)]).toEqual([complete, bindable])
  expect(decrypt(contact.sealed)).toBe(text.replace(/ /g, ''))
})

it('groups a growing phone number and lets it shrink', () => {
  let text = ''
  for (const digit of '13800000001') text = groupDigits(text + digit, text)
  expect(text).toBe('138 0000 0001')
  expect(groupDigits('138 0000 ', text)).toBe('138 0000')
})

it('keeps the gap of the puzzle inside the picture and away from the start', () => {
  for (const draw of [0, 0.2, 0.5, 0.999]) {
    const { picture, left, top } = drawPuzzle(draw, (length) => length / 2)
    expect(picture).toBe([1, 1, 3, 5][[0, 0.2, 0.5, 0.999].indexOf(draw)])
    expect(left).toBeGreaterThanOrEqual(125)
    expect(left).toBeLessThanOrEqual(305 - 35)
    expect(top).toBeLessThanOrEqual((343 - 70) / 2)
    expect([left + 5, left + 6, left - 6].map((drop) => fits(drop, { picture, left, top }))).toEqual([
      true,
      false,
      false,
    ])
  }
})

it.each([
  [{ msg: 'error', data: { is_exit: 0 } }, undefined, true, 'refused'],
  [{ msg: 'ok', data: { is_exit: 0 } }, undefined, true, 'inviteCode'],
  [{ msg: 'ok', data: { is_exit: 0 } }, undefined, false, 'register'],
  [{ msg: 'ok', data: { is_exit: 0 } }, 'newuser', true, 'password'],
  [{ msg: 'ok', data: { is_exit: '0' } }, undefined, false, 'enter'],
  [{ msg: 'ok', data: { token: 'x' } }, 'newuser', true, 'enter'],
  [{ msg: 'ok', data: { token: 'x' } }, 'change', true, 'password'],
] as const)('after the answer %j to a code for %s goes on', (answer, aim, invites, next) => {
  expect(afterCode(answer, { aim, invites })).toBe(next)
})

const user = { uid: 7, nickname: '老周', avatar: '' }
const signIn = { user, token: 'mine', token_time: 9999999999 }
const asked = (path: string) => phone.sent.filter(({ url }) => url.includes(path))

describe('a code that proves a new number', () => {
  const contact = contactFrom('13900000000')

  it('goes along to the invitation code, but not in the route', async () => {
    phone.answer = { msg: 'ok', data: { is_exit: 0 } }
    useInitStore().setInitConfig({ is_invite: 1 })
    await signInByCode(contact, '482913')
    expect(phone.opened).toEqual(['navigateTo /user/login-reg/input-code?phone=13900000000'])
    expect(useProofStore().codeFor(contact)).toBe('482913')
    expect(useProofStore().codeFor(contactFrom('13900000001'))).toBeUndefined()

    phone.screens = [{ route: 'pages/index/index', options: {} }]
    await signInByCode(contact, '482913')
    expect(phone.opened).toHaveLength(1)
  })

  it('registers it where nobody is asked for one', async () => {
    phone.answer = ({ url }) => {
      if (url.includes('quickCheckVerify')) return { msg: 'ok', data: { is_exit: 0 } }
      return url.includes('quickRegister')
        ? { msg: 'ok', data: { ...signIn, info: '注册成功' } }
        : { msg: 'ok', data: {} }
    }
    const done = signInByCode(contact, '482913')
    await vi.advanceTimersByTimeAsync(1000)
    expect([phone.toasts, useStore().hasLogin]).toEqual([['注册成功'], false])
    await vi.advanceTimersByTimeAsync(1000)
    await done
    expect(useStore().token).toBe('mine')
    expect(asked('quickRegister')[0].data).toMatchObject({
      type: 'mobile',
      verify: '482913',
      invite_code: '',
    })
  })

  it('signs in whom it has registered when that answer got lost', async () => {
    const known = { msg: 'ok', data: { ...signIn, info: '登录成功' } }
    phone.answer = ({ url }) =>
      url.includes('quickRegister') ? { msg: 'error', data: { info: '该账号已注册' } } : known
    const filled = { contact, code: '482913', password: 'bricks7' }
    await createAccount(filled, 0)
    expect([phone.toasts, useStore().hasLogin]).toEqual([['该账号已注册'], false])

    phone.status = 0
    await expect(createAccount(filled, 0)).rejects.toBeTruthy()
    phone.status = 200
    await createAccount(filled, 0)
    expect(useStore().token).toBe('mine')
  })
})

describe('asking for a code', () => {
  const contact = contactFrom('13900000000')
  const inScreen = (name: Parameters<typeof useCode>[0]) => {
    const scope = effectScope()
    return { code: scope.run(() => useCode(name)) as ReturnType<typeof useCode>, close: () => scope.stop() }
  }

  it('sends one at a time and counts a minute by the clock', async () => {
    phone.answer = { msg: 'ok', data: '已发送' }
    const { code, close } = inScreen('signIn')
    await Promise.all([code.send(contact), code.send(contact)])
    await code.send(contact)
    expect([asked('quickVerify').length, code.label]).toEqual([1, '59秒'])
    await vi.advanceTimersByTimeAsync(1000)
    expect(code.label).toBe('58秒')
    vi.setSystemTime(Date.now() + 57_500) // the phone was asleep
    await vi.advanceTimersByTimeAsync(1000)
    expect(code.label).toBe('0秒')
    await vi.advanceTimersByTimeAsync(1000)
    expect([code.label, code.counting]).toEqual(['获取验证码', false])
    close()
    expect(vi.getTimerCount()).toBe(0)
  })

  it.each([
    [
      'signIn',
      { msg: 'error', data: { info: '未开通手机号短信快捷注册' } },
      200,
      '该账号尚未注册，请先注册',
      false,
    ],
    ['signIn', {}, 0, '网络繁忙，请稍候重试', false],
    ['rebindStep', { msg: 'error', data: '请稍后再试' }, 200, '请稍后再试', true],
    ['rebindStep', {}, 0, '网络繁忙，请稍候重试', false],
  ] as const)('says why %s got none: %j', async (name, answer, status, text, counting) => {
    Object.assign(phone, { answer, status })
    const { code } = inScreen(name)
    expect(await code.send(contact)).toBe(false)
    expect([phone.toasts, code.counting]).toEqual([[text], counting])
  })
})

describe('another service', () => {
  it('signs nobody in who has not agreed, or whom the back-end refuses', async () => {
    vi.spyOn(platform.signIn, 'apple').mockResolvedValue({ openid: 'x' })
    phone.answer = { msg: 'error', data: { info: '该账号已被封禁' } }
    await useServiceSignIn(() => false).signIn('apple')
    await useServiceSignIn(() => true).signIn('apple')
    expect(phone.toasts).toEqual(['请先勾选同意用户协议', '该账号已被封禁'])
    expect([phone.storage.has('token'), phone.storage.has('thirdLoginType')]).toEqual([false, false])
  })

  it('signs nobody in who has signed in another way meanwhile', async () => {
    vi.spyOn(platform.signIn, 'apple').mockResolvedValue({ openid: 'x' })
    const late = { msg: 'ok', data: { ...signIn, user: { ...user, uid: 8 }, token: 'late' } }
    phone.answer = new Promise((resolve) => setTimeout(() => resolve(late), 500))
    const coming = useServiceSignIn(() => true).signIn('apple')
    await vi.advanceTimersByTimeAsync(0)
    useStore().loginAction({ ...signIn, noJump: true })
    await vi.advanceTimersByTimeAsync(500)
    await coming
    expect([useStore().userInfo.uid, phone.storage.get('token')]).toEqual([7, 'mine'])
  })

  it.each([
    ['binds', { ...signIn, is_invite: 0 }],
    ['asks for an invitation', { is_invite: 1 }],
  ])('brings nobody back who has given up before the back-end %s', async (_, data) => {
    useStore().updateTemporaryLoginStatus({ ...signIn, token: 'begun' }, 'wx')
    phone.screens = [{ route: 'user/login-reg/wechat-input-verify', options: {} }]
    const pending = usePendingSignIn()
    phone.answer = new Promise((resolve) => setTimeout(() => resolve({ msg: 'ok', data }), 500))
    const coming = pending.receive(contactFrom('13900000000'), '482913')
    useStore().giveUpPending()
    phone.screens = [{ route: 'user/login-reg/ophonelogin', options: {} }]
    await vi.advanceTimersByTimeAsync(1000)
    await coming
    expect([useStore().hasLogin, phone.opened]).toEqual([false, []])
  })

  it('binds a proven phone, by way of the invitation code where one is asked for', async () => {
    const contact = contactFrom('13900000000')
    const begin = () => {
      useStore().updateTemporaryLoginStatus({ ...signIn, token: 'begun' }, 'wx')
      return usePendingSignIn()
    }
    const answer = (is_invite: number) =>
      (phone.answer = ({ url }) => ({
        msg: 'ok',
        data: url.endsWith('/phone') ? signIn : { is_invite },
      }))

    answer(1)
    await begin().receive(contact, '482913')
    expect(phone.opened).toEqual([
      'navigateTo /user/login-reg/wechat-input-code?phone=13900000000&type=mobile',
    ])
    expect([asked('Weixin/phone').length, useStore().hasLogin]).toEqual([0, false])

    answer(0)
    await begin().receive(contact, '482913')
    expect([useStore().token, phone.storage.get('thirdLoginType')]).toEqual(['mine', undefined])
  })
})
