import { layFinger } from '../touch'
import { expect, type Page } from './app'

/** Lets a feed be pulled down by a finger. */
export async function puller(page: Page) {
  const touch = await layFinger(page)
  return async () => {
    await touch('touchStart', { x: 200, y: 250 })
    for (let y = 260; y <= 400; y += 20) await touch('touchMove', { x: 200, y })
    await expect(page.getByText('释放立即刷新')).toBeVisible()
    await touch('touchEnd')
  }
}
