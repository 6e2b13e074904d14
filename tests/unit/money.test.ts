import { expect, test } from 'vitest'
import { change, type Purse } from '../../sandbox/community/ledger'
import { placeOrder, type Order } from '../../sandbox/community/orders'
import { encrypt } from '@/util/cipher'
import { typedAmount } from '@/util/money'
import { openSandbox } from './members'

const password = encrypt('123456')

async function openWith(order: Partial<Order> = {}) {
  const { as, world } = openSandbox()
  const ask = await as('13800000001')
  const member = world.members.find(({ phone }) => phone === '13800000001')
  if (!member) throw new Error('nobody is there')
  const order_id = placeOrder(world, { uid: member.user.uid, title: '青瓦', amount: 5, ...order })
  const pay = async (more: object) => {
    const { msg, data } = await ask<{ info?: string }>('payapi/index/pay_order', { order_id, ...more })
    return msg === 'ok' ? 'ok' : data.info
  }
  return { world, wallet: member.wallet, member, ask, order_id, pay }
}

test('what a member holds is always the sum of what was written', async () => {
  const { pay, member, wallet, ask } = await openWith({ amount: 0.1 })
  await pay({ paytype: 'yue', password })
  await ask('drapi/answer/payLook', { tid: 73 })
  expect(change(member, 'money', -1e6, { info: '提现' })).toBe(false)
  expect(change(member, 'money', 0.2, { info: '稿费' })).toBe(true)
  for (const purse of ['money', 'frozen', 'tokens', 'iphoneTokens', 'points'] satisfies Purse[]) {
    const sum = wallet.entries.reduce((all, entry) => all + (entry.purse === purse ? entry.amount : 0), 0)
    expect(wallet[purse]).toBeCloseTo(sum, 6)
  }
  expect(wallet.money).toBe(268.6)
  expect(wallet.entries.map(({ info }) => info)).toContain('围观问题')
})

test('an order is paid once, in its own unit, with the right password', async () => {
  const { pay, wallet, ask, order_id } = await openWith({ currency: 'tokens' })
  expect(await pay({ paytype: 'yue', password })).toBe('该订单不支持此支付方式')
  expect(await pay({ paytype: 'cowries', password })).toBe('该订单不支持此支付方式')
  expect(await pay({ paytype: 'virtual' })).toBe('支付密码错误')
  expect(await pay({ paytype: 'virtual', password })).toBe('ok')
  expect(await pay({ paytype: 'virtual', password })).toBe('订单已支付')
  expect(wallet.tokens).toBe(1195)
  expect((await ask('payapi/index/queryOrder', { order_id })).data).toEqual({ trade_state: 'SUCCESS' })
})

test("a cancelled order, somebody else's, and a wallet without a password pay nothing", async () => {
  const { pay, wallet, ask, order_id, world } = await openWith()
  await ask('payapi/index/cancelPay', { orderId: order_id })
  expect(await pay({ paytype: 'yue', password })).toBe('订单已取消')
  const order = world.orders.find(({ id }) => id === order_id)
  Object.assign(order ?? {}, { cancelled: false, uid: 1002 })
  expect(await pay({ paytype: 'yue', password })).toBe('订单不存在')
  Object.assign(order ?? {}, { uid: 1001 })
  wallet.password = ''
  expect(await pay({ paytype: 'yue', password: '' })).toBe('支付密码错误')
  expect(wallet.money).toBe(268.5)
})

test('a receipt pays one order', async () => {
  const { pay, world } = await openWith({ currency: 'money' })
  const bought = { paytype: 'apple_iap', receipt_data: JSON.stringify({ transactionReceipt: 'r1' }) }
  expect(await pay({ paytype: 'apple_iap' })).toBe('支付凭证无效')
  expect(await pay(bought)).toBe('ok')
  const order_id = placeOrder(world, { uid: 1001, title: '乡币', amount: 6 })
  expect(await pay({ ...bought, order_id })).toBe('支付凭证无效')
})

test.each([
  ['12.345', 2, '12.34'],
  ['.5', 2, '5'],
  ['1..5.6', 2, '1.56'],
  ['-8,2元', 2, '82'],
  ['7.', 2, '7.'],
  ['7.9', 0, '7'],
])('of "%s" with %i decimals stands "%s" in the field', (text, decimals, stands) =>
  expect(typedAmount(text, decimals)).toBe(stands),
)
