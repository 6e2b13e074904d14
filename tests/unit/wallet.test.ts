import { expect, test } from 'vitest'
import { payoutOf } from '@/packageB/wallet/payout'
import { encrypt } from '@/util/cipher'
import { openSandbox } from './members'

const limits = { withdrawal_min_amount: '10', withdrawal_max_amount: '5000' }

test.each([
  ['8.20', 0.6, {}, { fee: 0.05, arrives: 8.15, isAllowed: true }],
  ['100', '0.6', limits, { fee: 0.6, arrives: 99.4, isAllowed: true }],
  ['33.33', 1, limits, { fee: 0.33, arrives: 33, isAllowed: true }],
  ['99', 0.5, limits, { fee: 0.5, arrives: 98.5, isAllowed: true }],
  ['1.15', 100, {}, { fee: 1.15, arrives: 0, isAllowed: false }],
  ['10', undefined, limits, { fee: 0, arrives: 10, isAllowed: true }],
  ['9.99', 0, limits, { fee: 0, arrives: 9.99, isAllowed: false }],
  ['5000', 0, limits, { fee: 0, arrives: 5000, isAllowed: true }],
  ['5000.01', 0, limits, { fee: 0, arrives: 5000.01, isAllowed: false }],
  ['', 0.6, {}, { fee: 0, arrives: 0, isAllowed: false }],
  ['-20', 0, {}, { fee: 0, arrives: -20, isAllowed: false }],
])('of %s yuan at %s percent within %o', (amount, withdrawal_service_charge, terms, payout) =>
  expect(payoutOf(amount, { withdrawal_service_charge, ...terms })).toEqual(payout),
)

async function openWallet() {
  const { as, world } = openSandbox()
  const ask = await as('13800000001')
  const { wallet } = world.members[0]
  const withdraw = (name: string, amount = 100) =>
    ask('payapi/index/withdraw', { type: 'apliay', name, amount, password: encrypt('123456') })
  return { ask, world, wallet, withdraw }
}

test('money that leaves is frozen until it is paid out, or comes back', async () => {
  const { ask, world, wallet, withdraw } = await openWallet()
  expect((await withdraw('周建国', 300)).msg).toBe('error')
  await withdraw('周建国')
  await withdraw('拒绝', 50)
  expect(wallet).toMatchObject({ money: 118.5, frozen: 150 })
  world.ahead = 61_000
  expect((await ask('payapi/index/get_my_wallet')).data).toMatchObject({
    enable_money: '168.50',
    disable_money: '100.00',
  })
  world.ahead = 121_000
  await ask('payapi/index/get_my_wallet')
  expect(wallet).toMatchObject({ money: 168.5, frozen: 0 })
  const sum = wallet.entries.reduce((all, { purse, amount }) => all + (purse === 'money' ? amount : 0), 0)
  expect(sum).toBeCloseTo(168.5, 6)
})

test('a payment password gives way only to who knows it', async () => {
  const { ask, wallet } = await openWallet()
  const set = (digits: string) =>
    ask('payapi/index/set_password', { password1: encrypt(digits), password2: encrypt(digits) })
  expect((await set('654321')).msg).toBe('error')
  expect((await ask('payapi/index/check_password', { password: encrypt('000000') })).msg).toBe('error')
  await ask('payapi/index/check_password', { password: encrypt('123456') })
  await set('654321')
  expect(wallet.password).toBe('654321')
  expect((await set('111111')).msg).toBe('error')
})
