import { expect, test } from './app'

test('the points log tells what a follow brought, by direction and kind', async ({ app, page }) => {
  await app.signIn()
  app.sandbox.faults = [{ path: 'myscore', broken: true }]
  await app.open('/packageC/points/my-points')
  const balance = page.locator('.balance-card__kind', { hasText: /积分/ })
  const rows = page.locator('.my-points__row:visible')
  await expect(page.locator('.drel-status').getByText('重新加载')).toBeVisible()
  app.sandbox.faults = []
  await page.locator('.drel-status').getByText('重新加载').tap()
  await page.locator('.balance-card__retry').tap()
  await expect(balance).toContainText('3460')
  await expect(rows.first()).toContainText('签到')

  await app.open('/packageA/ucard/ucard?id=1010')
  await page.locator('.card-facts .follow-button').tap()
  await expect(page.getByText('关注成功')).toBeVisible()
  await app.open('/packageC/points/my-points')
  await expect(balance).toContainText('3461')
  await expect(rows.first()).toContainText('积分 +1')
  await rows.first().tap()
  await expect(page.locator('.change-detail')).toContainText('关注')
  await page.locator('.change-detail').getByText('确定').tap()

  await page.getByText('支出记录').tap()
  await expect(rows.first()).toContainText('-')
  await expect(rows).toHaveCount(9)
  await page.getByText('收入记录').tap()
  await page.locator('.my-points__kind').tap()
  await page.locator('.filter-sheet').getByText('工分').tap()
  await page.locator('.filter-sheet__confirm').tap()
  await expect(rows).toHaveCount(10)
  await expect(rows.first()).toContainText('工分')
  await expect(page.locator('.my-points__kind')).toContainText('工分')
})
