import type { Locator } from '@playwright/test'
import { expect, test, type App, type Page } from './app'
import { drag, middle } from '../touch'
import { plainText, send, sent } from './writing'

const says = (page: Page, text: string) => expect(page.getByText(text, { exact: true }).last()).toBeVisible()

/** The next request to a path gets no answer. */
const loseOne = (app: App, path: string) => (app.sandbox.faults = [{ path, broken: true, times: 1 }])

const picture = (color: string) => ({
  name: `${color}.svg`,
  mimeType: 'image/svg+xml',
  buffer: Buffer.from(
    `<svg xmlns="http://www.w3.org/2000/svg" width="400" height="300"><rect width="400" height="300" fill="${color}"/></svg>`,
  ),
})
const choose = (app: App, opener: Locator, ...colors: string[]) => app.choose(opener, ...colors.map(picture))
/** What was uploaded under an address. */
const uploadAt = (app: App, address = '') => app.sandbox.uploads[Number(address.split('/').pop()) - 1]

test('pictures of a short post go out in the order into which they were dragged', async ({ app, page }) => {
  await app.signIn()
  await app.open('/user/publish/weibo')
  await plainText(page).fill('三种瓦，哪种耐看？')
  loseOne(app, 'uploadpicture')
  await choose(app, page.locator('[aria-label=图片]'), 'lost', 'red', 'green', 'blue')
  await says(page, '网络链接错误')
  const cells = page.locator('.picture-grid__cell')
  await expect(cells).toHaveCount(3)

  await drag(page, await middle(cells.first()), await middle(cells.last()))
  await send(page).tap()
  await says(page, '发布成功')
  const [post] = app.sandbox.posts
  expect(post.image.map(({ image }) => uploadAt(app, image).name)).toEqual([
    'green.svg',
    'blue.svg',
    'red.svg',
  ])
  await expect(page.locator('.kind-feed__post').first().locator('.covers .drel-img--loaded')).toHaveCount(3)
})

test('a new start keeps stored pictures, and says which are gone', async ({ app, page }) => {
  await app.signIn()
  await app.open('/user/publish/weibo')
  await plainText(page).fill('三种瓦，哪种耐看？')
  const cells = page.locator('.picture-grid__cell')
  await choose(app, page.locator('[aria-label=图片]'), 'red')
  await expect(cells).toHaveCount(1)
  await expect(page.locator('.picture-grid__progress')).toHaveCount(0)
  app.sandbox.faults = [{ path: 'uploadpicture', delay: 60_000, times: 1 }]
  await choose(app, page.locator('[aria-label=图片]'), 'green')
  await expect(cells).toHaveCount(2)

  await app.open('/user/publish/weibo')
  await says(page, '图片没有上传完，请重新选择')
  await expect(plainText(page)).toHaveValue('三种瓦，哪种耐看？')
  await expect(cells).toHaveCount(1)
  await expect(cells.locator('img')).toBeAttached()
  await send(page).tap()
  await says(page, '发布成功')
  const [{ image }] = sent(app)
  expect(JSON.parse(String(image)).map((path: string) => uploadAt(app, path).name)).toEqual(['red.svg'])
})
