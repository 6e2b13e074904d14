import type { Locator } from '@playwright/test'
import { expect, test, type App } from './app'
import { drag, middle } from '../touch'

const diary = '建房第143天：爷爷在封顶的水泥上按了一个手印'
const postPage = (id: number) => `/packageA/post-page/post-page?id=${id}`
const stored = (app: App, id: number) => {
  const post = app.sandbox.posts.find((one) => one.id === id)
  if (!post) throw new Error(`there is no post ${id}`)
  return post
}

test('a post opens from its card at once, and the way back leads to the same place', async ({
  app,
  page,
}) => {
  const card = page.locator('.card', { hasText: diary })
  const place = async () => (await card.boundingBox())?.y

  await app.signIn()
  stored(app, 10).support_count = 41
  app.sandbox.faults = [{ path: 'threadinfo', delay: 3000 }]
  await app.open()
  await expect(page.locator('.card').first()).toBeVisible()
  await expect(async () => {
    await page.mouse.move(200, 600)
    await page.mouse.wheel(0, 400)
    await expect(card.getByText(diary)).toBeInViewport({ timeout: 500 })
  }).toPass()
  await page.waitForTimeout(500)
  const before = await place()

  await card.getByText(diary).tap()
  const opened = page.locator('.post-page')
  const text = opened.getByText('混凝土下午四点倒完')
  await expect(opened.getByText(diary)).toBeVisible({ timeout: 1500 })
  const line = (await text.boundingBox())?.y
  await expect(opened.locator('.rich-picture')).toHaveCount(0)
  await expect(opened.locator('.rich-picture').first()).toBeVisible()
  expect((await text.boundingBox())?.y).toBe(line)

  const like = page.locator('.comment-nav [aria-label=点赞]')
  await like.tap()
  await expect(like).toContainText('42')
  await page.locator('.header-bar__side').first().tap()
  await expect(card).toBeVisible()
  expect(await place()).toBe(before)
  await expect(card.locator('.foot')).toContainText('42')
})

test('an activity shows its forum, and invites its visitors to sign in', async ({ app, page }) => {
  await app.open('/packageA/post-page/post-page?activityId=701')
  await expect(page.getByText('庭院与菜地')).toBeVisible()
  await expect(page.getByText('登录查看更多精彩内容')).toBeVisible()
})

test('a post that may not be read leaves a way on', async ({ app, page }) => {
  await test.step('its forum is closed', async () => {
    await app.open(postPage(42))
    await expect(page.getByText('抱歉，您暂无该页面访问权限')).toBeVisible()
    await page.getByText('返回首页').tap()
    await expect(page.locator('.card').first()).toBeVisible()
  })
  await test.step('it was deleted since its card was shown', async () => {
    const card = page.locator('.card').first()
    app.sandbox.posts.splice(app.sandbox.posts.indexOf(stored(app, 1)), 1)
    await card.getByText('农闲正好盖房').tap()
    await expect(app.toast).toHaveText('该帖子已被删除')
    await expect(card).toBeVisible()
  })
  await test.step('the back-end is gone for a while', async () => {
    app.sandbox.faults = [{ path: 'threadinfo', broken: true }]
    await app.open(postPage(11))
    await expect(page.getByText('网络繁忙，请稍候重试')).toBeVisible()
    app.sandbox.faults = []
    await page.getByText('重新加载').tap()
    await expect(page.getByText('三个动作，看出瓦工是真师傅还是假师傅')).toBeVisible()
  })
})

test('a post shows what its reader has done on its author’s card', async ({ app, page }) => {
  stored(app, 13).support_count = 41
  await app.signIn()
  await app.open(postPage(13))
  await page.locator('.author-row__name').tap()
  await page.locator('.follow-button--solid').tap()
  await expect(page.getByText('已关注').first()).toBeVisible()
  await page.locator('.card', { hasText: '构造柱到底能不能省' }).getByText('41').tap()
  await page.goBack()
  await expect(page.locator('.comment-nav [aria-label=点赞]')).toContainText('42')
  await expect(page.locator('.author-row')).not.toContainText('关注')
})

