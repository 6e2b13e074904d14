import { expect } from '@playwright/test'
import { test } from './samples'

test('a tapped picture opens among all pictures of its text, and an emoji moves there', async ({
  page,
  open,
}) => {
  await open('rich-text')
  const article = page.locator('.u-parse').first()
  const preview = page.locator('#u-a-p')

  await article.locator('.rich-picture').nth(1).tap()
  const kitchen = preview.locator('img[src*="kitchen"]')
  await expect(kitchen).toBeInViewport()
  await kitchen.tap()
  await expect(preview).toBeEmpty()

  await article.locator('img.emoji').first().tap()
  await expect(preview.locator('img[src*="/emoji/emoji/Thumbs"]')).toBeInViewport()
})

test('emoji go into a text, and out of it again as a whole', async ({ page, open }) => {
  await open('rich-text')
  const code = page.locator('.samples__code')
  await page.locator('.emotion__cell').first().tap()
  await page.locator('.emotion__cell').nth(9).tap()
  await expect(code).toHaveText('真好看[Kiss][Fearful]')
  const remove = page.locator('.emotion__delete')
  for (const left of ['真好看[Kiss]', '真好看', '真好']) {
    await remove.tap()
    await expect(code).toHaveText(left)
  }
})

test('a voice clip counts while it plays and keeps its place in a pause', async ({ page, open }) => {
  await open('rich-text')
  const clip = page.locator('.audio-quick-play').first()
  await expect(clip).toContainText('00:12')
  await clip.tap()
  await expect(clip).toContainText('00:01/00:12')
  await clip.tap()
  const paused = await clip.innerText()
  await page.waitForTimeout(1200)
  expect(await clip.innerText()).toBe(paused)
})

test('a text of a megabyte shows its beginning and answers taps while the rest follows', async ({
  page,
  open,
}) => {
  await open('rich-text')
  await page.getByText('读一篇一兆字节的长文').tap()
  const book = page.locator('.u-parse').last()
  await expect(book).toContainText('第 1 天')
  await expect(book).not.toContainText('第 14000 天')
  await page.locator('.emotion__cell').first().tap()
  await expect(page.locator('.samples__code')).toHaveText('真好看[Kiss]')
  await expect(book).toContainText('第 14000 天', { timeout: 20000 })
})
