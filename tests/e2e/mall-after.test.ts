import { readFileSync } from 'node:fs'
import { settle } from '../../sandbox/community/orders'
import { expect, test } from './app'

test('what came is reviewed, and the review stands with the goods', async ({ app, page }) => {
  await app.signIn()
  await app.open('/packageB/order/order?id=4')
  const card = page.locator('.order-card', { hasText: '断桥铝平开窗' })
  await card.getByText('立即评价').tap()
  await page.locator('.order-page__review', { hasText: /^评价$/ }).tap()
  const send = page.getByText('提交评价')
  await send.tap()
  await expect(page.getByText('请填写评价内容')).toBeVisible()

  await page.locator('.star-row').first().getByLabel('3分').tap()
  await page.locator('textarea').fill('密封很好，就是送晚了两天')
  const picture = { name: 'home.jpg', mimeType: 'image/jpeg', buffer: readFileSync('docs/home.jpg') }
  await app.choose(page.locator('.upload-images__add'), picture)
  await expect(page.locator('.upload-images__progress')).toBeHidden()
  await send.dblclick()
  await expect(page.getByText('评价成功')).toBeVisible()
  expect(app.asked('user_comment_product')).toBe(1)

  // Back on the order, which is done by now; one step further back the list knows it, too.
  await expect(page.locator('.order-state')).toContainText('交易完成')
  await page.goBack()
  await expect(card).toHaveCount(0)

  await app.open('/packageB/product/product?id=306')
  await page.getByText('评价(1)').tap()
  await page.locator('.tab-strip').getByText('中评 1').tap()
  const review = page.locator('.review:visible')
  await expect(review).toContainText('密封很好，就是送晚了两天')
  await expect(review.locator('.palace-grid__cell')).toHaveCount(1)
})

test('a refund is asked for, and followed until the money is back', async ({ app, page }) => {
  await app.signIn()
  await app.open('/packageB/order/detail?id=20250002')
  await page.getByText('申请退款').tap()
  await page.getByText('退款原因').tap()
  await page.getByText('拍多了').tap()
  await page.locator('textarea').fill('多拍了一份')
  app.sandbox.faults.push({ path: 'apply_order_refund', broken: true, times: 1 })
  const send = page.locator('.main-button')
  await send.tap()
  await expect(page.getByText('申请失败，请稍候再试')).toBeVisible()
  await expect(page.locator('textarea')).toHaveValue('多拍了一份')
  app.sandbox.faults = [{ path: 'apply_order_refund', lost: true, times: 1 }]
  await send.tap()
  await app.reaches(/returnDetail/)
  await expect(page.locator('.order-state:visible')).toContainText('商家正在审核')
  const { data } = app.sandbox.asked.filter(({ path }) => path.endsWith('apply_order_refund')).slice(-1)[0]
  expect(data).toMatchObject({ text: '拍多了', refund_reason_wap_img: '', uni: '20250002' })

  app.sandbox.ahead += 2 * 60000
  await app.open('/packageB/order/returnList')
  const card = page.locator('.order-card', { hasText: '20250002' })
  await expect(card).toContainText('已退款')
  await card.locator('.order-goods__pictures').tap()
  await expect(page.locator('.order-state:visible')).toContainText('已退回')
  await page.goBack()
  await expect(card).toBeVisible()
})

test('what was looked at is found by its day, and forgotten', async ({ app, page }) => {
  // Some days ago it was something that is no longer sold.
  app.sandbox.views = app.sandbox.views.filter(({ goods }) => goods === 999)
  await app.signIn()
  await app.open('/packageB/product/product?id=310')
  await expect(page.getByText('两层半现代平顶').first()).toBeVisible()
  await app.open('/packageB/history/history')
  const days = page.locator('.history-day')
  await expect(days).toHaveText([/今天/, /前天/])
  await expect(page.getByText('共2件商品')).toBeVisible()

  await page.getByText('编辑').tap()
  await days.first().locator('.check-mark').tap()
  await page.locator('.kept-frame__delete').tap()
  await expect(days).toHaveText([/前天/])
  const gone = page.locator('.slide-row', { hasText: '商品已下架' })
  await gone.locator('.slide-row__delete').tap()
  await expect(page.getByText('还没有浏览记录')).toBeVisible()
})

