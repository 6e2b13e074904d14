import { configBaseUrl } from '@/appConstants'
import type { Config, PayKind } from '@/types/config'
import type { CashierOrder, OrderKind } from '@/types/payment'
import { isOn } from './flag'

/** The back-end's words for how an order is paid: two services, the wallet's money, its tokens, and points, which the points mall calls otherwise. */
export type PayMethod = 'weixin_app' | 'alipay' | 'yue' | 'virtual' | 'integral' | 'score'

/** How the methods are shown. */
export const payMethods = {
  weixin_app: { name: '微信支付', picture: 'wechat' },
  alipay: { name: '支付宝支付', picture: 'alipay' },
  yue: { name: '余额支付', picture: 'balance' },
  virtual: { name: '代币支付', picture: 'tokens' },
  integral: { name: '积分支付', picture: 'tokens' },
  score: { name: '积分支付', picture: 'tokens' },
} satisfies Record<PayMethod, object>

const publicFile = (name: string) => `${configBaseUrl}public/frontend/${name}.png`

export const payPicture = (method: PayMethod) => publicFile(`payments/${payMethods[method].picture}_payment`)

/** The wallet opens with a password; the services ask for theirs themselves. */
export const needsPassword = (method?: PayMethod) => method === 'yue' || method === 'virtual'

/** Which orders count in tokens: those kinds that can, when nothing but tokens may pay, and some activities. */
const tokenKinds: OrderKind[] = ['forum', 'question', 'question_look', 'book']
export const isInTokens = ({ type = '', isType, isCash, cashType }: CashierOrder) =>
  Number(isType) === 3
    ? tokenKinds.includes(type)
    : type === 'event' && Number(isType) === 4 && Number(isCash) === 1 && Number(cashType) === 2

const services: PayMethod[] = ['weixin_app', 'alipay']
const cashierMethods: PayMethod[] = [...services, 'yue', 'virtual']

/** By an order's `isType`. */
const filters: Record<number, PayMethod[]> = {
  2: [...services, 'virtual'],
  3: ['virtual'],
  4: [...services, 'yue'],
  5: services,
}

const accounts: Record<string, PayMethod> = { pay_weixin_app_appid: 'weixin_app', alipay_app_id: 'alipay' }

/** The methods that the site has switched off: a service only by the number 0. */
export const methodsOff = ({ user_pay = [], wallet_balance_pay = 1 }: Partial<Config>) => [
  ...user_pay.filter(({ status }) => status === 0).map(({ bus }) => accounts[bus]),
  ...(Number(wallet_balance_pay) ? [] : ['yue' as const]),
]

/** How an order can be paid at the cashier; `off` are the methods that the site doesn't offer. */
export function methodsFor(order: CashierOrder, off: PayMethod[] = []): PayMethod[] {
  const filter = parseInt(String(order.isType)) || 1
  const fitting = isInTokens(order) && filter !== 5 ? filters[3] : (filters[filter] ?? cashierMethods)
  return fitting.filter((method) => !off.includes(method))
}

/** How a tip in yuan, or a post, can be paid. Apple lets nobody but itself take money. */
export function tipMethods({ pay_set, wallet_balance_pay }: Config, isIphone: boolean): PayMethod[] {
  const isOffered = (kind: PayKind) => !isIphone && isOn(pay_set.find(({ type }) => type === kind)?.status)
  const methods: [PayMethod, boolean][] = [
    ['weixin_app', isOffered('weixin')],
    ['alipay', isOffered('alipay')],
    ['yue', !!parseInt(String(wallet_balance_pay))],
  ]
  return methods.filter(([, on]) => on).map(([method]) => method)
}

/** How bills name the way they were paid. */
export const paymentNames: Record<string, string> = {
  wechat: '微信',
  alipay: '支付宝',
  apliay: '支付宝',
  yue: '余额',
  virtual: '代币',
  apple_iap: '苹果内购',
}

const billPictures: Record<number, string> = {
  1: 'zhichu',
  2: 'shouru',
  3: 'iconfontgouwu',
  5: 'tixian-copy',
  6: 'tuikuan',
  7: 'topupvip',
  8: 'activity',
  9: 'chongzhi',
  10: 'add-circle',
  11: 'tip',
  12: 'zhichu',
  13: 'tip',
  20: 'shouru',
  21: 'huidashouru',
  23: 'tuihui-wendaxuanshang',
  24: 'weiguanfeiyong',
  25: 'weiguanshouru',
  26: 'xuanshangwenti',
  30: 'file-read',
  33: 'shouru',
}

/** The picture of a movement in the wallet, by the number of its kind. */
export const billPicture = (kind: number) =>
  billPictures[kind] && publicFile(`wallet/type/${billPictures[kind]}`)
