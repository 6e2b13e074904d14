import { computed, reactive, ref, shallowRef } from 'vue'
import { usePayMethod } from '@/components/shop/pay/choice'
import { saleOf } from '@/composables/sales'
import { useWallet } from '@/composables/wallet'
import { useInitStore } from '@/store/init'
import { usePaymentStore } from '@/store/payments'
import type { CashierOrder, OrderRecord } from '@/types/payment'
import { amountOf, cents } from '@/util/money'
import { isInTokens, methodsFor, payMethods, type PayMethod } from '@/util/payment-words'
import { planOf } from '@/util/price'
import { priceOf } from './order'

/** The points that goods of the points mall take besides the money: their price may have changed before the order. */
const pointsIn = ({ pay_score: pointsNum, product_info }: Partial<OrderRecord> = {}) =>
  amountOf(pointsNum) > 0 ? { pointsNum, pointsName: planOf(product_info).jifen_name || '积分' } : {}

/** What is to pay, and with what: the order's amount, the methods that fit it, and whether they hold enough. */
export function useCheckout() {
  const settings = useInitStore()
  const payments = usePaymentStore()
  const wallet = useWallet()

  const order = shallowRef<CashierOrder>({ orderId: '' })
  const sale = computed(() => saleOf(order.value))

  const record = shallowRef<OrderRecord>()
  /** unknown until the shop has told it */
  const amount = ref<number | string>()
  async function loadAmount() {
    const { orderId, totalPrice } = order.value
    const ask = sale.value.record
    if (ask) record.value = await ask(orderId)
    amount.value = ask ? record.value?.pay_price : amountOf(totalPrice) || 0
  }

  const tokenName = computed(() => settings.config.token_name || '代币')
  function price(gap = '') {
    if (amount.value === undefined) return '—'
    const asked = { ...order.value, ...pointsIn(record.value) }
    return priceOf(asked, amount.value, isInTokens(order.value) ? tokenName.value : '', gap)
  }

  const fitting = computed(() => methodsFor(order.value, payments.off))
  const method = usePayMethod(() => fitting.value)
  const methods = computed(() => {
    const holds: Partial<Record<PayMethod, string>> = {
      yue: `（余额：${wallet.money ?? '—'}）`,
      virtual: `（${tokenName.value}：${wallet.tokens ?? '—'}）`,
    }
    return fitting.value.map((method) => ({ method, name: payMethods[method].name, holds: holds[method] }))
  })

  /** The wallet is known to hold too little; one that isn't in use yet is asked for first. */
  const isShort = computed(() => {
    const held = { yue: wallet.money, virtual: wallet.tokens }[method.value as 'yue' | 'virtual']
    return !wallet.lacks && held !== undefined && cents(amount.value ?? 0) > cents(held)
  })

  return reactive({
    ...{ order, sale, record, amount, loadAmount, price },
    ...{ methods, method, isShort, wallet },
  })
}
