import { expect, test } from './app'
import { signInAgain } from './writing'

test('a column is tried, subscribed to where it is locked, and read on', async ({ app, page }) => {
  await app.signIn()
  await app.open('/pages/mix-mall/index/knowledge')
  await page.getByText('软装小课').tap()
  await page.getByText('窗帘的布与褶').tap()
  await page.getByText('排污与化粪池').tap()
  await expect(page.getByText(/本章共/)).toBeVisible()
  await expect(page.locator('.reader__action')).toHaveText('立即订阅')

  const next = page.getByText('下一篇')
  await next.tap()
  await app.dialog.getByText('立即订阅').tap()
  await page.getByText('立即支付').tap()
  await page.locator('.pay__button').tap()
  await app.agree.tap()
  await expect(page.getByText(/最新订阅/)).toBeVisible()
  await expect(page.getByText('窗帘的布与褶').last()).toBeVisible()

  // The chapter below has learned of it.
  await page.goBack()
  await expect(page.locator('.reader__action')).toHaveText('参与讨论')
  await next.tap()
  await app.reaches(/num=3/)
})

test('a comment on a chapter waits until it is accepted, and a free column opens at once', async ({
  app,
  page,
}) => {
  await app.signIn('13800000002')
  await app.open('/packageC/columnsDetails/columnsDetails?id=414&type=0')
  app.sandbox.faults.push({ path: 'buy_free', broken: true, times: 1 })
  await page.getByText('立即订阅').tap()
  await expect(page.getByText(/网络繁忙/)).toBeVisible()
  await page.getByText('立即订阅').tap()
  await page.getByText('立即阅读').tap()

  await page.locator('.reader__action').tap()
  const field = page.locator('.chapter-comments textarea')
  await field.fill('附近有人代开发票吗')
  await page.getByText('发表', { exact: true }).tap()
  await app.dialog.getByText('好的').tap()
  await expect(field).toHaveValue('附近有人代开发票吗')
  await field.fill('第二遍听，记了两页笔记。谢谢潘工')
  app.sandbox.faults = [{ path: 'user_comment_product', lost: true, times: 1 }]
  await page.getByText('发表', { exact: true }).tap()
  await expect(page.locator('.chapter-comments__one', { hasText: '谢谢潘工' })).toHaveCount(1)
  await expect(field).toBeHidden()
})

test('a chapter is commented on from below its text', async ({ app, page }) => {
  await app.signIn()
  // Only the pictures of the other chapters come with it.
  app.sandbox.faults.push({ path: 'get_column_catalog', broken: true })
  await app.open('/packageC/columnsRead/columnsRead?gid=401&id=40100&isBuy=1&type=1')
  const field = page.locator('.chapter-comments textarea')
  await page.getByLabel('评论', { exact: true }).tap()
  await field.fill('这一期我听了三遍')
  app.sandbox.faults.push({ path: 'user_comment_product', delay: 3000, times: 1 })
  await page.getByText('发表', { exact: true }).tap()
  await field.fill('第四遍')
  await expect(page.locator('.chapter-comments__one', { hasText: '这一期我听了三遍' })).toBeVisible()

  app.sandbox.sessions.clear()
  await page.getByLabel('评论', { exact: true }).tap()
  await expect(field).toHaveValue('第四遍')
  await page.getByText('发表', { exact: true }).tap()
  await signInAgain(page)
  await expect(field).toHaveValue('第四遍')
})

test('what is subscribed to or collected shows in the lists below', async ({ app, page }) => {
  await app.signIn('13800000002')
  await app.open('/packageC/columnsContentDetail/columnsContentDetail?gid=414&id=41404&isReady=0')
  await page.getByText('加入书架').tap()
  await page.getByText('书架', { exact: true }).tap()
  await page.getByText('盖房前的第一课').tap()
  await page.getByText('立即阅读').tap()
  await page.getByText('立即订阅').tap()
  await expect(page.locator('.reader__action')).toHaveText('参与讨论')
  await page.goBack()
  await page.goBack()
  await expect(page.getByText('书架空空如也')).toBeVisible()

  await app.signIn()
  await app.open('/packageC/bookShelf/myCollect')
  await page.getByText('管理', { exact: true }).tap()
  await page.getByText('三十万盖房').tap()
  await page.getByText('完成', { exact: true }).tap()
  await page.getByText('三十万盖房').tap()
  await page.getByText('已收藏').tap()
  await expect(page.getByText('取消收藏成功')).toBeVisible()
  await page.goBack()
  await expect(page.getByText('还没有收藏过相关课程')).toBeVisible()
})

test('a shelf that came late is ticked, and what leaves it is offered again below', async ({ app, page }) => {
  await app.signIn()
  app.sandbox.faults.push({ path: 'get_column_list', broken: true, times: 1 })
  await app.open('/packageC/columnsContentDetail/columnsContentDetail?gid=472&id=47203')
  await expect(page.getByText('网络繁忙，请稍候重试')).toBeVisible()
  await page.getByText('重新加载').tap()
  await page.getByText('加入书架').tap()
  app.sandbox.faults.push({ path: 'get_cart_list', broken: true, times: 1 })
  await page.getByText('书架', { exact: true }).tap()
  await page.getByText('重新加载').tap()
  await expect(page.locator('.shelf__total')).toHaveText('¥138.00')
  await expect(page.locator('.shelf-card')).toHaveCount(4)
  await page.getByLabel('删除').last().tap()
  await expect(page.locator('.shelf__total')).toHaveText('¥113.00')

  // What is taken out of the order stays out when the shelf loads anew.
  await page.locator('.shelf__mark').first().tap()
  await page.locator('.shelf-card').first().tap()
  await page.getByText('收藏', { exact: true }).tap()
  await expect(page.getByText('已收藏')).toBeVisible()
  await page.goBack()
  await expect(page.locator('.shelf__total')).toHaveText('¥84.00')
  await page.goBack()
  await expect(page.getByText('加入书架', { exact: true })).toBeVisible()
})

