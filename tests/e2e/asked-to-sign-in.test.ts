import { expect, test, type App } from './app'

/** Its content: the framework forgets the screen below when somebody goes back while a screen still loads. */
const signInScreen = (app: App) => app.page.locator('.sign-in-frame:visible')
const like = (app: App) => app.page.locator('.foot__button').nth(1)

test('who has to sign in comes back to the same screen, by way of one sign-in screen', async ({
  app,
  page,
}) => {
  await app.signIn()
  app.sandbox.sessions.clear()
  await app.open()
  await expect(signInScreen(app)).toBeVisible()
  expect(await app.stored('loginRedirectUrl')).toBe('/pages/index/index')
  expect(await app.stored('token')).toBeNull()
  await page.goBack()
  await expect(like(app)).toBeVisible()
  await expect(signInScreen(app)).toBeHidden()
})

test('who goes back from the sign-in isn’t sent there again', async ({ app, page }) => {
  await app.open('/packageA/account/account')
  await expect(signInScreen(app)).toBeVisible()
  await page.goBack()
  await expect(page.getByText('更改密码')).toBeVisible()
  await page.waitForTimeout(2000)
  await expect(signInScreen(app)).toBeHidden()
})
