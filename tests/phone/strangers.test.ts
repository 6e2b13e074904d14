import { expect, test } from './phone'

test('pages of the web are named by their host, and don’t reach the phone’s functions', async ({ phone }) => {
  const body = '<p></p><script>document.querySelector("p").textContent = typeof plus</script>'
  await phone.window.route('https://site.test/', (route) => route.fulfill({ contentType: 'text/html', body }))
  phone.signIn()
  await phone.open('/packageA/post-page/no-power')
  for (const screen of ['/packageB/publish/outer-link', '/user/sign-in/webview']) {
    await phone.turnTo(`${screen}?url=${encodeURIComponent('https://site.test/')}`)
    await expect(phone.screen.frameLocator('iframe').locator('p')).toHaveText('undefined')
    await expect(phone.bar).toHaveText(/^\W*site\.test$/)
  }
})
