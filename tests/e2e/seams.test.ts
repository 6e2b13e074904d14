import { expect, test, type Page } from './app'
import { send, title } from './writing'

// What somebody does on one screen shows on those below.

const card = (page: Page, text: string) => page.locator('.card', { hasText: text })
const forum = '/packageA/forum-detail/normal?fid='

test('whoever follows somebody finds them on the home tab', async ({ app, page }) => {
  await app.signIn('13800000002')
  await app.open()
  await page.locator('.tab-strip__tab', { hasText: '关注' }).tap()
  const nobody = page.getByText('还没有关注的人哦')
  await expect(nobody).toBeVisible()
  await page.getByText('阿禾和阿木的老屋', { exact: true }).locator('visible=true').first().tap()
  await app.reaches(/ucard/)
  await page.locator('.follow-button').first().tap()
  await expect.poll(() => app.sandbox.follows.has(1002, 1004)).toBe(true)
  await page.goBack()
  await expect(nobody).toHaveCount(0)
})

test('a card goes with its post, which a moderator has deleted', async ({ app, page }) => {
  await app.signIn()
  await app.open(`${forum}5`)
  const gone = card(page, '构造柱到底能不能省')
  await gone.waitFor()
  app.sandbox.posts = app.sandbox.posts.filter(({ id }) => id !== 13)
  await gone.getByText('构造柱到底能不能省').tap()
  await expect(app.toast).toContainText('该帖子已被删除')
  await app.reaches(/forum-detail/)
  await expect(gone).toHaveCount(0)
})

test('an edited post has its new title in every list', async ({ app, page }) => {
  await app.signIn('13900001005')
  await app.open('/packageA/channel/detail?id=11')
  await page.getByText('给三代人各留一扇自己的门').first().tap()
  await app.reaches(/post-page/)
  await page.locator('.header-bar__side').last().tap()
  await page.locator('.forum-management').getByText('编辑', { exact: true }).tap()
  await title(page).fill('四代人，四扇门')
  await send(page).tap()
  await app.reaches(/forum-detail/)
  await expect(card(page, '四代人，四扇门').first()).toBeVisible()
  await page.goBack()
  await app.reaches(/post-page/)
  await page.goBack()
  await expect(card(page, '四代人，四扇门').first()).toBeVisible()
})

test('a forum that is opened again counts the comment that its reader has written', async ({ app, page }) => {
  await app.signIn()
  await app.open(`${forum}2`)
  const post = card(page, '第一次发帖')
  await expect(post).toContainText('96')
  await post.getByText('第一次发帖').tap()
  await page.getByText('说说你的看法').last().tap()
  await page.locator('.reply-nav textarea').fill('南墙开高窗。')
  const before = app.asked('com/threadreply')
  await page.locator('.reply-nav').getByText('发送').tap()
  await expect(page.getByText('97').first()).toBeVisible()
  await expect(page.getByText('南墙开高窗。').first()).toBeAttached()
  // The popular ones, which show, and the newest, among which is the new one.
  expect(app.asked('com/threadreply') - before).toBe(2)
  await app.open(`${forum}2`)
  await expect(post).toContainText('97')
})

test('a question whose answer was accepted is solved in the list, too', async ({ app, page }) => {
  await app.signIn('13800000002')
  await app.open(`${forum}8`)
  const question = card(page, '包工头要先付一半工钱')
  await expect(question).toContainText('问题待回答')
  await question.getByText('包工头要先付一半工钱').tap()
  await page.locator('.comment [class*=more], .comment [class*=menu]').first().tap()
  await page.getByText('采纳', { exact: true }).tap()
  await app.agree.tap()
  await expect(page.getByText('问题已解决').first()).toBeVisible()
  await page.goBack()
  await expect(question).toContainText('问题已解决')
})

const forumOf = (page: Page) =>
  page
    .locator('.article')
    .getByText(/^(老屋改造|工地手艺)$/)
    .first()
const begin = async (page: Page) => {
  await page.locator('.publish-button:visible').tap()
  await page.getByText('帖子', { exact: true }).last().tap()
}

for (const { what, from, way, tap, asked } of [
  {
    what: 'a forum',
    from: '/packageA/ranking/forum?type=1',
    way: (page: Page) => page.getByText('和丈夫为了拆不拆老屋').tap(),
    tap: (page: Page) => forumOf(page).tap(),
    asked: 'get_fid_power',
  },
  {
    what: 'a new text, whose forum has classes,',
    from: '/packageA/post-page/post-page?id=13',
    way: (page: Page) => forumOf(page).tap(),
    tap: begin,
    asked: 'forumsendclass',
  },
  {
    what: 'a draft',
    from: '/packageA/ucard/ucard',
    async way(page: Page) {
      await begin(page)
      await page.getByText('草稿箱').tap()
    },
    tap: (page: Page) => page.locator('.drafts-item').first().tap(),
    asked: 'user_draft_detail',
  },
  {
    what: 'a collected activity',
    from: '/pages/user/index',
    async way(page: Page) {
      await page.getByText('我的活动').tap()
      await page.locator('.tab-strip').getByText('我的收藏').tap()
    },
    tap: (page: Page) => page.locator('.activity-card:visible').first().tap(),
    asked: 'check_event_status',
  },
])
  test(`${what} opens late over no other screen`, async ({ app, page }) => {
    await app.signIn()
    await app.open(from)
    await way(page)
    await expect.poll(() => app.address).not.toBe(from)
    app.sandbox.faults = [{ path: asked, delay: 3000 }]
    const before = app.asked(asked)
    await tap(page)
    await expect.poll(() => app.asked(asked)).toBeGreaterThan(before)
    // A sheet that lies open closes first.
    await expect(async () => {
      if (app.address !== from) await page.goBack()
      expect(app.address).toBe(from)
    }).toPass({ intervals: [400] })
    await page.waitForTimeout(3500)
    expect(app.address).toBe(from)
  })

for (const [what, route, entry] of [
  ['an entry of the mall', '/pages/mix-mall/index/index', '.navigation__entry'],
  ['an advertisement', '/pages/index/index', '.ads uni-image, .ads img'],
])
  test(`a second quick tap on ${what} doesn’t call its screen missing`, async ({ app, page }) => {
    await app.open(route)
    await page
      .locator(entry)
      .first()
      .evaluate((entry: HTMLElement) => {
        entry.click()
        entry.click()
      })
    await expect.poll(() => app.address).not.toContain(route)
    await page.waitForTimeout(500)
    await expect(page.getByText(/暂不支持站外|打不开这个页面/)).toHaveCount(0)
  })
