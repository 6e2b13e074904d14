import { expect, test, type App } from './app'

const signInScreen = (app: App) =>
  app.page.locator('uni-page[data-page="user/login-reg/ophonelogin"] .sign-in-frame')
const like = (app: App) => app.page.locator('.foot__button').nth(1)

/** A member looks at the community. */
async function enter(app: App) {
  await app.signIn()
  await app.open()
  await expect(like(app)).toBeVisible()
}

test('the splash waits below the sign-in screen', async ({ app, page }) => {
  await page.clock.install()
  Object.assign(app.sandbox.splash, { status: 1, time: 5 })
  await app.signIn()
  app.sandbox.sessions.clear()
  await app.open()
  await expect(signInScreen(app)).toBeVisible()
  await page.clock.runFor(10000)
  await expect(signInScreen(app)).toBeVisible()
  await page.goBack()
  await expect(async () => {
    await page.clock.runFor(1000)
    await expect(like(app)).toBeVisible({ timeout: 500 })
  }).toPass()
})

test('who lacks a right starts over at the sign-in screen, and stays signed in', async ({ app, page }) => {
  await enter(app)
  const info = '没有权限访问'
  app.sandbox.faults = [{ path: 'dosupport', envelope: { msg: 'error', data: { info } } }]
  await like(app).tap()
  await expect(signInScreen(app)).toBeVisible()
  await expect(page.locator('uni-page')).toHaveCount(1)
  expect(await app.stored('token')).not.toBeNull()
  expect(await app.stored('loginRedirectUrl')).toBe('/pages/index/index')
})

test('a sign-in that runs out is over before the next request', async ({ app, page }) => {
  await enter(app)
  await page.evaluate(() => localStorage.setItem('token_time', '1'))
  await app.tab('我的').tap()
  await expect(page.getByText('登录态过期，请重新登录')).toBeVisible()
  expect(await app.stored('token')).toBeNull()
})
