import { expect, test } from './app'
import { signInAgain } from './writing'

test('a drawing is ordered with an address, a coupon and points, and paid later from the orders', async ({
  app,
  page,
}) => {
  const start = Date.now()
  await app.signIn()
  await app.open('/pages/mix-mall/index/index')
  await page.getByText('一层平房 三室两厅 15×9米').first().tap()
  // Whoever changes their mind, and then looks what there is to choose, buys nothing.
  const sheet = page.locator('.bottom-layer--show')
  await page.getByText('加入购物车').last().tap()
  await sheet.tap({ position: { x: 200, y: 100 } })
  await page.getByText('购买类型').tap()
  await page.getByText('完成', { exact: true }).tap()
  await expect(sheet).toHaveCount(0)
  expect(app.asked('set_cart')).toBe(0)

  await page.getByText('立即购买').last().tap()
  await page.getByText('晒图两套').tap()
  await page.getByText('完成', { exact: true }).tap()
  await page.locator('.set-row', { hasText: '选择优惠券' }).tap()
  await page.locator('.coupon-card').first().tap()
  await page.locator('.set-row', { hasText: '积分抵扣' }).locator('.uni-switch-input').tap()
  await expect(page.getByText('￥487.60')).toBeVisible()

  app.sandbox.faults.push(
    { path: 'create_order_new', envelope: { code: 200, msg: '商品刚刚下架', data: {} }, times: 1 },
    { path: 'create_order_new', lost: true, times: 1 },
  )
  await page.getByText('立即支付').tap()
  await expect(page.getByText('商品刚刚下架')).toBeVisible()
  await page.getByText('立即支付').tap()
  await expect(page.getByText(/网络繁忙/)).toBeVisible()
  await page.getByText('立即支付').tap()
  await expect(page.getByText('请选择支付方式')).toBeVisible()
  await app.arrow.tap()
  await app.agree.tap()

  await expect(page.getByText('请在订单关闭前完成支付')).toBeVisible()
  await page.getByText('立即支付').tap()
  await page.locator('.pay__button').tap()
  await app.agree.tap()
  await page.getByText('查看订单').tap()
  await expect(page.getByText('商家正在备货')).toBeVisible()
  // The order whose answer was lost is the one that was paid.
  expect(app.sandbox.mallOrders.filter(({ time }) => time > start)).toHaveLength(1)
})

test('who pays before their address is there needs no second tap', async ({ app, page }) => {
  await app.signIn()
  await app.open('/packageB/cart/cart')
  app.sandbox.faults = [{ path: 'user_default_address', delay: 2000 }]
  await page.getByText('去结算').tap()
  await page.getByText('立即支付').tap()
  await expect(page.getByText('请选择支付方式')).toBeVisible()
  expect(app.asked('create_order_new')).toBe(1)
})

test('the cart sums up what is ticked, and keeps the last number of quick taps', async ({ app, page }) => {
  await app.signIn()
  await app.open('/packageB/cart/cart')
  const row = page.locator('.cart__one', { hasText: '手工小青瓦' })
  await expect(page.getByText('¥3504.50')).toBeVisible()
  for (let taps = 0; taps < 4; taps++) await row.getByLabel('增加').tap()
  await expect(page.getByText('¥3776.50')).toBeVisible()
  await page.locator('.cart__one', { hasText: '柴火壁炉' }).locator('.check-mark').tap()
  await expect(page.getByText('¥496.50')).toBeVisible()

  // Whoever orders at once pays for the number that they see, also when its answer was lost at first.
  app.sandbox.faults.push({ path: 'change_cart_num', lost: true, times: 1 })
  await row.locator('input').fill('3')
  await expect(page.getByText(/网络繁忙/)).toBeVisible()
  await expect(page.getByText('¥360.50')).toBeVisible()
  await page.getByText('去结算').tap()
  await expect(page.getByText('x 3')).toBeVisible()
  await page.getByText('立即支付').tap()
  await expect(page.locator('.pay')).toContainText('360.50')
})

test('a number that was typed counts, whatever is tapped next', async ({ app, page }) => {
  await app.signIn()
  await app.open('/packageB/product/product?id=301')
  await page.getByText('加入购物车').last().tap()
  await page.locator('.number-box input').fill('4')
  await page.getByText('完成', { exact: true }).tap()
  await expect(page.getByText('加入购物车成功')).toBeVisible()
  await app.open('/packageB/cart/cart')
  await expect(page.locator('.cart__one input').first()).toHaveValue('4')
})

test('who became a member elsewhere buys as one at once, also where the kinds of goods fail', async ({
  app,
  page,
}) => {
  await app.signIn('13800000002')
  app.sandbox.faults.push({ path: 'get_store_set', status: 500 })
  await app.open('/pages/mix-mall/index/index')
  await expect(page.getByText('重新加载')).toBeVisible()
  const member = app.sandbox.members.find(({ phone }) => phone === '13800000002')
  if (member) member.membership = { id: 1, finite: 0 }
  await page.getByText('商品分类').tap()
  await page.locator('.categories__one', { hasText: '三层' }).tap()
  await page.getByText('闽南红砖厝').tap()
  await expect(page.getByText('立即购买')).toBeVisible()
})

test('whoever goes back while an order is made stays there, and finds it among the orders', async ({
  app,
  page,
}) => {
  await app.signIn()
  await app.open('/packageB/order/order?id=1')
  const unpaid = page.locator('.order-card:visible', { hasText: '待付款' })
  await expect(unpaid).toHaveCount(1)
  await page.locator('.tab-strip').getByText('已完成').tap()
  await page.locator('.order-card:visible').getByText('再次购买').first().tap()
  await page.getByText('去结算').tap()
  app.sandbox.faults.push({ path: 'create_order_new', delay: 3000, times: 1 })
  await page.getByText('立即支付').tap()
  await expect.poll(() => app.asked('create_order_new')).toBe(1)
  await page.goBack()
  const inCart = page.locator('.cart__one')
  await expect(inCart).toHaveCount(4)
  await expect(inCart).toHaveCount(3)
  await app.reaches(/cart/)

  await page.goBack()
  await page.locator('.tab-strip').getByText('待付款').tap()
  await expect(unpaid).toHaveCount(2)
})

test('what a visitor has chosen is still chosen once they have signed in', async ({ app, page }) => {
  await app.open('/packageB/product/product?id=301')
  await page.getByText('立即购买').last().tap()
  await page.getByText('晒图两套').tap()
  await page.getByText('完成', { exact: true }).tap()
  await signInAgain(page)
  await expect(page.locator('.set-row', { hasText: '购买类型' })).toContainText('晒图两套')
})

test('goods whose choices have changed since can still be chosen', async ({ app, page }) => {
  await app.signIn()
  await app.remember({ chosenGoods: { goods: 301, choice: ['电子版'], count: 2 } })
  await app.open('/packageB/product/product?id=301')
  await page.locator('.buy-bar').getByText('加入购物车').tap()
  await page.getByText('完成', { exact: true }).tap()
  await expect(page.getByText('加入购物车成功')).toBeVisible()
})
