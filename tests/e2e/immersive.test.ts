import { expect, test, type Page } from './app'
import { swipeUp } from '../touch'

const screen = '/packageC/immersive-browse/immersive-browse'
/** the cell that fills the window; on phones it is a native one */
const cell = (page: Page, title: string) =>
  page.locator('uni-swiper-item, [data-type=cell]', {
    has: page.locator('.about__title', { hasText: title }),
  })

test('a shared link begins with its video, whatever place it names; swipes go on over the pages of a list', async ({
  app,
  page,
}) => {
  const films = app.sandbox.posts.filter(({ type }) => type === 6).slice(0, 22)
  films.forEach((film, index) => (film.title = `第${index + 1}条`))
  app.sandbox.posts = films
  const open = (place: number, query: string) =>
    app.open(`${screen}?id=${films[place].id}&channelId=14&${query}`)
  await open(12, 'isShare=1&immersiverIndex=3&immersiverPage=9')
  await expect(cell(page, '第13条')).toBeInViewport()

  await open(18, 'immersiverIndex=18&immersiverPage=2')
  for (const place of [19, 20, 21, 22]) {
    await expect(cell(page, `第${place}条`)).toBeInViewport({ ratio: 1 })
    expect(await page.locator('video').count()).toBeLessThanOrEqual(3)
    await swipeUp(page)
  }
  await expect(cell(page, '第22条')).toBeInViewport({ ratio: 1 })
})
