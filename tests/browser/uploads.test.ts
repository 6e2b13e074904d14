import { writeFileSync } from 'node:fs'
import type { Locator, Page } from '@playwright/test'
import { expect, test, type App } from './app'
import { test as samples } from './samples'
import { layFinger, middle } from '../touch'
import { richText, send, title } from '../e2e/writing'

const says = (page: Page, text: string) => expect(page.getByText(text, { exact: true }).last()).toBeVisible()

/** The next request to a path gets no answer. */
const loseOne = (app: App, path: string) => (app.sandbox.faults = [{ path, broken: true, times: 1 }])

const picture = (color: string) => ({
  name: color,
  mimeType: 'image/svg+xml',
  buffer: Buffer.from(
    `<svg xmlns="http://www.w3.org/2000/svg" width="400" height="300"><rect width="400" height="300" fill="${color}"/></svg>`,
  ),
})
async function choose(page: Page, opener: Locator, ...colors: string[]) {
  const [chooser] = await Promise.all([page.waitForEvent('filechooser'), opener.tap()])
  await chooser.setFiles(colors.map(picture))
}
/** What was uploaded under an address. */
const uploadAt = (app: App, address = '') => app.sandbox.uploads[Number(address.split('/').pop()) - 1]

/** Holds the button until a second has been recorded. */
async function speak(page: Page) {
  const button = page.locator('[aria-label=录音]')
  await button.tap({ trial: true })
  const touch = await layFinger(page)
  await touch('touchStart', await middle(button))
  await says(page, '1秒')
  await touch('touchEnd')
}

test('a post goes out with its cover, what was said and a file; what fails can be tried again', async ({
  app,
  page,
}) => {
  test.slow()
  await app.signIn()
  await app.open('/user/publish/publish')
  await title(page).fill('瓦房翻新的声音')
  await richText(page).fill('听听老瓦匠怎么说。')

  await test.step('cover', async () => {
    await page.locator('.headline__cover').tap()
    await choose(page, page.getByText('左图封面'), 'red')
    await page.getByText('确认裁剪').tap()
    loseOne(app, 'uploadpicture')
    await page.getByText('确认上传').tap()
    await says(page, '上传失败')
    await page.getByText('确认上传').tap()
    await expect(page.locator('.cover-photo')).toBeVisible()
  })
  await test.step('voice', async () => {
    await page.locator('[aria-label=更多]').tap()
    await page.getByText('语音', { exact: true }).tap()
    loseOne(app, 'uploadaudio')
    await speak(page)
    await says(page, '上传失败')
    await expect(page.locator('.voice')).toHaveCount(0)
    await speak(page)
    await expect(page.locator('.voice')).toBeVisible()
    await expect(page.getByText('上传中..')).toBeHidden()
    await page.touchscreen.tap(200, 500)
    await expect(page.locator('.voice-sheet')).toHaveCount(0)
  })
  await test.step('file', async () => {
    const file = test.info().outputPath('瓦片大样.pdf')
    const attach = (size: number) => {
      writeFileSync(file, Buffer.alloc(size))
      return page.locator('[aria-label=附件] input').setInputFiles(file)
    }
    await attach(10 * 1024 * 1024 + 1)
    await says(page, '文件不能超过10MB')
    loseOne(app, 'uploadfile')
    await attach(3000)
    await says(page, '上传失败,请检查网络')
    await attach(3000)
    await expect(page.locator('.attachments__row')).toContainText('瓦片大样.pdf')
  })

  await send(page).tap()
  await says(page, '发布成功')
  const [post] = app.sandbox.posts
  expect(post).toMatchObject({
    cover_mode: 'left_and_right',
    audio_time: 1,
    file: [{ name: '瓦片大样.pdf' }],
  })
  expect(uploadAt(app, post.cover).type).toBe('image/png')
  expect(post.audio_time).toBeGreaterThan(0)
  expect(uploadAt(app, post.audio_url).type).toMatch(/^audio/)
})

test('a film is stored with the video vendor, and gets the cover that its author wants', async ({
  app,
  page,
}) => {
  await app.signIn()
  await app.open('/user/publish/video')
  await title(page).fill('院子的一天')
  const chooser = page.locator('.video-area input')
  loseOne(app, 'vendors/films')
  await chooser.setInputFiles('sandbox/media/garden.mp4')
  await says(page, '上传失败')
  await chooser.setInputFiles('sandbox/media/garden.mp4')

  await choose(page, page.getByText('编辑封面'), 'green')
  await page.getByText('确认裁剪').tap()
  await page.getByText('确认上传').tap()
  await expect(page.locator('.picture-crop')).toHaveCount(0)
  await page.locator('.video-player__cover').tap()
  const film = page.locator('.video-area video')
  await expect.poll(() => film.evaluate((video: HTMLVideoElement) => video.currentTime)).toBeGreaterThan(0)

  await send(page).tap()
  await says(page, '发布成功')
  const [post] = app.sandbox.posts
  expect(uploadAt(app, post.video_url).name).toBe('garden.mp4')
  expect(uploadAt(app, post.video_cover).type).toBe('image/png')
})

samples('a film chosen before goes to the service that the site has', async ({ app, page, open }) => {
  await app.signIn()
  for (const aliyun of [0, 1] as const) {
    app.sandbox.config.ali_video_is_open = aliyun
    await open('composing')
    const [chooser] = await Promise.all([page.waitForEvent('filechooser'), page.getByText('先选视频').tap()])
    await chooser.setFiles('sandbox/media/garden.mp4')
    await title(page).fill('院子的一天')
    await page.locator('.video-player__cover').tap()
    const film = page.locator('.video-area video')
    await expect.poll(() => film.evaluate((video: HTMLVideoElement) => video.currentTime)).toBeGreaterThan(0)
    await send(page).tap()
    await says(page, '发布成功')
    const [post] = app.sandbox.posts
    expect(uploadAt(app, post.video_url).size).toBeGreaterThan(10_000)
    expect(Number(post.video_time)).toBeGreaterThan(0)
  }
  const paths = app.sandbox.asked.map(({ path }) => path).filter((path) => path.startsWith('vendors/'))
  expect(paths).toEqual(['vendors/films', 'vendors/aliyun'])
})

test('a page that anybody has sent to the sandbox runs nothing', async ({ app, page }) => {
  const file = {
    name: 'a.html',
    mimeType: 'text/html',
    buffer: Buffer.from('<script>document.title = "ran"</script>'),
  }
  await page.request.post(`${app.url}/api/commonapi/tencent/uploadAudio`, { multipart: { file } })
  await page.goto(`${app.url}/api/public/uploads/1`)
  expect(await page.title()).toBe('')
  app.troubles.splice(0)
})