test('a wide table scrolls, and the page turns beside it', async ({ app, page }) => {
  const cell = page.getByText('每平方米的造价')
  const chosen = page.locator('.header-bar .drel-tab__entry--chosen')
  const swipe = async (target: Locator) => {
    const { y } = await middle(target)
    await drag(page, { x: 340, y }, { x: 60, y })
  }
  stored(app, 10).content = `<p>清单如下</p><table><tr>${'<td>每平方米的造价</td>'.repeat(9)}</tr></table>`
  await app.open(postPage(10))
  await swipe(cell.first())
  await expect(cell.first()).not.toBeInViewport()
  await expect(chosen).toHaveText('正文')
  await swipe(page.getByText('清单如下'))
  await expect(chosen).toContainText('评论')
})

test('a link that only looks like ours asks before it leads away', async ({ app, page }) => {
  const hostile = `${app.url}.evil.example/${'free'.repeat(300)}`
  stored(app, 10).content =
    `<p><a href="${hostile}">免费领图纸</a></p><p><a href="${app.url}/#${postPage(11)}">上一篇</a></p>`
  await app.open(postPage(10))

  await page.getByText('免费领图纸').tap()
  await expect(page.getByText(`安全性未知，是否继续${hostile}`)).toBeVisible()
  const cancel = page.locator('.thor-modal').getByText('取消')
  await expect(cancel).toBeInViewport()
  await cancel.tap()
  await expect(page.getByText('即将跳转到外部网站')).toBeHidden()

  await page.getByText('上一篇').tap()
  await expect(page.getByText('三个动作，看出瓦工是真师傅还是假师傅')).toBeVisible()
})

test('a like holds while an older record of its post is on the screen', async ({ app, page }) => {
  const post = stored(app, 10)
  post.support_count = 41
  const card = page.locator('.card', { hasText: diary }).first()
  const like = page.locator('.comment-nav [aria-label=点赞]')
  const isLiked = () => app.sandbox.likes.has(1001, 'thread-10')
  const back = () => page.locator('.header-bar__side').first().tap()
  await app.signIn()
  await app.open('/packageA/search/search-result?source=community&keyword=建房第143天')
  await card.getByText(diary).tap()
  await expect(like).toContainText('41')
  await expect.poll(() => app.asked('userbrowsinghistory')).toBe(1)
  await back()
  await card.locator('.foot').getByText('41').tap()
  await expect.poll(isLiked).toBe(true)

  app.sandbox.faults = [{ path: 'threadinfo', delay: 60000 }]
  await card.getByText(diary).tap()
  await expect(like).toContainText('42')
  await back()
  await expect(card.locator('.foot')).toContainText('42')

  // A link knows nothing of what its reader has marked.
  app.sandbox.faults = [{ path: 'threadinfo', delay: 8000 }]
  await app.open(postPage(10))
  const whole = app.answerTo('threadInfo')
  await expect(like).toContainText('41')
  await like.tap()
  await expect(like).toContainText('42')
  await whole
  await page.waitForTimeout(500)
  await expect(like).toContainText('42')
  expect(isLiked()).toBe(true)
})

test('a like that is lost after its reader has left the post is none on the card', async ({ app, page }) => {
  stored(app, 10).support_count = 41
  const foot = page.locator('.card', { hasText: diary }).first().locator('.foot')
  const like = page.locator('.comment-nav [aria-label=点赞]')
  await app.signIn()
  await app.open('/packageA/search/search-result?source=community&keyword=建房第143天')
  await page.getByText(diary).first().tap()
  await expect(like).toContainText('41')
  await expect.poll(() => app.asked('userbrowsinghistory')).toBe(1)
  app.sandbox.faults = [{ path: 'dosupport', delay: 2000, broken: true }]
  await like.tap()
  await page.locator('.header-bar__side').first().tap()
  await expect(foot).toContainText('42')
  await expect(page.getByText('网络繁忙')).toBeVisible()
  await expect(foot).toContainText('41')
})
