import { expect, test } from './app'

test('a like that was given while its post was still on its way holds', async ({ app, page }) => {
  for (const post of app.sandbox.posts)
    Object.assign(post, { support_count: 41, content: '<img src="/api/pictures/courtyard-4-800x450.svg">' })
  await app.signIn()
  await app.open()
  let deliver = () => {}
  const isLiked = new Promise<void>((resolve) => (deliver = resolve))
  await page.route(/threadinfo$/i, async (route) => {
    const response = await route.fetch()
    await isLiked
    await route.fulfill({ response })
  })
  await page.locator('.card').first().tap()
  const like = page.locator('.comment-nav [aria-label=点赞]')
  await like.tap()
  await expect(page.getByText('操作成功')).toBeVisible()
  deliver()
  await expect(page.locator('.post-page .rich-picture')).toBeVisible()
  await expect(like).toContainText('42')
})
