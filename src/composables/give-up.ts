import { onUnload } from '@dcloudio/uni-app'
import { isSigningIn } from '@/store/redirect'
import { wait } from '@/util/time'
import { clearUnsent } from './unsent'

/**
 * For a form that changes what is there already: whoever leaves it, on whichever way, leaves that as it is. What a
 * sign-in or the phone interrupts waits all the same.
 */
export function useGiveUp(about: () => Parameters<typeof clearUnsent>, isChange = () => true) {
  onUnload(async () => {
    await wait(0)
    if (isChange() && !isSigningIn()) clearUnsent(...about())
  })
}
