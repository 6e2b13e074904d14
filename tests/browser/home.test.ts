import { puller } from '../e2e/pull'
import { expect, test } from './app'

test('pictures that a lost connection kept away come with the next one', async ({ app, page }) => {
  await app.open('/pages/index/index')
  await expect(page.locator('.card').first()).toBeVisible()
  await page.context().setOffline(true)
  const feed = page.locator('.feed-scroller .uni-scroll-view').last()
  await feed.evaluate((element) => element.scrollBy(0, 3000))
  const broken = page.locator('.drel-img--failed')
  await expect(broken.first()).toBeAttached()
  // A phone is connected a moment before anything answers.
  const pictures = /\/api\/pictures\//
  await page.route(pictures, (route) => route.abort())
  await page.context().setOffline(false)
  await page.waitForTimeout(500)
  await page.unroute(pictures)
  await expect(broken).toHaveCount(0)
})

for (const delay of [0, 3000])
  test(`what stands above the first post comes after it and doesn't move it, advertisements ${delay} ms late`, async ({
    app,
    page,
  }) => {
    app.sandbox.faults = [{ path: 'drapi/adv/adv', delay }]
    await page.addInitScript(`(function look() {
      const top = document.querySelector('.card')?.getBoundingClientRect().top
      if (top) window.firstTop = top
      else requestAnimationFrame(look)
    })()`)
    await app.open()
    await expect(page.locator('.nav')).toBeVisible()
    await expect(page.locator('.recommend-head .ads')).toHaveCount(delay ? 0 : 2)
    await page.waitForTimeout(delay)
    const { y } = (await page.locator('.card').first().boundingBox()) ?? {}
    expect(y).toBeCloseTo(await page.evaluate<number>('window.firstTop'), 0)
  })

test('a long feed grows as it is read, and keeps only what is near', async ({ app }) => {
  await app.open('/pages/index/index')
  const { page } = app
  await expect(page.locator('.card').first()).toBeVisible()
  const feed = page.locator('.feed-scroller .uni-scroll-view').last()
  await expect(async () => {
    await feed.evaluate((element) => element.scrollBy(0, 3000))
    expect(app.asked('getchanneldatalist')).toBeGreaterThan(6)
  }).toPass({ timeout: 20000, intervals: [100] })

  // What a swipe flies past is gone before its turn to be built comes.
  await feed.evaluate(async (element) => {
    for (let top = element.scrollHeight; top > -4000; top -= 4000) {
      element.scrollTo(0, top)
      await new Promise((resolve) => setTimeout(resolve, 40))
    }
  })
  await expect(page.locator('.card').filter({ hasText: '外婆的老屋' })).toBeVisible()
  expect(await page.locator('.card').count()).toBeLessThan(20)
})

test('whoever reaches the end before the next posts finds them there', async ({ app, page }) => {
  await app.open('/pages/index/index')
  await page.getByText('庭院', { exact: true }).tap()
  const feed = page
    .locator('.feed-scroller .uni-scroll-view')
    .filter({ has: page.locator('.waterfall') })
    .last()
  const pages = () => app.asked('getchanneldatalist')
  await expect(feed).toBeVisible()
  for (let turn = 0; turn < 4; turn++) {
    const known = pages()
    await feed.evaluate((element) => element.scrollTo(0, element.scrollHeight))
    await expect.poll(pages).toBeGreaterThan(known)
  }
})

test('a feed that brings the same posts again rests until somebody scrolls', async ({ app, page }) => {
  app.sandbox.faults = [
    {
      path: 'getchanneldatalist',
      envelope: { msg: 'ok', data: { has_more: 1, thread_list: app.sandbox.posts.slice(0, 8) } },
    },
  ]
  await app.open('/pages/index/index')
  await expect(page.locator('.card').first()).toBeVisible()
  const pages = () => app.asked('getchanneldatalist')
  const feed = page.locator('.feed-scroller .uni-scroll-view').last()
  await feed.evaluate((element) => element.scrollTo(0, element.scrollHeight))
  // Pictures that come late move the end of the list once more.
  await page.waitForTimeout(2000)
  const known = pages()
  await page.waitForTimeout(1000)
  expect(pages()).toBe(known)
  await feed.evaluate(async (element) => {
    element.scrollBy(0, -300)
    await new Promise((resolve) => setTimeout(resolve, 300))
    element.scrollTo(0, element.scrollHeight)
  })
  await expect.poll(pages).toBeGreaterThan(known)
})

test('pulling a feed down brings other posts on top, or leaves it as it is when that fails', async ({
  app,
}) => {
  await app.open('/pages/index/index')
  const { page } = app
  const pull = await puller(page)

  const pinned = page.locator('.feed-cell .feed-cell').first()
  const next = page.locator('.feed-cell .feed-cell').nth(1)
  await expect(next).toContainText('外婆的老屋')
  await pull()
  await expect(next).not.toContainText('外婆的老屋')
  await expect(pinned).toContainText('建房日记征集')
  await expect(page.locator('.card').filter({ hasText: '外婆的老屋' })).toHaveCount(1)

  const title = await next.locator('.token-text').first().innerText()
  app.sandbox.faults = [{ path: 'getchanneldatalist', status: 500 }]
  await pull()
  await expect(page.getByText('正在刷新')).toBeHidden()
  await expect(next).toContainText(title)
})

test('replies stand under a post also when its feed was pulled down', async ({ app, page }) => {
  await app.signIn()
  await app.open('/pages/index/index')
  const pull = await puller(page)
  await page.locator('.tab-strip').getByText('户型图').tap()
  const card = page.locator('.card').filter({ hasText: '给三代人各留一扇自己的门' }).last()
  await expect(card.locator('.reply')).toBeVisible()
  await pull()
  await expect(page.getByText('正在刷新')).toBeHidden()
  await expect(card.locator('.reply')).toBeVisible()
})

test('who comes back to the forums finds the posts as they were, and the forum just joined', async ({
  app,
  page,
}) => {
  await app.signIn()
  await app.open('/pages/index/index')
  await page.locator('.tab-strip').getByText('版块', { exact: true }).tap()
  const card = page
    .locator('.feed-scroller')
    .filter({ has: page.locator('.forums') })
    .locator('.card')
    .first()
  const joined = page.locator('.tiles__one')
  await expect(joined).toHaveCount(3)
  const { posts, joins, members } = app.sandbox
  const text = await card.locator('.token-text').first().innerText()
  await card.locator('.token-text').first().tap()
  await expect(page.locator('.author-row')).toBeVisible()
  joins.set(members[0].user.uid, 2, true)
  posts.unshift({ ...posts[5], id: 9999, title: '刚刚发布' })
  await page.goBack()
  await expect(joined).toHaveCount(4)
  await expect(card.locator('.token-text').first()).toHaveText(text)
})
