import { plainText, send } from '../e2e/writing'
import { expect, test } from './app'

// What real back-ends do, and the sandbox doesn't.

test('nothing that was written is gone where the back-end breaks off without a word', async ({
  app,
  page,
}) => {
  await app.signIn()
  await page.route(/com\/(sendthread|postadd)/i, (route) => route.fulfill({ body: '' }))
  await test.step('a post', async () => {
    await app.open('/user/publish/weibo')
    await plainText(page).fill('地基挖好了')
    await send(page).tap()
    await expect(page.getByText('网络繁忙')).toBeVisible()
    await expect(plainText(page)).toHaveValue('地基挖好了')
  })
  await test.step('a comment', async () => {
    await app.open('/packageA/post-page/post-page?id=40&comment=1')
    await page.getByText('说说你的看法').tap()
    await page.locator('.reply-nav textarea').fill('墙根要留一道缝')
    await page.locator('.typing-row__send').tap()
    await expect(page.getByText('网络繁忙')).toBeVisible()
    await expect(page.locator('.reply-nav textarea')).toHaveValue('墙根要留一道缝')
  })
})
