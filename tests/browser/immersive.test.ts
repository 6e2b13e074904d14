import type { Page } from '@playwright/test'
import { swipeUp } from '../touch'
import { expect, test } from './app'

const screen = '/packageC/immersive-browse/immersive-browse'
/** the cell that fills the window; on phones it is a native one */
const cell = (page: Page, title: string) =>
  page.locator('uni-swiper-item, [data-type=cell]', {
    has: page.locator('.about__title', { hasText: title }),
  })
const time = (film: HTMLVideoElement) => film.currentTime

test('comments lie over the screen below, and take a comment and a reply', async ({ app, page }) => {
  await app.signIn()
  await app.open()
  await expect(page.locator('.card').first()).toBeVisible()
  await page.evaluate(() => (location.hash = '/packageC/immersive-browse/comment?id=40'))
  const comments = page.locator('.sheet-comments .comment')
  await expect(comments).not.toHaveCount(0)
  await expect(page.locator('.card').first()).toBeVisible()

  const write = async (text: string) => {
    await page.locator('.reply-nav textarea').fill(text)
    await page.locator('.reply-nav').getByText('发送').tap()
  }
  await page.locator('.comment-nav__field').tap()
  app.sandbox.faults = [{ path: 'postadd', envelope: { msg: 'error', data: { info: '内容太短' } }, times: 1 }]
  await write('青石板真好看')
  await expect(page.getByText('内容太短')).toBeVisible()
  await expect(page.locator('.reply-nav textarea')).toHaveValue('青石板真好看')
  await write('青石板真好看')
  await expect(comments.first()).toContainText('青石板真好看')
  await comments.nth(1).getByText('回复', { exact: true }).tap()
  await write('雨天会滑吗')
  await expect(comments.nth(1)).toContainText('雨天会滑吗')
  await page.getByText('热度').tap()
  await expect.poll(() => app.sandbox.asked.some(({ data }) => Number(data.type) === 2)).toBe(true)
  await page.mouse.click(200, 40)
  await expect(page.locator('uni-tabbar')).toBeVisible()
})

test('a video opens from its channel and plays, a swipe plays the next, and the list stays in its place', async ({
  app,
  page,
}) => {
  await app.signIn('13800000002')
  await app.open()
  await page.locator('.tab-strip__title', { hasText: '视频' }).tap()
  await page.locator('.flow', { hasText: '菜地不说话' }).tap()
  const [first, second] = ['菜地不说话', '从冻土'].map((title) => cell(page, title))
  await expect(first).toBeInViewport()
  await expect.poll(() => first.locator('video').evaluate(time)).toBeGreaterThan(0.2)
  await swipeUp(page)
  await expect(second).toBeInViewport({ ratio: 1 })
  await expect.poll(() => second.locator('video').evaluate(time)).toBeGreaterThan(0.2)
  expect(await first.locator('video').evaluate(time)).toBe(0)

  await second.locator('.film__touch').tap()
  await expect(second.locator('.film__play')).toBeVisible()
  await second.locator('.film__touch').dblclick()
  await expect(second.getByLabel('点赞')).toContainText('1.2W')
  await expect.poll(() => app.sandbox.likes.has(1002, 'thread-191')).toBe(true)
  await second.getByLabel('关注').tap()
  await expect(second.getByLabel('关注')).toHaveCount(0)
  app.sandbox.faults = [{ path: 'common/collect', status: 500, delay: 2000, times: 1 }]
  await second.getByLabel('收藏').tap()
  await expect(second.getByLabel('收藏')).toContainText('1.0K')
  await expect(second.getByLabel('收藏')).toContainText('999')

  await page.getByLabel('返回').tap()
  await expect(page.locator('.flow', { hasText: '从冻土' })).toBeInViewport()
})

test('a film that its author deletes is gone when they come back, and the next one plays', async ({
  app,
  page,
}) => {
  app.sandbox.posts = app.sandbox.posts.filter(({ id }) => [57, 191, 193].includes(id))
  const titles = app.sandbox.posts.map((film, index) => (film.title = `第${index + 1}条`))
  const [, deleted] = app.sandbox.posts
  deleted.author_uid = 1001
  await app.signIn()
  await app.open(`${screen}?id=${deleted.id}&channelId=14&immersiverIndex=1&immersiverPage=1`)
  await cell(page, titles[1]).getByLabel('评论').tap()
  await page.locator('.header-bar__side').last().tap()
  await page.locator('.forum-management').getByText('删除', { exact: true }).tap()
  await page.getByText('确定', { exact: true }).tap()
  const left = cell(page, titles[2])
  await expect(left).toBeInViewport({ ratio: 1 })
  await expect.poll(() => left.locator('video').evaluate(time)).toBeGreaterThan(0.2)
  await expect(cell(page, titles[1])).toHaveCount(0)
})

test('without an answer there is a way back, and a way to try again', async ({ app, page }) => {
  app.sandbox.faults = [{ path: 'getchanneldatalist', status: 500 }]
  await app.open(`${screen}?id=57&channelId=14`)
  await expect(page.getByText('重新加载')).toBeVisible()
  app.sandbox.faults = []
  await page.getByText('重新加载').tap()
  await expect(cell(page, '菜地不说话')).toBeInViewport()
  await page.getByLabel('返回').tap()
  await expect(app.tab('首页')).toBeVisible()
})
