import { expect, test, type App, type Page } from './app'

// 稻田边的老周 moderates the forum 5, where 钢筋不弯腰 has written the post 13.
const forum = '/packageA/forum-detail/normal?fid=5'
const post = '/packageA/post-page/post-page?id=13'
const title = '构造柱到底能不能省'

const sheet = (page: Page) => page.locator('.forum-management')
const menu = (page: Page) => page.locator('.header-bar__side').last()
const cards = (page: Page) => page.locator('.forum-posts__post')
const card = (page: Page) => cards(page).filter({ hasText: title })
const notices = (page: Page) => page.locator('.notice-bar')
const back = (page: Page) => page.locator('.header-bar__side').first().tap()
const ok = (app: App) => app.agree.tap()

test('a moderator pins a post, which stands on top until it is unpinned', async ({ app, page }) => {
  await app.signIn()
  await app.open(forum)
  await card(page).getByText(title).tap()
  await menu(page).tap()
  await sheet(page).getByText('置顶', { exact: true }).tap()
  await sheet(page).getByText('版块内列表置顶').tap()
  await sheet(page).getByText('7天').tap()
  app.sandbox.faults = [{ path: 'com/management', broken: true, times: 1 }]
  await sheet(page).getByText('置顶', { exact: true }).tap()
  await expect(page.getByText('网络繁忙')).toBeVisible()
  await sheet(page).getByText('置顶', { exact: true }).tap()
  await expect(page.getByText('版块内列表置顶成功')).toBeVisible()
  await expect(sheet(page)).toHaveCount(0)

  await back(page)
  await expect(cards(page).first()).toContainText(title)
  await cards(page).first().locator('.post-header__menu').tap()
  await sheet(page).getByText('已置顶').tap()
  await sheet(page).getByText('取消', { exact: true }).tap()
  await ok(app)
  await expect(page.getByText('取消置顶成功')).toBeVisible()
  expect(app.sandbox.posts.find(({ id }) => id === 13)).toMatchObject({ detail_top: 0 })
  await cards(page).first().locator('.post-header__menu').tap()
  await expect(sheet(page).getByText('置顶', { exact: true })).toBeVisible()
})

test('points reach an author once, and what was typed waits until then', async ({ app, page }) => {
  const author = app.sandbox.members.find(({ user }) => user.uid === 1024)
  const before = Number(author?.wallet.points)
  await app.signIn()
  await app.open(post)
  await menu(page).tap()
  await sheet(page).getByText('加精').tap()
  await sheet(page).getByText('加精并奖励积分').tap()

  const amount = sheet(page).locator('[aria-label=积分] input')
  await amount.fill('900')
  await expect(page.getByText('可用值积分不足')).toBeVisible()
  await expect(amount).toHaveValue('')
  await amount.fill('30')
  await sheet(page).locator('textarea').fill('讲得清楚')

  const confirm = sheet(page).getByText('确认')
  const refusal = { code: 400, msg: 'error', data: { info: '本月额度已用完' } }
  for (const [fault, says] of [
    [{ broken: true }, '网络繁忙'],
    [{ envelope: refusal }, '本月额度已用完'],
  ] as const) {
    app.sandbox.faults = [{ path: 'com/management', ...fault }]
    await confirm.tap()
    await expect(page.getByText(says)).toBeVisible()
    await expect(amount).toHaveValue('30')
    await expect(sheet(page).locator('textarea')).toHaveValue('讲得清楚')
  }

  app.sandbox.faults = [{ path: 'com/management', lost: true }]
  await confirm.tap()
  await expect(page.getByText('加精并奖励积分成功')).toBeVisible()
  expect(author?.wallet.points).toBe(before + 30)
  expect(app.sandbox.awards[0]).toMatchObject({ by: 1001, to: 1024, tid: 13, explain: '讲得清楚' })
  await menu(page).tap()
  await expect(sheet(page).getByText('已加精')).toBeVisible()
})

test('a moderator deletes a pinned post and says why: the forum below has it no longer', async ({
  app,
  page,
}) => {
  Object.assign(app.sandbox.posts.find(({ id }) => id === 13) ?? {}, { is_top: 1 })
  await app.signIn()
  await app.open(forum)
  await expect(notices(page)).toContainText(title)
  await card(page).getByText(title).tap()
  await menu(page).tap()
  await sheet(page).getByText('删除', { exact: true }).tap()
  await expect(page.getByText('@钢筋不弯腰').first()).toBeVisible()
  await page.getByText('与版块无关').tap()
  await page.locator('.reason-form textarea').fill('请发到建房日记')

  app.sandbox.faults = [{ path: 'deletecom', broken: true }]
  await page.getByText('提交').tap()
  await expect(page.getByText('网络繁忙')).toBeVisible()
  await expect(page.locator('.reason-form textarea')).toHaveValue('请发到建房日记')
  app.sandbox.faults = []
  await page.getByText('提交').tap()
  await expect(page.getByText('删除成功')).toBeVisible()

  await expect(cards(page).first()).toBeVisible()
  await expect(card(page)).toHaveCount(0)
  await expect(notices(page)).not.toContainText(title)
  const sent = app.sandbox.asked.filter(({ path }) => path.endsWith('deletecom'))
  expect(sent[1].data).toMatchObject({ id: 13, del_type: 'forum_admin', delete_type: 4 })
})

