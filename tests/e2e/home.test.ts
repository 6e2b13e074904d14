import { expect, test } from './app'

test('a like counts at once, stays, and is taken back when the back-end refuses', async ({ app }) => {
  await app.signIn()
  await app.open('/pages/index/index')
  const card = app.page.locator('.card').filter({ hasText: '外婆的老屋' })
  const like = card.locator('.foot__button').last()
  await like.tap()
  await expect(like.locator('.foot__count--on')).toBeVisible()
  await expect(app.page.getByText('点赞成功')).toBeVisible()

  app.sandbox.faults = [{ path: 'dosupport', envelope: { msg: 'error', data: { info: '操作太频繁' } } }]
  await app.page.waitForTimeout(400) // a second quick tap takes nothing back
  await like.tap()
  await expect(app.page.getByText('操作太频繁')).toBeVisible()
  await expect(like.locator('.foot__count--on')).toBeVisible()
})

test('channels show their own feeds, and each stays as it was left', async ({ app }) => {
  for (const channel of app.sandbox.channels) if (channel.title === '话题') channel.id = '4' as never
  await app.open('/pages/index/index')
  const { page } = app
  await page.locator('.tab-strip').getByText('话题', { exact: true }).tap()
  await expect(page.getByText('全部话题')).toBeVisible()
  await page.locator('.tab-strip').getByText('推荐', { exact: true }).tap()
  await expect(page.locator('.card').first()).toBeVisible()
  const asked = app.asked('getChannelDataList')
  await page.locator('.tab-strip').getByText('话题', { exact: true }).tap()
  await page.locator('.tab-strip').getByText('推荐', { exact: true }).tap()
  expect(app.asked('getChannelDataList')).toBe(asked)
})

test('a forum that was joined elsewhere stands in its channel, whichever channel was left', async ({
  app,
  page,
}) => {
  const { forums, joins } = app.sandbox
  for (const { id } of forums) joins.set(1002, id, false)
  await app.signIn('13800000002')
  await app.open('/pages/index/index')
  const channel = (name: string) => page.locator('.tab-strip').getByText(name, { exact: true })
  await channel('版块').tap()
  await expect(page.getByText('还没有加入的版块哦')).toBeVisible()
  await channel('推荐').tap()
  await page.locator('.home__field').tap()
  await page.locator('.top-search input').fill('建房')
  await page.locator('.top-search__button').tap()
  const button = page.locator('.forum-row:visible .follow-button').first()
  await button.tap()
  await expect(button).toHaveText('已加入')
  await page.goBack()
  await expect(page.locator('.search')).toBeVisible()
  await page.goBack()
  await channel('版块').tap()
  await expect(page.locator('.tiles__one')).toHaveCount(1)
})

test('a feed that fails leaves a way on', async ({ app }) => {
  await app.open('/pages/index/index')
  await expect(app.page.locator('.card').first()).toBeVisible()
  app.sandbox.faults = [{ path: 'getchanneldatalist', status: 500 }]
  await app.page.locator('.tab-strip').getByText('户型图').tap()
  const retry = app.page.getByText('重新加载')
  await expect(retry).toBeVisible()
  app.sandbox.faults = []
  await retry.tap()
  await expect(app.page.locator('.card').filter({ hasText: '一百二十平' }).last()).toBeVisible()
})

test('a collected activity is still collected at the next start', async ({ app }) => {
  const { posts } = app.sandbox
  posts.unshift(
    ...posts.splice(
      posts.findIndex(({ event_id }) => event_id),
      1,
    ),
  )
  await app.signIn()
  await app.open('/pages/index/index')
  const button = app.page.locator('.foot__button').filter({ hasText: '收藏' })
  const star = button.locator('.drel-icon')
  const empty = await star.innerText()
  await button.tap()
  await expect(app.page.getByText('收藏成功')).toBeVisible()
  await expect(star).not.toHaveText(empty)
  await app.open('/pages/index/index')
  await expect(star).not.toHaveText(empty)
})

test('an entry that leads nowhere says so at most, and the others go on working', async ({ app, page }) => {
  app.sandbox.navigation[0].link_url = null as never
  app.sandbox.navigation[6].link_url = { url: '/packageA/only/in-newer-apps' }
  await app.open('/pages/index/index')
  await page.getByText('找图纸').tap()
  await page.getByText('排行榜').tap()
  await expect(page.getByText('当前版本打不开这个页面')).toBeVisible()
  await page.getByText('学堂').first().tap()
  await app.reaches(/mix-mall\/index\/knowledge/)
})
