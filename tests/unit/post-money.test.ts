import { createPinia, setActivePinia } from 'pinia'
import { reactive } from 'vue'
import { afterEach, beforeEach, describe, expect, it, vi, type MockInstance } from 'vitest'
import { lookObstacle, tipAmounts, usePostPay } from '@/packageA/post-page/post-pay'
import type { PostScreen } from '@/components/community/post-screen/post-screen'
import { ownAmount, useTip, type Sale } from '@/packageA/post-page/tip'
import { useStore } from '@/store'
import { useInitStore } from '@/store/init'
import type { Config } from '@/types/config'
import type { Post } from '@/types/post'
import { encrypt } from '@/util/cipher'
import { platform } from '@platform'
import { fakePhone } from './uni'

let phone: ReturnType<typeof fakePhone>

/** What the back-end answers, by the end of the path. */
const ok = (data: object) => ({ msg: 'ok', data })
const refused = (data: object | string) => ({ msg: 'error', data })
const usual = {
  queryOrder: ok({ trade_state: 'NOTPAY' }),
  get_my_wallet: ok({ enable_money: '20.5', token_ios: 7, token_other: 300 }),
  myScore: ok([{ name: '积分', value: 40 }]),
  reward: ok({ order_id: 77 }),
  createPayOrder: ok({ order_id: 88 }),
  pay_order: ok({ info: '余额已扣除', order_info: 'alipay order', appConfig: { prepay: 1 } }),
}
const answers = (more: Partial<Record<keyof typeof usual, object>> = {}) => {
  const all: Record<string, object> = { ...usual, ...more }
  phone.answer = ({ url }) => all[url.split('/').pop() ?? ''] ?? ok({})
}
const asked = (path: string) => phone.sent.filter(({ url }) => url.endsWith(path)).map(({ data }) => data)

const pause = (milliseconds = 600) => vi.advanceTimersByTimeAsync(milliseconds)

beforeEach(() => {
  vi.useFakeTimers()
  setActivePinia(createPinia())
  phone = fakePhone()
  answers()
  useInitStore().setInitConfig({
    pay_set: [
      { type: 'weixin', status: 1 },
      { type: 'alipay', status: 1 },
    ],
    wallet_balance_pay: 1,
    token_name: '乡币',
    reward_type_other: 'rmb,token,score',
    reward_single_min: '2',
    reward_single_max: '50',
    reward_score_type: 'integral',
    reward_score_type_name: '积分',
  })
})
afterEach(() => {
  vi.useRealTimers()
  vi.restoreAllMocks()
})

const post = { id: 5, title: 'A', need_pay: 1, pay_set: { pay_type: 0, pay_amount: '6.00' } } as Post

async function open(sale: Partial<Sale> = {}) {
  const host = { paid: vi.fn(), close: vi.fn() }
  const tip = useTip({ post, amounts: [5, 10, ownAmount], ...host, ...sale })
  await pause(0)
  return { tip, ...host }
}

/** As far as the payment methods of a tip. */
async function chooseMethod(kind: 'rmb' | 'token' | 'score' = 'rmb') {
  const opened = await open()
  opened.tip.chooseKind(kind)
  opened.tip.chooseAmount(5)
  void opened.tip.confirm()
  await pause()
  return opened
}

const typePassword = (tip: ReturnType<typeof useTip>, digits = '123456') => [...digits].forEach(tip.press)

