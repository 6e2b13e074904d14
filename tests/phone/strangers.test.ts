import { editPost, films, pictures, playFilm, seePicture } from '../strangers'
import { expect, test } from './phone'

for (const picture of pictures)
  test(`a moderator edits a post, and nothing in it acts: ${picture}`, ({ phone }) =>
    editPost(phone, phone.screen, picture))

for (const [name, tracks] of Object.entries(films))
  test(`a film with ${name} plays, and nothing in it acts`, ({ phone }) =>
    playFilm(phone, phone.screen, tracks))

test('a picture stays in its place, whatever its address says', ({ phone }) =>
  seePicture(phone, phone.screen))

test('pages of the web don’t reach the phone’s functions', async ({ phone }) => {
  const body = '<p></p><script>document.querySelector("p").textContent = typeof plus</script>'
  await phone.page.route('https://site.test/', (route) => route.fulfill({ contentType: 'text/html', body }))
  phone.signIn()
  await phone.open('/packageA/post-page/no-power')
  for (const screen of ['/packageB/publish/outer-link', '/user/sign-in/webview']) {
    await phone.turnTo(`${screen}?url=${encodeURIComponent('https://site.test/')}`)
    await expect(phone.screen.frameLocator('iframe').locator('p')).toHaveText('undefined')
  }
})
