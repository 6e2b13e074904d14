import { expect, test, type App } from './app'

const feed = (app: App) => app.page.locator('.card').first()
const redDot = (app: App) => app.page.locator('.uni-tabbar__reddot')
const retry = (app: App) => app.page.getByText('重新加载')

/** The largest difference between the red, green and blue of any dot on the screen. */
async function colour({ page, window }: App) {
  const picture = `data:image/png;base64,${(await window.screenshot()).toString('base64')}`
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

for (const who of ['visitor', 'member'])
  test(`what the start of a ${who} needs is asked for once`, async ({ app, page }) => {
    if (who === 'member') await app.signIn()
    await app.open()
    await expect(feed(app)).toBeVisible()
    const once = ['get_common_config', 'get_open_adv', 'getUniAdList', 'get_infomation_ad_config']
    const counts = [...once, 'get_open_list', 'pageIndex', 'getChannelDataList'].map((path) => [path, 1])
    const asked = () => counts.map(([path]) => [path, app.asked(String(path))])
    await expect.poll(asked).toEqual(counts)
    expect(app.asked('adv/adv')).toBe(2)
    // What is kept isn't asked for again.
    await page.reload()
    await expect(feed(app)).toBeVisible()
    expect(app.asked('pageIndex') + app.asked('getChannelDataList') + app.asked('adv/adv')).toBe(4)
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

test('on days of mourning everything is grey', async ({ app, page }) => {
  await app.open()
  await expect(feed(app)).toBeVisible()
  expect(await colour(app)).toBeGreaterThan(100)
  app.sandbox.config.black_white_open = '1'
  await app.open()
  await expect(feed(app)).toBeVisible()
  await expect.poll(() => colour(app)).toBeLessThan(20)
  // On a phone the tab bar isn't part of the screen: it gets pictures of its own.
  const icons = page.locator('.uni-tabbar__icon img')
  await expect(icons).toHaveCount(5)
  const isGrey = (icon: HTMLImageElement) => icon.naturalWidth > 0 && icon.src.endsWith('-grey.png')
  await expect
    .poll(async () => Promise.all((await icons.all()).map((icon) => icon.evaluate(isGrey))))
    .toEqual(Array(5).fill(true))
})
