import { pin } from '../../sandbox/community/pins'
import { puller } from '../e2e/pull'
import { expect, test } from './app'

test('whoever shares a forum from the sheet of a post invites into it', async ({ app, page, context }) => {
  await context.grantPermissions(['clipboard-read', 'clipboard-write'])
  await app.signIn()
  await app.open('/packageA/forum-detail/normal?fid=1')
  await page.locator('.forum-posts__post .post-header__menu').first().tap()
  await page.locator('.forum-management').getByText('微信好友').tap()
  await expect(page.getByText('链接已复制')).toBeVisible()
  const link = await page.evaluate(() => navigator.clipboard.readText())
  expect(link).toMatch(/normal\?fid=1&list=0&code=\w+$/)
})

test('a forum that is pulled down begins with what is pinned by now', async ({ app, page }) => {
  await app.signIn()
  await app.open('/packageA/forum-detail/normal?fid=1')
  const first = page.locator('.forum-posts__post').first()
  await expect(first).toContainText('按了一个手印')
  const posts = app.sandbox.posts.filter(({ fid, title }) => fid === 1 && title)
  const other = posts[posts.length - 1]
  pin(app.sandbox, other, 'detail_top', '2099-01-01 08:00')
  app.sandbox.faults = [{ path: 'forumindex', delay: 500 }]
  const pull = await puller(page)
  await pull()
  await expect(first).toContainText(other.title)
})
