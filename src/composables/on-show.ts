import { onShow } from '@dcloudio/uni-app'
import { useStore } from '@/store'
import { onLaunched } from '@/store/run'

/**
 * Loads what is the user's own whenever the screen comes to the front. Who is sent to sign in and comes back without
 * having done so isn't sent there again.
 */
export function loadOnShow(load: () => unknown) {
  let isFirst = true
  onShow(async () => {
    await onLaunched()
    if (!isFirst && !useStore().hasLogin) return
    isFirst = false
    await load()
  })
}
