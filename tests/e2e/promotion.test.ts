import { expect, test } from './app'

test('a promoter finds an order, and cashes out once though the answer is lost', async ({ app, page }) => {
  await app.signIn()
  await app.open('/packageB/promotion-center/index')
  await page.getByText('订单明细').tap()
  await expect(page.locator('.commission-card').first()).toContainText('赚')
  await app.bar.getByText('搜索').tap()
  await page.locator('.m-search input').fill('老物件')
  await page.locator('.m-search__outside').tap()
  await expect(page.locator('.commission-card')).toHaveCount(1)
  await page.goBack()
  await page.goBack()

  await page.getByText('立即提现').tap()
  const amount = page.locator('.cash-out__input input')
  await amount.fill('20')
  app.sandbox.faults = [{ path: 'doCashOut', lost: true, times: 1 }]
  await page.getByText('确认并提现').tap()
  const doubt = app.dialog.filter({ hasText: '提现结果未知' })
  await doubt.getByText('知道了').tap()
  await expect(amount).toHaveValue('20')
  await page.getByText('确认并提现').tap()
  await doubt.getByText('查看记录', { exact: true }).tap()
  await expect(page.locator('.cash-record__card').first()).toContainText('处理中')
  await expect(page.locator('.cash-record__card').first()).toContainText('￥20.00')
  expect(app.asked('doCashOut')).toBe(1)
})

test('income arrives in the wallet once: behind the confirmation the form is blank', async ({
  app,
  page,
}) => {
  await app.signIn()
  const { wallet } = app.sandbox.members[0]
  const before = wallet.money
  await app.open('/packageB/promotion-center/my-profit')
  await page.getByText('提现', { exact: true }).tap()
  const amount = page.locator('.cash-out__input input')
  await amount.fill('99999')
  await expect(page.getByText('不得大于可提现金额')).toBeVisible()
  await expect(amount).toHaveValue('99')
  await amount.fill('30')
  await page.getByText('转到钱包余额').tap()
  await page.getByText('确认并提现').dblclick()
  await expect(page.getByText('已成功发起提现')).toBeVisible()
  expect(wallet.money).toBe(before + 30)
  await page.goBack()
  await expect(amount).toHaveValue('')
  await page.goBack()
  await expect(page.locator('.my-profit__card')).toContainText('可提现收益 ￥876.80')
})

test('a late answer opens nothing for whoever has gone elsewhere', async ({ app, page }) => {
  await app.signIn()
  await app.open('/pages/user/index')
  const entry = (hasText: string) => page.locator('.entry-grid__cell', { hasText })
  const late = async (path: string) => {
    const answer = app.answerTo(path)
    app.sandbox.faults = [{ path, delay: 2000, times: 1 }]
    return { come: () => answer }
  }
  const state = await late('howToSeller')
  await entry('推广中心').tap()
  await entry('联系客服').tap()
  await state.come()
  await page.waitForTimeout(500)
  await app.reaches(/set.contact/)
  await page.goBack()

  await entry('推广中心').tap()
  const leave = await late('canCashOut')
  await page.getByText('立即提现').tap()
  await page.goBack()
  await leave.come()
  await page.waitForTimeout(500)
  await app.reaches(/pages.user.index/)
})

test('whoever promotes nothing reads so, and is led back', async ({ app, page }) => {
  await app.signIn('13800000002')
  await app.open('/packageB/promotion-center/index')
  await expect(app.toast).toContainText('请先成为分销商')
  await expect(page.locator('.membership-card')).toBeVisible()
  await app.reaches(/pages\/user\/index/)
})
