import { expect, test } from './app'

test('from the home tab to the most discussed posts of a kind and a period', async ({ app, page }) => {
  await app.open('/pages/index/index')
  await page.getByText('排行榜').tap()
  const card = page.locator('.rank-section').first()
  await expect(card).toContainText('和丈夫为了拆不拆老屋')
  await card.getByLabel('视频').tap()
  await expect(card.getByLabel('视频')).toHaveAttribute('aria-selected', 'true')
  await expect(card).not.toContainText('和丈夫为了拆不拆老屋')
  await card.getByText('查看更多').tap()

  const strip = page.locator('.hot-posts__strip')
  await expect(strip.getByLabel('视频')).toHaveAttribute('aria-selected', 'true')
  await strip.getByLabel('帖子').tap()
  const posts = page.locator('.hot-comment-item:visible')
  await expect(posts.first()).toContainText('和丈夫为了拆不拆老屋')
  await expect(posts.nth(3)).toContainText('4.')

  app.sandbox.posts = app.sandbox.posts.filter(({ time, type }) => type !== 1 || time < Date.now() - 86400000)
  await strip.getByText('时间').tap()
  await page.getByText('24小时排行').tap()
  await expect(page.getByText('暂无内容')).toBeVisible()
  await page.getByText('返回上一步').tap()
  await expect(card.getByLabel('视频')).toHaveAttribute('aria-selected', 'true')
})

test('members lead by followers of this week, by check-ins and by points', async ({ app, page }) => {
  await app.open('/packageA/ranking/popular')
  const first = page.locator('.podium__step--1:visible')
  await expect(first).toContainText('乡居营造12.8w粉丝')
  await page.getByLabel('周榜').tap()
  await expect(first).not.toContainText('12.8w')

  await app.open('/packageA/ranking/sign')
  await expect(first).toContainText('灶台边的外婆04:48')
  await page.getByLabel('累计签到').tap()
  await expect(first).toContainText('天')
  const fourth = page.locator('.ranked-member:visible').first()
  await expect(fourth).toContainText('4.')

  await app.open('/packageA/ranking/score')
  await expect(first).toContainText('稻田边的老周3.5k积分')
  await expect(page.getByText('排行榜仅显示前10名')).toBeVisible()
})

test('a ranking that was seen shows at once and follows what happens', async ({ app, page }) => {
  const topics = page.locator('.medal-row')
  app.sandbox.faults = [{ path: 'topicranklist', status: 500, times: 1 }]
  await app.open('/packageA/ranking/topic')
  await page.getByText('重新加载').tap()
  await expect(topics.first()).toContainText('#给老屋续命#')

  app.sandbox.topics.unshift(app.sandbox.topics.splice(3, 1)[0])
  app.sandbox.faults = [{ path: 'topicranklist', delay: 2000 }]
  await app.open('/packageA/ranking/topic')
  await expect(topics.first()).toContainText('#给老屋续命#')
  await expect(topics.first()).toContainText('#妈妈的院子#')
})