test('what is no longer a favourite has left the list behind its page', async ({ app, page }) => {
  await app.signIn()
  await app.open('/packageB/favorite/favorite')
  await page.locator('.kept-goods', { hasText: '竹编吊灯' }).locator('.kept-goods__open').tap()
  // From here the choice opens by itself.
  await page.locator('.bottom-layer--show').tap({ position: { x: 200, y: 100 } })
  await page.getByText('收藏', { exact: true }).tap()
  await expect(page.getByText('取消收藏')).toBeVisible()
  await page.goBack()
  await expect(page.getByText('共4件商品')).toBeVisible()
})

test('an order moves on to the next tab, and closes its page when it is cancelled', async ({ app, page }) => {
  const [unpaid] = (app.sandbox.mallOrders = app.sandbox.mallOrders.filter(({ paid }) => !paid))
  app.sandbox.mallOrders.push({ ...unpaid, id: 20250099, time: unpaid.time - 1 })
  await app.signIn()
  await app.open('/packageB/order/order?id=2')
  await expect(page.getByText('没有相关订单')).toBeVisible()
  const tabs = page.locator('.tab-strip')
  const cards = page.locator('.order-card:visible')
  await tabs.getByText('待付款').tap()
  await expect(cards).toHaveCount(2)
  await cards.last().locator('.order-card__time').tap()
  await page.getByText('取消订单').last().tap()
  await expect(page.getByText('订单已取消')).toBeVisible()
  await expect(cards).toHaveCount(1)

  await page.getByText('立即支付').tap()
  await page.locator('.pay__button').tap()
  await app.agree.tap()
  await expect(page.getByText('查看订单')).toBeVisible()
  await page.goBack()
  await tabs.getByText('待发货').tap()
  await expect(cards).toHaveCount(1)
})

test('an order that another device has paid is no longer offered for payment', async ({ app, page }) => {
  await app.signIn()
  await app.open('/packageB/order/order?id=1')
  await page.locator('.order-card__time:visible').tap()
  await page.getByText('立即支付').last().tap()
  await expect(page.locator('.pay__sum')).toHaveText('￥899.00')
  const bill = app.sandbox.orders.find(({ id }) => id === 20250001)
  if (bill) settle(bill)
  await page.locator('.pay__button').tap()
  await app.dialog.filter({ hasText: '订单已支付' }).getByText('确定').tap()
  await page.getByText('查看订单').tap()
  await expect(page.getByText('商家正在备货')).toBeVisible()
  await page.goBack()
  await expect(page.getByText('没有相关订单')).toBeVisible()
})

test('an address keeps each change, and the order that it was chosen for shows it', async ({ app, page }) => {
  await app.signIn()
  await app.open('/packageB/cart/cart')
  await page.getByText('去结算').tap()
  const row = page.locator('.address-row')
  await row.tap()
  const first = page.locator('.address-list__one').first()
  const place = page.locator('.address-editor__field input').last()
  for (const [before, after] of [
    [/前溪村/, '前溪村13号'],
    ['前溪村13号', '前溪村14号'],
  ] as const) {
    await first.getByText('编辑').tap()
    await expect(place).toHaveValue(before)
    await place.fill(after)
    await page.getByText('提交', { exact: true }).tap()
    await expect(first).toContainText(after)
  }
  // Who gives up finds it as it was.
  await first.getByText('编辑').tap()
  await place.fill('别处')
  await page.locator('.screen-bar__back:visible').tap()
  await first.getByText('编辑').tap()
  await expect(place).toHaveValue('前溪村14号')
  await page.locator('.screen-bar__back:visible').tap()
  await page.locator('.screen-bar__back:visible').tap()
  await expect(row).toContainText('前溪村14号')

  await row.tap()
  await first.getByText('编辑').tap()
  await page.locator('.screen-bar__back:visible').tap()
  await page.locator('.address-list__one').nth(1).tap()
  await expect(row).toContainText('周小满')
})
