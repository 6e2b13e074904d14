import { routerTo } from '@/util/navigation'
import { platform } from '@platform'

/** Shows what arrives while the app is open; a tap on a notification opens the screen that it names. */
export const listenToPush = () =>
  platform.push.onMessage(({ type, data }) => {
    if (!data) return
    if (type === 'receive') return platform.push.notify(data)
    const url = typeof data.payload === 'object' ? data.payload?.url : undefined
    // The app needs a moment to come to the front.
    if (type === 'click' && url) setTimeout(() => routerTo({ url }), 1000)
  })
