import { onLoad } from '@dcloudio/uni-app'
import { useLeave } from '@/composables/leave'
import { useWallet } from '@/composables/wallet'
import { usePaymentStore } from '@/store/payments'
import { onLaunched } from '@/store/run'
import { openInPlace } from '@/util/navigation'

/** Nobody gets a new payment password into a wallet without showing the old one, whatever route they come by. */
export function usePasswordGuard() {
  const wallet = useWallet()
  const leave = useLeave()

  async function ask() {
    await onLaunched()
    if (usePaymentStore().isPayerProven()) return true
    await wallet.load()
    if (wallet.lacks) return true
    // Without an answer nobody knows: the digits ask once more.
    if (wallet.money !== undefined) await leave(() => openInPlace('/packageB/wallet/wallet_config'), 0)
    return false
  }

  let answer: Promise<boolean>
  onLoad(() => {
    answer = ask()
  })
  return { mayChoose: async () => (await answer) || ask() }
}
