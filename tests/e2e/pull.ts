import type { Page } from '@playwright/test'
import { expect } from './app'

/** Lets a feed be pulled down by a finger. */
export async function puller(page: Page) {
  const touches = await page.context().newCDPSession(page)
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', y = 0) =>
    touches.send('Input.dispatchTouchEvent', {
      type,
      touchPoints: type === 'touchEnd' ? [] : [{ x: 200, y }],
    })
  return async () => {
    await touch('touchStart', 250)
    for (let y = 260; y <= 400; y += 20) await touch('touchMove', y)
    await expect(page.getByText('释放立即刷新')).toBeVisible()
    await touch('touchEnd')
  }
}