test('a post that another moderator has deleted meanwhile is deleted', async ({ app, page }) => {
  await app.signIn()
  await app.open(forum)
  await card(page).locator('.post-header__menu').tap()
  await sheet(page).getByText('删除', { exact: true }).tap()
  await page.getByText('与版块无关').tap()
  app.sandbox.posts = app.sandbox.posts.filter(({ id }) => id !== 13)
  await page.getByText('提交').tap()
  await expect(cards(page).first()).toBeVisible()
  await expect(card(page)).toHaveCount(0)
})

test('who is banned from a post’s sheet can’t comment until the ban ends', async ({ app, page }) => {
  await app.signIn()
  await app.open(post)
  await menu(page).tap()
  await sheet(page).getByText('禁言').tap()
  await page.locator('.action-list').getByText('12小时').tap()
  await page.getByText('人身攻击').tap()
  await page.locator('.modal-apply').getByText('确定').tap()
  await expect(page.getByText('禁言成功')).toBeVisible()
  expect(app.sandbox.bans[0]).toMatchObject({ uid: 1024, fid: 5, reason: '人身攻击' })

  const comment = async () => {
    await page.getByText('说说你的看法').tap()
    await page.locator('.reply-nav textarea').fill('不能省')
    await page.locator('.reply-nav').getByText('发送').tap()
  }
  await app.signIn('13900001024')
  await app.open(post)
  await comment()
  await expect(page.getByText('您已被禁言')).toBeVisible()
  app.sandbox.ahead = 13 * 3600000
  await page.locator('.reply-nav').getByText('发送').tap()
  await expect(page.getByText('评论成功')).toBeVisible()
})

test('a post that goes to another forum is gone from the list below', async ({ app, page }) => {
  app.sandbox.joins.set(1024, 4, true)
  await app.signIn()
  await app.open(forum)
  // From the list it was given up: that takes no later choice.
  await card(page).locator('.post-header__menu').tap()
  await sheet(page).getByText('移帖').tap()
  await expect(page.getByText('老屋院子')).toBeVisible()
  await app.arrow.tap()
  await card(page).getByText(title).tap()
  await menu(page).tap()
  await sheet(page).getByText('移帖').tap()
  await page.getByText('老屋院子').tap()
  await page.locator('.forum-choice').getByText('庭院与菜地').tap()
  await expect(page.getByText('是否确认移动到庭院与菜地')).toBeVisible()
  const loaded = app.asked('com/threadinfo')
  await ok(app)
  await expect(page.getByText('移帖成功')).toBeVisible()
  await expect.poll(() => app.asked('com/threadinfo')).toBeGreaterThan(loaded)
  await expect(page.locator('.post-page').getByText('庭院与菜地')).toBeVisible()
  await back(page)
  await expect(cards(page).first()).toBeVisible()
  await expect(card(page)).toHaveCount(0)
})

test('an author closes the comments, and deletes the post for good', async ({ app, page }) => {
  await app.signIn()
  await app.open('/packageA/post-page/post-page?id=11')
  await menu(page).tap()
  await sheet(page).getByText('评论设置').last().tap()
  app.sandbox.faults = [{ path: 'commentsection', broken: true, times: 1 }]
  await page.getByText('关闭所有评论').tap()
  await expect(page.getByText('网络繁忙')).toBeVisible()
  await page.getByText('关闭所有评论').tap()
  await expect(page.locator('.comment-nav').getByText('评论已关闭')).toBeVisible()

  app.sandbox.faults = [{ path: 'deletecom', lost: true, times: 1 }]
  await sheet(page).getByText('删除', { exact: true }).tap()
  await ok(app)
  await expect(page.getByText('已删除')).toBeVisible()
  await expect(page.locator('.home__add')).toBeVisible()
  expect(app.sandbox.posts.some(({ id }) => id === 11)).toBe(false)
})

test('a member finds nothing for moderators in the sheet', async ({ app, page }) => {
  await app.signIn('13800000002')
  await app.open(post)
  await menu(page).tap()
  await expect(sheet(page).getByText('收藏')).toBeVisible()
  await expect(sheet(page).getByText('举报')).toBeVisible()
  await expect(sheet(page).getByText(/置顶|加精|禁言|移帖|删除/)).toHaveCount(0)
})
