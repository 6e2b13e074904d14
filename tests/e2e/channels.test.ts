import { expect, test } from './app'
import { drag, middle } from '../touch'

test('channels are put in order, added, and the home tab follows', async ({ app, page }) => {
  await app.signIn()
  await app.open()
  await page.locator('.channel-bar__edit').tap()
  const grid = page.locator('.drel-palace-grid')
  await page.getByText('编辑', { exact: true }).tap()
  await drag(page, await middle(grid.getByText('庭院')), await middle(grid.getByText('版块')))
  await page.getByLabel('移除话题').tap()
  app.sandbox.faults = [{ path: 'setmychannel', status: 500, times: 1 }]
  await page.getByText('完成').tap()
  await expect(page.getByText('网络繁忙')).toBeVisible()
  await page.getByText('完成').tap()
  await expect(page.getByText('保存成功')).toBeVisible()
  app.sandbox.faults = [{ path: 'setmychannel', delay: 500 }]
  await page.getByText('预算清单').tap()
  await page.getByText('灶台与厨房').tap()
  await expect(grid.getByText('预算清单')).toBeVisible()
  await expect(grid.getByText('灶台与厨房')).toBeVisible()

  await page.goBack()
  const titles = page.locator('.tab-strip__title')
  await expect(titles.nth(2)).toHaveText('庭院')
  await expect(titles.filter({ hasText: '话题' })).toHaveCount(0)
  await expect(titles.filter({ hasText: '预算清单' })).toHaveCount(1)
})

test('the home tab begins with the channels that a new member has just chosen', async ({ app, page }) => {
  const kitchens = page.locator('.tab-strip__title', { hasText: '灶台与厨房' })
  await app.signIn('13800000002')
  await app.open('/pages/index/index')
  await expect(page.locator('.card').first()).toBeVisible()
  await expect(kitchens).toHaveCount(0)
  await app.open('/packageA/channel/guide')
  await page.getByText('灶台与厨房').tap()
  await page.locator('.guide__done').tap()
  await expect(kitchens).toHaveCount(1)
})

test('a post is recommended to a channel that reviews', async ({ app, page }) => {
  await app.signIn()
  await app.open('/packageA/channel/recommend?id=1')
  await page.locator('.main-button').tap()
  await expect(page.getByText('推送成功')).toBeVisible()
})
