import { expect, test, type App } from './app'

/** From the confirmation of an order to its payment. */
async function pay(app: App) {
  const { page } = app
  await page.locator('.pay-bar__button').tap()
  await page.getByText('支付宝支付').tap()
  await page.locator('.pay__button', { hasText: '确认支付' }).tap()
  await app.agree.tap()
  await app.reaches(/pay_success/)
}
const groupsOf = (app: App, offer: number) => app.sandbox.groups.filter((group) => group.offer === offer)

test('two members fill a group', async ({ app, page }) => {
  test.slow()
  const [address] = app.sandbox.addresses
  app.sandbox.addresses.push({ ...address, id: 1, uid: 1002 })
  const friend = app.sandbox.members.find(({ user }) => user.uid === 1002)
  if (friend) friend.wallet.password = 'set'
  const before = groupsOf(app, 52).length

  await app.signIn()
  await app.open('/packageB/group/detail?id=52')
  await page.getByText('立即开团').tap()
  const sheet = page.locator('.spec-sheet')
  await expect(sheet).toContainText('￥188')
  await expect(sheet).toContainText('已选：原色')
  await sheet.getByText('完成').tap()
  await expect(page.locator('.order-goods__price')).toHaveText(/^￥188(\.00)?$/)
  await pay(app)
  const group = groupsOf(app, 52)[before]
  expect(group.members).toEqual([1001])

  await app.open('/packageB/group/detail?id=52')
  await page.getByText('查看我的拼团').tap()
  await expect(page.getByText('拼团中，还差1人拼团成功')).toBeVisible()
  await expect(page.getByText('邀请好友参团')).toBeVisible()

  await app.signIn('13800000002')
  await app.open(`/packageB/group/orderDetail?id=${group.id}`)
  await page.getByText('加入拼团').tap()
  await pay(app)
  await app.open(`/packageB/group/orderDetail?id=${group.id}`)
  await expect(page.getByText('2人已满，拼团成功')).toBeVisible()
  await page.getByText('查看订单详情').tap()
  await expect(page.getByText('【拼团】')).toBeVisible()
})

test('who buys alone sees the price that the order asks for', async ({ app, page }) => {
  await app.signIn()
  await app.open('/packageB/group/detail?id=53')
  await page.getByText('原价购买').tap()
  const sheet = page.locator('.spec-sheet')
  await expect(sheet).toContainText('￥68')
  await sheet.getByText('完成').tap()
  await expect(page.locator('.order-goods__price')).toHaveText(/^￥68(\.00)?$/)
})

test('goods of a flash sale are bought at its price, until it ends', async ({ app, page }) => {
  await app.signIn()
  await app.open('/packageB/seckill/list')
  const row = page.locator('.offer-row', { hasText: '桂花树苗' })
  await expect(row).toContainText('仅剩12件')
  await page.locator('.offer-row', { hasText: '月季' }).getByText('已抢完').last().tap()
  await expect(page.getByText('已经抢光了哦')).toBeVisible()
  await row.getByText('马上抢').tap()
  await page.locator('.buy-bar').getByText('立即抢购').tap()
  await page.locator('.spec-sheet').getByText('立即抢购').tap()
  await expect(page.locator('.pay-bar__sum')).toHaveText('￥99.00')
  await pay(app)
  expect(app.sandbox.flashSales.find(({ goods }) => goods === 332)?.stock).toBe(11)

  const end = Math.ceil(Date.now() / 1000) + 5
  await app.open(`/packageB/seckill/product?id=332&seckill_id=200&time=${end}`)
  await expect(page.getByText('距秒杀结束仅剩')).toBeVisible()
  await page.locator('.buy-bar').getByText('活动已结束').tap()
  await page.locator('.spec-sheet').getByText('立即抢购').tap()
  await expect(app.toast).toHaveText('活动已结束')
  expect(app.asked('now_buy')).toBe(1)
})

test('a flash sale ends also where the back-end tells that as a date', async ({ app, page }) => {
  await app.open('/packageB/seckill/product?id=332&seckill_id=200&time=2026-01-01%2010:00:00')
  await expect(page.locator('.buy-bar').getByText('活动已结束')).toBeVisible()
})

test('a coupon that is taken stands among the own ones', async ({ app, page }) => {
  await app.signIn('13800000002')
  await app.open('/packageB/coupon-page/mycoupon')
  await expect(page.getByText('还没有优惠券哦')).toBeVisible()
  await page.getByText('马上领取').tap()
  const coupon = page.locator('.coupon-card', { hasText: '建材大额券' })
  await coupon.getByText('立即领取').dblclick()
  await expect(coupon.getByText('已领取')).toBeVisible()
  expect(app.asked('user_get_coupon')).toBe(1)
  await app.arrow.tap()
  await expect(coupon).toContainText('￥1200')
  await expect(coupon.getByText('去使用')).toBeVisible()
})

test('goods with several ways to pay name the price of what was chosen', async ({ app, page }) => {
  app.sandbox.config.group_payment_is_open = '1'
  await app.signIn()
  await app.open('/packageB/product/product?id=313')
  await page.getByText('购买类型').tap()
  await page.getByText('晒图两套').last().tap()
  await page.getByText('完成', { exact: true }).last().tap()
  await expect(page.locator('.price-line').first()).toContainText('￥532.80')
})
