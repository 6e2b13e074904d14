import { computed, reactive, toRef, toRefs } from 'vue'
import { useDigits } from '@/components/shop/pay/digits'
import { canReplace, payOrder, type PayResult } from '@/composables/pay'
import { useInitStore } from '@/store/init'
import { usePaymentStore } from '@/store/payments'
import type { Id } from '@/types/common'
import type { Config } from '@/types/config'
import type { Post } from '@/types/post'
import api from '@/util/api'
import { systemName } from '@/util/device'
import { answerText } from '@/util/envelope'
import { amountOf, cents, yuan } from '@/util/money'
import { route, routerTo } from '@/util/navigation'
import { needsPassword, tipMethods, type PayMethod } from '@/util/payment-words'
import { wait } from '@/util/time'
import { msg } from '@/util/toast'
import { usePurses, type TipKind } from './purses'

/** Where the reader is on the way to a payment. */
type TipPage = 'amount' | 'custom' | 'method' | 'password'

/** An offered amount; the last one stands for the reader's own. */
export type TipAmount = number | string
export const ownAmount = '自定义'

export interface Sale {
  post: Post
  /** the order for the hidden part of the post; without one the reader tips its author */
  order?: Id
  /** what is offered for a tip */
  amounts?: TipAmount[]
  /** the payment is made: there is more to show */
  paid: () => void
  close: () => void
}

const listed = (list = '') => list.split(',')

/** Why an amount of the reader's own can't be given. */
function faultOf(typed: string, { reward_single_min, reward_single_max: most }: Config) {
  const least = Number(reward_single_min) || 0.01
  const amount = yuan(cents(typed))
  if (!typed.trim() || Number.isNaN(amount)) return '请指定自定义金额'
  if (amount > Number(most)) return `打赏金额不能大于${most}`
  return amount < least ? `打赏金额不能小于${least}` : undefined
}

/**
 * The way to a tip, or to the hidden part of a post: the amount, the method, the password, the payment. It
 * does one thing at a time, so that a second tap never pays twice. A new one is made for each time that the
 * sheet opens.
 */
