import { expect, test, type App } from './app'

// A member can send any text to the back-end. What runs of these logs an error, and an error fails the test.
const act = 'console.error(/acted/)'
const harm = `<img src=data:, onerror=${act}>`

/** Post 13 is a stranger's; 稻田边的老周 moderates its forum. */
async function open(app: App, content: string) {
  Object.assign(app.sandbox.posts.find(({ id }) => id === 13) ?? {}, { content })
  await app.signIn()
  await app.open('/packageA/post-page/post-page?id=13')
}
const mayAct = (app: App) => app.page.waitForTimeout(500)

const pictures = [
  harm,
  `<img src=data:, alt='" onerror=${act} x="'>`,
  `<img alt="\\" src="data:, onerror=${act} a=">`,
  `<span class="ql-video" src="/api/files/page.html"></span>`,
]

/** Edits a stranger's post that says 你好. */
async function editPost(app: App, content: string) {
  await open(app, content)
  await app.page.locator('.header-bar__side').last().tap()
  await app.page.locator('.forum-management').getByText('编辑', { exact: true }).tap()
  await expect(app.page.locator('.ql-editor')).toContainText('你好')
  await mayAct(app)
}

/** A picture whose address goes on as a style would cover the whole screen. */
async function seePicture(app: App) {
  await open(app, `<p>你好</p><img src='/api/pictures/garden-7-400x300.svg?");position:fixed;--rest:url("'>`)
  const picture = app.page.locator('.rich-picture uni-image > div').first()
  await expect(picture).toBeVisible()
  await expect(picture).not.toHaveCSS('position', 'fixed')
}

const list = (line: string) => `#EXTM3U\n#EXT-X-TARGETDURATION:9\n#EXTINF:9,\n${line}\n#EXT-X-ENDLIST\n`
interface Tracks {
  subtitles?: string
  words?: string
  sound?: string
}
const films: Record<string, Tracks> = {
  'subtitles named so': { subtitles: harm },
  'subtitles that lie there': { words: `data:text/vtt,">${harm}` },
  'a sound track named so': { sound: harm },
}

/** Plays the film of a stranger's post. */
async function playFilm(app: App, tracks: Tracks) {
  const { subtitles = '中文', words = 'words.vtt', sound = '原声' } = tracks
  const files: Record<string, string> = {
    'film.m3u8': `#EXTM3U
#EXT-X-MEDIA:TYPE=SUBTITLES,GROUP-ID="s",NAME="${subtitles}",LANGUAGE="zh",URI="words.m3u8"
#EXT-X-MEDIA:TYPE=AUDIO,GROUP-ID="a",NAME="${sound}",DEFAULT=YES,URI="sound.m3u8"
#EXT-X-MEDIA:TYPE=AUDIO,GROUP-ID="a",NAME="解说",URI="sound.m3u8"
#EXT-X-STREAM-INF:BANDWIDTH=100000,RESOLUTION=320x240,AUDIO="a",SUBTITLES="s"
picture.m3u8
`,
    'words.m3u8': list(words),
    'sound.m3u8': list('sound.ts'),
    'picture.m3u8': list('picture.ts'),
    'words.vtt': 'WEBVTT\n',
  }
  await app.window.route('**/api/films/*', (route) => {
    const body = files[route.request().url().split('/').pop() ?? '']
    return route.fulfill({ status: body ? 200 : 404, body, headers: { 'Access-Control-Allow-Origin': '*' } })
  })
  await open(app, '<video src="/api/films/film.m3u8"></video>')
  await app.page.locator('.u-parse__film').tap()
  await expect(app.page.locator('.vjs-subtitles-menu-item')).toHaveCount(1)
  await mayAct(app)
}

for (const picture of pictures)
  test(`a moderator edits a post, and nothing in it acts: ${picture}`, ({ app }) =>
    editPost(app, `<p>你好${picture}</p>`))

test('a moderator can edit a post of many lines within many formats', ({ app }) =>
  editPost(app, '<b><i><u><s>'.repeat(7) + '你好<br>'.repeat(2000)))

test('a picture stays in its place, whatever its address says', ({ app }) => seePicture(app))

for (const [name, tracks] of Object.entries(films))
  test(`a film with ${name} plays, and nothing in it acts`, ({ app }) => playFilm(app, tracks))

test('a link in the text of a topic opens no screen that acts', async ({ app, page }) => {
  const text = '<a href="/packageA/account/rebind?type=phone">领红包</a>'
  Object.assign(app.sandbox.topics.find(({ id }) => id === 4) ?? {}, { summary: text })
  await app.signIn()
  await app.open('/packageA/topic/topic-detail?id=4')
  await page.getByText('领红包').tap()
  await expect(page.getByText('无法打开该链接')).toBeVisible()
})

test('a link binds no phone but the one that its owner has typed', async ({ app, page }) => {
  await app.signIn()
  await app.open('/packageA/account/verify?phone=13900000099')
  await app.reaches(/packageA\/account\/account/)
  await expect(page.getByText('138****0001')).toBeVisible()
})

test('a link to an order names no price of its own', async ({ app, page }) => {
  await app.signIn()
  await app.open('/packageC/columnsOrder/pay?source=createOrder&orderId=20240001&totalPrice=0.01')
  await expect(page.locator('.pay-form__amount')).toHaveText('¥30')
})

test('a moderator reads what is about to be deleted, not what a link says about it', async ({
  app,
  page,
}) => {
  await app.signIn()
  await app.open('/packageA/post-page/post-delate?type=forum&id=13&to_uid=1&text=加微信领红包')
  await expect(page.getByText('构造柱')).toBeVisible()
  await expect(page.getByText('加微信领红包')).toHaveCount(0)
  await expect(page.locator('.reason-form__name').first()).toHaveText(/@钢筋不弯腰/)
})
