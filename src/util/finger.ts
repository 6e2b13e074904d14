import type { ComponentPublicInstance } from 'vue'
import { elementsIn } from './navigation'

/** A place on the screen, in pixels. */
export interface Point {
  x: number
  y: number
}

export const fingerAt = ({ touches: [{ clientX = 0, clientY = 0 }] }: UniHelper.TouchEvent): Point => ({
  x: clientX,
  y: clientY,
})

/** The boxes inside a component that match a selector and lie under the finger. */
export async function boxesUnder({ x, y }: Point, me: ComponentPublicInstance | null, selector: string) {
  const boxes = await new Promise<UniApp.NodeInfo[]>((resolve) =>
    elementsIn(me)
      .selectAll(selector)
      .fields({ rect: true, scrollOffset: true }, (found) =>
        resolve([found ?? []].flat() as UniApp.NodeInfo[]),
      )
      .exec(),
  )
  // In the browser a touch counts from the top of the title bar, a box from below it.
  const below = y - (uni.getSystemInfoSync().windowTop ?? 0)
  return boxes.filter(
    ({ left = 0, right = 0, top = 0, bottom = 0 }) =>
      left <= x && x < right && top <= below && below < bottom,
  )
}