export function useTip({ post, order, amounts = [], paid, close }: Sale) {
  const { config } = useInitStore()
  const isTip = order === undefined
  const purses = usePurses()
  const { wallet, words } = purses

  const state = reactive({
    page: 'amount' as TipPage,
    /** what can be given; unknown until the balances are there */
    kinds: undefined as TipKind[] | undefined,
    kind: undefined as TipKind | undefined,
    chosen: undefined as TipAmount | undefined,
    /** the reader's own amount, as typed */
    typed: '',
    /** what is going to be paid */
    amount: 0,
    method: undefined as PayMethod | undefined,
    /** nothing can be tapped */
    busy: false,
  })

  const typed = useDigits(() => void confirm())

  /** On iPhones an amount in yuan may have to be paid in tokens. */
  const byTokens = computed(
    () =>
      state.kind === 'token' ||
      (isTip &&
        state.kind === 'rmb' &&
        systemName() === 'ios' &&
        !listed(config.reward_use_ios).includes('token')),
  )
  const methods = computed<PayMethod[]>(() => {
    if (state.kind === 'score') return ['integral']
    return byTokens.value ? ['virtual'] : tipMethods(config, systemName() === 'ios')
  })
  const unit = computed(() => words[state.kind ?? 'rmb'])

  const isEnough = computed(() => purses.covers(state.method, state.amount))

  let left = false
  function leave() {
    left = true
    state.busy = true // on its way out the sheet takes no tap either
    close()
  }

  async function work(task: () => Promise<unknown>) {
    if (state.busy) return
    state.busy = true
    try {
      await task()
    } finally {
      state.busy = left
    }
  }

  /** Nobody pays without a wallet that has a password: where there is none, the reader is shown the way to one. */
  async function hasWallet() {
    await wallet.load()
    if (wallet.lacks) {
      await wallet.ready({ says: wallet.info, query: { status: 'tip', postId: post.id } })
      leave()
    } else if (wallet.money === undefined) msg(wallet.info)
    return !wallet.lacks && wallet.money !== undefined
  }

  /** Starts with what can be given. One kind alone needs no question. */
  async function showAmounts() {
    Object.assign(state, { page: 'amount', kinds: undefined, kind: undefined, chosen: undefined })
    const offered = listed(config.reward_type_other)
    const kinds = (['rmb', 'token', 'score'] as const).filter((kind) => offered.includes(kind))
    if (kinds.includes('token')) await wallet.load()
    if (kinds.includes('score')) await purses.readPoints()
    state.kinds = kinds
    if (kinds.length === 1) state.kind = kinds[0]
  }

  function showPage(page: TipPage) {
    typed.clear()
    state.page = page
  }

  function showMethods() {
    showPage('method')
    state.method = methods.value[0]
  }

  async function createOrder(amount: number) {
    if (!(await canReplace(`tip-${post.id}`))) return finish()
    state.amount = amount
    await wait(500)
    const answer = await api.post<{ order_id?: Id }>('drapi/user/reward', { amount, thread_id: post.id })
    if (!answer.msg) return
    if (answer.msg !== 'ok' || !answer.data?.order_id) return msg(answerText(answer) || '打赏失败')
    order = answer.data.order_id
    usePaymentStore().setLatest(`tip-${post.id}`, order)
    showMethods()
  }

  async function confirmAmount() {
    if (state.chosen === undefined) return msg('请先选择金额')
    if (!(await hasWallet())) return
    if (state.chosen === ownAmount) state.page = 'custom'
    else await createOrder(Number(state.chosen))
  }

  async function confirmOwnAmount() {
    const fault = faultOf(state.typed, config)
    if (fault) msg(fault)
    else await createOrder(yuan(cents(state.typed)))
  }

  async function confirmMethod() {
    const { method } = state
    if (!method) return
    const isOpen = !needsPassword(method) || wallet.money !== undefined || (await hasWallet())
    if (!isOpen || !isEnough.value) return
    if (needsPassword(method)) showPage('password')
    else await pay()
  }

  async function pay() {
    if (order === undefined || !state.method) return
    await wait(500)
    const { result } = await payOrder({
      order,
      method: state.method,
      password: typed.digits,
      flag: config.reward_score_type,
      body: '打赏',
    })
    await after[result]()
  }

  async function finish() {
    paid()
    await wait(1000)
    leave()
  }

  const after: Record<PayResult, () => unknown> = {
    paid() {
      msg('支付成功')
      return finish()
    },
    /** A password can be typed again; a payment that was given up at a service ends here. */
    async failed() {
      if (state.page === 'password') return typed.clear()
      await wait(1000)
      leave()
    },
    refused: typed.clear,
    unsettled: () => showPage('method'),
  }

  const steps = { amount: confirmAmount, custom: confirmOwnAmount, method: confirmMethod, password: pay }
  const confirm = () => work(steps[state.page])

  function chooseKind(kind: TipKind) {
    if (kind !== 'rmb' && purses.balance[kind] === 0) return msg('余额不足')
    state.kind = kind
  }

  function chooseAmount(amount: TipAmount) {
    if (state.busy) return
    state.chosen = amount
    if (amount === ownAmount) void confirm()
  }

  function chooseMethod(method: PayMethod) {
    state.method = method
  }

  function press(digit: string) {
    if (!state.busy) typed.press(digit)
  }
  function erase() {
    if (!state.busy) typed.erase()
  }

  const canGoBack = computed(() => state.page !== 'amount' && (isTip || state.page === 'password'))
  function back() {
    if (state.busy || !canGoBack.value) return
    if (state.page === 'password') showPage('method')
    else if (state.page === 'method' && state.chosen === ownAmount) state.page = 'custom'
    else void work(showAmounts)
  }

  /** Elsewhere the reader can get what is missing here. */
  function goTo(screen: 'forget_code' | 'recharge') {
    leave()
    routerTo({ url: route(`/packageB/wallet/${screen}`, screen === 'forget_code' ? { status: 'tip' } : {}) })
  }

  async function start() {
    if (isTip) return showAmounts()
    const { pay_type, pay_amount } = post.pay_set ?? {}
    state.kind = Number(pay_type) === 0 ? 'rmb' : 'token'
    state.amount = amountOf(pay_amount)
    showMethods()
    await hasWallet()
  }
  void work(start)

  return reactive({
    ...toRefs(state),
    digits: toRef(typed, 'digits'),
    balance: toRef(purses, 'balance'),
    /** what the money is for */
    purpose: isTip ? `打赏 ${post.user?.nickname ?? ''}` : post.title ? `阅读《${post.title}》` : '阅读全文',
    amounts,
    words,
    nameOf: purses.nameOf,
    unit,
    methods,
    isEnough,
    canGoBack,
    chooseKind,
    chooseAmount,
    type: (text: string) => void (state.typed = text),
    chooseMethod,
    confirm,
    press,
    erase,
    back,
    goTo,
  })
}

export type Tip = ReturnType<typeof useTip>
