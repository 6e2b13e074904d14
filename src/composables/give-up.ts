import { onUnload } from '@dcloudio/uni-app'
import { useEvent } from '@/util/events'
import { isAlone } from '@/util/navigation'
import { endUnsent } from './unsent'

/**
 * For a form that changes what is there already: whoever leaves it, on whichever way, leaves that as it is. What the end
 * of a sign-in, a link from outside or the phone interrupts waits all the same.
 */
export function useGiveUp(record: () => object, isChange = () => true) {
  let isInterrupted = false
  const interrupt = () => void (isInterrupted = true)
  useEvent('signInOver', interrupt)
  useEvent('signInNeeded', interrupt)
  // From the only screen the way back leads to a tab, too.
  useEvent('tabOpens', () => isAlone() || interrupt())
  onUnload(() => void (isChange() && !isInterrupted && endUnsent(record())))
}
