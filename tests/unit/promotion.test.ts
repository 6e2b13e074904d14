/*
 * Checks the money side of promotion: what may be typed as a payout, how limits are worded, and
 * how an invitation's address is encoded. The last case plays a whole payout through the sandbox,
 * where each step builds on the balance and the clock left by the one before.
 */
import { expect, it } from 'vitest'
import { invitationTo } from '@/packageB/promotion-center/invitation'
import { limitsOf, withinIncome } from '@/packageB/promotion-center/payees'
import type { CommissionOrder, PromoterIncome, PromoterTeam } from '@/types/promotion'
import { openSandbox } from './members'

// Characters are dropped from the end until the sum fits: 99999 becomes 9999, 999, then 99. The
// result stays text, so "0." can be typed on. A minus sign is removed.
it.each([
  ['1000', '100.00', '100'],
  ['99999', '100.00', '99'],
  ['100.005', '100.00', '100.00'],
  ['0.3', '0.20', '0.'],
  ['-5', '100.00', '5'],
])('of %s typed only what there is of %s can be paid out', (typed, income, amount) =>
  expect(withinIncome(typed, income)).toBe(amount),
)

it('says which sums can be paid out', () => {
  // A max_out of "0" means no upper limit, not a limit of nothing.
  const terms = { has_income: '1', min_out: '10' }
  expect([limitsOf({ ...terms, max_out: '0' }), limitsOf({ ...terms, max_out: '500' })]).toEqual([
    '提现金额最低10元，最高无上限',
    '提现金额最低10元，最高500元',
  ])
})

it('sends the address behind a poster whole', () => {
  const address = invitationTo('/user/login-reg/ophonelogin', 'https://m.example.com/#/')
  // Unencoded, these characters would end or split the address that carries this one as a
  // parameter.
  expect(address).not.toMatch(/[/#?=]/)
  expect(decodeURIComponent(address)).toBe('https://m.example.com/#/user/login-reg/ophonelogin?code=')
})

it("the sandbox's promoters earn by their team's orders, and only once what they had paid out", async () => {
  const { as, send } = openSandbox()
  const ask = await as('13800000001')
  const income = async () => Number((await ask<PromoterIncome>('shareapi/Seller/myIncome')).data.has_income)
  const before = await income()
  const { data: team } = await ask<PromoterTeam>('shareapi/Seller/myGroup')
  const { data: orders } = await ask<CommissionOrder[]>('shareapi/order/index', { limit: 99 })
  const counted = [...team.leval1_user_list, ...team.level2_user_list].map(({ order_num = 0 }) => order_num)
  // Each order belongs to one team member's count, so the sum over both levels equals the list.
  // Without a start value reduce throws on an empty team.
  expect(counted.reduce((all, one) => all + one)).toBe(orders.length)

  const request = { type: 'alipay', account: 'zhou@example.com', image: '周建国', out_num: 20 }
  expect((await ask('shareapi/Money/doCashOut', request)).data).toBe('提现申请成功！')
  expect(await income()).toBeCloseTo(before - 20)
  // Directly after a payout another is refused; moving the sandbox's clock by three minutes lifts
  // that.
  expect((await ask('shareapi/Money/canCashOut')).msg).toBe('error')
  await send('sandbox/clock', { minutes: 3 })
  expect((await ask('shareapi/Money/canCashOut')).data).toBe('可以提现')
})
