import { createPinia, setActivePinia } from 'pinia'
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest'
import { canReplace, cancelOrder, payOrder } from '@/composables/pay'
import type { Payment } from '@/composables/pay-try'
import { saleOf } from '@/composables/sales'
import { priceOf, readOrder } from '@/packageB/pay/order'
import { useStore } from '@/store'
import { useInitStore } from '@/store/init'
import { usePaymentStore } from '@/store/payments'
import type { CashierOrder } from '@/types/payment'
import { encrypt } from '@/util/cipher'
import { isInTokens, methodsFor, methodsOff, type PayMethod } from '@/util/payment-words'
import { platform } from '@platform'
import { fakePhone } from './uni'

const services: PayMethod[] = ['weixin_app', 'alipay']
const yuan = [...services, 'yue']

describe('an order at the cashier', () => {
  const id = 7
  it.each<[Partial<CashierOrder>, string[], string | undefined, string | undefined, string | undefined]>([
    [{ type: 'shop', isType: 4 }, yuan, undefined, undefined, '/packageB/order/detail?id=7&type=shop'],
    [{}, [...yuan, 'virtual'], undefined, undefined, '/packageB/order/detail?id=7&type='],
    [
      { type: 'book', isType: '4', toPage: 2 },
      yuan,
      '/packageC/bookShelf/myBuy?is_column=0',
      undefined,
      '/packageC/columnsOrder/detail?id=7&type=book',
    ],
    [{ type: 'points', isType: 4, id: 3 }, yuan, undefined, undefined, undefined],
    [{ type: 'member', isType: 4 }, yuan, '/packageB/member/member-center', undefined, undefined],
    [
      { type: 'token', isType: 5 },
      services,
      '/packageB/wallet/recharge',
      '/packageB/wallet/recharge',
      undefined,
    ],
    [
      { type: 'forum', isType: 4, fid: 5 },
      yuan,
      '/packageA/forum-detail/index?fid=5',
      '/packageA/forum-detail/index?fid=5',
      '/packageA/forum-detail/index?fid=5',
    ],
    [{ type: 'event', isType: 4, id: 3 }, yuan, undefined, undefined, '/packageC/activity/apply?id=3'],
    [
      { type: 1, isType: 4, toPage: '20', boxId: 9 },
      yuan,
      '/packageD/blind-box/detail?id=9&orderId=7',
      '/packageD/blind-box/detail?id=9&orderId=7',
      '/packageD/blind-box/detail?id=9',
    ],
    [
      { type: 1, isType: 4, toPage: 21 },
      yuan,
      '/packageD/blind-box/luck?order_id=7',
      '/packageD/blind-box/luck?order_id=7',
      '/packageD/blind-box/luck',
    ],
  ])('%o is paid in yuan by %s', (fields, methods, bySevice, byWallet, left) => {
    const order = { orderId: id, ...fields }
    const { paid, left: giveUp } = saleOf(order)
    expect(isInTokens(order)).toBe(false)
    expect(methodsFor(order)).toEqual(methods)
    expect(paid?.(order, { method: 'alipay' })).toBe(bySevice)
    expect(paid?.(order, { method: 'yue' })).toBe(byWallet)
    expect(giveUp?.(order)).toBe(left)
  })

  it.each<[Partial<CashierOrder>, string | undefined]>([
    [{ type: 'forum', isType: 3, fid: 5 }, '/packageA/forum-detail/index?fid=5'],
    [{ type: 'book', isType: 3 }, undefined],
    [{ type: 'question', isType: 3, fid: 5 }, '/packageA/forum-detail/normal?fid=5'],
    [{ type: 'question', isType: 3, fid: '' }, '/packageA/ucard/ucard?forumType=12'],
    [{ type: 'question_look', isType: 3, fid: 5 }, '/packageA/post-page/post-page?id=5'],
    [{ type: 'event', isType: 4, isCash: 1, cashType: '2' }, undefined],
  ])('%o is paid in tokens', (fields, paid) => {
    const order = { orderId: id, ...fields }
    expect(isInTokens(order)).toBe(true)
    expect(methodsFor(order)).toEqual(['virtual'])
    expect(saleOf(order).paid?.(order, { method: 'virtual' })).toBe(paid)
  })

  it('is offered no method that the site has switched off since the app started', () => {
    setActivePinia(createPinia())
    fakePhone()
    const { setInitConfig } = useInitStore()
    const payments = usePaymentStore()
    const bus = 'alipay_app_id'
    setInitConfig({ wallet_balance_pay: '0', user_pay: [{ bus, status: 0 }] })
    payments.readSettings()
    setInitConfig({ wallet_balance_pay: 1, user_pay: [] })
    payments.readSettings()
    expect(methodsFor({ orderId: 1, isType: 4 }, payments.off)).toEqual(['weixin_app'])
    expect(methodsOff({ user_pay: [{ bus, status: '0' }] })).toEqual([])
  })

  it.each([
    [{}, 128, undefined, '￥128'],
    [{}, 5, '乡币', '5 乡币'],
    [{ pointsName: '积分', pointsNum: 100 }, '58.00', undefined, '￥58.00+100积分'],
    [{ canIntegral: 30, scoreName: '金币', pointsName: '积分' }, 58, undefined, '￥58+30金币'],
  ])('%o for %s reads as expected', (fields, amount, tokens, text) =>
    expect(priceOf({ orderId: 1, ...fields }, amount, tokens, ' ')).toBe(text),
  )

  it('arrives as cipher text, and nothing else is taken for one', () => {
    expect(readOrder(encrypt(JSON.stringify({ orderId: 7 })))).toEqual({ orderId: 7 })
    for (const text of ['', 'x', '%', encrypt('shop'), encrypt('7')]) expect(readOrder(text)).toBeUndefined()
  })
})

