import { expect, test, type App } from './app'

const digits = async ({ page }: App, typed: string) => {
  for (const digit of typed) await page.locator('.password-entry__key', { hasText: digit }).tap()
}
const sums = ({ page }: App) => page.locator('.wallet__card--money')

test('money is withdrawn once, also when the answer is lost, and every screen tells the same', async ({
  app,
  page,
}) => {
  app.sandbox.members[0].wallet.tokens = 12.5
  await app.signIn()
  await app.open('/packageB/wallet/wallet')
  await expect(page.locator('.wallet__card--tokens')).toContainText('12.5')
  await page.getByText('提现', { exact: true }).tap()
  await page.getByText('提现到微信').tap()
  await page.locator('.service-choice__list').getByText('支付宝').tap()
  await page.locator('.payout-fields__input input').first().fill('zhou@example.com')
  await page.locator('.wallet-withdraw__input input').fill('8.20')
  await expect(page.getByText('￥8.15')).toBeVisible()
  await page.locator('.wallet-withdraw__input input').fill('100.009')
  await expect(page.locator('.wallet-withdraw__input input')).toHaveValue('100.00')

  const send = page.locator('.main-button', { hasText: /^提现$/ })
  await send.tap()
  await digits(app, '111111')
  await expect(page.getByText('支付密码错误')).toBeVisible()
  app.sandbox.faults = [{ path: 'index/withdraw', lost: true, times: 1 }]
  await send.tap()
  await digits(app, '123456')
  await page.getByText('查看记录', { exact: true }).tap()

  await page.locator('.bill-list__row', { hasText: '100.00' }).tap()
  await expect(page.locator('.withdraw-plan__step')).toHaveText([/提交申请/])
  expect(app.sandbox.withdrawals).toHaveLength(2)

  await app.open('/packageB/wallet/wallet')
  await expect(sums(app)).toContainText('168.50')
  await expect(sums(app)).toContainText('冻结金额： 100.00')
  app.sandbox.ahead = 3 * 60_000
  await page.getByText('账单', { exact: true }).tap()
  await page.locator('.bill-list__row', { hasText: '提现到支付宝' }).tap()
  await expect(page.getByText('实际到账 99.40 元')).toBeVisible()
})

test('whoever knows the pay password changes it; no route leads around that', async ({ app, page }) => {
  await app.signIn()
  await app.open('/packageB/wallet/config_code')
  await page.getByText('修改支付密码').tap()
  const sheet = page.locator('.password-sheet input')
  await sheet.fill('111111')
  await expect(page.locator('.password-entry__error')).toHaveText('支付密码错误')
  await sheet.fill('123456')
  const cells = page.locator('.code-form input')
  await cells.fill('654320')
  await expect(page.getByText('再次输入密码:')).toBeVisible()
  await page.goBack()
  await expect(cells).toHaveValue('')
  await cells.fill('654321')
  await expect(page.getByText('再次输入密码:')).toBeVisible()
  await cells.last().fill('654320')
  await expect(page.getByText('两次密码不相同')).toBeVisible()
  app.sandbox.faults = [{ path: 'set_password', lost: true }]
  await cells.last().fill('654321')
  await expect(page.getByText('支付密码设置成功')).toBeVisible()
  expect(app.sandbox.members[0].wallet.password).toBe('654321')
})

test.describe('on an iPhone', () => {
  test.use({ system: 'ios' })

  test('tokens that Apple has sold arrive at the next start when the back-end was away', async ({
    app,
    page,
  }) => {
    await app.signIn()
    await app.open('/packageB/wallet/recharge')
    await expect(page.locator('.recharge__sum')).toHaveText('300')
    app.sandbox.faults = [{ path: 'pay_order', broken: true }]
    await page.getByText('立即充值').tap()
    await app.agree.tap()
    await expect(page.getByText('稍后会自动重试')).toBeVisible()

    app.sandbox.faults = []
    await app.open('/packageB/wallet/problem')
    await expect.poll(() => app.sandbox.members[0].wallet.iphoneTokens).toBe(360)
    await app.open('/packageB/wallet/recharge')
    await expect(page.locator('.recharge__sum')).toHaveText('360')
    expect(app.ordered).toHaveLength(1)
    expect(app.asked('pay_order')).toBe(2)
  })

  test('Apple is paid once, though the answer is lost and the buyer taps again', async ({ app, page }) => {
    await app.signIn()
    await app.open('/packageB/wallet/recharge')
    app.sandbox.faults = [{ path: 'pay_order', lost: true, times: 1 }]
    await page.getByText('立即充值').tap()
    const dialog = app.dialog
    await dialog.getByText('确定').tap()
    await expect(dialog).toContainText('请勿重复购买')
    await dialog.getByText('确定').tap()
    await page.getByText('立即充值').tap()
    await expect(app.toast).toContainText('支付成功')
    await expect(page.locator('.recharge__sum')).toHaveText('360')
  })

  test('a receipt for tokens that arrives late buys no membership', async ({ app, page }) => {
    await app.signIn()
    await app.open('/packageB/wallet/recharge')
    app.sandbox.faults = [{ path: 'pay_order', broken: true }]
    await page.getByText('立即充值').tap()
    await app.agree.tap()
    await expect(page.getByText('稍后会自动重试')).toBeVisible()
    await app.agree.tap()

    await app.open('/packageB/member/member-center')
    await expect(page.locator('.chunk-type__card').first()).toBeVisible()
    app.sandbox.faults = []
    await page.getByText(/^立即(购买|续费)$/).tap()
    await app.dialog.filter({ hasText: 'velmora.member' }).getByText('确定').tap()
    await expect.poll(() => app.ordered.map(({ paid }) => paid)).toEqual([true, true])
  })

  test('a visitor buys tokens for this phone', async ({ app, page }) => {
    await app.open('/packageB/wallet/recharge')
    await page.getByText('立即充值').tap()
    await page.getByText('直接支付').tap()
    await app.agree.tap()
    await expect(page.locator('.recharge__sum')).toHaveText('60')
  })
})
