import { expect, test, type App } from './app'

const feed = (app: App) => app.page.locator('.card').first()
const retry = (app: App) => app.page.getByText('重新加载')
const redDot = (app: App) => app.window.locator('.uni-tabbar__reddot, nav sup')

test('a visitor sees the community and its five tabs', async ({ app }) => {
  await app.open()
  await expect(feed(app)).toBeVisible()
  for (const name of ['首页', '图纸库', '学堂', '消息', '我的']) await expect(app.tab(name)).toBeVisible()
  await expect(redDot(app)).toBeHidden()
  // The start counts, too, once its screen is there.
  const views = () => app.asked('visitViewCount')
  await expect.poll(views).toBeGreaterThan(0)
  const before = views()
  await app.tab('我的').tap()
  await expect.poll(views).toBeGreaterThan(before)
})

test('a member is still signed in, and is told of unread messages', async ({ app }) => {
  await app.signIn()
  await app.open()
  await expect(feed(app)).toBeVisible()
  await expect(redDot(app)).toBeVisible()
})

test('the splash counts down, and may be skipped', async ({ app, page }) => {
  Object.assign(app.sandbox.splash, { status: 1, time: 60 })
  await app.open()
  await expect(page.getByText('59秒跳过')).toBeVisible()
  await page.getByText('秒跳过').tap()
  await expect(feed(app)).toBeVisible()
})

test('rubbish in the storage keeps nobody out', async ({ app }) => {
  const rubbish = { bad: true }
  await app.remember({
    ...{ userInfo: 'garbage', token: rubbish, token_time: 'soon', thirdLoginType: rubbish, hasLogin: 'no' },
    ...{
      pageCache: 'garbage',
      CacheTimeData: '{',
      common_config: '{',
      inviteCode: rubbish,
      pageIndexInfo: 'x',
    },
    ...{ active_user_time: 5, loginRedirectUrl: rubbish, openList: 'garbage', newOrganization: rubbish },
  })
  await app.open()
  await expect(feed(app)).toBeVisible()
  expect(await app.stored('token')).toBeNull()
})

test.describe('the app opens, and comes alive when the user tries again,', () => {
  for (const [name, fault] of [
    ['with a back-end that answers errors', { status: 500 }],
    ['with a back-end that refuses', { envelope: { code: 400, msg: 'error', data: { info: '维护中' } } }],
    ['with a back-end that breaks off', { broken: true }],
  ] as const)
    test(name, async ({ app }) => {
      app.sandbox.faults = [{ path: '', ...fault }]
      await app.open()
      await expect(retry(app)).toBeVisible()
      app.sandbox.faults = []
      await retry(app).tap()
      await expect(feed(app)).toBeVisible()
    })
})

test('settings and rights that got lost at the start come after all', async ({ app, page }) => {
  await app.signIn()
  app.sandbox.faults = ['get_common_config', 'get_user_power'].map((path) => ({
    path,
    broken: true,
    times: 1,
  }))
  await app.open()
  await expect(feed(app)).toBeVisible()
  await page.locator('.home__add').tap()
  await expect(page.getByText('提问', { exact: true })).toBeVisible()
})

test('the app opens with a back-end that says nothing', async ({ app }) => {
  app.sandbox.faults = [{ path: '', delay: 20000 }]
  await app.open()
  await app.tab('我的').tap()
  await app.reaches(/pages\/user\/index/)
})
