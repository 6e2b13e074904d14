import type { Page } from '@playwright/test'
import { encrypt } from '../../sandbox/cipher'
import { drag } from '../touch'
import { expect, test, type App } from './app'
import { test as sampleTest } from './samples'

const postPage = (id: number) => `/packageA/post-page/post-page?id=${id}`

/** Stands in for the vendors' hosts; returns what they were asked. Those without an answer can't be reached. */
async function playVendors(app: App, page: Page, answers: Record<string, object> = {}) {
  const asked: string[] = []
  await page.route(
    ({ origin }) => origin !== app.url,
    (route) => {
      const url = route.request().url()
      asked.push(url)
      const answer = Object.entries(answers).find(([part]) => url.includes(part))?.[1]
      if (!answer) return route.abort()
      return route.fulfill({ headers: { 'Access-Control-Allow-Origin': '*' }, ...answer })
    },
  )
  return asked
}

/** Lets the page report to the test, from its frames as well. */
async function listen(page: Page) {
  const heard: string[] = []
  await page.exposeFunction('report', (what: string) => void heard.push(what))
  return heard
}

const vendorId = encodeURIComponent(encrypt('1500000000'))
const timeOf = (video: HTMLVideoElement) => video.currentTime

test('a film that only the video vendor has plays in the vendor’s player', async ({ app, page }) => {
  const loaded: string[] = []
  page.on('request', (request) => loaded.push(request.url()))
  const media = {
    audioVideoType: 'Original',
    basicInfo: {},
    originalInfo: { url: `${app.url}/api/media/garden.mp4` },
  }
  const asked = await playVendors(app, page, { getplayinfo: { json: { code: 0, version: 4, media } } })
  app.sandbox.config.tencent_video_app_id = vendorId
  await app.signIn()
  await app.open(postPage(37))

  const cover = page.locator('.video-player__cover')
  await expect(cover).toBeVisible()
  expect(loaded.filter((address) => address.includes('/vendors/'))).toEqual([])
  await cover.tap()
  const film = page.locator('.web-player video')
  await expect.poll(() => film.evaluate(timeOf)).toBeGreaterThan(0.2)

  await test.step('the vendor alone learns of it', () => {
    expect(asked).toHaveLength(1)
    expect(asked[0]).toContain('/1500000000/garden-garden-69-1080x1920?psign=sandbox-garden-69-1080x1920&')
    expect(app.troubles.splice(0)).toEqual([`asked ${asked[0]}`])
  })
  await test.step('it rests while the app is in the background', async () => {
    await page.evaluate(() => {
      Object.defineProperty(document, 'visibilityState', { value: 'hidden' })
      document.dispatchEvent(new Event('visibilitychange'))
    })
    await expect.poll(() => film.evaluate((video: HTMLVideoElement) => video.paused)).toBe(true)
    expect(await film.evaluate((video: HTMLVideoElement) => video.ended)).toBe(false)
  })
})

test('without the video vendor, the phone’s own player plays what it can', async ({ app, page }) => {
  const heard = await listen(page)
  await page.addInitScript('ScreenOrientation.prototype.lock = async (to) => void report(to)')
  const asked = await playVendors(app, page)
  app.sandbox.config.tencent_video_app_id = vendorId
  await app.signIn()

  await test.step('a film with an address', async () => {
    await app.open(postPage(14))
    await page.locator('.video-player__cover').tap()
    await expect.poll(() => page.locator('uni-video video').evaluate(timeOf)).toBeGreaterThan(0.2)
  })
  await test.step('its full screen turns the phone', async () => {
    const fullScreen = page.locator('.uni-video-fullscreen')
    await fullScreen.tap()
    await expect.poll(() => heard).toEqual(['landscape-primary'])
    await fullScreen.tap()
    await expect.poll(() => heard).toEqual(['landscape-primary', 'portrait-primary'])
  })
  await test.step('a film known to the vendor alone', async () => {
    await app.open(postPage(37))
    await page.locator('.video-player__cover').tap()
    await expect(page.getByText('视频暂时无法播放')).toBeVisible()
    await expect(page.locator('.video-player__cover')).toBeVisible()
  })
  // The vendor's player logs that it fails.
  const troubles = app.troubles.splice(0).filter((trouble) => !trouble.startsWith('TCPlayer'))
  expect(troubles).toEqual(asked.map((address) => `asked ${address}`))
})

