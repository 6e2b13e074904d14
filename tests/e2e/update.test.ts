import { expect, test, type App } from './app'
import { installed, newer } from '../version'

const publish = (app: App, version: string, upgrade_way: number) => {
  const url = `${app.url}/velmora.apk`
  app.sandbox.version = {
    version,
    remark: '离线看图纸\n修复已知问题',
    upgrade_way,
    platform: 2,
    ios_url: '',
    url,
  }
}
const feed = (app: App) => app.page.locator('.card').first()

test('a newer version is offered over the home tab, and can wait', async ({ app, page }) => {
  publish(app, newer, 1)
  await app.open()
  await expect(page.getByText(`发现新版本 ${newer}`)).toBeVisible()
  await page.getByText('稍后再说').tap()
  await expect(page.getByText('发现新版本')).toBeHidden()
  await expect(feed(app)).toBeVisible()
  await app.tab('我的').tap()
  await app.reaches(/pages\/user\/index/)
})

test('the installed version is not offered again', async ({ app, page }) => {
  publish(app, installed, 1)
  await app.open()
  await expect.poll(() => app.asked('get_app_version')).toBe(1)
  await expect(feed(app)).toBeVisible()
  await expect(page.getByText('发现新版本')).toBeHidden()
})

test.describe('with an advertisement that waits,', () => {
  const picture = (app: App) => app.page.locator('.interstitial__picture')
  test.beforeEach(({ app }) => {
    const cover = '/api/pictures/courtyard-7-1200x900.svg'
    app.sandbox.interstitials = [{ cover, show_rate: 1, url: { url: '/packageB/seckill/list' } }]
  })

  test('a newer version comes first', async ({ app, page }) => {
    publish(app, newer, 1)
    await app.open()
    await expect(page.getByText('发现新版本')).toBeVisible()
    await expect(picture(app)).toHaveCount(0)
    await page.getByText('稍后再说').tap()
    await picture(app).tap()
    await app.reaches(/seckill/)
  })

  test('it covers nothing but the home tab, where a version that nobody heard of is offered, too', async ({
    app,
    page,
  }) => {
    publish(app, newer, 1)
    app.sandbox.faults = [{ path: 'get_app_version', delay: 4000, broken: true, times: 1 }]
    await app.open()
    await expect.poll(() => app.asked('get_app_version')).toBe(1)
    await app.tab('我的').tap()
    await app.reaches(/pages\/user\/index/)
    await expect.poll(() => app.sandbox.faults[0].times).toBe(0)
    await page.waitForTimeout(5000)
    await app.reaches(/pages\/user\/index/)
    await app.tab('首页').tap()
    await expect(page.getByText('发现新版本')).toBeVisible()
  })
})

test('a newer version waits for the home tab, and stands there at once', async ({ app, page }) => {
  publish(app, newer, 1)
  app.sandbox.faults = [{ path: 'get_app_version', delay: 5000 }]
  // Posts invite visitors to join, which takes the first way back.
  await app.signIn()
  await app.open()
  await feed(app).tap()
  await app.reaches(/post-page/)
  await page.waitForTimeout(5500)
  await app.reaches(/post-page/)
  await page.goBack()
  await app.reaches(/popup\/popup/)
  await expect(page.getByText('立即更新')).toBeVisible({ timeout: 1000 })
})

test('the about screen names the installed version', async ({ app, page }) => {
  await app.open('/packageA/about-us/about-us')
  await expect(page.getByText(`Version ${installed}`)).toBeVisible()
})
