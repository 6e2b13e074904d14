import { computed, reactive, ref } from 'vue'
import { useWallet } from '@/composables/wallet'
import { useInitStore } from '@/store/init'
import api from '@/util/api'
import { listOf } from '@/util/envelope'
import { amountOf, cents } from '@/util/money'
import { payMethods, type PayMethod } from '@/util/payment-words'

/** What a tip can be given in: yuan, the site's tokens, points. */
export type TipKind = 'rmb' | 'token' | 'score'

/** What a method draws on; the services' money is not ours to count. */
const kinds: Partial<Record<PayMethod, TipKind>> = { yue: 'rmb', virtual: 'token', integral: 'score' }

/** What the reader can pay with. A sum that nobody has told yet is undefined. */
export function usePurses() {
  const { token_name, reward_score_type_name } = useInitStore().config
  const words = { rmb: '元', token: token_name || '代币', score: reward_score_type_name || '积分' }
  /** Tokens and points go by the names that the site gave them. */
  function nameOf(method: PayMethod) {
    const kind = kinds[method]
    return kind && kind !== 'rmb' ? `${words[kind]}支付` : payMethods[method].name
  }

  const wallet = useWallet()
  const points = ref<number>()
  const balance = computed<Record<TipKind, number | undefined>>(() => ({
    rmb: wallet.money,
    token: wallet.tokens,
    score: points.value,
  }))

  async function readPoints() {
    const answer = await api.get<{ name: string; value: number | string }[]>('commonapi/index/myScore')
    if (!answer.msg) return
    const scores = listOf(answer.data)
    points.value = amountOf(scores.find(({ name }) => name === words.score)?.value) || 0
  }

  /** What isn't known to be too little may do: the back-end has the last word. */
  function covers(method: PayMethod | undefined, amount: number) {
    const kind = method && kinds[method]
    const held = kind && balance.value[kind]
    return held === undefined || cents(held) >= cents(amount)
  }

  return reactive({ words, nameOf, wallet, balance, readPoints, covers })
}
