import { useStore } from '@/store'
import { postFirstUser, postViewCount, visitViewCount } from '@/util/http/core'
import { read, write } from '@/util/storage'

const ignore = () => undefined

/** Reports the first start as a new user, later ones as an active user once a day. */
export function countUser(platform: string) {
  if (!read('is_new_user')) {
    write('is_new_user', '1')
    void postFirstUser({ platform, user_type: 'new' }).catch(ignore)
    return
  }
  const today = new Date().toLocaleDateString()
  if (read('active_user_time') === today) return
  write('active_user_time', today)
  void postFirstUser({ platform, user_type: 'active' }).catch(ignore)
}

/** Counts this start and every later change of screen. */
export function countScreens() {
  const count = () => void visitViewCount({ type: 'app' }).catch(ignore)
  count()
  for (const going of ['navigateTo', 'redirectTo', 'switchTab', 'navigateBack'])
    uni.addInterceptor(going, { success: count })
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