describe('a tip', () => {
  it('goes from its amount to the wallet, and is paid once however often somebody taps', async () => {
    const { tip, paid, close } = await chooseMethod()
    expect(tip).toMatchObject({ page: 'method', amount: 5, unit: '元', method: 'weixin_app' })
    expect(tip.methods).toEqual(['weixin_app', 'alipay', 'yue'])
    tip.chooseMethod('yue')
    void tip.confirm()
    void tip.confirm()
    await pause(0)
    expect(tip.page).toBe('password')

    typePassword(tip, '1234')
    tip.erase()
    typePassword(tip, '45678')
    await pause()
    typePassword(tip)
    void tip.confirm()
    expect(paid).toHaveBeenCalledOnce()
    expect(close).not.toHaveBeenCalled() // first the success is read
    await pause(2000)
    void tip.confirm()
    await pause(2000)

    expect(asked('/reward')).toEqual([{ amount: 5, thread_id: 5 }])
    expect(asked('/pay_order')).toEqual([{ order_id: 77, paytype: 'yue', password: encrypt('123456') }])
    expect(phone.toasts).toEqual(['余额已扣除', '支付成功'])
    expect(close).toHaveBeenCalledOnce()
  })

  it('is not given again, from another sheet either, while it may be paid', async () => {
    phone.confirms = false
    answers({ pay_order: {}, queryOrder: ok({}) })
    const { tip } = await chooseMethod()
    tip.chooseMethod('yue')
    void tip.confirm()
    await pause(0)
    typePassword(tip)
    await pause(3000)
    expect(tip.page).toBe('method')
    await chooseMethod()
    expect(asked('/reward')).toHaveLength(1)
  })

  it('needs no password in points', async () => {
    const { tip, paid } = await chooseMethod('score')
    expect(tip).toMatchObject({ page: 'method', methods: ['integral'], unit: '积分' })
    void tip.confirm()
    await pause()
    expect(asked('/pay_order')).toEqual([{ order_id: 77, paytype: 'integral', flag: 'integral' }])
    expect(paid).toHaveBeenCalled()
  })

  it('asks for no kind when there is one, and lets nobody choose an empty one', async () => {
    answers({ myScore: ok([]) })
    const { tip } = await open()
    tip.chooseKind('score')
    expect(phone.toasts).toEqual(['余额不足'])
    expect(tip.kind).toBeUndefined()

    useInitStore().setInitConfig({ reward_type_other: 'rmb' })
    expect((await open()).tip).toMatchObject({ kinds: ['rmb'], kind: 'rmb' })
  })

  it.each([
    ['', '请指定自定义金额'],
    ['1.99', '打赏金额不能小于2'],
    ['50.01', '打赏金额不能大于50'],
    ['-3', '打赏金额不能小于2'],
    ['2', 2],
    ['50', 50],
    ['9.999', 10],
  ])('of the own amount "%s": %s', async (typed, outcome) => {
    const { tip } = await open()
    tip.chooseKind('rmb')
    tip.chooseAmount(ownAmount)
    await pause()
    expect(tip.page).toBe('custom')
    tip.type(typed)
    void tip.confirm()
    await pause()
    if (typeof outcome === 'string') expect(phone.toasts).toEqual([outcome])
    else expect(asked('/reward')).toEqual([{ amount: outcome, thread_id: 5 }])
    expect(tip.page).toBe(typeof outcome === 'string' ? 'custom' : 'method')
  })

  it('stops where the order is refused, with the reason', async () => {
    answers({ reward: refused({ info: '作者已关闭打赏' }) })
    const { tip } = await chooseMethod()
    expect(tip).toMatchObject({ page: 'amount', busy: false })
    expect(phone.toasts).toEqual(['作者已关闭打赏'])
  })

  it('needs a wallet: who has none is led to it', async () => {
    answers({ get_my_wallet: refused({ error_code: 'no_password', info: '请先设置支付密码' }) })
    const { close } = await chooseMethod()
    await pause(1000)
    expect(close).toHaveBeenCalled()
    expect(asked('/reward')).toEqual([])
    expect(phone.opened).toEqual(['navigateTo /packageB/wallet/config_code?status=tip&postId=5'])
  })

  it.each<[string, 'rmb' | 'token', Partial<Config>, string[]]>([
    ['android', 'rmb', { reward_use_ios: '' }, ['weixin_app', 'alipay', 'yue']],
    ['android', 'token', { reward_use_ios: '' }, ['virtual']],
    ['ios', 'rmb', { reward_use_ios: 'rmb' }, ['virtual']],
    ['ios', 'rmb', { reward_use_ios: 'rmb,token' }, ['yue']],
    ['ios', 'token', { reward_use_ios: 'rmb,token' }, ['virtual']],
  ])('on %s in %s with %o is paid by %s', async (system, kind, config, methods) => {
    phone.system = system
    useInitStore().setInitConfig(config)
    expect((await chooseMethod(kind)).tip.methods).toEqual(methods)
  })
})

describe('the hidden part of a post', () => {
  const buy = async (method: 'weixin_app' | 'alipay' | 'yue') => {
    const opened = await open({ order: 88 })
    expect(opened.tip).toMatchObject({ page: 'method', amount: 6, canGoBack: false })
    opened.tip.chooseMethod(method)
    void opened.tip.confirm()
    await pause()
    return opened
  }

  it('can be typed for again after a wrong password', async () => {
    answers({ pay_order: refused({ info: '支付密码错误' }) })
    const { tip, paid, close } = await buy('yue')
    typePassword(tip)
    await pause(3000)
    expect(tip).toMatchObject({ page: 'password', digits: '', busy: false })
    expect(phone.toasts).toEqual(['支付密码错误'])
    expect(paid).not.toHaveBeenCalled()
    expect(close).not.toHaveBeenCalled()
  })

  it('is paid for at a service', async () => {
    const pay = vi.spyOn(platform, 'pay').mockResolvedValue()
    const alipay = await buy('alipay')
    const weixin = await buy('weixin_app')
    expect(pay.mock.calls).toEqual([
      ['alipay', 'alipay order'],
      ['wxpay', { prepay: 1 }],
    ])
    expect(alipay.paid).toHaveBeenCalledOnce()
    expect(weixin.paid).toHaveBeenCalledOnce()
    expect(phone.storage.get('touristBuy')).toBe(true)
  })

  it('stays hidden when the buyer gives up there', async () => {
    vi.spyOn(platform, 'pay').mockRejectedValue(new Error('cancel'))
    const { paid, close } = await buy('alipay')
    await pause(1000)
    expect(paid).not.toHaveBeenCalled()
    expect(close).toHaveBeenCalled()
  })

  it('is left to other methods when a service takes no order', async () => {
    const pay = vi.spyOn(platform, 'pay')
    answers({ pay_order: refused({ info: '订单已关闭' }) })
    const { tip, close } = await buy('alipay')
    await pause(3000)
    expect(phone.toasts).toEqual(['订单已关闭'])
    expect(tip).toMatchObject({ page: 'method', busy: false })

    answers({ pay_order: refused({ info: '该用户没有绑定微信!' }) })
    await buy('weixin_app')
    expect(phone.modals).toMatchObject([{ title: '未绑定微信', confirmText: '立即绑定' }])
    expect(pay).not.toHaveBeenCalled()
    expect(close).not.toHaveBeenCalled()
  })
})

