import { editPost, films, pictures, playFilm, seePicture } from '../strangers'
import { expect, test } from './app'

for (const picture of pictures)
  test(`a moderator edits a post, and nothing in it acts: ${picture}`, ({ app, page }) =>
    editPost(app, page, picture))

for (const [name, tracks] of Object.entries(films))
  test(`a film with ${name} plays, and nothing in it acts`, ({ app, page }) => playFilm(app, page, tracks))

test('a picture stays in its place, whatever its address says', ({ app, page }) => seePicture(app, page))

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
