import { onShow } from '@dcloudio/uni-app'
import { useStore } from '@/store'
import { onLaunched } from '@/store/run'
import type { Id } from '@/types/common'
import { writeStored } from '@/util/storage'
import { msg, whileLoading } from '@/util/toast'
import { platform } from '@platform'
import { handOverReceipt, keepReceipt, sendReceipts } from './receipts'

/** For screens that sell to iPhones. They hear `orderChanged` once a purchase counts. */
export function useAppleShop() {
  onShow(async () => {
    await onLaunched()
    await sendReceipts()
  })

  /** Makes products ready to be bought. Tells whether they are, and the user when they aren't. */
  async function open(products: string[]) {
    try {
      await whileLoading('检测支付环境...', () => platform.apple.load(products))
      return true
    } catch {
      await uni.showModal({ title: '暂不支持苹果 iap 支付', showCancel: false })
      return false
    }
  }

  /** Buys a product for an order that the back-end has opened. Apple itself says when nothing comes of it. */
  async function buy({ order, product }: { order: Id; product: string }) {
    // Whoever taps again because an earlier purchase didn't show has it by now, and pays Apple only once.
    // Receipts of older versions don't say what they are for.
    if ((await sendReceipts()).some((taken) => (taken.product ?? product) === product)) return msg('支付成功')
    const purchase = await platform.apple.buy(product).catch(() => undefined)
    if (!purchase) return
    const receipt = keepReceipt({ order, product, receipt: JSON.stringify(purchase) })
    // Visitors who sign in later are told that the purchase moves to the account.
    if (!useStore().hasLogin) writeStored('touristBuy', true)
    const info = await whileLoading('请稍等...', () => handOverReceipt(receipt))
    if (info !== undefined) return msg(info)
    await uni.showModal({
      content: '异常：购买结果暂未确认，稍后会自动重试，请勿重复购买',
      showCancel: false,
    })
  }

  return { open, buy }
}
