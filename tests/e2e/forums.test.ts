import { expect, test } from './app'
import { plainText, send } from './writing'

const xiaoman = '13800000002'

test('somebody finds a forum, reads on by tab and order, likes, and joins', async ({ app, page }) => {
  await app.signIn(xiaoman)
  await app.open('/pages/index/index')
  await page.locator('.tab-strip').getByText('版块', { exact: true }).tap()
  await page.locator('.forums__all').tap()
  const row = page.locator('.forum-row').filter({ hasText: '建房日记' })
  await expect(row.getByText('加入', { exact: true })).toBeVisible()
  await row.tap()

  const posts = page.locator('.forum-posts__post')
  await expect(posts.first()).toContainText('按了一个手印')
  const feed = page.locator('.feed-scroller .uni-scroll-view').filter({ has: posts.first() }).last()
  await expect(async () => {
    await feed.evaluate((element) => element.scrollBy(0, 2000))
    expect(
      app.sandbox.asked.filter(({ path, data }) => /forumpostlist/.test(path) && data.page === 3),
    ).toHaveLength(1)
  }).toPass({ timeout: 20000, intervals: [200] })

  await page.locator('.sort-bar').tap()
  await page.locator('.sort-bar__entry').getByText('回复时间').tap()
  await expect.poll(() => app.sandbox.asked.filter(({ data }) => data.order === 'reply_time')).toHaveLength(1)
  await expect(posts.first()).toBeInViewport()
  await feed.evaluate((element) => element.scrollTo(0, 0))
  await expect(page.locator('.forum-header')).toBeInViewport({ ratio: 0.9 })
  await page.locator('.tab-strip').getByText('晒图').tap()
  const card = page.locator('.waterfall .feed-cell').first()
  const like = card.locator('.flow__like')
  const count = Number(await like.innerText().then((text) => text.replace(/\D/g, '')))
  await like.tap()
  await expect(like).toContainText(String(count + 1))

  await page.locator('.forum-header .follow-button').tap()
  await expect(page.getByText('加入成功')).toBeVisible()
  await page.locator('[aria-label="返回"]').tap()
  await expect(row.getByText('已加入')).toBeVisible()
})

test('a forum that costs points is entered once they are paid', async ({ app, page }) => {
  await app.signIn()
  // Its home, still empty, leads to the introduction.
  await app.open('/packageA/forum-detail/normal?fid=9')
  await page.getByText('付费加入').tap()
  await page.getByText('确定', { exact: true }).tap()
  await expect(page.getByText('立即续费')).toBeVisible()
  // 300 went, 5 came for joining.
  expect(app.sandbox.members[0].wallet.points).toBe(3165)
  await page.getByText('进入版块').tap()
  await expect(page.locator('.forum-posts__post').first()).toContainText('淡季不降价')
})

test('a forum that costs money is found, paid for at the cashier’s, and joined in the list below', async ({
  app,
  page,
}) => {
  await app.signIn()
  await app.open('/packageA/search/search-result?keyword=会诊')
  const button = page.locator('.forum-row:visible .follow-button')
  await expect(page.getByText('没有更多了')).toBeVisible()
  await button.tap()
  await page.getByText('付费加入').tap()
  await page.locator('.pay__button').tap()
  await app.agree.tap()
  await expect(page.getByText('进入版块').last()).toBeVisible()
  await page.goBack()
  await app.reaches(/search-result/)
  await expect(button).toHaveText('已加入')
  // A tap there doesn't ask whether to give it up.
  await button.tap()
  await page.locator('.forum-row:visible').tap()
  await expect(page.locator('.forum-header')).toBeVisible()
})

test('whoever gives a forum up at the cashier’s stands before it again, one step from where it was found', async ({
  app,
  page,
}) => {
  await app.signIn()
  await app.open('/packageA/search/search-result?keyword=会诊')
  await expect(page.getByText('没有更多了')).toBeVisible()
  await page.locator('.forum-row:visible .follow-button').tap()
  await page.getByText('付费加入').tap()
  await expect(page.locator('.pay__button')).toBeVisible()
  await app.arrow.tap()
  await app.agree.tap()
  await app.reaches(/forum-detail/)
  await expect(page.getByText('付费加入').last()).toBeVisible()
  await page.goBack()
  await app.reaches(/search-result/)
})

test('forums are joined one after the other, however long the answers take', async ({ app, page }) => {
  const { forums, joins } = app.sandbox
  for (const { id } of forums) joins.set(1002, id, false)
  await app.signIn(xiaoman)
  await app.open('/pages/index/index')
  await page.locator('.tab-strip').getByText('版块', { exact: true }).tap()
  const buttons = page.locator('.forums .follow-button')
  await expect(buttons.nth(2)).toBeVisible()
  app.sandbox.faults = [{ path: '', delay: 500 }]
  for (const place of [0, 1, 2]) await buttons.nth(place).tap()
  for (const place of [0, 1, 2]) await expect(buttons.nth(place)).toHaveText('已加入')
  expect(joins.of(1002)).toHaveLength(3)
})

