import type { Page } from '@playwright/test'
import { expect, test, type App } from './app'

const feed = (app: App) => app.page.locator('.card').first()
const retry = (app: App) => app.page.getByText('重新加载')
const redDot = (app: App) => app.page.locator('.uni-tabbar__reddot')

test('a visitor sees the community and its five tabs', async ({ app, page }) => {
  await app.open()
  await expect(feed(app)).toBeVisible()
  await expect(page.locator('.uni-tabbar__label')).toHaveText(['首页', '图纸库', '学堂', '消息', '我的'])
  await expect(redDot(app)).toBeHidden()
  // The start counts, too, once its screen is there.
  const views = () => app.asked('visitViewCount')
  await expect.poll(views).toBe(1)
  await app.tab('我的').tap()
  await expect.poll(views).toBe(2)
})

test('a member is still signed in, and is told of unread messages', async ({ app }) => {
  await app.signIn()
  await app.open()
  await expect(feed(app)).toBeVisible()
  await expect(redDot(app)).toBeVisible()
})

test('a message slides in, also after nobody answered the first time', async ({ app, page }) => {
  await page.clock.install()
  await app.signIn()
  app.sandbox.faults = [{ path: 'popuplist', broken: true }]
  await app.open('/user/login-reg/encounter-problems')
  await expect(async () => {
    await page.clock.runFor(10_000)
    expect(app.asked('popuplist')).toBeGreaterThan(1)
  }).toPass()
  app.sandbox.faults = []
  app.sandbox.popups = [{ id: 1, title: '有人回答了你的问题' }]
  await expect(async () => {
    await page.clock.runFor(500)
    await expect(page.locator('.common-message--shown')).toContainText('有人回答了你的问题', { timeout: 100 })
  }).toPass()
})

test('the splash counts down, and may be skipped', async ({ app, page }) => {
  Object.assign(app.sandbox.splash, { status: 1, time: 60 })
  await app.open()
  await expect(page.getByText('59秒跳过')).toBeVisible()
  await page.getByText('秒跳过').tap()
  await expect(feed(app)).toBeVisible()
})

test('rubbish in the storage keeps nobody out', async ({ app }) => {
  const rubbish = { bad: true }
  await app.remember({
    ...{ userInfo: 'garbage', token: rubbish, token_time: 'soon', thirdLoginType: rubbish, hasLogin: 'no' },
    ...{
      pageCache: 'garbage',
      CacheTimeData: '{',
      common_config: '{',
      inviteCode: rubbish,
      pageIndexInfo: 'x',
    },
    ...{ active_user_time: 5, loginRedirectUrl: rubbish, openList: 'garbage', newOrganization: rubbish },
  })
  await app.open()
  await expect(feed(app)).toBeVisible()
  expect(await app.stored('token')).toBeNull()
})

test('a storage full of old answers makes room for new ones', async ({ app, page }) => {
  await app.signIn()
  await page.evaluate(() => {
    for (let size = 1e6; size > 10; size /= 2)
      try {
        for (let count = 0; ; count++) localStorage.setItem(`/api//old-${size}-${count}`, 'x'.repeat(size))
      } catch {
        // The next ones are smaller.
      }
  })
  await app.open()
  await expect(feed(app)).toBeVisible()
  await expect(redDot(app)).toBeVisible()
  expect(await app.stored('common_config')).not.toBeNull()
})

test.describe('the app opens, and comes alive when the user tries again,', () => {
  for (const [name, fault] of [
    ['with a back-end that answers errors', { status: 500 }],
    ['with a back-end that refuses', { envelope: { code: 400, msg: 'error', data: { info: '维护中' } } }],
    ['with a back-end that breaks off', { broken: true }],
  ] as const)
    test(name, async ({ app }) => {
      app.sandbox.faults = [{ path: '', ...fault }]
      await app.open()
      await expect(retry(app)).toBeVisible()
      app.sandbox.faults = []
      await retry(app).tap()
      await expect(feed(app)).toBeVisible()
    })
})

test('the app opens with a back-end that says nothing', async ({ app }) => {
  app.sandbox.faults = [{ path: '', delay: 20000 }]
  await app.open()
  await app.tab('我的').tap()
  await expect(app.page).toHaveURL(/pages\/user\/index/)
})

test('without a network the app opens, and starts anew when there is one', async ({ app, page, context }) => {
  // The app itself lies on the phone, whose browser doesn't notice on its own that it is cut off.
  await page.route(/^(?!.*\/api\/)/, async (route) => route.fulfill({ response: await route.fetch() }))
  await page.addInitScript(() =>
    Object.defineProperty(navigator, 'onLine', { get: () => 'connected' in sessionStorage }),
  )
  await context.setOffline(true)
  await app.open()
  await expect(retry(app)).toBeVisible()
  await page.unrouteAll({ behavior: 'wait' })
  await context.setOffline(false)
  await page.evaluate(() => sessionStorage.setItem('connected', 'yes'))
  await expect(feed(app)).toBeVisible()
})

/** The largest difference between the red, green and blue of any dot on the screen. */
async function colour(page: Page) {
  const picture = `data:image/png;base64,${(await page.screenshot()).toString('base64')}`
  return page.evaluate(async (src) => {
    const image = Object.assign(new Image(), { src })
    await image.decode()
    const canvas = new OffscreenCanvas(image.width, image.height).getContext('2d')
    canvas?.drawImage(image, 0, 0)
    const dots = canvas?.getImageData(0, 0, image.width, image.height).data ?? []
    let most = 0
    for (let at = 0; at < dots.length; at += 4) {
      const [red, green, blue] = [dots[at], dots[at + 1], dots[at + 2]]
      most = Math.max(most, Math.max(red, green, blue) - Math.min(red, green, blue))
    }
    return most
  }, picture)
}

test('on days of mourning everything is grey', async ({ app, page }) => {
  await app.open()
  await expect(feed(app)).toBeVisible()
  expect(await colour(page)).toBeGreaterThan(100)
  app.sandbox.config.black_white_open = '1'
  await app.open()
  await expect(feed(app)).toBeVisible()
  await expect.poll(() => colour(page)).toBeLessThan(20)
  // On a phone the tab bar isn't part of the screen: it gets pictures of its own.
  const icons = page.locator('.uni-tabbar__icon img')
  await expect(icons).toHaveCount(5)
  const isGrey = (icon: HTMLImageElement) => icon.naturalWidth > 0 && icon.src.endsWith('-grey.png')
  await expect
    .poll(async () => Promise.all((await icons.all()).map((icon) => icon.evaluate(isGrey))))
    .toEqual(Array(5).fill(true))
})
