import { expect, test, type App, type Page } from './app'

const prize = (page: Page, title: string) => page.locator('.offer-row:visible', { hasText: title })
const confirm = (app: App) => app.agree.tap()

for (const [game, mine, title, remark, claims, sent] of [
  ['a box', 'my-mystery', '铜门环', '备注信息', 'get_award_goods', 'openings'],
  ['a lucky draw', 'my-lucky', '一车青砖', '备注', 'user/get_goods', 'drawParts'],
] as const)
  test(`what was won in ${game} is claimed, sent home and received`, async ({ app, page }) => {
    await app.signIn()
    await app.open(`/packageD/blind-box/${mine}`)
    await prize(page, title).getByText('待领取').tap()
    await expect(page.locator('.address-row')).toContainText('前溪村12号')
    await expect(page.getByText(remark, { exact: true })).toBeVisible()
    await page.locator('textarea').fill('放村口小卖部')

    // The claim arrives, its answer doesn't.
    app.sandbox.faults = [{ path: claims, lost: true, times: 1 }]
    await page.getByText('确认领取').tap()
    const state = page.locator('.order-state:visible')
    await expect(state).toContainText('等待卖家发货')
    await expect(page.locator('.order-page')).toContainText('前溪村12号')
    expect(app.sandbox[sent].filter(({ claimed }) => claimed?.mark === '放村口小卖部')).toHaveLength(1)

    app.sandbox.ahead = 2 * 60000
    await page.goBack()
    await prize(page, title).getByText('待收货').tap()
    await expect(state).toContainText('商家已发货')
    await page.getByText('查看物流').tap()
    await expect(page.locator('.parcel-track__step').first()).toBeVisible()
    await page.goBack()
    await page.getByText('确认收货').tap()
    await confirm(app)
    await expect(page.getByText('收货成功')).toBeVisible()
    await expect(state).toContainText('交易完成')
    await page.goBack()
    await expect(prize(page, title)).toContainText('已完成')
  })

test('who has won a course chooses one, and can read it', async ({ app, page }) => {
  await app.signIn()
  await app.open('/packageD/blind-box/my-mystery')
  await prize(page, '任选一门课').first().getByText('待领取').tap()
  const courses = page.locator('.offer-row:visible')
  await expect(courses.first()).toBeVisible()
  await page.locator('.m-search input').fill('十二次验收')
  await page.locator('.m-search').getByText('搜索', { exact: true }).tap()
  await expect(courses).toHaveCount(1)
  await courses.getByText('领取').tap()
  await expect(app.dialog).toContainText('是否确认领取课程《工地上的十二次验收》')
  await confirm(app)
  await expect(page.getByText('可以开始学习了')).toBeVisible()
  await expect(page.locator('.order-page')).toContainText('工地上的十二次验收')
  await expect(page.locator('.order-state')).toContainText('交易完成')

  await app.open('/packageC/bookShelf/myBuy')
  await expect(page.getByText('工地上的十二次验收')).toBeVisible()
})

test('notices lead to what they tell about, and from there on to the claim', async ({ app, page }) => {
  await app.signIn()
  await app.open('/user/message/sys-news')
  await app.readTo(page.getByText('抽奖订单'))
  await page.getByText('盲盒已发货').tap()
  await expect(page.locator('.order-page')).toContainText('木工围裙')
  await page.goBack()
  await page.getByText('宝石退回').tap()
  await expect(prize(page, '青石磨盘')).toContainText('已关闭')
  await page.goBack()
  await page.getByText('抽奖订单').tap()
  await expect(page.locator('.order-state:visible')).toContainText('待领取')
  await page.getByText('去领取').tap()
  await expect(page.getByText('确认领取')).toBeVisible()
})
