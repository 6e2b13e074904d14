import type { Page } from '@playwright/test'
import { expect } from '@playwright/test'
import { test } from './samples'
import { drag, middle } from '../touch'

const seen = (page: Page, text: string) => page.getByText(text, { exact: true }).filter({ visible: true })

/** Waits until something that slides in stands still. */
async function settled(page: Page, text: string) {
  let last = 0
  await expect
    .poll(async () => {
      const [before, { y }] = [last, await middle(seen(page, text))]
      last = y
      return y === before
    })
    .toBe(true)
}

test('a wheel that still rolls gives the text at which it stops', async ({ page, open }) => {
  await open('popups')
  await seen(page, 'mix-picker').tap()
  await settled(page, '地暖')
  const start = await middle(seen(page, '地暖'))
  await drag(page, start, { ...start, y: start.y - 300 })
  await seen(page, '确定').tap()
  await expect(page.locator('uni-toast')).toHaveText('壁炉')
})

test('a region is whole, whichever wheel was turned last', async ({ page, open }) => {
  await open('popups')
  await seen(page, 'city-picker').tap()
  await settled(page, '北京市')
  for (const place of ['河北省', '唐山市', '天津市']) {
    await settled(page, place)
    const { x, y } = await middle(seen(page, place))
    await page.touchscreen.tap(x, y)
  }
  await seen(page, '确定').tap()
  await expect(page.locator('uni-toast')).toHaveText('天津市-市辖区-和平区')
})

test('a sheet keeps drags to itself and leaves after a tap beside it', async ({ page, open }) => {
  await page.setViewportSize({ width: 390, height: 500 })
  await open('popups')
  await seen(page, 'bottom').tap()
  await settled(page, 'Tap to close')
  const beside = { x: 380, y: 200 }
  await drag(page, beside, { ...beside, y: 60 })
  expect(await page.evaluate(() => scrollY)).toBe(0)
  await page.touchscreen.tap(beside.x, beside.y)
  await expect(seen(page, 'Tap to close')).toBeHidden()
})

test('links from outside show pages of the web with their whole address, and run no code', async ({
  page,
  app,
}) => {
  const show = (url: string) => app.open(`/packageB/publish/outer-link?url=${encodeURIComponent(url)}`)
  const address = `${app.url}/api/public/house.png?floor=2&style=courtyard`
  await show(address)
  await expect(page.locator('iframe')).toHaveAttribute('src', address)
  await show('javascript:alert(1)')
  await expect(page.getByText('这个链接无法打开')).toBeVisible()
  await expect(page.locator('iframe')).toHaveCount(0)
})
