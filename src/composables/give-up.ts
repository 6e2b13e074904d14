import { historyBack } from '@/util/navigation'
import { useBackKey } from './back-key'
import { clearUnsent } from './unsent'

/**
 * For a form that changes what is there already: who goes back leaves that as it is. What a sign-in or the phone
 * interrupts waits all the same.
 */
export function useGiveUp(about: () => Parameters<typeof clearUnsent>, isChange = () => true) {
  const giveUp = () => {
    if (isChange()) clearUnsent(...about())
    historyBack()
  }
  useBackKey(isChange, giveUp)
  return giveUp
}
