import type { Locator, Page } from '@playwright/test'

export type Point = { x: number; y: number }

/** Of an element that has come to rest. */
export const middle = async (element: Locator): Promise<Point> => {
  await (await element.elementHandle())?.waitForElementState('stable')
  const box = await element.boundingBox()
  if (!box) throw new Error('not on the screen')
  return { x: box.x + box.width / 2, y: box.y + box.height / 2 }
}

type Touch = 'touchStart' | 'touchMove' | 'touchEnd'

/** A finger on the glass; what it does there is the browser's own event. */
export async function layFinger(page: Pick<Page, 'context'>) {
  const [window] = page.context().pages()
  const session = await window.context().newCDPSession(window)
  return (type: Touch, ...touchPoints: Point[]) =>
    session.send('Input.dispatchTouchEvent', { type, touchPoints })
}

/** Drags a finger over the screen. */
export async function drag(page: Pick<Page, 'context' | 'waitForTimeout'>, from: Point, to: Point) {
  const touch = await layFinger(page)
  await touch('touchStart', from)
  const steps = 10
  for (let step = 1; step <= steps; step++) {
    const at = (side: 'x' | 'y') => from[side] + ((to[side] - from[side]) * step) / steps
    await touch('touchMove', { x: at('x'), y: at('y') })
    await page.waitForTimeout(16)
  }
  await touch('touchEnd')
}

/** Swipes to what lies below: over more than half of the screen, since a finger on a busy machine throws nothing. */
export const swipeUp = (page: Parameters<typeof drag>[0]) =>
  drag(page, { x: 200, y: 680 }, { x: 205, y: 150 })
