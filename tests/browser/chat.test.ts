import type { Page, Route } from '@playwright/test'
import { expect, test } from './app'

const shen = '/packageA/im/chat?id=im1005&uname=沈砚&uid=1005'
const letters = (page: Page) => page.locator('.letter')
const field = (page: Page) => page.locator('.write-bar textarea')
async function write(page: Page, text: string) {
  await field(page).fill(text)
  await page.getByText('发送', { exact: true }).tap()
}

test('a letter that goes out before the others have come stays', async ({ app, page }) => {
  let release = () => {}
  const held = new Promise<void>((resolve) => (release = resolve))
  const asked = /getChatMessage/
  const holdFirst = async (route: Route) => {
    const response = await route.fetch()
    await held
    await route.fulfill({ response })
  }
  await page.route(asked, holdFirst, { times: 1 })
  await app.signIn()
  const first = page.waitForRequest(asked)
  await app.open(shen)
  await first
  await write(page, '我先说一句')
  await expect(letters(page)).toHaveCount(1)
  release()
  await expect(letters(page)).toHaveCount(20)
  await expect(letters(page).last()).toContainText('我先说一句')
})