test('whoever joins stays in: a lost answer, or a screen that is behind, turns nobody out', async ({
  app,
  page,
}) => {
  const { joins } = app.sandbox
  await app.signIn(xiaoman)
  await app.open('/packageA/forum-detail/normal?fid=1')
  const button = page.locator('.forum-header .follow-button:visible')
  await expect(page.locator('.forum-posts__post').first()).toBeVisible()
  await expect(page.getByLabel('发布')).toBeHidden()
  app.sandbox.faults = [{ path: 'addtoforum', lost: true, times: 1 }]
  await button.tap()
  await expect(page.getByText('网络繁忙')).toBeVisible()
  await expect(button.getByText('加入', { exact: true })).toBeVisible()
  await button.tap()
  await expect(button).toHaveText('已加入')
  expect(joins.has(1002, 1)).toBe(true)
  await expect(page.getByLabel('发布')).toBeVisible()

  // Joined on the introduction, the home below knows.
  await app.open('/packageA/forum-detail/normal?fid=3')
  await page.locator('.forum-header__title').tap()
  await page.locator('.foot-bar').getByText('加入', { exact: true }).tap()
  await expect(page.getByText('进入版块')).toBeVisible()
  await page.locator('[aria-label="返回"]:visible').tap()
  await expect(button).toHaveText('已加入')
})

test('another try brings all of a forum’s introduction', async ({ app, page }) => {
  await app.signIn()
  app.sandbox.faults = ['forumindex', 'forumadminlist', 'one_agreement'].map((path) => ({
    path,
    status: 500,
  }))
  await app.open('/packageA/forum-detail/index?fid=9')
  const retry = page.getByText('重新加载')
  await expect(retry).toBeVisible()
  app.sandbox.faults = []
  await retry.tap()
  await expect(page.locator('.admins__name')).toBeVisible()
  await expect(page.getByText('《付费版块加入协议》')).toBeVisible()
})

test('a forum shows also where nobody tells the colour of its cover', async ({ app, page }) => {
  app.sandbox.faults = [{ path: 'getimagecolor', status: 500 }]
  await app.open('/packageA/forum-detail/normal?fid=1')
  await page.locator('.forum-header__title').tap()
  await expect(page.locator('.forum-blank:visible')).toHaveCount(0)
  await expect(page.getByText('版块规约')).toBeVisible()
})

test('what is published in a forum shows there, also on the way back', async ({ app, page }) => {
  await app.signIn()
  await app.open('/packageA/forum-detail/normal?fid=5')
  const post = page.locator('.forum-posts__post', { hasText: '门窗验收了' })
  await page.getByLabel('发布').tap()
  await page.getByText('动态', { exact: true }).tap()
  await page.getByText('屋面', { exact: true }).tap()
  await plainText(page).fill('门窗验收了')
  await send(page).tap()
  await expect(post).toBeVisible()

  const front = page.locator('[data-front]')
  await page.locator('.forum-header').evaluate((header) => header.setAttribute('data-front', ''))
  await page.getByLabel('返回').tap()
  await expect(front).toHaveCount(0)
  await expect(post).toBeVisible()
})

test('an application to a forum that chooses its members waits until it is accepted', async ({
  app,
  page,
}) => {
  await app.signIn(xiaoman)
  await app.open('/pages/forum-page/classify-first')
  await page.getByText('用户版块').tap()
  await page.locator('.forum-row', { hasText: '皖南老屋互助会' }).locator('.follow-button').tap()
  await page.locator('.forum-header .follow-button').tap()
  const dialog = page.locator('.modal-apply')
  const reason = dialog.locator('textarea')
  await reason.fill('外婆家在黟县')

  app.sandbox.faults = [{ path: 'add_audit', broken: true, times: 1 }]
  await dialog.getByText('申请加入').tap()
  await expect(page.getByText('网络繁忙')).toBeVisible()
  await expect(reason).toHaveValue('外婆家在黟县')
  await dialog.getByText('申请加入').tap()
  await expect(page.getByText('申请已提交')).toBeVisible()
  await expect(dialog).toBeHidden()
  expect(app.sandbox.applications[0]).toMatchObject({ fid: 21, reason: '外婆家在黟县' })
  await expect(page.locator('.forum-header')).toBeVisible()
})

test('a forum that doesn’t come offers another try; one that is closed leads to its introduction', async ({
  app,
  page,
}) => {
  await app.signIn(xiaoman)
  app.sandbox.faults = [{ path: 'forumindex', status: 500 }]
  await app.open('/packageA/forum-detail/normal?fid=2')
  const retry = page.getByText('重新加载')
  await expect(retry).toBeVisible()
  app.sandbox.faults = []
  await retry.tap()
  await expect(page.locator('.forum-posts__post').first()).toBeVisible()

  await app.open('/packageA/forum-detail/normal?fid=10')
  await page.getByText('确定', { exact: true }).tap()
  await expect(page.getByText('版块规约')).toBeVisible()

  app.sandbox.faults = [{ path: 'is_no_forum_user', status: 500 }]
  await app.open('/packageA/forum-detail/index?fid=2')
  await expect(retry).toBeVisible()
  app.sandbox.faults = [{ path: 'is_no_forum_user', envelope: { msg: 'ok', data: [] } }]
  await retry.tap()
  await expect(page.locator('.foot-bar').getByText('加入', { exact: true })).toBeVisible()
})