test('a slow purchase leaves alone who has gone back, and one on another phone counts on this one', async ({
  app,
  page,
}) => {
  await app.signIn()
  await app.open('/packageC/columnsCatalog/columnsCatalog?gid=472')
  const chapter = page.getByText('水管走哪里')
  await chapter.tap()
  app.sandbox.faults.push({ path: 'now_buy_zg', delay: 3000, times: 1 })
  const answer = app.answerTo('now_buy_zg')
  const action = page.locator('.reader__action')
  await action.tap()
  await page.goBack()
  await answer
  await chapter.tap()
  app.sandbox.bought.set(1001, 472, true)
  await action.tap()
  await expect(action).toHaveText('参与讨论')

  await app.open('/pages/mix-mall/index/knowledge')
  await page.getByText('我的订单').tap()
  app.sandbox.faults.push({ path: 'user_api/get_order', delay: 3000, times: 1 })
  const order = app.answerTo('get_order?')
  await page.getByText('立即支付').tap()
  await page.goBack()
  await order
  await page.getByText('我的书架').tap()
  await expect(page.getByText('去结算')).toBeVisible()
})

test('what the back-end has ended meanwhile is said: an order, a sign-in', async ({ app, page }) => {
  await app.signIn()
  await app.open('/packageC/columnsOrder/order?id=1')
  await expect(page.getByText('立即支付')).toBeVisible()
  app.sandbox.ahead += 31 * 60000
  await page.getByText('立即支付').tap()
  await expect(page.getByText('没有相关订单')).toBeVisible()
  app.sandbox.sessions.clear()
  await page.getByText('待评价').tap()
  await page.getByText('去登录').tap()
  const signIn = page.getByText('账号密码登录')
  await expect(signIn).toBeVisible()

  for (const wish of ['已收藏', '立即订阅']) {
    await app.signIn()
    await app.open(`/packageC/columnsDetails/columnsDetails?id=${wish === '已收藏' ? 401 : 472}&type=0`)
    await expect(page.getByText(wish)).toBeVisible()
    app.sandbox.sessions.clear()
    await page.getByText(wish).tap()
    await expect(signIn).toBeVisible()
  }
})

test('an order that a coupon covers is made once, and opens although its delivery was lost at first', async ({
  app,
  page,
}) => {
  await app.signIn()
  app.sandbox.columnCoupons[0].owners[1001] = {}
  await app.open('/packageC/columnsDetails/columnsDetails?id=415')
  await page.getByText('立即订阅').tap()
  await page.locator('.set-row', { hasText: '选择优惠券' }).tap()
  await page.locator('.coupon-card', { hasText: '￥5' }).tap()
  await expect(page.locator('.pay-bar__sum')).toHaveText('￥0.00')
  app.sandbox.faults.push({ path: 'fahuo', broken: true, times: 1 })
  await page.getByText('立即支付').tap()
  await expect(page.getByText(/网络繁忙/)).toBeVisible()
  await page.getByText('立即支付').tap()
  await expect(page.getByText(/最新订阅/)).toBeVisible()
  await expect(page.getByText('没有写完的笔记').last()).toBeVisible()
  expect(app.sandbox.mallOrders.filter(({ items }) => items[0].goods === 415)).toHaveLength(1)
})

test.describe('on an iPhone', () => {
  test.use({ system: 'ios' })

  test('a visitor reads at once what costs nothing, and may buy for this phone alone', async ({
    app,
    page,
  }) => {
    await app.open('/packageC/columnsDetails/columnsDetails?id=414&type=0')
    await page.getByText('立即阅读').tap()
    await expect(page.getByText(/本章共/)).toBeVisible()
    await expect(page.locator('.reader__action')).toHaveText('参与讨论')

    await app.open('/packageC/columnsDetails/columnsDetails?id=415')
    await page.getByText('立即订阅').tap()
    await page.getByText('直接支付').tap()
    await expect(page.locator('.pay-bar__sum')).toHaveText(/3 乡币/)
    await page.getByText('立即支付').tap()

    // Tokens belong to members: the order goes along to whoever signs in.
    await page.locator('.pay__button').tap()
    await signInAgain(page)
    await page.locator('.pay__button').tap()
    await page.locator('.password-sheet input').fill('123456')
    await page.getByText('立即阅读').tap()
    await expect(page.locator('.column-page__bar')).toContainText('立即阅读')
  })
})

test('a title that comes late names only its own screen', async ({ app, page }) => {
  await app.signIn()
  await app.open('/packageC/bookShelf/myBuy')
  const row = page.locator('.bought__row').first()
  await expect(row).toBeVisible()
  app.sandbox.faults.push({ path: 'column_api/get_', delay: 2000 })
  const came = app.answerTo('column_api/get_')
  await row.tap()
  await app.reaches(/columnsDetails/)
  await page.waitForTimeout(500)
  await page.goBack()
  await expect(row).toBeVisible()
  await came
  await page.waitForTimeout(700)
  await expect(app.bar).toContainText('我的已购')
})
