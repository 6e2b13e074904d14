import { expect, test } from './app'

test('a page of the web opens no screen of the app', async ({ app, page }) => {
  const order = { name: 'reLaunch', arg: { url: '/pages/auto-login/auto-login?user_token=not_login' } }
  const message = JSON.stringify({ type: 'WEB_INVOKE_APPSERVICE', data: order })
  await page.route('**/api/files/page.html', (route) =>
    route.fulfill({ contentType: 'text/html', body: `<script>parent.postMessage(${message}, '*')</script>` }),
  )
  await app.signIn()
  await app.open(`/packageB/publish/outer-link?url=${encodeURIComponent(`${app.url}/api/files/page.html`)}`)
  await page.locator('iframe').waitFor()
  await page.waitForTimeout(1000)
  await expect(page).toHaveURL(/outer-link/)
  expect(await app.stored('token')).toBeTruthy()
})
