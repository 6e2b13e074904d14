import { expect, test } from './app'
import { signInAgain } from './writing'

test('goods are exchanged for points, and for points with money at the cashier', async ({ app, page }) => {
  test.slow()
  const { wallet } = app.sandbox.members[0]
  const before = app.sandbox.exchanges.length
  const order = page.locator('.pay-bar__button')
  const dialog = app.dialog
  await app.signIn()
  await app.open('/packageC/points/index')
  // Nobody has to wait for goods that take their time.
  app.sandbox.faults = [{ path: 'shop_api/details', delay: 5000, times: 1 }]
  await page.getByText('帆布工具围裙').tap()
  await page.locator('.page-skeleton').waitFor()
  await page.locator('.screen-bar__back').tap()
  await page.getByText('帆布工具围裙').tap()
  await page.getByText('立即兑换').tap()
  await expect(page.locator('.address-row')).toContainText('前溪村12号')
  await page.locator('textarea').fill('放村口小卖部')

  // Whoever thinks it over, and whose answer gets lost, has one order in the end.
  app.sandbox.faults = [{ path: 'create_order_new', lost: true, times: 1 }]
  await order.tap()
  await expect(page.getByText(/网络繁忙/)).toBeVisible()
  await order.tap()
  await expect(dialog).toContainText('本次兑换将消耗 500 积分')
  await dialog.getByText('取消').tap()
  await order.tap()
  await app.agree.tap()
  await expect(page.getByText('兑换成功')).toBeVisible()
  await expect(page.locator('.order-state')).toContainText('商家正在备货')
  expect(app.sandbox.exchanges.slice(before)).toMatchObject([{ goods: 700, mark: '放村口小卖部' }])
  expect(wallet.points).toBe(2960)
  await page.goBack()
  await expect(page.getByText('已兑换人数 109')).toBeVisible()

  await app.open('/packageC/points-goods/detail?id=701')
  await page.getByText('立即兑换').tap()
  await expect(page.locator('.pay-bar__sum')).toHaveText('￥9.9')
  await order.tap()
  await expect(page.getByText('请选择支付方式')).toBeVisible()
  await app.arrow.tap()

  // Left at the cashier, it is paid from the records.
  await app.open('/packageC/points-record/index')
  await page.locator('.order-card', { hasText: '五米卷尺' }).first().tap()
  await page.getByText('立即支付').tap()
  await page.locator('.pay__button').tap()
  await app.agree.tap()
  await page.getByText('查看订单').tap()
  await expect(page.locator('.order-state:visible')).toContainText('商家正在备货')
  expect(wallet.points).toBe(2760)
  expect(app.sandbox.exchanges).toHaveLength(before + 2)
})

test('an order that was thought over and changed goes out as it was changed', async ({ app, page }) => {
  const before = app.sandbox.exchanges.length
  const order = page.locator('.pay-bar__button')
  const dialog = app.dialog
  await app.signIn()
  await app.open('/packageC/points-order/confirm?id=700')
  await expect(page.locator('.address-row')).toContainText('前溪村12号')
  await order.tap()
  await dialog.getByText('取消').tap()
  await page.locator('textarea').fill('周末再送')
  await order.tap()
  await dialog.getByText('取消').tap()
  // Half an hour later the order has closed: another one is made.
  await app.letPass(31)
  await order.tap()
  await app.agree.tap()
  await expect(page.getByText('兑换成功')).toBeVisible()
  const made = app.sandbox.exchanges.slice(before)
  expect(made.map(({ mark, paid }) => [mark, !!paid])).toEqual([
    ['', false],
    ['周末再送', false],
    ['周末再送', true],
  ])
})

test('nobody is asked for points on another screen than the order', async ({ app, page }) => {
  await app.signIn()
  await app.open('/packageC/points-goods/detail?id=700')
  await page.getByText('立即兑换').tap()
  await expect(page.locator('.address-row')).toContainText('前溪村12号')
  app.sandbox.faults = [{ path: 'create_order_new', delay: 3000 }]
  const made = app.answerTo('create_order_new')
  await page.locator('.pay-bar__button').tap()
  await expect.poll(() => app.asked('create_order_new')).toBe(1)
  await page.goBack()
  await made
  await page.waitForTimeout(300)
  await expect(app.dialog).toBeHidden()
})

test('an exchange that has closed meanwhile says so in place of being paid', async ({ app, page }) => {
  await app.signIn()
  await app.open('/packageC/points-record/index')
  await page.locator('.order-card', { hasText: '农家小院平面图' }).locator('.order-card__time').tap()
  await page.getByText('立即支付').waitFor()
  await app.letPass(31)
  await page.getByText('立即支付').tap()
  await expect(page.getByText('交易超时，订单已关闭')).toBeVisible()
  await expect(page.locator('.order-card', { hasText: '农家小院平面图' })).toHaveCount(0)
})

test('an exchange goes on after a sign-in that has run out', async ({ app, page }) => {
  await app.signIn()
  await app.open('/packageC/points-order/confirm?id=700')
  await page.locator('.address-row', { hasText: '前溪村12号' }).tap()
  await page.locator('.address-list__one', { hasText: '周小满' }).tap()
  await page.locator('textarea').fill('周末再送')
  app.sandbox.sessions.clear()
  await page.locator('.pay-bar__button').tap()
  await signInAgain(page)
  await expect(page.locator('textarea')).toHaveValue('周末再送')
  await expect(page.locator('.address-row')).toContainText('周小满')
  await page.locator('.pay-bar__button').tap()
  await app.agree.tap()
  await expect(page.getByText('兑换成功')).toBeVisible()
})

test('what was exchanged is collected by its code, or received', async ({ app, page }) => {
  await app.signIn()
  await app.open('/packageC/points-record/index')
  const cards = page.locator('.order-card')
  await cards.filter({ hasText: '旱厕改造图集' }).getByText('查看兑换码').tap()
  await expect(page.locator('.shop-code__text')).toHaveText(/^XJ-\w+$/)
  await page.getByText('复制', { exact: true }).tap()
  await expect(page.getByText('复制成功')).toBeVisible()
  await page.locator('.shop-code__title').tap()

  await cards.filter({ hasText: '农家小院平面图' }).locator('.order-card__time').tap()
  await page.getByText('立即支付').tap()
  await app.agree.tap()
  await expect(page.locator('.order-detail').getByText('查看兑换码')).toBeVisible()
  await page.goBack()

  const parcel = cards.filter({ hasText: '棉线手套' })
  await parcel.locator('.order-card__time').tap()
  await page.locator('.order-detail').getByText('确认收货').tap()
  await app.agree.tap()
  await expect(page.getByText('收货成功')).toBeVisible()
  await page.goBack()
  await expect(parcel).toContainText('已完成')
})
