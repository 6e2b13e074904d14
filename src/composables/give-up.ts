import { onUnload } from '@dcloudio/uni-app'
import { useEvent } from '@/util/events'
import { endUnsent } from './unsent'

/**
 * For a form that changes what is there already: whoever leaves it, on whichever way, leaves that as it is. What the end
 * of a sign-in or the phone interrupts waits all the same.
 */
export function useGiveUp(record: () => object, isChange = () => true) {
  let isInterrupted = false
  useEvent('signInOver', () => void (isInterrupted = true))
  onUnload(() => void (isChange() && !isInterrupted && endUnsent(record())))
}
