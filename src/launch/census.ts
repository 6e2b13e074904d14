import { useStore } from '@/store'
import { postFirstUser, postViewCount, visitViewCount } from '@/util/http/core'
import { readStored, writeStored } from '@/util/storage'
import { wait } from '@/util/time'

const ignore = () => undefined

/** Reports the first start as a new user, later ones as an active user once a day. */
export function countUser(platform: string) {
  if (!readStored('is_new_user')) {
    writeStored('is_new_user', '1')
    void postFirstUser({ platform, user_type: 'new' }).catch(ignore)
    return
  }
  // Local customs would take a browser 50 ms, just when the first screen is built.
  const today = new Date().toDateString()
  if (readStored('active_user_time') === today) return
  writeStored('active_user_time', today)
  void postFirstUser({ platform, user_type: 'active' }).catch(ignore)
}

const countVisit = () => void visitViewCount({ type: 'app' }).catch(ignore)

/** Counts this start, once the first screen has been built, and from then on every change of screen. */
export async function countStart(platform: string) {
  await wait(1500)
  countUser(platform)
  countVisit()
  for (const going of ['navigateTo', 'redirectTo', 'switchTab', 'navigateBack'])
    uni.addInterceptor(going, { success: countVisit })
}

/** Every half minute the screens shown meanwhile. */
export function reportViews(platform: string) {
  const store = useStore()
  setInterval(() => {
    if (store.viewNum <= 0) return
    void postViewCount({ platform, num: store.viewNum }).catch(ignore)
    store.setViewNum(0)
  }, 30000)
}
