import type { Locator, Page } from '@playwright/test'
import { test as appTest } from './app'

type Point = { x: number; y: number }

export const middle = async (element: Locator): Promise<Point> => {
  const box = await element.boundingBox()
  if (!box) throw new Error('not on the screen')
  return { x: box.x + box.width / 2, y: box.y + box.height / 2 }
}

/** Drags a finger over the screen. */
export async function drag(page: Page, from: Point, to: Point) {
  const session = await page.context().newCDPSession(page)
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...touchPoints: Point[]) =>
    session.send('Input.dispatchTouchEvent', { type, touchPoints })
  await touch('touchStart', from)
  const steps = 10
  for (let step = 1; step <= steps; step++) {
    const at = (side: 'x' | 'y') => from[side] + ((to[side] - from[side]) * step) / steps
    await touch('touchMove', { x: at('x'), y: at('y') })
    await page.waitForTimeout(16)
  }
  await touch('touchEnd')
}

/** Opens screens of samples, which stand in a build of their own. */
export const test = appTest.extend<{ open: (sample: string) => Promise<void> }>({
  build: 'samples',
  open: ({ app }, use) => use((sample) => app.open(`/samples/${sample}`)),
})
