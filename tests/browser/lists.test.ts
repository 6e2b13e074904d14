import type { Page } from '@playwright/test'
import { expect } from '@playwright/test'
import { test } from './samples'
import { drag } from '../touch'

/** Playwright's own tap would scroll to where the strip stood before it stuck to the top. */
const choose = (page: Page, name: string) =>
  page.locator('.tab-strip').getByText(name, { exact: true }).dispatchEvent('click')
const row = (page: Page, name: string) => page.locator('.lists__row').getByText(name, { exact: true })
/** How many rows the tab has loaded. */
const count = (page: Page) => page.locator('.lists__side').innerText()

/** Where the strip stands while the head is out of view. */
const top = 44
const place = (page: Page) =>
  page.locator('.tab-feed__strip').evaluate((box) => box.getBoundingClientRect().top)

const scroll = (page: Page, to: number) =>
  page.locator('.tab-feed__panels').evaluate((rows, to) => {
    const scroller = rows.closest('.uni-scroll-view') ?? document.documentElement
    scroller.scrollTo(0, to)
  }, to)

for (const sample of ['lists', 'lists-page']) {
  test(`in ${sample} tabs change below the head, and each is found where it was left`, async ({
    open,
    page,
  }) => {
    await open(sample)
    await expect(row(page, '帖子 1')).toBeVisible()
    await choose(page, '问答')
    await expect(row(page, '问答 1')).toBeInViewport()
    expect(await place(page)).toBeGreaterThan(top)

    await scroll(page, 1000)
    expect(await place(page)).toBe(top)
    const seen = await row(page, '问答 14').boundingBox()
    await choose(page, '帖子')
    await expect(row(page, '帖子 1')).toBeInViewport()
    await choose(page, '活动')
    await expect(row(page, '帖子 1')).toBeHidden()
    expect(await place(page)).toBe(top)
    await choose(page, '问答')
    await expect.poll(() => row(page, '问答 14').boundingBox()).toEqual(seen)
  })

  test(`in ${sample} only what is read is loaded, and pulling down begins anew`, async ({ open, page }) => {
    await open(sample)
    await expect(row(page, '帖子 1')).toBeVisible()
    await scroll(page, 1000)
    await choose(page, '专栏')
    await page.getByText('重新加载').tap()
    await expect(row(page, '专栏 1')).toBeInViewport()
    await choose(page, '帖子')
    await expect(row(page, '帖子 20')).toBeVisible()
    await expect(async () => {
      const known = await count(page)
      await page.waitForTimeout(700)
      expect(await count(page)).toBe(known)
    }).toPass({ timeout: 10000 })

    const known = await count(page)
    await scroll(page, 5000)
    await expect.poll(() => count(page)).not.toBe(known)
    await scroll(page, 0)
    await drag(page, { x: 200, y: 150 }, { x: 200, y: 500 })
    await expect.poll(() => count(page)).toMatch(/^[24]0 /)
  })
}

test('a page that is missing comes at a tap', async ({ open, page }) => {
  await open('lists')
  await expect(row(page, '帖子 1')).toBeVisible()
  await choose(page, '视频')
  await expect(row(page, '视频 1')).toBeVisible()
  await scroll(page, 5000)
  await page.getByText('加载失败，点击重试').tap()
  await expect(page.locator('.lists__side')).toHaveText('40 条')
})

test('a swipe turns to the next tab', async ({ open, page }) => {
  await open('lists')
  await expect(row(page, '帖子 1')).toBeVisible()
  await drag(page, { x: 300, y: 600 }, { x: 60, y: 610 })
  await expect(row(page, '问答 1')).toBeInViewport()
  await drag(page, { x: 60, y: 600 }, { x: 300, y: 610 })
  await expect(row(page, '帖子 1')).toBeInViewport()
})
