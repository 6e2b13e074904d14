import { computed, reactive, toRefs } from 'vue'
import {
  getWallet,
  moneyMethods,
  needsPassword,
  payMethods,
  payOrder,
  tokensIn,
  wayToWallet,
  type PayMethod,
  type PayResult,
} from '@/composables/pay'
import { useInitStore } from '@/store/init'
import type { Id } from '@/types/common'
import type { Post } from '@/types/post'
import api from '@/util/api'
import { systemName } from '@/util/device'
import { told } from '@/util/envelope'
import { route, routerTo } from '@/util/navigation'
import { wait } from '@/util/time'
import { msg } from '@/util/toast'

/** Where the reader is on the way to a payment. */
export type TipPage = 'amount' | 'custom' | 'method' | 'password'

/** What a tip can be given in: yuan, the site's tokens, points. */
export type TipKind = 'rmb' | 'token' | 'score'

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

const passwordLength = 6

/** What a method draws on; the services' money is not ours to count. */
const purses: Partial<Record<PayMethod, TipKind>> = { yue: 'rmb', virtual: 'token', integral: 'score' }

const listed = (list = '') => list.split(',')

/** Amounts are shown and sent in hundredths at the finest. */
const inCents = (amount: number | string) => Math.round(Number(amount) * 100) / 100

/**
 * The way to a tip, or to the hidden part of a post: the amount, the method, the password, the payment. It
 * does one thing at a time, so that a second tap never pays twice. A new one is made for each time that the
 * sheet opens.
 */
export function useTip({ post, order, amounts = [], paid, close }: Sale) {
  const { config } = useInitStore()
  const isTip = order === undefined
  const words = {
    rmb: '元',
    token: config.token_name || '代币',
    score: config.reward_score_type_name || '积分',
  }

  const ownNames: Partial<Record<PayMethod, string>> = { virtual: words.token, integral: words.score }
  /** Tokens and points go by the names that the site gave them. */
  const nameOf = (method: PayMethod) =>
    ownNames[method] ? `${ownNames[method]}支付` : payMethods[method].name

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
    digits: '',
    balance: { rmb: 0, token: 0, score: 0 },
    /** the wallet hasn't told yet what it holds */
    isWaiting: true,
    /** nothing can be tapped */
    busy: false,
  })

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
    return byTokens.value ? ['virtual'] : moneyMethods()
  })
  const unit = computed(() => words[state.kind ?? 'rmb'])

  const isEnough = computed(() => {
    const purse = state.method && purses[state.method]
    return !purse || state.balance[purse] >= inCents(state.amount)
  })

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

  async function readWallet() {
    const answer = await getWallet()
    state.isWaiting = false
    if (!answer || answer.msg !== 'ok' || !answer.data) return answer
    state.balance.rmb = Number(answer.data.enable_money) || 0
    state.balance.token = tokensIn(answer.data)
    return answer
  }

  /** Nobody pays without a wallet that has a password: where there is none, the reader is shown the way to one. */
  async function hasWallet() {
    const answer = await readWallet()
    if (!answer || answer.msg === 'ok') return !!answer
    msg(told(answer))
    const way = wayToWallet(answer, { status: 'tip', postId: post.id })
    if (way) {
      await wait(1000)
      leave()
      routerTo({ url: way })
    }
    return false
  }

  async function readPoints() {
    const answer = await api.get<{ name: string; value: number | string }[]>('commonapi/index/myScore')
    const scores = answer && Array.isArray(answer.data) ? answer.data : []
    state.balance.score = Number(scores.find(({ name }) => name === words.score)?.value) || 0
  }

  /** Starts with what can be given. One kind alone needs no question. */
  async function showAmounts() {
    Object.assign(state, { page: 'amount', kinds: undefined, kind: undefined, chosen: undefined })
    const offered = listed(config.reward_type_other)
    const kinds = (['rmb', 'token', 'score'] as const).filter((kind) => offered.includes(kind))
    if (kinds.includes('token')) await readWallet()
    if (kinds.includes('score')) await readPoints()
    state.kinds = kinds
    if (kinds.length === 1) state.kind = kinds[0]
  }

  function showMethods() {
    state.page = 'method'
    state.method = methods.value[0]
  }

  async function createOrder(amount: number) {
    state.amount = amount
    await wait(500)
    const answer = await api.post<{ order_id?: Id }>('drapi/user/reward', { amount, thread_id: post.id })
    if (!answer || !answer.msg) return
    if (answer.msg !== 'ok' || !answer.data?.order_id) return msg(told(answer) || '打赏失败')
    order = answer.data.order_id
    showMethods()
  }

  async function confirmAmount() {
    if (state.chosen === undefined) return msg('请先选择金额')
    if (!(await hasWallet())) return
    if (state.chosen === ownAmount) state.page = 'custom'
    else await createOrder(Number(state.chosen))
  }

  async function confirmOwnAmount() {
    const { reward_single_min: least, reward_single_max: most } = config
    const amount = inCents(state.typed)
    if (!state.typed.trim() || Number.isNaN(amount)) return msg('请指定自定义金额')
    if (amount > Number(most)) return msg(`打赏金额不能大于${most}`)
    if (amount < (Number(least) || 0.01)) return msg(`打赏金额不能小于${Number(least) || 0.01}`)
    await createOrder(amount)
  }

  async function confirmMethod() {
    if (!state.method || !isEnough.value) return
    if (needsPassword(state.method)) Object.assign(state, { page: 'password', digits: '' })
    else await pay()
  }

  async function pay() {
    if (order === undefined || !state.method) return
    await wait(500)
    const result = await payOrder({
      order,
      method: state.method,
      password: state.digits,
      flag: config.reward_score_type,
      body: '打赏',
    })
    await after[result]()
  }

  const after: Record<PayResult, () => unknown> = {
    async paid() {
      msg('支付成功')
      paid()
      await wait(1000)
      leave()
    },
    /** A password can be typed again; a payment that was given up at a service ends here. */
    async failed() {
      if (state.page === 'password') return void (state.digits = '')
      await wait(1000)
      leave()
    },
    refused: () => undefined,
  }

  const steps = { amount: confirmAmount, custom: confirmOwnAmount, method: confirmMethod, password: pay }
  const confirm = () => work(steps[state.page])

  function chooseKind(kind: TipKind) {
    if (kind !== 'rmb' && state.balance[kind] <= 0) return msg('余额不足')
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
    if (state.busy || state.digits.length === passwordLength) return
    state.digits += digit
    if (state.digits.length === passwordLength) void confirm()
  }

  const erase = () => {
    if (!state.busy) state.digits = state.digits.slice(0, -1)
  }

  const canGoBack = computed(() => state.page !== 'amount' && (isTip || state.page === 'password'))
  function back() {
    if (state.busy || !canGoBack.value) return
    if (state.page === 'password') Object.assign(state, { page: 'method', digits: '' })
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
    state.amount = Number(pay_amount)
    showMethods()
    await hasWallet()
  }
  void work(start)

  return reactive({
    ...toRefs(state),
    /** what the money is for */
    purpose: isTip ? `打赏 ${post.user?.nickname ?? ''}` : post.title ? `阅读《${post.title}》` : '阅读全文',
    amounts,
    words,
    nameOf,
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
