import { expect } from './app'
import { test } from './samples'

const atService = ['商品', '积分商品', '会员', '代币', '版块', '活动', '盲盒', '运势']
const inTokens = ['代币专栏', '悬赏提问', '代币活动', '围观回答']
/** The others end on the success screen. */
const ownScreens: Record<string, RegExp> = {
  会员: /member-center/,
  代币: /wallet\/recharge/,
  版块: /forum-detail\/index\?fid=3/,
  悬赏提问: /ucard/,
  围观回答: /post-page\?id=89/,
  盲盒: /blind-box\/detail/,
  运势: /blind-box\/luck/,
}

test('every kind of order is paid', async ({ app, page, open }) => {
  test.slow()
  await app.signIn()
  await open('cashier')
  const buy = async (kind: string) => {
    await page.getByText(kind, { exact: true }).tap()
    await page.locator('.pay__button', { hasText: '确认支付' }).tap()
    if (atService.includes(kind)) await app.dialog.getByText('确定').tap()
    else await page.locator('.password-sheet input').fill('123456')
  }
  for (const kind of [...atService, ...inTokens]) {
    await buy(kind)
    if (ownScreens[kind]) {
      await app.reaches(ownScreens[kind])
      await open('cashier')
    } else {
      await expect(page.locator('.pay-success__button').first()).toBeVisible()
      await app.arrow.tap()
    }
  }
  expect(app.ordered.map(({ paid }) => paid)).toEqual(Array(12).fill(true))
})

test('nobody pays by a method that the site has switched off, however slow its settings are', async ({
  app,
  page,
  open,
}) => {
  const { config } = app.sandbox
  config.user_pay = [{ bus: 'pay_weixin_app_appid', status: 0 }]
  await app.signIn()
  await open('cashier')
  await page.getByText('商品', { exact: true }).waitFor()
  config.wallet_balance_pay = 0
  app.sandbox.faults = [{ path: 'get_common_config', delay: 2500 }]
  await page.getByText('商品', { exact: true }).tap()
  const methods = page.locator('.method-list__row')
  await expect(methods).toHaveText([/支付宝支付/, /余额支付/])
  await page.getByText('余额支付').tap()
  await page.locator('.pay__button').tap()
  await expect(page.locator('.password-sheet input')).toBeVisible()
  await expect(page.locator('.password-sheet')).toBeHidden()
  await expect(methods).toHaveText([/支付宝支付/])
  await expect(methods.locator('.method-list__mark--chosen')).toBeVisible()
})

test('a payment whose answer is lost is made once, and nobody reads a guess', async ({ app, page, open }) => {
  await app.signIn()
  await open('cashier')
  await page.getByText('商品', { exact: true }).tap()
  await page.getByText('余额支付').tap()
  app.sandbox.faults = [
    { path: 'pay_order', lost: true, times: 1 },
    { path: 'queryorder', broken: true, times: 2 },
  ]
  await page.locator('.pay__button').tap()
  await page.locator('.password-sheet input').fill('123456')
  const question = app.dialog.filter({ hasText: '请确认支付是否已完成' })
  await question.getByText('已完成', { exact: true }).tap()
  await question.getByText('重新支付').tap()
  await expect(page.locator('.password-sheet')).toBeHidden()

  await page.locator('.pay__button').tap()
  await page.locator('.password-sheet input').fill('123456')
  await app.reaches(/pay_success/)
  expect(app.asked('pay_order')).toBe(1)
  expect(app.sandbox.members.find(({ phone }) => phone === '13800000001')?.wallet.money).toBe(140)
})
