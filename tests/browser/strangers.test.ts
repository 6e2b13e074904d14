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

test('the bar over a page of the web tells whose it is, however long its host', async ({ app, page }) => {
  await page.route('**/page.html', (route) => route.fulfill({ contentType: 'text/html', body: 'page' }))
  const owners = {
    'https://www.velmora.com.account-security-center.login.evil.test/page.html': /evil\.test$/,
    'https://www.velmora.com\u2044login.evil.test:0000000000000443/page.html': /^…_login\.evil\.test$/,
    'https://www.velmora.com@site.test/page.html': /^site\.test$/,
  }
  for (const [address, owner] of Object.entries(owners))
    for (const screen of ['/packageB/publish/outer-link', '/user/sign-in/webview']) {
      await app.open(`${screen}?url=${encodeURIComponent(address)}`)
      await expect(app.bar).toHaveText(owner)
      const title = app.bar.locator('.uni-page-head__title')
      expect(await title.evaluate(({ scrollWidth, clientWidth }) => scrollWidth - clientWidth)).toBe(0)
    }
  app.troubles.length = 0 // each of these pages lies outside the sandbox
})
