import { expect, test, type Page } from './app'

const cards = (page: Page) => page.locator('.activity-card:visible')
const card = (page: Page, title: string) => cards(page).filter({ hasText: title })
const filter = (page: Page, name: string) => page.locator('.filter-bar').getByText(name)
const option = (page: Page, name: string) => page.locator('.filter-panel').getByText(name, { exact: true })

test('activities are filtered, and an answer that comes late changes nothing', async ({ app, page }) => {
  await app.open('/packageC/activity/index')
  await expect(card(page, '跟老周砌一堵墙')).toContainText('报名进行中')

  await filter(page, '活动形式').tap()
  app.sandbox.faults = [{ path: 'get_event_list', delay: 1500, times: 1 }]
  const late = app.answerTo('get_event_list')
  await option(page, '线下').tap()
  await filter(page, '线下').tap()
  await option(page, '线上').tap()
  await expect(card(page, '线上改图之夜')).toBeVisible()
  await late
  await expect(card(page, '跟老周砌一堵墙')).toHaveCount(0)

  await filter(page, '活动费用').tap()
  await option(page, '付费').tap()
  await expect(card(page, '夜谈')).toHaveCount(0)
  await expect(cards(page)).toHaveCount(2)
  await expect(page.locator('.filter-bar__name')).toHaveText(['全部分类', '付费', '线上', '综合排序'])

  // What is kept for the next time is the whole list, whatever was filtered last.
  app.sandbox.faults = [{ path: 'get_event_list', delay: 5000 }]
  await app.open('/packageC/activity/index')
  await expect(card(page, '跟老周砌一堵墙')).toBeVisible({ timeout: 4000 })
})

test('a category, a word and the whole list again', async ({ app, page }) => {
  await app.open('/packageC/activity/index')
  await filter(page, '全部分类').tap()
  await option(page, '木工').tap()
  await expect(cards(page)).toHaveCount(2)
  await page.locator('.top-search input').fill('小板凳')
  await page.locator('.top-search__button').tap()
  await expect(cards(page)).toHaveCount(1)
  await page.locator('.top-search input').fill('')
  await filter(page, '木工').tap()
  await page.getByText('重置筛选').tap()
  await expect(card(page, '跟老周砌一堵墙')).toBeVisible()
  await expect(filter(page, '全部分类')).toBeVisible()

  await app.open('/packageC/activity/search')
  await page.locator('.top-search__button').tap()
  await expect(app.toast).toContainText('请输入活动名称')
  await page.locator('.top-search input').fill('采暖大会')
  await page.locator('.top-search__button').tap()
  await expect(page.getByText('没有搜索到相关内容')).toBeVisible()
  await page.locator('.top-search input').fill('院子')
  await page.locator('.top-search__button').tap()
  await expect(page.getByText('已找到 1 个活动')).toBeVisible()
})

test('a member finds what they signed up for, collected and started', async ({ app, page }) => {
  const tab = (name: string) => page.locator('.tab-strip').getByText(name)
  const dialog = app.dialog
  await app.signIn()
  await app.open('/packageC/activity/my_activity')
  await expect(card(page, '榫卯入门').getByText('查看报名凭证')).toBeVisible()

  await tab('我的收藏').tap()
  const cancelled = card(page, '莫干山民宿主人')
  app.sandbox.faults = [{ path: 'check_event_status', status: 502, times: 1 }]
  await cancelled.tap()
  await expect(page.getByText(/网络繁忙/)).toBeVisible()
  await cancelled.tap()
  await expect(dialog).toContainText('该活动已取消')
  await expect(dialog).toContainText('400-800-1800')
  await dialog.getByText('确定').tap()
  await expect(cancelled).toBeVisible()

  // What is dropped on its own screen has left the list, also when the answer got lost.
  const kept = cards(page).filter({ hasNotText: '莫干山民宿主人' })
  await kept.tap()
  app.sandbox.faults = [{ path: 'event/collect', lost: true, times: 1 }]
  await page.getByLabel('收藏').tap()
  await expect.poll(() => app.asked('event/collect')).toBe(1)
  await page.goBack()
  await expect(cancelled).toBeVisible()
  await expect(kept).toHaveCount(0)

  await tab('我的发起').tap()
  await expect(page.locator('.own-activity', { hasText: '跟老周砌一堵墙' })).toContainText('核销人数：11人')
  await page.locator('.own-activity__title').first().tap()
  await expect(page.getByText('报名费用')).toBeVisible()
})

test('a forum leads to all of its activities, whose cards count on', async ({ app, page }) => {
  await app.open('/packageA/forum-detail/normal?fid=4')
  await page.getByText('精彩活动').tap()
  await expect(cards(page)).toHaveCount(4)

  const wall = card(page, '跟老周砌一堵墙')
  await expect(wall).toContainText('已报名 23')
  app.sandbox.signUps.push({ activity: 701, uid: 1002, values: {}, time: Date.now(), code: '', paid: true })
  await wall.tap()
  await expect(page.getByText('报名费用')).toBeVisible()
  await page.goBack()
  await expect(wall).toContainText('已报名 24')
})
