import { expect, test, type App } from './app'

const digits = async ({ page }: App, typed: string) => {
  for (const digit of typed) await page.locator('.password-entry__key', { hasText: digit }).tap()
}

test('whoever leaves while money is on its way is warned before more is sent', async ({ app, page }) => {
  await app.signIn()
  await app.open('/packageB/wallet/wallet')
  await page.getByText('提现', { exact: true }).tap()
  await page.getByText('提现到微信').tap()
  await page.locator('.service-choice__list').getByText('支付宝').tap()
  await page.locator('.payout-fields__input input').first().fill('zhou@example.com')
  await page.locator('.wallet-withdraw__input input').fill('20')
  const send = page.locator('.main-button', { hasText: /^提现$/ })
  await send.tap()
  app.sandbox.faults = [{ path: 'index/withdraw', delay: 60_000 }]
  await digits(app, '123456')
  await page.goBack()
  await page.getByText('提现', { exact: true }).tap()
  await send.tap()
  await expect(page.getByText('提现结果未知')).toBeVisible()
})

test('tokens that may be paid already are not sold again', async ({ app, page }) => {
  await app.signIn()
  await app.open('/packageB/wallet/wallet')
  const order = async () => {
    await page.getByText('充值', { exact: true }).tap()
    await page.getByText('300乡币').tap()
    await page.getByText('立即充值').tap()
  }
  await order()
  await page.getByText('支付宝支付').tap()
  app.sandbox.faults = [
    { path: 'sandbox/paid', lost: true },
    { path: 'queryorder', broken: true },
  ]
  await page.locator('.pay__button').tap()
  await app.agree.tap()
  await app.dialog.getByText('重新支付').tap()
  await page.goBack()

  app.sandbox.faults = []
  await order()
  await expect(app.toast).toContainText('支付成功')
  await expect(page.locator('.recharge__sum')).toHaveText('1500')
  expect(app.ordered).toHaveLength(1)
})
