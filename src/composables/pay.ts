import { loginPage } from '@/appConstants'
import { useInitStore } from '@/store/init'
import type { Envelope, Id } from '@/types/common'
import type { CashierOrder, WalletBalance } from '@/types/payment'
import type { PayOrder } from '@/platform/types'
import api, { type ApiAnswer } from '@/util/api'
import { encrypt } from '@/util/cipher'
import { systemName } from '@/util/device'
import { refusal, told } from '@/util/envelope'
import { isOn } from '@/util/flag'
import { route, routerTo } from '@/util/navigation'
import { write } from '@/util/storage'
import { msg } from '@/util/toast'
import { platform } from '@platform'
import { getStaticFilePath } from './pictures'

/** The back-end's words for how an order is paid: two services, the wallet's money, its tokens, and points. */
export type PayMethod = 'weixin_app' | 'alipay' | 'yue' | 'virtual' | 'integral'

/** How the methods are shown. */
export const payMethods = {
  weixin_app: { name: '微信支付', picture: 'wechat' },
  alipay: { name: '支付宝支付', picture: 'alipay' },
  yue: { name: '余额支付', picture: 'balance' },
  virtual: { name: '代币支付', picture: 'tokens' },
  integral: { name: '积分支付', picture: 'tokens' },
} satisfies Record<PayMethod, object>

export const payPicture = (method: PayMethod) =>
  getStaticFilePath(`payments/${payMethods[method].picture}_payment.png`)

/** The wallet opens with a password; the services ask for theirs themselves. */
export const needsPassword = (method?: PayMethod) => method === 'yue' || method === 'virtual'

/** The ways to pay an amount in yuan that the site has switched on. Apple lets nobody but itself take money. */
export function moneyMethods(): PayMethod[] {
  const { getPaySetting, config } = useInitStore()
  const isIos = systemName() === 'ios'
  const methods: [PayMethod, boolean][] = [
    ['weixin_app', !isIos && isOn(getPaySetting.weixin)],
    ['alipay', !isIos && isOn(getPaySetting.alipay)],
    ['yue', !!parseInt(String(config.wallet_balance_pay))],
  ]
  return methods.filter(([, on]) => on).map(([method]) => method)
}

/** What the wallet holds; the back-end refuses while it has no payment password. */
export const getWallet = () => api.get<WalletBalance>('payapi/Index/get_my_wallet')

/** Where somebody gets what opens the wallet: its password, or a sign-in. Nothing when that isn't what it lacks. */
export function wayToWallet(refused: Partial<Envelope>, query: Record<string, Id> = {}): string | undefined {
  const { error_code, need_login } = refusal(refused)
  if (error_code === 'no_password') return route('/packageB/wallet/config_code', query)
  return isOn(need_login) ? loginPage : undefined
}

/** The wallet's tokens; those bought in Apple's shop are counted apart. */
export const tokensIn = ({ token_ios, token_other }: Partial<WalletBalance>) =>
  Number(systemName() === 'ios' ? token_ios : token_other) || 0

interface Payment {
  order: Id
  method: PayMethod
  /** the six digits that open the wallet */
  password?: string
  /** which points pay */
  flag?: string
  /** what the payer reads at WeChat */
  body?: string
}

/** "refused": no payment began, and the user has read why. "failed": nothing was paid in the end. */
export type PayResult = 'paid' | 'failed' | 'refused'

const askToPay = ({ order, method }: Payment, more: object = {}) =>
  api.get<{ order_info?: string } & WeixinOrder>('payapi/Index/pay_order', {
    order_id: order,
    paytype: method,
    ...more,
  })

async function payFromWallet(payment: Payment): Promise<PayResult> {
  const { method, password, flag } = payment
  const answer = await askToPay(
    payment,
    method === 'integral' ? { flag } : { password: password && encrypt(password) },
  )
  if (!answer) return 'failed'
  msg(told(answer))
  return answer.msg === 'ok' ? 'paid' : 'failed'
}

const atService = (provider: 'wxpay' | 'alipay', order: PayOrder | string): Promise<PayResult> =>
  platform.pay(provider, order).then(
    () => 'paid',
    () => 'failed',
  )

/** Says why a service can't be asked. An answer without words comes from a request that has already failed aloud. */
function refuse(answer: ApiAnswer<unknown>): PayResult {
  if (answer && isOn(refusal(answer).need_login)) void uni.reLaunch({ url: loginPage })
  else if (answer && answer.msg) msg(told(answer) || '暂时无法支付，请换一种方式')
  return 'refused'
}

async function payAtAlipay(payment: Payment): Promise<PayResult> {
  const answer = await askToPay(payment)
  const order = answer && answer.msg === 'ok' && answer.data?.order_info
  return order ? atService('alipay', order) : refuse(answer)
}

interface WeixinOrder {
  appConfig?: PayOrder
}

/** Goes on to WeChat Pay with what the back-end has prepared there. */
export async function payAtWeixin(
  answer: false | (Partial<Envelope<WeixinOrder>> & { result?: WeixinOrder }),
): Promise<PayResult> {
  const order = answer && answer.msg === 'ok' && (answer.data ?? answer.result)?.appConfig
  if (order) return atService('wxpay', order)
  if (!answer || !told(answer).includes('没有绑定微信')) return refuse(answer)

  const { confirm } = await uni.showModal({
    title: '未绑定微信',
    confirmText: '立即绑定',
    cancelText: '取消',
  })
  if (confirm) msg('功能开发中...')
  return 'refused'
}

/** Pays an order and says how it went; the caller goes on from there. */
export async function payOrder(payment: Payment): Promise<PayResult> {
  // Whoever signs in later on this device is told that the purchase moves to the account.
  write('touristBuy', true)
  if (payment.method === 'alipay') return payAtAlipay(payment)
  if (payment.method === 'weixin_app') return payAtWeixin(await askToPay(payment, { body: payment.body }))
  return payFromWallet(payment)
}

/** Leaves an order to the cashier. */
export const openCashier = (order: CashierOrder) =>
  routerTo({ url: route('/packageB/pay/pay', { tokenKey: encrypt(JSON.stringify(order)) }) })
