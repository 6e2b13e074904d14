import { expect, test } from './app'

test.describe('inside WeChat', () => {
  test.use({ userAgent: 'Mozilla/5.0 (Linux; Android 14) Mobile MicroMessenger/8.0' })
  test('a shared link leads to the download alone', async ({ app, page }) => {
    const url = `${app.url}/velmora.apk`
    app.sandbox.version = { version: '9', remark: '', upgrade_way: 1, platform: 2, ios_url: '', url }
    await app.open('/packageA/h5-guide-app/h5-guide-app')
    await expect(page.getByText('请通过右上角在浏览器中打开')).toBeVisible()
    await expect(page.locator('iframe')).toHaveCount(0)
    const opened = page.waitForEvent('popup')
    await page.getByText('立即下载').last().tap()
    await expect.poll(async () => (await opened).url()).toBe(url)
  })
})