describe('paying on the screen of a post', () => {
  const start = (more: Partial<Post> = {}) => {
    useStore().$patch({ hasLogin: true })
    const reload = vi.fn(() => void (screen.post = { ...screen.post }))
    const screen = reactive({ id: 5, post: { ...post, ...more }, reload })
    return { screen, pay: usePostPay(screen as unknown as PostScreen) }
  }

  it('opens the sheet with an order, and not without one', async () => {
    const { pay } = start()
    void pay.payToRead()
    void pay.payToRead()
    await pause()
    expect(asked('/createPayOrder')).toEqual([{ tid: 5 }])
    expect(pay.tip).toMatchObject({ page: 'method', amount: 6 })

    answers({ createPayOrder: refused({ info: '您已购买' }) })
    pay.close()
    await pay.payToRead()
    expect(pay.tip).toBeUndefined()
    expect(phone.toasts).toEqual(['您已购买'])
  })

  it('makes no second order while the first may be paid', async () => {
    const { screen, pay } = start({ pay_set: { pay_type: 1, pay_amount: 80 } })
    const question = vi.spyOn(uni, 'showModal') as unknown as MockInstance<() => Promise<object>>
    question.mockResolvedValueOnce({ confirm: true }).mockResolvedValue({ confirm: false })
    answers({ pay_order: {}, queryOrder: refused('') })
    await pay.payToRead()
    screen.reload.mockClear()
    await pay.payToRead()
    expect(screen.reload).toHaveBeenCalledOnce()
    answers({ queryOrder: ok({ trade_state: 'SUCCESS' }) })
    const again = start({ pay_set: { pay_type: 1, pay_amount: 80 } })
    await again.pay.payToRead()
    expect(again.screen.reload).toHaveBeenCalledOnce()
    expect(phone.toasts).toEqual(['网络繁忙，请稍候重试', '支付成功'])
    expect(asked('/createPayOrder')).toHaveLength(1)
  })

  it('takes points after a question', async () => {
    useInitStore().setInitConfig({ com_thread_pay_score: 'gold', com_thread_pay_score_name: '金币' })
    const { screen, pay } = start({ pay_set: { pay_type: '1', pay_amount: 80 } })
    phone.confirms = false
    await pay.payToRead()
    expect(asked('/pay_order')).toEqual([])
    phone.confirms = true
    screen.reload.mockClear()
    await pay.payToRead()
    expect(phone.modals[0]).toMatchObject({ title: '积分支付', content: '本次支付将消耗80金币' })
    expect(asked('/pay_order')).toEqual([{ order_id: 88, paytype: 'integral', flag: 'gold' }])
    // Before the question, for the price of today, and after the payment.
    expect(screen.reload).toHaveBeenCalledTimes(2)
  })

  it.each<[object, boolean, string | undefined]>([
    [{ pay_type: 2, enough: 1 }, false, undefined],
    [{ pay_type: 2, enough: 0 }, false, 'balance'],
    [{ pay_type: 1, enough: { isWalletOpen: 0 } }, false, 'wallet'],
    [{ pay_type: '1', enough: { isWalletOpen: 1, walletIosEnough: true } }, true, undefined],
    [{ pay_type: '1', enough: { isWalletOpen: 1, walletIosEnough: true } }, false, 'balance'],
  ])('%o, on an iPhone %s: answers cannot be bought for lack of %s', (terms, isIos, lacks) =>
    expect(lookObstacle(terms, isIos)).toBe(lacks),
  )
})

it('offered amounts are asked for once in ten minutes', async () => {
  phone.answer = ok([{ num: 1 }, { num: '8' }])
  expect(await tipAmounts()).toEqual([1, '8', '自定义'])
  await pause(5 * 60000)
  expect(await tipAmounts()).toEqual([1, '8', '自定义'])
  expect(phone.sent).toHaveLength(1)
  await pause(6 * 60000)
  await tipAmounts()
  expect(phone.sent).toHaveLength(2)
})
