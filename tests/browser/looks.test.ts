import { expect, test } from './app'

test('what is long stays within the screen', async ({ app, page }) => {
  await app.signIn()
  const tooWide = () => page.evaluate(() => document.documentElement.scrollWidth - innerWidth)

  await page.route('**/faq_list*', async (route) => {
    const answer = await route.fetch()
    const body = (await answer.text()).replace('可以认证吗', '在外省也干过好几年，可以认证吗')
    await route.fulfill({ response: answer, body })
  })
  await app.open('/packageC/renzheng/index')
  await expect(page.getByText('在外省也干过好几年')).toBeVisible()
  expect.soft(await tooWide()).toBe(0)

  await app.open('/packageB/add-goods/goods?type=1')
  await expect(page.locator('.drel-goods').first()).toBeVisible()
  expect.soft(await tooWide()).toBe(0)

  // Browsers cut the first of two lines where the second has no room.
  await app.open('/packageB/promotion-center/index')
  const lines = await page
    .locator('.promoted-goods__name')
    .first()
    .evaluate((name) => name.getBoundingClientRect().height / parseFloat(getComputedStyle(name).lineHeight))
  expect.soft(lines).toBeGreaterThanOrEqual(2)
})
