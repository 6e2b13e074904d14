import { expect, test } from './app'

test('a box that was given up at first is bought, opens, and its prize is sent home', async ({
  app,
  page,
}) => {
  test.slow()
  await app.signIn()
  const { wallet, user } = app.sandbox.members[0]
  const before = wallet.money
  const own = () => app.sandbox.openings.filter(({ uid }) => uid === user.uid)
  const past = own().length
  const reveal = page.locator('.prize-reveal')
  const buy = page.getByText('￥12.90 开启盲盒')
  await app.open('/packageD/blind-box/index')
  await page.getByText('花匠的口袋').first().tap()
  await expect(page.locator('.buyers-ticker')).toContainText('拆到了价值')

  await buy.tap()
  await expect(page.getByText('请选择支付方式')).toBeVisible()
  await app.arrow.tap()
  await app.dialog.filter({ hasText: '确认放弃支付吗' }).getByText('确定').tap()
  await buy.tap()
  await page.getByText('余额支付').tap()
  await page.locator('.pay__button').tap()
  // The box is paid; what was in it gets lost on the way, then takes its time.
  app.sandbox.faults = [
    { path: 'box/user/get_order_info', broken: true, times: 1 },
    { path: 'box/user/get_order_info', delay: 4000, times: 1 },
  ]
  await page.locator('.password-sheet input').fill('123456')
  await app.dialog.filter({ hasText: '盲盒还没有打开' }).getByText('重试').tap()
  await expect(app.toast).toContainText('盲盒开启中')
  await expect(reveal).toContainText('盲盒开启中')
  await expect(reveal).toContainText('恭喜你拆到了')
  expect(wallet.money).toBeCloseTo(before - 12.9)
  expect(own()).toHaveLength(past + 1)
  const { prize, id } = own()[past]
  await expect(reveal).toContainText(prize.title)
  await page.touchscreen.tap(10, 300)
  await expect(reveal).toBeHidden()

  // Closed without claiming, it waits.
  await app.open('/packageD/blind-box/my-mystery')
  await page.locator('.offer-row', { hasText: prize.title }).first().getByText('待领取').tap()
  await app.reaches(new RegExp(`orderId=${id}`))
  await expect(page.locator('.address-row')).toContainText('前溪村12号')
  await page.getByText('确认领取').tap()
  await expect(page.locator('.order-state:visible')).toContainText('等待卖家发货')
  app.sandbox.ahead = 2 * 60000
  await app.open(`/packageD/blind-box/order-detail?orderId=${id}`)
  await expect(page.locator('.order-state')).toContainText('商家已发货')
})
