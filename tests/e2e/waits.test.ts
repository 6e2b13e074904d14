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

test('who waits for a group’s order can go back', async ({ app, page }) => {
  await app.signIn()
  await app.open('/packageB/group/list')
  app.sandbox.faults = [{ path: '', delay: 4000 }]
  await app.open('/packageB/group/orderDetail?id=1')
  await page.locator('.page-skeleton').waitFor()
  await app.arrow.tap({ timeout: 2000 })
  await expect(page.locator('.page-skeleton')).toHaveCount(0)
})

/** Screens that wait below the cashier: what they offer, what they say to who has paid, and what tells them. */
const sellers: Record<string, [route: string, offer: string, done: string, path: string]> = {
  'a forum': ['/packageA/forum-detail/index?fid=13', '付费加入', '进入版块', 'is_no_forum_user'],
  'a membership': ['/packageB/member/member-center', '立即购买', '立即续费', 'get_membership_info'],
}
for (const [name, [route, offer, done, path]] of Object.entries(sellers))
  test(`${name} that was just paid isn’t sold again before its screen knows`, async ({ app, page }) => {
    const cashier = page.locator('.pay__button')
    const newcomer = app.sandbox.members[1]
    newcomer.wallet.password = 'set'
    await app.signIn(newcomer.phone)
    await app.open(route)
    await page.getByText(offer).last().waitFor()
    if (name === 'a membership') await page.locator('.member-center__agreement .check-mark').tap()
    await page.getByText(offer).last().tap()
    await page.getByText('支付宝支付').tap()
    app.sandbox.faults = [{ path, delay: 6000 }]
    await cashier.tap()
    await app.agree.tap()
    await expect(cashier).toBeHidden()
    await page.waitForTimeout(500) // the screen has asked by now, and gets its answer late
    app.sandbox.faults = []
    await page.getByText(offer).last().tap()
    await expect(page.getByText(done).last()).toBeVisible()
    await page.waitForTimeout(500)
    await expect(cashier).toBeHidden()
  })
