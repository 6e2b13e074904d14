import { expect, test } from './app'
import { newer } from '../version'

test('a forced one can only be taken', async ({ app, page, context }) => {
  const url = `${app.url}/velmora.apk`
  app.sandbox.version = { version: newer, remark: '', upgrade_way: 0, platform: 2, ios_url: '', url }
  await app.open()
  const opening = context.waitForEvent('page')
  await page.getByText('立即更新').tap()
  expect((await opening).url()).toBe(url)
  await expect(page.getByText('稍后再说')).toBeHidden()

  // A notice leads elsewhere, but not past it.
  await page.evaluate(() => void (location.hash = '#/packageB/product/product?id=301'))
  await page.locator('.buy-bar').getByText('首页').tap()
  await app.tab('首页').tap()
  await expect(page.getByText('立即更新')).toBeVisible()
})
