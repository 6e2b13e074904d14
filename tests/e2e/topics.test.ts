import { expect, test } from './app'
import { plainText, send } from './writing'

const xiaoman = '13800000002'

test('a topic is found, read and followed', async ({ app, page }) => {
  await app.signIn(xiaoman)
  await app.open('/packageA/topic/topic-class')
  app.sandbox.faults = [{ path: 'hot_topic_list', envelope: { msg: 'ok', data: null } }]
  await page.getByText('院子', { exact: true }).tap()
  const row = page.locator('.topic-item:visible').filter({ hasText: '#妈妈的院子#' })
  await row.locator('.follow-button').tap()
  await expect(row.getByText('已关注')).toBeVisible()
  await row.locator('.topic-item__title').tap()

  await expect(page.locator('.topic-head').getByText('已关注')).toBeVisible()
  const posts = page.locator('.topic__post:visible')
  await expect(posts.first()).toContainText('妈妈的院子')
  const newest = app.sandbox.posts
    .filter(({ topic }) => topic?.includes('妈妈的院子'))
    .sort((one, other) => other.time - one.time)[0]
  await page.locator('.tab-strip').getByText('最新').tap()
  await expect(posts.first()).toContainText((newest.title || newest.summary).slice(0, 8))

  await page.getByLabel('发布').tap()
  await page.getByText('动态', { exact: true }).tap()
  await plainText(page).fill('妈妈种的南瓜')
  await send(page).tap()
  const own = page.locator('.kind-feed__post:visible', { hasText: '妈妈种的南瓜' })
  await expect(own).toBeVisible()
  await page.goBack()
  await expect(posts.first()).toContainText('妈妈种的南瓜')

  await page.locator('.topic-head .follow-button').tap()
  await expect(page.locator('.topic-head').getByText('关注', { exact: true })).toBeVisible()
  await page.goBack()
  await expect(row.getByText('关注', { exact: true })).toBeVisible()
  await row.locator('.follow-button').tap()
  await expect(row.getByText('已关注')).toBeVisible()

  await app.open('/packageA/topic/my-topic')
  await expect(page.locator('.topic-item:visible')).toHaveText(/妈妈的院子/)
})

test('a topic goes on over its questions, which it doesn’t show, also below the first posts', async ({
  app,
  page,
}) => {
  const { posts } = app.sandbox
  const [post] = posts.filter(({ id }) => id === 13)
  const [question] = posts.filter(({ id }) => id === 73)
  for (const other of posts) other.oid = 0
  const among = Array.from({ length: 50 }, (_, place) => ({
    ...(place < 10 || place >= 40 ? post : question),
    ...{ id: 90000 + place, post_id: 95000 + place, oid: 5 },
    ...{ title: `第${place}条`, time: Date.now() - place * 60000 },
  }))
  posts.unshift(...among)
  await app.signIn()
  await app.open('/packageA/topic/topic-detail?id=5')
  await page.locator('.tab-strip').getByText('最新').tap()
  await app.readTo(page.locator('.topic__post:visible', { hasText: '第49条' }))
})

test('a topic that is gone says so', async ({ app, page }) => {
  await app.open('/packageA/topic/topic-detail?id=999')
  await expect(page.getByText('该话题不存在')).toBeVisible()
  await expect(page.getByText('重新加载')).toBeHidden()
})

test('a follow that is refused is taken back', async ({ app, page }) => {
  await app.signIn(xiaoman)
  await app.open('/packageA/topic/topic-detail?id=4')
  app.sandbox.faults = [
    { path: 'followtopic', delay: 3000, envelope: { msg: 'error', data: { info: '操作太频繁' } } },
  ]
  const head = page.locator('.topic-head')
  await expect(head.locator('strong')).toHaveText(/谁在打理/)
  await head.locator('.follow-button').tap()
  await expect(head.getByText('已关注')).toBeVisible()
  await expect(page.getByText('操作太频繁')).toBeVisible()
  await expect(head.getByText('关注', { exact: true })).toBeVisible()
})
