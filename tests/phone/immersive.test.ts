import { expect, test } from './phone'

test('a video opens full screen from its channel, a swipe plays the next, and the system’s way back leads out', async ({
  phone,
}) => {
  const { screen } = phone
  const cell = (title: string) =>
    screen.locator('[data-type=cell]', { has: screen.locator('.about__title', { hasText: title }) })
  const time = (film: HTMLVideoElement) => film.currentTime
  await phone.signIn()
  await phone.open()
  await screen.locator('.tab-strip').getByText('视频', { exact: true }).tap()
  await screen.locator('.flow', { hasText: '从冻土' }).tap()
  const [first, second] = ['从冻土', '夯'].map(cell)
  await expect(first).toBeInViewport({ ratio: 0.9 })
  await expect.poll(() => first.locator('video').evaluate(time)).toBeGreaterThan(0.2)
  await phone.swipe('up')
  await expect(second).toBeInViewport({ ratio: 0.9 })
  await expect.poll(() => second.locator('video').evaluate(time)).toBeGreaterThan(0.2)
  expect(await first.locator('video').evaluate(time)).toBe(0)
  await second.locator('.film__touch').tap()
  await expect(second.locator('.film__play')).toBeVisible()
  await phone.swipe('down')
  await expect(first).toBeInViewport({ ratio: 0.9 })
  await first.locator('.actions__one').last().tap()
  await expect(screen.locator('.goods-sheet__one')).toHaveCount(3)
  phone.back()
  await expect(screen.locator('.goods-sheet')).toHaveCount(0)
  phone.back()
  await expect(screen.locator('.flow').first()).toBeVisible()
})