test('a film in a text says that it doesn’t come, plays at the next tap, and is wound without turning the page', async ({
  app,
  page,
}) => {
  const post = app.sandbox.posts.find(({ id }) => id === 30)
  if (post) post.content = '<video src="/api/media/house.mp4"></video>'
  await app.signIn()
  await app.open(postPage(30))
  const cover = page.locator('.video-player__cover')
  await page.route('**/vendors/player.js', (route) => route.abort(), { times: 1 })
  await cover.tap()
  await expect(page.getByText('视频暂时无法播放')).toBeVisible()
  await cover.tap()
  const film = page.locator('.web-player video')
  await expect.poll(() => film.evaluate(timeOf)).toBeGreaterThan(0.2)

  const bar = await page.locator('.vjs-progress-holder').boundingBox()
  if (!bar) throw new Error('there is nothing to wind it by')
  const at = (part: number) => ({ x: bar.x + part * bar.width, y: bar.y + bar.height / 2 })
  await drag(page, at(0.9), at(0.5))
  const { duration, currentTime } = await film.evaluate(({ duration, currentTime }: HTMLVideoElement) => ({
    duration,
    currentTime,
  }))
  expect(currentTime / duration).toBeGreaterThan(0.45)
  expect(currentTime / duration).toBeLessThan(0.7)
  await expect(film).toBeInViewport()
  // The vendor's player tries to keep the page from scrolling.
  const others = app.troubles.splice(0).filter((trouble) => !trouble.includes('preventDefault'))
  expect(others).toEqual([])
})

sampleTest('a document opens in Aliyun’s viewer, or can be downloaded', async ({ app, page, open }) => {
  const heard = await listen(page)
  const viewer = `aliyun = {
    config({ mount, url }) {
      mount.textContent = '第一页'
      top.report('open ' + url)
      return { setToken: ({ token }) => top.report('token ' + token), destroy: () => top.report('destroyed') }
    },
  }`
  const sdk: Record<string, object> = { 'g.alicdn.com': { body: viewer, contentType: 'text/javascript' } }
  const asked = await playVendors(app, page, sdk)
  app.sandbox.config.ali_video_is_open = 1
  await app.signIn()
  await open('post-parts')
  const preview = page.getByText('预览').first()

  await preview.tap()
  await expect(page.frameLocator('iframe').getByText('第一页')).toBeVisible()
  expect(heard).toEqual(['open https://office.example.com/1301', 'token sandbox-1301'])
  await page.goBack()
  await expect.poll(() => heard.slice(2)).toEqual(['destroyed'])

  await test.step('its vendor can’t be reached', async () => {
    delete sdk['g.alicdn.com']
    await preview.tap()
    await expect(page.frameLocator('iframe').getByText('文档暂时打不开')).toBeVisible()
    await page.locator('.uni-page-head-btn', { hasText: '下载' }).tap()
    const file = await page.waitForEvent('download')
    expect(file.url()).toContain('blob:')
    await page.goBack()
  })
  await test.step('the back-end refuses', async () => {
    app.sandbox.faults = [
      { path: 'viewfile', envelope: { msg: 'error', data: { info: '该文档不支持预览' } } },
    ]
    await preview.tap()
    await expect(page.getByText('该文档不支持预览')).toBeVisible()
    await expect(preview).toBeVisible()
  })
  await test.step('another service names a page for it', async () => {
    app.sandbox.faults = []
    Object.assign(app.sandbox.config, { ali_video_is_open: 0, tencent_video_is_open: 1 })
    await open('post-parts')
    await preview.tap()
    await expect(page.frameLocator('iframe').getByText('sandbox document 1301.pdf')).toBeVisible()
  })
  expect(app.troubles.splice(0)).toEqual(asked.map((address) => `asked ${address}`))
})