describe('a payment', () => {
  let phone: ReturnType<typeof fakePhone>
  /** What the back-end says to each question, in turn; "lost" breaks the connection. */
  type Says = object | 'lost'
  const answers = (pays: Says[], states: Says[] = []) => {
    phone.answer = ({ url }) => {
      const says = (url.includes('queryOrder') ? states : pays).shift() ?? 'lost'
      phone.status = says === 'lost' ? 0 : 200
      return says === 'lost' ? {} : says
    }
  }
  beforeEach(() => {
    vi.useFakeTimers()
    setActivePinia(createPinia())
    phone = fakePhone()
  })
  afterEach(() => void vi.useRealTimers())

  const ok = (data: object | string = {}) => ({ msg: 'ok', code: 200, data })
  const error = (info: string) => ({ msg: 'error', data: { info } })
  const state = (trade_state: string) => ok({ trade_state })
  /** Time passes as well: some states are asked for twice. */
  async function pay(more: Partial<Payment> = {}) {
    const paying = payOrder({ order: 7, method: 'yue', password: '123456', ...more })
    for (let second = 0; second < 5; second++) await vi.advanceTimersByTimeAsync(1000)
    return paying
  }

  it.each<[string, Says[], Says[], string, string[]]>([
    ['is paid', [ok({ status: 1, info: '已扣款' })], [], 'paid', ['已扣款']],
    ['has a wrong password', [error('支付密码错误')], [], 'failed', ['支付密码错误']],
    ['is refused by its status alone', [ok({ status: false, info: '余额不足' })], [], 'failed', ['余额不足']],
    ['lost its answer after the money went', ['lost'], [state('SUCCESS')], 'paid', ['支付成功']],
    ['got lost before the money went', ['lost'], [state('NOTPAY'), state('NOTPAY')], 'failed', ['支付失败']],
    ['was still on its way', ['lost'], [state('NOTPAY'), state('SUCCESS')], 'paid', ['支付成功']],
    ['has an answer without words', [{}], [state('SUCCESS')], 'paid', ['支付成功']],
    ['is at its payer’s', ['lost'], [state('USERPAYING'), state('SUCCESS')], 'paid', ['支付成功']],
    ['nobody says anything about', ['lost'], [ok(), ok(''), state('SUCCESS')], 'paid', ['支付成功']],
    [
      'is paid, with a code of its own',
      [{ msg: 'ok', code: 1, data: { status: 1 } }],
      [],
      'paid',
      ['支付成功'],
    ],
    ['has only a code that is none of success', [{ msg: '系统繁忙', code: 500 }], [], 'failed', ['系统繁忙']],
    ['can be asked about only later', ['lost'], ['lost', state('SUCCESS')], 'paid', ['支付成功']],
  ])('from the wallet that %s', async (_, pays, states, result, toasts) => {
    answers(pays, states)
    expect((await pay()).result).toBe(result)
    expect(phone.toasts).toEqual(toasts)
    expect(phone.events).toEqual(result === 'paid' ? ['orderChanged'] : [])
  })

  it('is no guess when nobody can tell, and isn’t made, cancelled or replaced before somebody can', async () => {
    phone.confirms = false
    usePaymentStore().setLatest('tip-80', 7)
    answers(['lost'])
    expect((await pay()).result).toBe('unsettled')
    expect(phone.toasts).toEqual([])
    expect(phone.modals).toMatchObject([{ title: '请确认支付是否已完成', cancelText: '重新支付' }])

    cancelOrder(7)
    expect(phone.sent.some(({ url }) => url.includes('cancelPay'))).toBe(false)
    expect(await canReplace('tip-80')).toBe(false)
    expect(await canReplace('tip-81')).toBe(true)
    answers([], [state('NOTPAY')])
    expect(await canReplace('tip-80')).toBe(true)

    const sent = phone.sent.length
    answers([], [state('SUCCESS')])
    expect((await pay({ method: 'alipay' })).result).toBe('paid')
    expect(phone.sent).toHaveLength(sent + 1)
  })

  it.each([
    { msg: 'error', data: { need_login: 1 } },
    { msg: '请先登录', code: 400 },
  ])('that needs a sign-in leads there, without the one that is over: %o', async (answer) => {
    useStore()
    phone.storage.set('token', 'dead')
    answers([answer])
    expect(await pay()).toEqual({ result: 'refused', info: '' })
    expect([phone.storage.has('token'), phone.modals]).toEqual([false, []])
    expect(phone.toasts).toEqual(['登录态过期，请重新登录'])
    expect(phone.opened).toEqual(['reLaunch /user/login-reg/ophonelogin'])
  })

  it('refused after an unclear one is looked into before anything is said', async () => {
    answers(['lost', error('订单已支付')], [...Array(3).fill(state('NOTPAY')), state('SUCCESS')])
    await pay()
    expect((await pay()).result).toBe('paid')
    expect(phone.toasts).toEqual(['支付失败', '支付成功'])
  })

  const atShop = { method: 'weixin_app', shop: 'ebapi', key: 'key-7' } as const
  it.each<[string, Partial<Payment>, object]>([
    ['a shop', atShop, { code: 200, msg: '请在微信中完成支付', data: { result: { appConfig: { a: 1 } } } }],
    ['a shop in its own way', atShop, { code: 200, msg: 'ok', result: { appConfig: { a: 1 } } }],
    ['the wallet', { method: 'weixin_app' }, ok({ appConfig: { a: 1 } })],
  ])('goes to WeChat Pay with what %s hands over', async (_, how, answer) => {
    const service = vi.spyOn(platform, 'pay').mockResolvedValue()
    answers([answer])
    expect((await pay(how)).result).toBe('paid')
    expect(service).toHaveBeenLastCalledWith('wxpay', { a: 1 })
    expect(phone.sent[0].data).toMatchObject(how.shop ? { uni: 'key-7' } : { order_id: 7 })
  })

  it('that a service reports as failed too early counts as paid', async () => {
    vi.spyOn(platform, 'pay').mockRejectedValue(new Error('-2'))
    answers([ok({ order_info: 'a' }), ok({ order_info: 'a' })], [state('SUCCESS'), state('NOTPAY')])
    expect((await pay({ method: 'alipay' })).result).toBe('paid')
    expect((await pay({ method: 'alipay' })).result).toBe('failed')
  })

  it('of whoever comes back from a service without a word is asked about', async () => {
    vi.spyOn(platform, 'pay').mockReturnValue(new Promise(() => {}))
    answers([ok({ order_info: 'a' })], [state('NOTPAY'), state('SUCCESS')])
    const paying = pay({ method: 'alipay' })
    await vi.advanceTimersByTimeAsync(60_000)
    expect(phone.modals).toEqual([])
    phone.returns.forEach((shown) => shown())
    await vi.advanceTimersByTimeAsync(3000)
    expect((await paying).result).toBe('paid')
    expect(phone.modals).toMatchObject([{ title: '请确认支付是否已完成' }])
  })

  it.each([
    [{ code: 400, msg: '该用户没有绑定微信!' }, '未绑定微信'],
    [{ code: 400, msg: '订单已关闭' }, '订单已关闭'],
    [error('订单已关闭'), '订单已关闭'],
  ])('that WeChat Pay can’t take says why: %o', async (answer, title) => {
    answers([answer])
    expect((await pay(atShop)).result).toBe('refused')
    expect(phone.modals).toMatchObject([{ title }])
    expect(phone.opened).toEqual(title === '未绑定微信' ? ['navigateTo /packageA/adminsafe/index'] : [])
  })
})
