import type { PayOrder } from '@/platform/types'
import type { Envelope, Flag, Id } from '@/types/common'
import api from '@/util/api'
import { encrypt } from '@/util/cipher'
import { answerText, isRefused, needsSignIn } from '@/util/envelope'
import { isOn } from '@/util/flag'
import { routerTo } from '@/util/navigation'
import type { PayMethod } from '@/util/payment-words'
import { platform } from '@platform'

/** Who is asked for a payment: the wallet's back-end, or the shop that sells. */
export type Shop = 'payapi' | 'ebapi' | 'shopapi' | 'columnapi'

export interface Payment {
  order: Id
  method: PayMethod
  shop?: Shop
  /** the order's name there, where it has another */
  key?: Id
  /** the six digits that open the wallet */
  password?: string
  /** under what the points mall books the payment */
  bill_type?: 'pay_shop_product'
  /** which points pay */
  flag?: string
  /** what the payer reads at WeChat */
  body?: string
}

/** What came of one try, as far as its own answer tells. */
export interface Try {
  result: 'paid' | 'failed' | 'refused'
  info: string
  /** says it in place of a toast */
  explain?: () => Promise<unknown>
  /**
   * why it may be paid all the same: the answer got lost, a service reports too early, or the payer came back from
   * there without any report. Without a doubt the back-end itself said no.
   */
  doubt?: 'lost' | 'reported' | 'silent'
  needsSignIn?: boolean
}

interface Paper {
  appConfig?: PayOrder
  order_info?: string
  status?: Flag
}
type Answer = Partial<Envelope<Paper & { result?: Paper }>> & { result?: Paper }

async function ask(payment: Payment, more: object, options?: { msg: false }): Promise<Answer> {
  const { order, key = order, method, shop = 'payapi', bill_type } = payment
  const [path, name] =
    shop === 'payapi' ? ['payapi/Index/pay_order', 'order_id'] : [`${shop}/auth_api/pay_order_new`, 'uni']
  return api.get<Paper>(path, { [name]: key, paytype: method, bill_type, ...more }, options)
}

const saysNothing = ({ msg, code }: Answer) => !msg && code === undefined

/**
 * The shops say how it went by `code` and put words into `msg`. The wallet adds a `status`: where there is one, it
 * decides, whatever the `code` of an answer that is no refusal.
 */
function isAccepted(answer: Answer, { shop = 'payapi' }: Payment) {
  const { status } = Object(answer.data) as Paper
  const isByStatus = shop === 'payapi' && status !== undefined
  return !isRefused(answer) && (isByStatus || Number(answer.code ?? 200) === 200) && isOn(status ?? 1)
}

async function payFromWallet(payment: Payment): Promise<Try> {
  const { method, password = '', flag } = payment
  const isInPoints = method === 'integral' || method === 'score'
  const proof = isInPoints ? { flag } : { password: encrypt(password) }
  const answer = await ask(payment, proof, { msg: false })
  if (saysNothing(answer)) return { result: 'failed', info: '支付失败', doubt: 'lost' }
  const info = answerText(answer)
  const done = method === 'score' ? '兑换成功' : info || '支付成功'
  if (isAccepted(answer, payment)) return { result: 'paid', info: done }
  return { result: 'failed', info: info || '支付失败', needsSignIn: needsSignIn(answer) }
}

const providers = { weixin_app: 'wxpay', alipay: 'alipay' } as const

async function payAtService(payment: Payment & { method: keyof typeof providers }): Promise<Try> {
  const { method, body } = payment
  const answer = await ask(payment, method === 'weixin_app' ? { body } : {})
  const { data, result } = answer
  const order =
    method === 'alipay' ? data?.order_info : (data?.appConfig ?? (result ?? data?.result)?.appConfig)
  if (!order || !isAccepted(answer, payment)) return refuse(payment, answer)

  const { back, stop } = watchReturn()
  const report = platform.pay(providers[method], order).then(
    () => undefined,
    () => 'reported' as const,
  )
  const doubt = await Promise.race([report, back])
  stop()
  return doubt ? { result: 'failed', info: '支付失败', doubt } : { result: 'paid', info: '支付成功' }
}

/** Why a service can't be asked. A request without an answer has already failed aloud. */
function refuse({ method }: Payment, answer: Answer): Try {
  const info = saysNothing(answer) ? '' : answerText(answer) || '暂时无法支付，请换一种方式'
  const refused: Try = { result: 'refused', info, needsSignIn: needsSignIn(answer) }
  if (method !== 'weixin_app' || !info) return refused
  const explain = info.includes('没有绑定微信')
    ? offerBinding
    : () => uni.showModal({ title: info, showCancel: false }) as Promise<unknown>
  return { ...refused, explain }
}

async function offerBinding() {
  const { confirm } = await uni.showModal({
    title: '未绑定微信',
    confirmText: '立即绑定',
    cancelText: '取消',
  })
  if (confirm) routerTo({ url: '/packageA/adminsafe/index' })
}

/** People come back from a service's app also without any report: it has some seconds for one. */
function watchReturn(patience = 3000) {
  let stop = () => {}
  const back = new Promise<'silent'>((resolve) => {
    const shown = () => void setTimeout(() => resolve('silent'), patience)
    uni.onAppShow(shown)
    stop = () => uni.offAppShow(shown)
  })
  return { back, stop }
}

export const tryToPay = (payment: Payment): Promise<Try> => {
  const { method } = payment
  return method === 'weixin_app' || method === 'alipay'
    ? payAtService({ ...payment, method })
    : payFromWallet(payment)
}
