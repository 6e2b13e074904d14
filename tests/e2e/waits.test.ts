import { expect, test } from './app'

test('a tap that waits for its answer shows that, but never over a question', async ({ app, page }) => {
  await app.signIn()
  app.sandbox.joins.set(1001, 2, true)
  await app.open('/packageA/forum-detail/normal?fid=2')
  const button = page.locator('.follow-button').first()
  await expect(button).toContainText('已加入')
  app.sandbox.faults = [{ path: '', delay: 2000 }]
  await button.tap()
  await expect(app.dialog).toContainText('确定要退出')
  await page.waitForTimeout(900)
  await expect(app.toast).toBeHidden()
  await app.agree.tap()
  await expect(app.toast).toBeVisible()
  await expect(app.toast).toContainText('已取消加入')
  await expect(app.toast).toBeHidden()

  await page.locator('.post-header__author').first().tap()
  await expect(app.toast).toBeVisible()
  await app.reaches(/ucard/)
  await expect(app.toast).toBeHidden()
})
